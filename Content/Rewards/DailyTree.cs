using System.Numerics;
using Engine;
using Game;
using Halvik.Ui;
using Template;
using static Content.Shapes;

namespace Content;

/// <summary>Ten steps that climb to the big crate. The next one is wide and has the button.</summary>
public static class DailyTree
{
    private static readonly Colour theme = Colours.Neutral, rays = Colour.Hex("#FFF3B0");

    private static readonly AnimatorController step = Plain("Step", "Previous", "Complete", "AdBtn"), ladder = Plain("Ladder", "Complete", "Popup");

    public static SceneObject Build()
    {
        var menu = new DailyRVMenu { anim = new Animator { controller = ladder } };
        var templates = new Box("Templates", active: false)
        {
            Step(DailyCellType.Coins, "coins"), Step(DailyCellType.Gems_, "gems"), Step(DailyCellType.Chest, "crate"),
        };
        var end = Step(DailyCellType.Chest, "chest", isLast: true);
        var tree = MenuFrame.Build("Daily", theme, menu,
            new Seat("Sergeant", Rect.TopLeft(40, 136, 168, 168), Rect.TopLeft(14, 150, 96, 96)) { Plate("circle", Colours.Ink), new Box("Window", Rect.Fill(4)) { Plate("circle", Colour.Hex("#FFD77A")) }, Icon("manager", Rect.Fill(16, 12, 16, 18)) },
            new Seat("Bubble", Rect.TopLeft(236, 142, 430, 122), Rect.TopLeft(122, 152, 396, 92)) { Plate("card", Colours.Cream), Text("", Rect.Fill(22, 10, 22, 16), out var words, 26).Wrapped().Shrinking() },
            new Seat("New ones", Rect.TopLeft(236, 282, 430, 46), Rect.TopLeft(122, 252, 396, 42))
            {
                new Picture { sprite = "timer", borderScale = 1.6f, colour = Colours.Slate, takesPointers = false },
                Sign("clock", 32, Text("", Rect.Centre(100, 34), out var reset, 22, Colour.White), Text("", Rect.Centre(100, 34), out var time, 22, Colour.White)),
            },
            new Box("Stairs")
            {
                new ScreensEdge(),
                new Seat("Ladder", Rect.Fill(16, 150, 236, 0), Rect.Fill(0, 320, 176, 0))
                {
                    new BoxMask(), new PointerArea(), new Box("Steps", Rect.LeftColumn(1000)).As(out var steps), new ScrollView { content = steps, horizontal = true, vertical = false }.As(out var scroll),
                    new Box("Seen part", Rect.Bottom(4)) { new ScrollBar { upright = false }.As(out var bar) },
                },
                new Seat("Goal", Rect.RightColumn(212, 16, 140), Rect.RightColumn(160, 10, 310)) { end },
            },
            templates, Crate(menu));
        var sunrise = new Box("Sunrise", Rect.Fill(0, 0, 0, -BannersPlace.Height))
        {
            new BoxMask(),
            new Seat("Rays", Rect.BottomRight(-1378, -1040, 3000, 3000), Rect.BottomRight(-1410, -1030, 3000, 3000)) { new Rays { count = 28, takesPointers = false, colour = rays.WithAlpha(.3f) }.As(out var turning), new TurningRays { rays = turning } },
        };
        tree.Add(sunrise);
        // Right over the page's ground.
        sunrise.SiblingIndex = 1;
        scroll.horizontalBar = bar;
        (menu.descriptionText, menu.resetText, menu.timeLeft, menu.cellParent, menu.scrollbar, menu.endCell) = (words, reset, time, steps, bar, end.Get<DailyRVObject>()!);
        menu.cellPrefabs = [.. templates.Children.Select(template => template.Get<DailyRVObject>()!)];
        tree.Add(menu.anim);
        tree.Add(new DailyStairs { menu = menu, steps = steps, scroll = scroll });
        return tree;
    }

