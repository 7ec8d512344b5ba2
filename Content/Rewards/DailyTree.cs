/*
 * Builds the daily ladder, its goal and the popup in which a crate opens. Build makes the menu,
 * three Step templates that it hands over as cellPrefabs, a fourth Step that stands in the tree as
 * endCell, and Crate on top. The parts are tied through out parameters, and components do the work
 * afterwards: DailyStairs sizes and places the steps, DailyStepLook paints them, and CrateFeast
 * watches the menu's animator for "Popup". Joints draws the lines across the columns.
 */
using System.Numerics;
using Engine;
using Game;
using Halvik.ScriptableObjects;
using Halvik.Ui;
using Template;
using static Content.Shapes;
using Pose = Game.TutorialCharacter.Pose;

namespace Content;

/// <summary>Ten steps that climb to the big crate. The next one is wide and has the button.</summary>
public static class DailyTree
{
    private static readonly Colour theme = Colours.Neutral, rays = Colour.Hex("#FFF3B0");

    /// <summary>
    /// The steps share one controller and the menu has the other. The names are keys that must
    /// match their readers: CrateFeast asks the menu's animator for "Popup".
    /// </summary>
    private static readonly AnimatorController step = Plain("Step", "Previous", "Complete", "AdBtn"), ladder = Plain("Ladder", "Complete", "Popup");

    public static SceneObject Build()
    {
        // The menu gets its animator at once, since CrateFeast reaches it through the menu, but
        // the animator joins the tree only at the end of Build.
        var menu = new DailyRVMenu { anim = new Animator { controller = ladder } };
        // Switched off, so that the three patterns are not seen themselves while they stay in the
        // tree.
        var templates = new Box("Templates", active: false)
        {
            Step(menu, DailyCellType.Coins, "coins", out var coins), Step(menu, DailyCellType.Gems_, "gems", out var gems),
            Step(menu, DailyCellType.Chest, "crate", out var crate),
        };
        // The three cells are filled in while templates is built, so this cannot move above it.
        menu.cellPrefabs = [coins, gems, crate];
        var tree = MenuFrame.Build("Daily", theme, menu,
            new Seat("Sergeant's place", Rect.TopLeft(40, 136, 168, 168), Rect.TopLeft(14, 150, 96, 96)) { Sergeant.InWindow(Pose.pose_01, Rect.Fill()) },
            new Seat("Bubble", Rect.TopLeft(236, 142, 430, 122), Rect.TopLeft(122, 152, 396, 92))
            {
                Plate("card", Colours.Cream), BubbleMouth.Left(), Text("", Rect.Fill(22, 10, 22, 16), 26).Wrapped().Shrinking().Into(out menu.descriptionText),
            },
            new Seat("New ones", Rect.TopLeft(236, 282, 430, 46), Rect.TopLeft(122, 252, 396, 42))
            {
                new Picture { sprite = "timer", borderScale = 1.6f, colour = Colours.Slate, takesPointers = false },
                new Box("Words", Rect.Fill(12, 0, 16, 0))
                {
                    Sign("clock", 32,
                        Text("", Rect.Centre(100, 34), 22, Colour.White).Into(out menu.resetText),
                        Text("", Rect.Centre(100, 34), 22, Colour.White).Into(out menu.timeLeft)),
                },
            },
            new Box("Stairs")
            {
                new ScreensEdge(),
                new Seat("Ladder", Rect.Fill(16, 150, 236, 0), Rect.Fill(0, 320, 166, 0))
                {
                    new BoxMask(), new PointerArea(),
                    new Box("Steps", Rect.LeftColumn(1000)).As(out var steps),
                    new ScrollView { content = steps, horizontal = true, vertical = false }.As(out var scroll),
                    new Box("Seen part", Rect.Bottom(4)) { new ScrollBar { upright = false }.As(out menu.scrollbar) },
                },
                new Seat("Goal", Rect.RightColumn(212, 16, 140), Rect.RightColumn(150, 10, 310))
                {
                    Step(menu, DailyCellType.Chest, "chest", out menu.endCell, isLast: true),
                },
            },
            templates, Crate(menu));
        (scroll.horizontalBar, menu.cellParent) = (menu.scrollbar, steps);
        // The negative margin stretches it past the bottom edge by the height of the banner's
        // place. The mask cuts off what the rays, 3000 across, have beyond the box.
        var sunrise = new Box("Sunrise", Rect.Fill(0, 0, 0, -BannersPlace.Height))
        {
            new BoxMask(),
            new Seat("Rays", Rect.BottomRight(-1378, -1040, 3000, 3000), Rect.BottomRight(-1410, -1030, 3000, 3000))
            {
                new Rays { count = 28, takesPointers = false, colour = Colour.White.WithAlpha(.22f) }.As(out var turning), new TurningRays { rays = turning },
            },
            new Seat("Glow", Rect.BottomRight(-178, 160, 600, 600), Rect.BottomRight(-210, 170, 600, 600)) { Plate("glow", rays) },
        };
        // Goes in as the last child and is moved back afterwards, since as the last one it would
        // lie over the steps.
        tree.Add(sunrise);
        // Right over the page's ground.
        sunrise.SiblingIndex = 1;
        // The menu's field only refers to the animator; here it becomes a part of the tree.
        tree.Add(menu.anim);
        // Needs steps and scroll, which come out of the tree and so are known only now.
        tree.Add(new DailyStairs { menu = menu, steps = steps, scroll = scroll });
        return tree;
    }

