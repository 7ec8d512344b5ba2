/*
 * Builds the scene object that carries the lessons: a canvas with the blocker and the sergeant,
 * the arrow in the world, the stage where the sergeant is filmed, the phases from Lessons.Make and
 * the controller that gets references to them. Build makes the parts first and the controller
 * after them, since the controller needs them; the helpers below each make one part and hand back,
 * through out parameters, the pieces that other components move or fade.
 */
using System.Numerics;
using Engine;
using Game;
using static Content.Shapes;

namespace Content;

/// <summary>The sergeant with his bubble, the hand, the dim around a button, and the arrow over a place in the world.</summary>
public static class LessonsTree
{
    /// <summary>Of those on the ground below the arrow. Whoever presses them means what it points at.</summary>
    public const float RingsWidth = 4.2f;

    private const float Dim = .45f, ArrowHeight = 2.6f;

    /// <summary>Where the fingertip lies in the picture of the hand.</summary>
    private static readonly Vector2 fingertip = new(.43f, .94f);

    /// <summary>
    /// Once round the unit square, as fractions of the box; the dim strips share it.
    /// </summary>
    private static readonly Vector2[] whole = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];

    public static SceneObject Build(Workshop workshop)
    {
        var guard = Blocker(out var blocker);
        var listener = new TutorialCanvasListener();
        // This canvas keeps an order of its own because SergeantPlace moves it behind the tiles or
        // above the lessons from frame to frame.
        var node = new Box("Sergeant and bubble") { new Canvas { ownOrder = true }.As(out var sheet), new CanvasGroup { blocksPointers = false } };
        node.Add(SergeantTree.Build(out var pupils, out var sergeant, out var bubble, out var text, listener));
        var place = new SergeantPlace { blocker = blocker, sheet = sheet, sergeant = sergeant, bubble = bubble, words = text };
        node.Add(place);
        var arrow = WorldArrow(workshop);
        // The arrow and the figures belong to the world, so they hang beside the canvas box and
        // not in it.
        var lessons = new SceneObject("Lessons")
        {
            new Box("Lesson") { new Canvas { order = ScreenOrder.Lessons }, new WindowScaler(), new CanvasRayCaster(), guard, node }, arrow, pupils.Object,
        };
        foreach (var phase in Lessons.Make())
            lessons.Add(phase);
        var controller = new TutorialController
        {
            tutorialCharacter = pupils, tutorialText = text,
            uiBlocker = blocker, arrow = arrow, tutorialNode = node, canvasListener = listener,
        };
        // The place was built before there was a controller, and it reads the controller in each
        // late frame, so it must be set here.
        place.lessons = controller;
        lessons.Add(controller);
        lessons.Add(new SergeantVoice { lessons = controller });
        lessons.Add(new RecruitsWaveBack { lessons = controller });
        return lessons;
    }

    private static Box Blocker(out UIBlocker blocker)
    {
        Box[] strips = [Strip("Below"), Strip("Above"), Strip("Left"), Strip("Right")];
        var dim = new Box("Dim") { new CanvasGroup().As(out var shade), strips };
        // The numbers of the two lines depend on each other: gold starts 2.5 further in (9 - 6.5),
        // its radius is 2.5 smaller (24 - 21.5) and it is 5 thinner (12 - 7), which leaves 2.5 of
        // ink on either side. Change them together.
        var frame = new Box("Frame", Rect.BottomLeft(0, 0, 100, 60))
        {
            new Box("Edge", Rect.Fill(-9)) { new RoundLine { width = 12, radius = 24, colour = Colours.Ink } },
            new Box("Line", Rect.Fill(-6.5f)) { new RoundLine { width = 7, radius = 21.5f, colour = Colours.Gold } },
        };
        var hand = Pointer("Hand", "hand", fingertip, 0, out var hands);
        var arrow = Pointer("Arrow", "arrow", new(.5f, .95f), 90, out var arrows);
        var closed = new Box("Closed") { new PointerArea() };
        closed.Active = false;
        blocker = new UIBlocker { blockers = strips, hand = hand, arrow = arrow, closed = closed };
        var tree = new Box("Blocker")
        {
            dim, frame, hand, arrow, blocker, new BlockerLook { blocker = blocker, shade = shade, frame = frame, pointers = [hands, arrows] },
        };
        tree.Active = false;
        // Not in the tree: it blocks sliding menus also while that is switched off.
        return new Box("Guard") { tree, closed };
    }

    /// <summary>
    /// Size and corner are only a start. The strip takes pointers, so presses on the dim end here
    /// and don't reach what lies below.
    /// </summary>
    private static Box Strip(string name) => new(name, Rect.BottomLeft(0, 0, 10, 10))
    {
        new Polygon { corners = whole, colour = Colours.Ink.WithAlpha(Dim), takesPointers = true },
    };

    /// <summary>
    /// The outer box marks the place and only the inner "Motion" box swings and taps, so the place
    /// can jump while the drawing follows. Both sizes of the picture have their pivot at the tip,
    /// which keeps the tip on the place whichever is used.
    /// </summary>
    private static Box Pointer(string name, string icon, Vector2 tip, float turn, out PointerMotion motion)
    {
        var picture = new Seat("Picture", Rect.Centre(150, 150) with { Pivot = tip }, Rect.Centre(120, 120) with { Pivot = tip })
        {
            new Picture { sprite = icon, takesPointers = false },
        };
        return new Box(name, new Rect(default, default, new(.5f), default, new(10)))
        {
            Ring("First ring", out var first), Ring("Second ring", out var second),
            new Box("Motion", Rect.Centre(10, 10)) { new Box("Turned", Rect.Centre(10, 10)) { new Tilt { degrees = turn }, picture } }.As(out var moved),
            (motion = new PointerMotion { moved = moved, rings = [first, second] }),
        };
    }

    private static Box Ring(string name, out Box ring) => ring = new Box(name, Rect.Centre(120, 120)) { Plate("thin-ring", Colour.White) };

    /// <summary>
    /// Starts inactive. The radius of the outer ring comes from RingsWidth (4.2 / 2 = 2.1), so the
    /// public width stays true to what is drawn.
    /// </summary>
    private static SceneObject WorldArrow(Workshop workshop) => new SceneObject("Place arrow", active: false)
    {
        workshop.Moving("Place rings", (spot, _) =>
        {
            spot.Ring(1.3f, .22f, .24f, Colour.White);
            spot.Ring(RingsWidth / 2, .2f, .24f, Colour.White);
        }),
        PointingArrow.Build(ArrowHeight, 1.8f, PointerRank.Lesson, workshop),
    }.On(Layers.Pointers);
}
