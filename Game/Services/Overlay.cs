using Engine;

namespace Game.Services;

/// <summary>Something that a service shows over the game. Frames go on below it.</summary>
public abstract class Overlay
{
    private SceneObject? seen;

    public bool IsOpen { get; private set; }

    /// <summary>Fills the screen, so a phone would pause the game for it.</summary>
    public virtual bool CoversGame => true;

    /// <summary>The back key, or a window that closes: leaves by the way that decides least.</summary>
    public abstract void Leave();

    internal void Show(SceneObject? picture)
    {
        IsOpen = true;
        seen = picture;
        if (picture.Live is { } placed)
            Host.Scenes.Persistent.Place(placed);
    }

    protected internal void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        seen.Live?.Destroy();
        seen = null;
        Outside.Here.HasClosed(this);
    }
}

/// <summary>Draws overlays. Tests have none, and then nobody is asked.</summary>
public interface IOverlayLook
{
    SceneObject Build(Overlay overlay);
}

/// <summary>
/// A small sheet: a title, a few lines, perhaps switches, and buttons as ways out. Texts that are keys show in the player's language.
/// </summary>
public sealed class Sheet(string title, string body, params SheetButton[] buttons) : Overlay
{
    public string Title => title;
    public string Body => body;
    public IReadOnlyList<SheetButton> Buttons => buttons;
    public IReadOnlyList<SheetSwitch> Switches { get; init; } = [];

    /// <summary>Small print below the body.</summary>
    public string Note { get; init; } = "";

    /// <summary>A small picture beside the title.</summary>
    public string Icon { get; init; } = "";

    /// <summary>Takes one of the ways out. The sheet is gone before anybody hears of it.</summary>
    public void Press(SheetButton button)
    {
        if (!IsOpen)
            return;
        if (button.Closes)
            Close();
        button.Pressed();
    }

    public override void Leave() => Press(buttons[^1]);
}

/// <summary>The last one of a sheet is also what the back key does.</summary>
public sealed record SheetButton(string Text, Action Pressed)
{
    /// <summary>What the service would like best. Shown in green.</summary>
    public bool IsMain { get; init; }

    public bool Closes { get; init; } = true;

    /// <summary>Only for the back key: the player just goes away.</summary>
    public bool IsHidden { get; init; }
}

public sealed class SheetSwitch(string text, bool on)
{
    public string Text => text;
    public bool On { get; set; } = on;
}