    /// <summary>A column with its number, what it brings above it, and the button when its turn has come.</summary>
    private static Box Step(DailyRVMenu menu, DailyCellType type, string icon, out DailyRVObject cell, bool isLast = false)
    {
        // Built before the box, because the button and its label are both handed to DailyRVObject
        // further down, and the button itself goes into "Watch".
        var watch = Button("0", Colours.Reward, Rect.Fill(), new HalvikButton().As(out var control), out var words, "video", 26);

        // For steps of the ladder 96 by 150 is only a beginning, as DailyStairs sets their place
        // and size. It leaves out the last of menu.Steps, so the goal keeps its height of 372.
        return new Box($"{type}", isLast ? Rect.Bottom(372) : Rect.BottomLeft(0, 0, 96, 150))
        {
            new Box("Column", Rect.Fill(0, 0, 0, -26))
            {
                // Keeps the lines away from the number and the words, which take more room on the
                // goal: 250 there, 150 on the others.
                new Picture { sprite = "card" }.As(out var column), new Box("Joints") { new Joints { top = isLast ? 250 : 150 } },
            },
            new Box("Prize", isLast ? Rect.Top(206, -200) : Rect.TopCentre(96, 86, -86))
            {
                new Picture { sprite = icon, takesPointers = false, keepsProportions = true },
            }.As(out var prize),
            new Box("Done", Rect.TopCentre(64, 64, -66)) { new Picture { sprite = "check", takesPointers = false, keepsProportions = true } }.As(out var done),
            new Box("Soldier", Rect.TopCentre(126, 150, -140)) { new Picture { takesPointers = false, keepsProportions = true }.As(out var soldier) },
            new Box("Disc", Rect.TopCentre(isLast ? 64 : 52, isLast ? 64 : 52, 12))
            {
                Plate("circle", Colours.Ink), new Box("Inside", Rect.Fill(3)) { new Picture { sprite = "circle", takesPointers = false }.As(out var disc) },
                Title("", Rect.Fill(), out var number, isLast ? 32 : 26),
            },
            isLast ? Title("", Rect.Top(50, 84, 8), out var info, 36).Wrapped().Shrinking(.5f)
                : type == DailyCellType.Chest ? Title("", Rect.Top(36, 66, 5), out info, 22).Shrinking(.5f)
                : Text("", Rect.Top(36, 68, 9), out info, 22, align: Align.Centre).Shrinking(.5f),
            Text("", isLast ? Rect.Top(28, 134, 12) : Rect.Top(44, 106, 8), out var desc, 18, align: Align.Centre, weight: Weight.Medium)
                .Wrapped().Shrinking(.6f),
            new Box("Stars", Rect.Top(64, 172))
            {
                Icon("star", Rect.Centre(44, 44, -50, -4)), Icon("star", Rect.Centre(60, 60)), Icon("star", Rect.Centre(44, 44, 50, -4)),
            }.As(out var stars),
            new Box("Watch", isLast ? Rect.Top(82, 176, 12) : Rect.Top(76, 110, 9)) { Breath.Of(watch) }.As(out var button),
            new Animator { controller = step }.As(out var animator),
            new DailyRVObject { anim = animator, icon = prize, info = info, desc = desc, watchText = words, videoButton = control, type = type }.As(out cell),
            new DailyStepLook
            {
                menu = menu, cell = cell, isLast = isLast, column = column, disc = disc, number = number, info = info, desc = desc,
                prize = prize, done = done, soldier = soldier, stars = stars, button = button,
                colour = isLast ? Colours.Reward : type == DailyCellType.Chest ? Colour.Hex("#B98AF5") : Colour.Hex("#E2E9EF"),
            },
        };
    }

