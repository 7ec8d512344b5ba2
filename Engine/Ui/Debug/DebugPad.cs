using System.Numerics;

namespace Engine;

/// <summary>How a thing of a debug view looks. What is on, such as a switch, may have a ground of its own. Air stands above and below the text.</summary>
public sealed record DebugLook(Colour Ground, Colour Letters, float TextSize = 18, Align Align = Align.Left, Colour? GroundWhenOn = null, Sprite? Plate = null, float Air = 0)
{
    /// <summary>Free on both sides of the text.</summary>
    public const float Margin = 6;

    public Vector2 Measure(string text) => text.Length == 0 ? Vector2.Zero : DebugPad.TextSize(text, TextSize) + new Vector2(2 * Margin, 2 * Air);
}

/// <summary>
/// Boxes, texts and buttons for debug views, asked for anew in each frame:
/// <c>pad.Begin(); if (pad.Button(place, "Reset")) Reset(); pad.End();</c>
/// A thing is known by its turn in the frame. Place the pad below a canvas.
/// </summary>
public sealed class DebugPad : Component
{
    private static readonly Colour paper = Colour.Hex("#1E2A3A"), button = Colour.Hex("#3E7BD6"), on = Colour.Hex("#43A047"), off = Colour.Hex("#5C6B7E");

    private readonly List<Thing> things = [];
    private DebugLook areaLook = new(paper.WithAlpha(.85f), Colour.White), labelLook = new(Colour.White.WithAlpha(0), Colour.White);
    private DebugLook buttonLook = new(button, Colour.White, Align: Align.Centre), toggleLook = new(off, Colour.White, Align: Align.Centre, GroundWhenOn: on);
    private int next;

    /// <summary>Things asked for while it is off are pale and take no clicks.</summary>
    public bool isUsable = true;

    public float textSize
    {
        get => labelLook.TextSize;
        set
        {
            if (value == labelLook.TextSize)
                return;
            (areaLook, labelLook) = (areaLook with { TextSize = value }, labelLook with { TextSize = value });
            (buttonLook, toggleLook) = (buttonLook with { TextSize = value }, toggleLook with { TextSize = value });
        }
    }

    public static Vector2 TextSize(string text, float size = 18) => TextGraphic.Measure(text, new TextSettings(size, Weight.Medium, Rich: false));

    public void Begin() => next = 0;

    /// <summary>Hides what was not asked for this time.</summary>
    public void End()
    {
        for (var i = next; i < things.Count; i++)
            things[i].Box.Active = false;
    }

    public void Area(Rect place, Colour? colour = null)
    {
        var thing = Take(place, "", areaLook, isPressed: false);
        if (colour is { } other)
            thing.Back.colour = other;
    }

    public void Label(Rect place, string text, DebugLook? look = null) => Take(place, text, look ?? labelLook, isPressed: false);

    /// <summary>True once after each click.</summary>
    public bool Button(Rect place, string text, DebugLook? look = null) => Take(place, text, look ?? buttonLook, isPressed: true).TakeClick();

    /// <summary>The value after this frame's click, if there was one.</summary>
    public bool Toggle(Rect place, string text, bool value, DebugLook? look = null) => Take(place, text, look ?? toggleLook, isPressed: true, value).TakeClick() ? !value : value;

    private Thing Take(Rect place, string text, DebugLook look, bool isPressed, bool isOn = false)
    {
        if (next == things.Count)
            things.Add(new Thing(Object));
        var thing = things[next++];
        thing.Box.Active = true;
        thing.Box.BoxTransform.Place(place);
        thing.Back.sprite = look.Plate;
        thing.Back.colour = Faded(isOn ? look.GroundWhenOn ?? look.Ground : look.Ground);
        thing.Back.takesPointers = isPressed || look.Ground.A > 0;
        thing.Press.enabled = isPressed && isUsable;
        thing.Words.text = text;
        thing.Words.size = look.TextSize;
        thing.Words.align = look.Align;
        thing.Words.colour = Faded(look.Letters);
        return thing;
    }

    private Colour Faded(Colour colour) => isUsable ? colour : colour.WithAlpha(colour.A * .45f);

    private sealed class Thing
    {
        private bool wasClicked;

        public Thing(SceneObject pad)
        {
            Box = new Box("Thing")
            {
                new Picture().As(out Back), new PressButton().As(out Press),
                new Box("Words", Rect.Fill(DebugLook.Margin, 0, DebugLook.Margin, 0)) { new Label { weight = Weight.Medium, rich = false, takesPointers = false }.As(out Words) },
            };
            Press.Clicked += () => wasClicked = true;
            pad.Add(Box);
        }

        public readonly Box Box;
        public readonly Picture Back;
        public readonly PressButton Press;
        public readonly Label Words;

        public bool TakeClick()
        {
            var clicked = wasClicked;
            wasClicked = false;
            return clicked;
        }
    }
}
