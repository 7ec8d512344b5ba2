/*
 * Builds the strip that shows the wanted number of soldiers between a minus and a plus button.
 * Build lays out the objects and ties them to one Yard. The buttons and the label don't know each
 * other: CrowdButton changes yard.soldiersWanted, and YardPanel reads it back each frame, so
 * changes made with the keys show up too.
 */
using Engine;

namespace Content;

/// <summary>More soldiers, fewer soldiers, and how many there are.</summary>
public sealed class YardPanel : Component
{
    private static readonly Colour dark = Colour.Hex("2E3B49"), green = Colour.Hex("58C02E"), red = Colour.Hex("EF4B3C");

    [Needed] public Yard? yard;
    [Needed] public Label? number;

    /// <summary>
    /// No wanted number is -1, so the first frame fills in the label.
    /// </summary>
    private int shown = -1;

    /// <summary>
    /// An iterator: nothing is made until the caller runs through it, and running through it twice
    /// makes two panels.
    /// </summary>
    public static IEnumerable<SceneObject> Build(Yard yard)
    {
        yield return new("Pointer events") { new EventSystem() };
        yield return new Box("Panel")
        {
            new Canvas(), new CanvasScaler { match = ScreenMatch.WidthOrHeight, matchHeight = .5f }, new CanvasRayCaster(),
            new Box("Soldiers", Rect.BottomCentre(292, 72, 18))
            {
                Button("Fewer", "-", red, Rect.Left(0, 72, 68), yard, -25),
                new Box("Count", Rect.Centre(132, 50))
                {
                    new Picture { sprite = "counter", colour = dark },
                    new Box("Number", Rect.Fill()) { new Label { size = 26, swollen = true, align = Align.Centre }.As(out var number) },
                },
                Button("More", "+", green, Rect.Right(0, 72, 68), yard, 25),
            },
            new YardPanel { yard = yard, number = number },
        };
    }

    private static Box Button(string name, string sign, Colour colour, Rect place, Yard yard, int by) => new(name, place)
    {
        new Picture { sprite = "button", colour = colour },
        new Box("Sign", Rect.Fill(0, 0, 0, 8)) { new Label { text = sign, size = 36, swollen = true, align = Align.Centre } },
        new CrowdButton { yard = yard, by = by },
    };

    protected override void FrameHook()
    {
        // Skips the new string and the label's update while the number stands still.
        if (shown == yard!.soldiersWanted)
            return;
        shown = yard.soldiersWanted;
        number!.text = shown.ToString();
    }
}

/// <summary>Changes the number of soldiers at each press.</summary>
public sealed class CrowdButton : Component, IPointerDown, IPointerUp, IPointerClick
{
    [Needed] public Yard? yard;
    public int by;

    /// <summary>
    /// Runs in real time, so the button still responds when the game clock is slowed or stopped.
    /// </summary>
    public void OnPointerDown(Pointer pointer) => Tween.Scale(Transform, .93f, .08).InRealTime();

    public void OnPointerUp(Pointer pointer) => Tween.Scale(Transform, 1, .16).With(Ease.BackOut).InRealTime();

    /// <summary>
    /// The clamp can shorten a step: 490 plus 25 stops at 500, and a press on minus then gives 475.
    /// </summary>
    public void OnPointerClick(Pointer pointer) => yard!.soldiersWanted = Math.Clamp(yard.soldiersWanted + by, 0, Yard.MostSoldiers);
}