    /// <summary>The crate shakes, its lid bursts, and what was in it rises.</summary>
    private static Box Crate(DailyRVMenu menu)
    {
        // One button for the pointer and for Escape: it goes to Button here and to PressedByEscape
        // below, so both end in HidePopup.
        var control = new HalvikButton { pressed = Press.To(menu, static ladder => ladder.HidePopup()) };
        var collect = Button("0", Colours.Buy, Rect.Centre(340, 100, 0, -236), control, out var done, size: 40).Heard();
        menu.continueText = done;
        // The popup starts switched off, and CrateFeast sits outside it on the outer box, so it
        // can still watch for the moment to switch it on.
        return new("Over all")
        {
            new Box("Crate", active: false)
            {
                new Picture { colour = Colours.Ink.WithAlpha(.72f) },
                new Box("Sky")
                {
                    new BoxMask(),
                    new Box("Rays", Rect.Centre(2600, 2600, 0, 60))
                    {
                        new Rays { count = 20, takesPointers = false, colour = rays.WithAlpha(.2f) }.As(out var turning), new TurningRays { rays = turning },
                    },
                },
                new Box("Shakes", Rect.Centre(260, 260, 0, 100))
                {
                    Icon("crate", Rect.Fill()).As(out menu.Chest5), Icon("chest", Rect.Fill(-30)).As(out menu.Chest10),
                }.As(out var shakes),
                new Box("Prize", Rect.Centre(260, 260, 0, 100)) { new Picture { takesPointers = false, keepsProportions = true }.As(out var prize) },
                new Box("Burst", Rect.Centre(80, 80, 0, 100))
                {
                    new SpriteBurst { sprites = ["star", "coin", "gem"], size = 44, speed = 700, seconds = 1 }.As(out var burst),
                },
                new Seat("Reward", Rect.Centre(900, 90, 0, -110), Rect.Centre(500, 150, 0, -110))
                {
                    Title("", Rect.Fill(), 52, Colours.Prize).Wrapped().Shrinking().Into(out menu.popUpReward),
                }.As(out var words),
                collect, new PopupMotion(), new PressedByEscape { button = control },
            }.As(out var popup),
            new CrateFeast
            {
                menu = menu, popup = popup, shakes = shakes, words = words, collect = collect, burst = burst, prize = prize, boosts = Host.Resources.Get<DailyRVData>(DailyRVData.ResourcePath)!,
            },
        };
    }

    /// <summary>Darker lines across a column, in line with those of its neighbours.</summary>
    private sealed class Joints : Graphic
    {
        /// <summary>
        /// The distance from one line to the next, the thickness of a line, and what it leaves free
        /// at either side.
        /// </summary>
        private const float Apart = 44, Height = 3, Edge = 4;

        /// <summary>Free of them, for numbers and words.</summary>
        public float top;

        /// <summary>
        /// Takes no pointers, so the lines do not catch a press meant for something else in the
        /// step.
        /// </summary>
        public Joints() => (takesPointers, colour) = (false, Colours.Ink.WithAlpha(.1f));

        protected override void BuildMesh(MeshBuilder mesh)
        {
            // Without the white sprite nothing is drawn at all.
            if (Sprite.White is not { } white)
                return;
            mesh.Use(white);
            // The corners all use the same middle place of the white sprite, so a line gets one
            // flat colour.
            var (area, paint, place) = (Area, colour.ToBytes(), white.MiddlePlace);
            // Counted from area.Y, so columns of unequal height that share that edge have their
            // lines level. With top at 150, an area 222 high has a limit of 72 and gets one line,
            // at 44; one 300 high gets three, at 44, 88 and 132. An area no higher than top plus
            // Apart gets none.
            for (var up = Apart; up < area.Height - top; up += Apart)
            {
                // Only the first index is kept. Quad below counts on the next three corners
                // following it directly, in order round the line, so nothing may be added between
                // them.
                var first = mesh.Add(new(area.X + Edge, area.Y + up), paint, place);
                mesh.Add(new(area.X + area.Width - Edge, area.Y + up), paint, place);
                mesh.Add(new(area.X + area.Width - Edge, area.Y + up + Height), paint, place);
                mesh.Add(new(area.X + Edge, area.Y + up + Height), paint, place);
                mesh.Quad(first, first + 1, first + 2, first + 3);
            }
        }
    }

    /// <summary>
    /// Makes a controller with named switches and a single state. No transition is added, so
    /// turning a switch leads to no other state; it serves as a flag that code can read back, as
    /// CrateFeast does.
    /// </summary>
    private static AnimatorController Plain(string name, params string[] switches)
    {
        var controller = new AnimatorController(name);
        foreach (var one in switches)
            controller.Bool(one);
        controller.State(name, new AnimationClip(name, 1));
        return controller;
    }
}
