using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Lets the map open at the rivals when this button was pressed.</summary>
public sealed class RivalsWish : Component
{
    [Needed] public HalvikButton button = null!;

    private sealed class Wish
    {
        public bool IsMade;
    }

    protected override void CreateHook() => button.Clicked += Make;

    public static void Make() => Host.Own<Wish>().IsMade = true;

    /// <summary>Counts for one opening.</summary>
    public static bool Take()
    {
        var wish = Host.Own<Wish>();
        var isMade = wish.IsMade;
        wish.IsMade = false;
        return isMade;
    }
}
