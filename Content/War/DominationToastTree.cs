/*
 * Builds the window for the end of a mission, with a won and a lost half that both start inactive.
 * DominationToastLook switches one of them on when the menu reports the result. Frame makes the
 * body that both halves share, and hands portraits and names back through its out parameters, so
 * that Build can wire them into the menu and the look.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>The end of a mission: confetti and coins over a won region, or a friendly word and the way back to the map.</summary>
public static class DominationToastTree
{
    private static readonly Colour won = Colour.Hex("#159BB0"), lost = Colour.Hex("#6B7C8C");

    /// <summary>
    /// Made once with the class and shared by each window that Build returns.
    /// </summary>
    private static readonly AnimatorController controller = BuildController();

    public static SceneObject Build()
    {
        // These exist before the tree because each is needed twice: in its place on the frame, and
        // in the look, which listens to its clicks.
        HalvikButton collect = new(), again = new();
        var menu = new DominationToast { fullScreen = false, topPanelColour = won };
        var tree = new Box("Mission's end")
        {
            new Theme { colour = won },
            MenuPopups.Ground(null),
            new Box("Won", active: false)
            {
                Frame("mission_won", won, Colour.Hex("#FFDF8A"), out var wonRegion, out menu.missionName,
                    Title("", Rect.Bottom(64, 126, -8), 38, Colours.Prize).Shrinking().Into(out menu.missionDescription),
                    Button("mission_collect", Colours.Buy, Rect.BottomCentre(380, 108), collect, size: 42).Heard("ui-claim")),
                Confetti.Papers,
            }.As(out var victory),
            new Box("Lost", active: false)
            {
                Frame("mission_lost", lost, Colour.Hex("#B9CBD8"), out var lostRegion, out menu.missionLostName,
                    Text("mission_lost_description", Rect.Bottom(64, 126), 28, align: Align.Centre).Wrapped(),
                    Button("mission_close", Colours.Neutral, Rect.BottomCentre(380, 108), again, size: 36).Heard()).As(out var frame),
            }.As(out var defeat),
            FirstMoment.Build(), new Animator { controller = controller }.As(out var animator),
            new Canvas { ownOrder = true, order = ScreenOrder.Menus }.As(out var canvas),
        };
        var cross = new HalvikButton();
        // The cross is the way out until a result is shown. The look then keeps it for a lost
        // mission and puts the collect button in its stead for a won one.
        menu.closeButton = cross;
        // The cross sits only on the lost frame, so a won mission offers its prize as the one
        // button.
        frame.WithoutRivets().Add(Button("", Colours.Stop, Rect.TopRight(-12, -8, 64, 64), cross, "close", 22).Heard("ui-close"));
        tree.Add(menu);
        tree.Add(new DominationToastLook
        {
            menu = menu, animator = animator, canvas = canvas, victory = victory, defeat = defeat, wonRegion = wonRegion, lostRegion = lostRegion,
            collect = collect, again = again, cross = cross,
        });
        return tree;
    }

    /// <summary>
    /// The name's type admits null, but NotNull promises the compiler a value once Frame returns.
    /// What is passed as below lands in the inner box, under the sky and the name.
    /// </summary>
    private static Box Frame(string heading, Colour theme, Colour sky, out RegionPortrait portrait, [NotNull] out TextGraphic? name, params Box[] below)
    {
        return PopupFrame(Title(heading, Rect.Fill(), 36).Shrinking(), theme, Rect.Centre(616, 594, 0, -28), Rect.Centre(508, 600),
            new Box("Sky", Rect.Top(244, 82, 5))
            {
                new Picture { colour = sky, takesPointers = false },
                new Box("Rays") { new BoxMask(), new Rays { turn = 15, colour = Colour.White.WithAlpha(.4f), takesPointers = false } },
                RegionPortrait.Build(Rect.Fill(60, 26, 60, 18), out portrait),
                new Box("Edge", Rect.Bottom(4)) { Plate("white", Colours.Ink) },
            },
            Title("", Rect.Top(64, 296, 20), 42).Shrinking().Into(out name),
            new Box("Inside", Rect.Fill(28, 0, 28, 30)) { below });
    }

    private static AnimatorController BuildController()
    {
        // With a single state there is nothing to change between: which half is seen is settled by
        // DominationToastLook, through Active.
        var toast = new AnimatorController("Mission's end").Bool("won").Bool("lost");
        toast.State("Toast", new AnimationClip("Toast", 1));
        return toast;
    }
}
