/*
 * Shows the title screen while the other pages are loaded behind it. SplashPanel builds the scene
 * and binds the bar, message and version to SplashNodes. SplashPage takes page names from a queue,
 * warms one at a time, moves the bar, and goes on to the "hud" page when the queue is empty and
 * enough time has passed. MarchInPlace moves the recruits by the clock and knows nothing of the
 * loading.
 */
using Engine;
using Halvik;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

public class SplashNodes : UiDataStorageNodePanel
{
    public readonly UiDataStorageNodeProgress loaded = new();
    public readonly UiDataStorageNodeText message = new();
    public readonly UiDataStorageNodeRawText version = new();
}

/// <summary>The name of the game on its ribbon, and recruits who wait for the bar to fill.</summary>
public static class SplashPanel
{
    private const int recruits = 12;

    private static readonly Colour ribbon = Colour.Hex("#EF4B3C");

    public static void Register() => PanelTour.Page<SplashPage, SplashNodes>("splash", "The title, while all other pages load", Build);

    private static SceneObject Build(SplashNodes splash)
    {
        // 98 is the distance between recruits, here and in the loop below: twelve make a row 1176
        // wide. MarchInPlace takes the row's children, so nothing but recruits belongs in it.
        var row = new Seat("Recruits", Rect.BottomCentre(recruits * 98, 160, 116), Rect.BottomCentre(recruits * 98, 160, 116, 49))
        {
            new MarchInPlace(),
        };
        // Even recruits stand at 20 and odd ones at 6, which makes two ranks. They are added from
        // left to right, and they hop in that order.
        for (var i = 0; i < recruits; i++)
            row.Add(Soldiers.Soldier(Rect.BottomLeft(12 + i * 98, i % 2 * -14 + 20, Soldiers.Width, Soldiers.Height)));
        var title = new Box("Title", Rect.Centre(700, 400))
        {
            Icon("soldier", Rect.TopCentre(256, 256, -30)),
            Tail("Left tail", Rect.Centre(110, 96, -296, -76), isLeft: true), Tail("Right tail", Rect.Centre(110, 96, 296, -76), isLeft: false),
            new Box("Ribbon", Rect.Centre(566, 130, 0, -50)) { Plate("tile", ribbon), Title(SceneBook.GameName.ToUpperInvariant(), Rect.Fill(10, 0, 10, 8), 72) },
        };
        return Screen("Splash", Scenery.Build(),
            new Seat("Place", Rect.Centre(700, 400, y: 62), Rect.Centre(520, 300, y: 110)) { title, new Fitted { drawing = title } },
            row,
            new Seat("Loading", Rect.BottomCentre(600, 52, 46), Rect.BottomCentre(460, 52, 46)) { Bar(splash.loaded, Colours.Reward, Rect.Bottom(52), splash.message, 28) },
            Text(splash.version, Rect.BottomRight(20, 10, 160, 28), 20, Colour.White, Align.Right, Weight.Medium));
    }

    /// <summary>The folded end of the ribbon, with a notch cut out.</summary>
    private static Box Tail(string name, Rect place, bool isLeft)
    {
        // The darker cloth lies over the ink one and is inset by 5, which leaves an edge. Swapped,
        // the ink would hide it.
        var box = new Box(name, place) { Half(Colours.Ink, 0), Half(ribbon.Inkier(.3f), 5) };
        // The shape is drawn for the left side, and the right one is its mirror image.
        if (!isLeft)
            box.Transform.LocalScale = new(-1, 1, 1);
        return box;

        // Corners are shares of the box. The halves meet at (.36, .5), the tip of the notch; each
        // is convex, while the whole outline is not. The right side has no inset because it lies
        // under the ribbon: the left tail ends at -241 and the ribbon begins at -283.
        static Box Half(Colour colour, float inset) => new("Cloth", Rect.Fill(inset * 2.4f, inset, 0, inset))
        {
            new Box("Upper") { new Polygon { colour = colour, corners = [new(0, 0), new(1, 0), new(1, .5f), new(.36f, .5f)] } },
            new Box("Lower") { new Polygon { colour = colour, corners = [new(.36f, .5f), new(1, .5f), new(1, 1), new(0, 1)] } },
        };
    }
}

/// <summary>Recruits hop one after the other while they wait.</summary>
public class MarchInPlace : Component
{
    /// <summary>
    /// A round must outlast the last recruit's delay. With twelve, the last starts at 1.32 seconds
    /// and lands at 1.67, and then all stand still until 2.4.
    /// </summary>
    private const float hopSeconds = .35f, apart = .12f, round = 2.4f, height = 14;

    private readonly List<(BoxTransform Box, System.Numerics.Vector2 Ground)> recruits = [];

    /// <summary>
    /// Remembers where each recruit stands, so that hops are added to a fixed place and don't
    /// drift. Children must be boxes, and those added later don't hop.
    /// </summary>
    protected override void StartHook()
    {
        foreach (var child in Object.Children)
            recruits.Add((((Box)child).BoxTransform, ((Box)child).BoxTransform.AnchoredPosition));
    }

    protected override void FrameHook()
    {
        for (var i = 0; i < recruits.Count; i++)
        {
            // Time since this recruit's last start, measured in hops; below 1 it is in the air. At
            // 0.415 seconds recruit 2 has 0.175 behind it, half a hop, and is at the full height
            // of 14. Adding a round keeps the remainder from going negative early on.
            var part = (float)((Host.Clock.Real - i * apart + round) % round) / hopSeconds;
            recruits[i].Box.AnchoredPosition = recruits[i].Ground + new System.Numerics.Vector2(0, part < 1 ? MathF.Sin(part * MathF.PI) * height : 0);
        }
    }
}

/// <summary>Loads every page once, so that they open without a wait; then the main screen comes.</summary>
public class SplashPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : TourPage<SplashNodes>(scene, data, secondaryDataList)
{
    /// <summary>So that the name can be read, however fast the machine is.</summary>
    private const float shortest = 2;

    /// <summary>
    /// Copied when the page is made, so names registered later are not loaded. The splash is
    /// already open, and the hud is opened at the end by GoOn.
    /// </summary>
    private readonly Queue<string> waiting = new(PanelTour.Names.Where(name => name is not "splash" and not "hud"));
    private int all;
    private float shown;
    private bool isLoading, isOver;

    public override bool CanBeLeft => false;

    public override void Begin()
    {
        all = waiting.Count;
        Nodes.message.text.Value = "loc_loading_message";
        Nodes.version.text.Value = Host.Device.Version;
        Nodes.loaded.Progress = 0;
    }

    public override void Frame(float seconds)
    {
        // A page counts for the bar as soon as its loading starts. With 3 of 12 taken after 0.2
        // seconds, the bar shows the smaller of .25 and .1.
        shown += seconds;
        // No further than time allows, so that the bar does not wait at its end.
        Nodes.loaded.Progress = Math.Min((float)(all - waiting.Count) / all, shown / shortest);
        if (isLoading || isOver)
            return;
        if (waiting.TryDequeue(out var next))
        {
            // Set before the call, so that a callback that comes at once can clear it again.
            isLoading = true;
            Tour.Warm(next, () => isLoading = false);
        }
        else if (shown > shortest + .3f)
        {
            // Keeps later frames from going on a second time. This point needs an empty queue, no
            // page under way and 2.3 seconds, so the full bar stays in view for a moment.
            isOver = true;
            Tour.GoOn(this, "hud");
        }
    }
}
