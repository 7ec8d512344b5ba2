using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>Medals: three goals with bars, and praise once all are won.</summary>
public static class AwardsMenuTree
{
    private static readonly Colour theme = Colour.Hex("#FFBB14");

    public static SceneObject Build()
    {
        var menu = new AchievementsMenu { prefabUpgradeCell = Goal() };
        var tree = MenuFrame.Build("Awards", theme, menu,
            new Seat("Side", Rect.TopLeft(24, 72, 400, 640), Rect.TopCentre(508, 168, 80))
            {
                MenuFrame.View(new Box("Medals") { Festive(Colour.Hex("#FF9326")), Icon("trophy", Rect.Centre(120, 120, 0, 6)), Icon("medal", Rect.Centre(88, 88, -120, 0)), Icon("medal", Rect.Centre(88, 88, 120, 0)) }, out var sign, out _),
                new Box("Sergeant", Rect.Top(100, 360)) { new WideOnly(), Icon("manager", Rect.Left(0, 84, 84)), new Box("Bubble", Rect.Fill(92, 0, 0, 0)) { Plate("card", Colours.Cream), Text("", Rect.Fill(20, 6, 16, 12), out var words).Wrapped() } },
            },
            MenuFrame.Rows(out var rows, 316),
            new Seat("Praise", Rect.Fill(448, 200, 96, 200), Rect.MiddleColumn(500, 400, 200)) { Icon("medal", Rect.TopCentre(150, 150)), Title("", Rect.Fill(0, 150, 0, 0), out var praise, 34).Wrapped() }.As(out var done));
        sign.sprite = "medal";
        (menu.descriptionText, menu.cellsParent, menu.achievementsCompleteText, menu.achievementsCompleteTransform) = (words, rows, praise, done);
        return tree;
    }

    private static SceneObject Goal()
    {
        var cell = new AchievementsCell { buySound = "ui-claim" };
        var claim = Button("0", Colours.Reward, Rect.Fill(), new HalvikButton(), size: 30);
        var line = new Picture { sprite = "bar-fill", colour = Colours.Buy, takesPointers = false, style = PictureStyle.Filled };
        var box = new Box("Goal", Rect.Top(168))
        {
            new LayoutElement { preferredHeight = 168 }, Plate("card", Colours.Cream),
            new Seat("Medal", Rect.Left(16, 110, 110, 3), Rect.Left(10, 70, 70, 3)) { Icon("medal", Rect.Fill()) },
            new Seat("Words", Rect.Fill(144, 16, 236, 20), Rect.Fill(90, 14, 160, 18))
            {
                Text("", Rect.Top(38), out var title, 30).Shrinking(), Text("", Rect.Top(54, 40), out var task, 21, Colours.Soft, weight: Weight.Medium).Wrapped().Shrinking(),
                new Box("Bar", Rect.Bottom(36)) { Plate("bar", Colours.Dark), new Box("Fill", Rect.Fill(4)) { line }, Title("", Rect.Fill(), out var done, 22) },
            },
            new Seat("Reward", Rect.Right(16, 206, 132, 3), Rect.Right(10, 142, 132, 3)) { Text("", Rect.Top(44), out var reward, 30, align: Align.Centre), new Box("Claim", Rect.Bottom(78)) { claim } },
            cell, new GoalHop { cell = cell },
        };
        (cell.titleText, cell.desciptionText, cell.costText, cell.progressText, cell.progressSliderImage) = (title, task, reward, done, line);
        (cell.buyButton, cell.claimText) = (claim.Get<HalvikButton>(), claim.GetBelow<Label>(inactive: true));
        return box;
    }

    /// <summary>A claimed goal swells and shrinks away.</summary>
    private sealed class GoalHop : Component
    {
        private const float Lasts = .5f;

        [Needed] public AchievementsCell cell = null!;

        private float left;

        protected override void CreateHook() => cell.HasBeenClaimed += Leave;
        protected override void DestroyHook() => cell.HasBeenClaimed -= Leave;

        private void Leave() => left = Lasts;

        /// <summary>The next goal drops in where one has left.</summary>
        protected override void EnableHook()
        {
            Transform.LocalScale = new(1, .3f, 1);
            Tween.Scale(Transform, 1, .3).With(Ease.BackOut).InRealTime();
        }

        protected override void FrameHook()
        {
            if (left <= 0)
                return;
            left = Math.Max(left - (float)Host.Clock.UnscaledDelta, .001f);
            var part = 1 - left / Lasts;
            Transform.LocalScale = new(1 + .06f * MathF.Sin(part * MathF.PI), part < .6f ? 1 : Math.Max((1 - part) / .4f, .01f), 1);
        }
    }
}
