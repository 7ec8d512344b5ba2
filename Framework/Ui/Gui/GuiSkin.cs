using Engine;

namespace Halvik.Gui;

/// <summary>What an element says.</summary>
public sealed record GuiContent(string text = "")
{
    public static readonly GuiContent none = new();

    public static implicit operator GuiContent(string text) => new(text);
}

/// <summary>The looks of everything that says nothing else, and the pad through which it is drawn. Each running game has one.</summary>
public sealed class GuiSkin
{
    public static GuiSkin current => Host.Own<GuiSkin>();

    public DebugLook box = new(Colour.Hex("#1C2733").WithAlpha(.85f), Colour.White);
    public DebugLook button = new(Colour.Hex("#2E9BF2"), Colour.White, Align: Align.Centre);
    public DebugLook label = new(Colour.Clear, Colour.White);
    public DebugLook toggle = new(Colour.Hex("#A4B0BB"), Colour.White, Align: Align.Centre, GroundWhenOn: Colour.Hex("#58C02E"));

    private DebugPad? pad;

    internal DebugPad Pad => pad.Live ?? throw new InvalidOperationException("Draw elements within GuiSkin.Draw, which knows where they go.");

    /// <summary>One pass: whatever the call draws stands on the pad, and nothing else does.</summary>
    public void Draw(DebugPad pad, Action pass)
    {
        this.pad = pad;
        pad.Begin();
        try
        {
            pass();
        }
        finally
        {
            pad.End();
            this.pad = null;
        }
    }

    /// <summary>Rectangles of the kit count from the upper left corner.</summary>
    internal static Rect Place(RectArea rectangle) => Rect.TopLeft(rectangle.X, rectangle.Y, rectangle.Width, rectangle.Height);
}
