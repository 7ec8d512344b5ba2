using Engine;

namespace Content;

/// <summary>Puts a photo into its frame when that is first shown: pages that nobody opens need none.</summary>
public sealed class ShownPhoto : Component
{
    public string resource = "";
    public Picture? picture;
    public Photo? photo;

    public static Box Of(string resource, Rect place) => new("Photo", place)
    {
        new Picture { keepsProportions = true, takesPointers = false }.As(out var picture), new ShownPhoto { picture = picture, resource = resource },
    };

    protected override void EnableHook()
    {
        var taken = Host.Resources.Get<Sprite>(resource)!;
        if (picture.Live is { } flat)
            flat.sprite = taken;
        if (photo.Live is { } round)
            round.texture = taken.Texture;
    }
}
