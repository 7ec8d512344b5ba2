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
        var medals = new Box("Medals")
        {
            Festive(Colour.Hex("#FF9326")),
            Icon("trophy", Rect.Centre(120, 120, 0, 6)), Icon("medal", Rect.Centre(88, 88, -120, 0)), Icon("medal", Rect.Centre(88, 88, 120, 0)),
        };
        var tree = MenuFrame.Build("Awards", theme, menu,
            new Seat("Side", Rect.TopLeft(24, 72, 400, 640), Rect.TopCentre(508, 168, 80))
            {
                MenuFrame.View(medals, out var sign, out _),
                new Box("Sergeant", Rect.Top(100, 360))
                {
                    new WideOnly(), Icon("manager", Rect.Left(0, 84, 84)),
                    new Box("Bubble", Rect.Fill(92, 0, 0, 0))
                    {
                        Plate("card", Colours.Cream), Text("", Rect.Fill(20, 6, 16, 12)).Wrapped().Into(out menu.descriptionText),
                    },
                },
            },
            MenuFrame.Rows(out var rows, 316),
            new Seat("Praise", Rect.Fill(448, 200, 96, 200), Rect.MiddleColumn(500, 400, 200))
            {
                Icon("medal", Rect.TopCentre(150, 150)), Title("", Rect.Fill(0, 150, 0, 0), 34).Wrapped().Into(out menu.achievementsCompleteText),
            }.As(out menu.achievementsCompleteTransform));
        (sign.sprite, menu.cellsParent) = ("medal", rows);
        return tree;
    }

    private static SceneObject Goal()
    {
        var cell = new AchievementsCell { buySound = "ui-claim" };
        var box = new Box("Goal", Rect.Top(168))
        {
            new LayoutElement { preferredHeight = 168 }, Plate("card", Colours.Cream),
            new Seat("Medal", Rect.Left(16, 110, 110, 3), Rect.Left(10, 70, 70, 3)) { Icon("medal", Rect.Fill()) },
            new Seat("Words", Rect.Fill(144, 16, 236, 20), Rect.Fill(90, 14, 160, 18))
            {
                Text("", Rect.Top(38), 30).Shrinking().Into(out cell.titleText),
                Text("", Rect.Top(54, 40), 21, Colours.Soft, weight: Weight.Medium).Wrapped().Shrinking().Into(out cell.desciptionText),
                new Box("Bar", Rect.Bottom(36))
                {
                    Plate("bar", Colours.Dark), new Box("Fill", Rect.Fill(4)) { Plate("bar-fill", Colours.Buy).As(out var fill) },
                    Title("", Rect.Fill(), 22).Into(out cell.progressText),
                },
            },
            new Seat("Reward", Rect.Right(16, 206, 132, 3), Rect.Right(10, 142, 132, 3))
            {
                Text("", Rect.Top(44), 30, align: Align.Centre).Into(out cell.costText),
                Button("0", Colours.Reward, Rect.Bottom(78).Around(.5f, .5f), new HalvikButton().As(out cell.buyButton), out var claim, size: 30),
            },
            cell, new GoalHop { cell = cell },
        };
        fill.style = PictureStyle.Filled;
        (cell.progressSliderImage, cell.claimText) = (fill, claim);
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