    /// <summary>A column with its number, what it brings above it, and the button when its turn has come.</summary>
    private static Box Step(DailyCellType type, string icon, bool isLast = false)
    {
        var control = new HalvikButton();
        var watch = Button("0", Colours.Reward, Rect.Fill(), control, "video", 26);
        var box = new Box($"{type}", isLast ? Rect.Bottom(372) : Rect.BottomLeft(0, 0, 96, 150))
        {
            new Box("Column", Rect.Fill(0, 0, 0, -26)) { new Picture { sprite = "card" }.As(out var column) },
            new Box("Prize", isLast ? Rect.Top(206, -200) : Rect.TopCentre(96, 86, -86)) { new Picture { sprite = icon, takesPointers = false, keepsProportions = true } }.As(out var prize),
            new Box("Done", Rect.TopCentre(64, 64, -66)) { new Picture { sprite = "check", takesPointers = false, keepsProportions = true } }.As(out var done),
            new Box("Disc", Rect.TopCentre(isLast ? 64 : 52, isLast ? 64 : 52, 12)) { Plate("circle", Colours.Ink), new Box("Inside", Rect.Fill(3)) { new Picture { sprite = "circle", takesPointers = false }.As(out var disc) }, Title("", Rect.Fill(), out var number, isLast ? 32 : 26) },
            isLast ? Title("", Rect.Top(50, 84, 8), out var info, 36).Wrapped().Shrinking(.5f) : Text("", Rect.Top(32, 70, 8), out info, 24, align: Align.Centre).Shrinking(.5f),
            Text("", isLast ? Rect.Top(28, 134, 12) : Rect.Top(48, 100, 8), out var desc, 20, type == DailyCellType.Chest ? Colours.Ink : Colours.Soft, Align.Centre).Wrapped().Shrinking(.6f),
            new Box("Watch", isLast ? Rect.Top(82, 176, 12) : Rect.Top(76, 110, 9)) { Breath.Of(watch) }.As(out var button),
            new Animator { controller = step }.As(out var animator),
        };
        box.Add(new DailyRVObject { anim = animator, icon = prize, info = info, desc = desc, watchText = watch.GetBelow<Label>(inactive: true)!, videoButton = control, type = type }.As(out var cell));
        box.Add(new DailyStepLook
        {
            cell = cell, keepsWords = isLast, column = column, disc = disc, number = number, prize = prize, done = done, button = button, desc = desc, video = watch.FindNamed("Icon")!,
            colour = isLast ? Colours.Reward : type == DailyCellType.Chest ? Colour.Hex("#B98AF5") : Colour.Hex("#E2E9EF"),
        });
        return box;
    }

    /// <summary>The crate shakes, its lid bursts, and what was in it rises.</summary>
    private static Box Crate(DailyRVMenu menu)
    {
        var control = new HalvikButton();
        var collect = Button("0", Colours.Buy, Rect.Centre(340, 100, 0, -236), control, size: 40).Heard();
        var popup = new Box("Crate", active: false)
        {
            new Picture { colour = Colours.Ink.WithAlpha(.72f) },
            new Box("Sky") { new BoxMask(), new Box("Rays", Rect.Centre(2600, 2600, 0, 60)) { new Rays { count = 20, takesPointers = false, colour = rays.WithAlpha(.2f) }.As(out var turning), new TurningRays { rays = turning } } },
            new Box("Shakes", Rect.Centre(260, 260, 0, 100)) { Icon("crate", Rect.Fill()).As(out var small), Icon("chest", Rect.Fill(-30)).As(out var big) }.As(out var shakes),
            new Box("Prize", Rect.Centre(260, 260, 0, 100)) { new Picture { takesPointers = false, keepsProportions = true }.As(out var prize) },
            new Box("Burst", Rect.Centre(80, 80, 0, 100)) { new SpriteBurst { sprites = ["star", "coin", "gem"], size = 44, speed = 700, seconds = 1 }.As(out var burst) },
            new Seat("Reward", Rect.Centre(900, 90, 0, -110), Rect.Centre(500, 150, 0, -110)) { Title("", Rect.Fill(), out var reward, 52, Colours.Prize).Wrapped().Shrinking() }.As(out var words),
            collect, new PopupMotion(), new PressedByEscape { button = control },
        };
        control.pressed = Press.To(menu, static ladder => ladder.HidePopup());
        (menu.popUpReward, menu.continueText, menu.Chest5, menu.Chest10) = (reward, collect.GetBelow<Label>(inactive: true)!, small, big);
        return new Box("Over all") { popup, new CrateFeast { menu = menu, popup = popup, shakes = shakes, words = words, collect = collect, burst = burst, prize = prize, boosts = OfferTree.Rewards() } };
    }

    private static AnimatorController Plain(string name, params string[] switches)
    {
        var controller = new AnimatorController(name);
        foreach (var one in switches)
            controller.Bool(one);
        controller.State(name, new AnimationClip(name, 1));
        return controller;
    }
}
