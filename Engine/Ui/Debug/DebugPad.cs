using System.Numerics;

namespace Engine;

/// <summary>
/// Boxes, texts and buttons for debug views, asked for anew in each frame:
/// <c>pad.Begin(); if (pad.Button(place, "Reset")) Reset(); pad.End();</c>
/// A thing is known by its turn in the frame. Place the pad below a canvas.
/// </summary>
public sealed class DebugPad : Component
{
    private static readonly Colour paper = Colour.Hex("#1E2A3A"), button = Colour.Hex("#3E7BD6"), on = Colour.Hex("#43A047"), off = Colour.Hex("#5C6B7E");

    private readonly List<Thing> things = [];
    private int next;

    public float textSize = 18;

    public static Vector2 TextSize(string text, float size = 18) => TextGraphic.Measure(text, new TextSettings(size, Weight.Medium, Rich: false));

    public void Begin() => next = 0;

    /// <summary>Hides what was not asked for this time.</summary>
    public void End()
    {
        for (var i = next; i < things.Count; i++)
            things[i].Box.Active = false;
    }

    public void Area(Rect place, Colour? colour = null) => Take(place, "", colour ?? paper.WithAlpha(.85f), isButton: false);

    public void Label(Rect place, string text) => Take(place, text, Colour.White.WithAlpha(0), isButton: false);

    /// <summary>True once after each click.</summary>
    public bool Button(Rect place, string text) => Take(place, text, button, isButton: true).TakeClick();

    /// <summary>The value after this frame's click, if there was one.</summary>
    public bool Toggle(Rect place, string text, bool value) => Take(place, text, value ? on : off, isButton: true).TakeClick() ? !value : value;

    private Thing Take(Rect place, string text, Colour colour, bool isButton)
    {
        if (next == things.Count)
            things.Add(new Thing(Object));
        var thing = things[next++];
        thing.Box.Active = true;
        thing.Box.BoxTransform.Place(place);
        thing.Back.colour = colour;
        thing.Back.takesPointers = isButton || colour.A > 0;
        thing.Press.enabled = isButton;
        thing.Words.text = text;
        thing.Words.size = textSize;
        thing.Words.align = isButton ? Align.Centre : Align.Left;
        return thing;
    }

    private sealed class Thing
    {
        private bool wasClicked;

        public Thing(SceneObject pad)
        {
            Box = new Box("Thing")
            {
                new Picture().As(out Back), new PressButton().As(out Press),
                new Box("Words", Rect.Fill(6, 0, 6, 0)) { new Label { colour = Colour.White, weight = Weight.Medium, rich = false, takesPointers = false }.As(out Words) },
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
