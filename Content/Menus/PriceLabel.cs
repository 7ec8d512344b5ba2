using Engine;

namespace Content;

/// <summary>A price as menus write it, with its coin or gem in front. That is shown beside the number, as large as a button wants it.</summary>
public sealed class PriceLabel : Label
{
    private const string Coin = "<sprite index=";

    [Needed] public Picture coin = null!;

    [Stored] private string written = "";

    public override string text
    {
        get => written;
        set
        {
            if (written == value)
                return;
            written = value;
            var end = value.StartsWith(Coin, StringComparison.Ordinal) ? value.IndexOf('>') : -1;
            var sprite = end > 0 && int.TryParse(value.AsSpan(Coin.Length, end - Coin.Length), out var index) ? TextSprites.Find(null, null, index) : null;
            coin.Object.Active = sprite is not null;
            if (sprite is not null)
                coin.sprite = sprite;
            base.text = sprite is null ? value : value[(end + 1)..].Trim();
        }
    }
}
