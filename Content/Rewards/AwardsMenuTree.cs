/*
 * Builds the awards window and animates its goal cards. Build hands the card made by Goal to
 * AchievementsMenu as the prefab for its cells, fills the menu's fields through out parameters and
 * returns the tree. On a card, AchievementsCell holds the state and two nested components follow
 * it: GoalLook polls the id and the button late in the frame and repaints on a change, while
 * GoalHop waits for HasBeenClaimed and folds the card up.
 */
using Engine;
using Game;
using Halvik.Ui;
using Template;
using static Content.Shapes;
using Condition = Template.Achievements.Condition;
using Pose = Game.TutorialCharacter.Pose;

namespace Content;

/// <summary>Medals: three goals with bars, and praise once all are won.</summary>
public static class AwardsMenuTree
{
    /// <summary>
    /// Full height of a card. Goal reserves it in the layout and GoalHop multiplies it while the
    /// card folds, so both must use the same number.
    /// </summary>
    private const float Height = 190;

    private static readonly Colour theme = Colour.Hex("#FFBB14");

    public static SceneObject Build()
    {
        var menu = new AchievementsMenu { prefabUpgradeCell = Goal() };
        var tree = MenuFrame.Build("Awards", theme, menu,
            new Seat("Picture", Rect.TopLeft(24, 132, 400, 404), Rect.TopCentre(508, 186, 150))
            {
                Festive(Colour.Hex("#2D74C4")),
                new Box("Inside", Rect.Fill(4, 4, 4, 9))
                {
                    new BoxMask(),
                    new Seat("Sergeant's place", Rect.BottomCentre(450, 450, -122, -30), Rect.TopLeft(10, 10, 270, 270))
                    {
                        Sergeant.Standing(Pose.pose_01, Rect.Fill()),
                    },
                    new Seat("Medals", Rect.Fill(), Rect.RightColumn(250))
                    {
                        new Seat("Medal", Rect.Centre(156, 156, 106, 64), Rect.Centre(136, 136)) { new Tilt { degrees = 8 }, Icon("medal", Rect.Fill()) },
                        new Seat("Star", Rect.Centre(60, 60, -148, 148), Rect.Centre(44, 44, -88, 34)) { Icon("star", Rect.Fill()) },
                        new Seat("Second star", Rect.Centre(40, 40, 12, 164), Rect.Centre(36, 36, 88, 48)) { Icon("star", Rect.Fill()) },
                        new Seat("Third star", Rect.Centre(44, 44, 156, -74), Rect.Centre(30, 30, 80, -50)) { Icon("star", Rect.Fill()) },
                    },
                },
                new Box("Edge") { Plate("frame", Colours.Ink) },
            },
            new Box("Bubble", Rect.TopLeft(24, 568, 400, 112))
            {
                new WideOnly(), Plate("card", Colours.Cream), BubbleMouth.Up(120),
                Text("", Rect.Fill(24, 8, 24, 14), 26, align: Align.Centre).Wrapped().Shrinking().Into(out menu.descriptionText),
            },
            MenuFrame.Rows(out var rows, 336),
            new Seat("Praise", Rect.Fill(448, 200, 96, 200), Rect.MiddleColumn(500, 400, 200))
            {
                Icon("medal", Rect.TopCentre(150, 150)), Title("", Rect.Fill(0, 150, 0, 0), 34).Wrapped().Into(out menu.achievementsCompleteText),
            }.As(out menu.achievementsCompleteTransform));
        // The parent for the cells comes out of the tree, so the menu can be told only after that
        // is built.
        menu.cellsParent = rows;
        return tree;
    }

    private static SceneObject Goal()
    {
        // Made before the box, so that the layout calls can fill its icon, texts, bar and button
        // through out parameters.
        var cell = new AchievementsCell { buySound = "ui-claim" };
        var box = new Box("Goal", Rect.Top(Height))
        {
            new LayoutElement { preferredHeight = Height }.As(out var room),
            new Box("Card", Rect.Fill(0, 0, 0, 4)) { Plate("card", Colours.Cream).As(out var card) },
            new Seat("Icon", Rect.Left(16, 124, 124, 4), Rect.Left(10, 88, 88, 4))
            {
                new Box("Tile") { Plate("icon-tile", Colours.Neutral).As(out var tile) },
                new Box("Sign", Rect.Part(.14f, .16f, .86f, .88f)) { new Picture { takesPointers = false, keepsProportions = true }.As(out cell.icon) },
                Icon("check", Rect.BottomRight(-16, -10, 52, 52)).As(out var tick),
            },
            new Seat("Words", Rect.Fill(164, 0, 16, 4), Rect.Fill(110, 0, 162, 4))
            {
                new Seat("Title", Rect.TopLeft(0, 18, 300, 40), Rect.Top(38, 16)) { Text("", Rect.Fill(), 30).Shrinking().Into(out cell.titleText) },
                new Seat("Task", Rect.TopLeft(0, 56, 300, 46), Rect.Top(50, 54))
                {
                    Text("", Rect.Fill(), 19, Colours.Soft, weight: Weight.Medium).Wrapped().Shrinking().Into(out cell.desciptionText),
                },
                new Seat("Way", Rect.BottomLeft(0, 28, 300, 44), Rect.Bottom(40, 28))
                {
                    new Picture { sprite = "pill", colour = Colours.Dark, takesPointers = false },
                    new Box("Fill", Rect.Fill(4)) { new BarFill { borderScale = 2, colour = Colours.Reward }.As(out cell.progressSliderImage) },
                    Title("", Rect.Fill(), 24).Into(out cell.progressText),
                },
            },
            new Seat("Reward", Rect.Right(16, 230, 150, 2), Rect.Right(10, 142, 150, 2))
            {
                Title("", Rect.Top(50, margin: 6), 36).Shrinking(.5f).Into(out cell.costText),
                Button("0", Colours.Reward, Rect.Bottom(84).Around(.5f, .5f), new HalvikButton().As(out cell.buyButton), out var claim, size: 34),
            },
            cell, new GoalLook { cell = cell, card = card, tile = tile, tick = tick }, new GoalHop { cell = cell, room = room },
        };
        // Button gives its label back as a local, so the cell receives it here, once the box is
        // built.
        cell.claimText = claim;
        return box;
    }

    /// <summary>Each goal has the colour and the icon of what it asks for. A reached one shines.</summary>
    private sealed class GoalLook : Component
    {
        private static readonly Colour reached = Colour.Hex("#FFEFB8");

        [Needed] public AchievementsCell cell = null!;
        [Needed] public Picture card = null!, tile = null!;
        [Needed] public Box tick = null!;

        /// <summary>
        /// The id and reached state painted last. It is null until the first painting and equals no
        /// pair then, so that one gets through.
        /// </summary>
        private (string, bool)? shown;

        protected override void LateFrameHook()
        {
            // A goal counts as reached when its buy button can be pressed.
            var (id, isReached) = (cell.achievementID, cell.buyButton!.interactable);
            // Once paid it stays as it was until it has left.
            if (id.Length == 0 || shown == (id, isReached) || shown == (id, true))
                return;
            // From (a, false) a change to (a, true) repaints; from (a, true) only another id does.
            shown = (id, isReached);
            // Works only under an IdleGameManager whose achievements manager is there and knows
            // the id: the cast throws for another kind of manager, and a missing goal would fail
            // in LookOf.
            var goal = ((IdleGameManager)cell.GameMenu.GameManager).GarrowenAchievementsManager!.GetAchievement(id)!;
            (cell.icon!.sprite, tile.colour) = LookOf(goal);
            card.colour = isReached ? reached : Colours.Cream;
            cell.progressSliderImage!.colour = isReached ? Colours.Buy : Colours.Reward;
            tick.Active = isReached;
        }

        /// <summary>
        /// A goal for a built area takes icon and colour from the training lot with that areaId. A
        /// condition without a case of its own gets the helmet.
        /// </summary>
        private static (string Icon, Colour Tile) LookOf(MetaDataStorageNodeAchievements goal) => goal.condition switch
        {
            Condition.areabuilt => (TrainingLots.Of($"{goal.areaId}").Icon, TrainingLots.Of($"{goal.areaId}").Theme),
            Condition.Product => ("coins", Colours.Reward),
            Condition.ProcessingRate => ("clock", Colours.Neutral),
            Condition.ProcessingCapacity1 => ("dumb-bell", Colours.Buy),
            Condition.ProcessingCapacity2 => ("crowd", Colour.Hex("#F2673A")),
            Condition.gatebuilt or Condition.Input3Rate => ("gate", Colours.Stop),
            Condition.InputRate or Condition.InputCapacity1 => ("bus", Colours.Neutral),
            _ => ("helmet", Colours.Buy),
        };
    }

    /// <summary>A claimed goal swells and shrinks away, and those below it move up.</summary>
    private sealed class GoalHop : Component
    {
        /// <summary>
        /// Seconds for the whole leave: .3 at full height, then .2 to fold.
        /// </summary>
        private const float Lasts = .5f;

        [Needed] public AchievementsCell cell = null!;
        [Needed] public LayoutElement room = null!;

        /// <summary>
        /// Seconds still to go. At 0 nothing has been claimed and FrameHook does nothing.
        /// </summary>
        private float left;

        protected override void CreateHook() => cell.HasBeenClaimed += Leave;
        protected override void DestroyHook() => cell.HasBeenClaimed -= Leave;

        private void Leave() => left = Lasts;

        /// <summary>The next goal drops in below the others.</summary>
        protected override void EnableHook()
        {
            // Starts at .3 of its height and springs to full size. It runs in real time, so a
            // slowed or stopped game clock does not hold it up.
            Transform.LocalScale = new(1, .3f, 1);
            Tween.Scale(Transform, 1, .3).With(Ease.BackOut).InRealTime();
        }

        protected override void FrameHook()
        {
            if (left <= 0)
                return;
            // Stops at .001 and not at 0, because 0 would trip the guard above. The flat size is
            // thus written again in later frames, and nothing else can bring the card back to full
            // height meanwhile.
            left = Math.Max(left - (float)Host.Clock.UnscaledDelta, .001f);
            // Runs from 0 to almost 1: with .2 seconds left it is 1 - .2 / .5 = .6.
            var part = 1 - left / Lasts;
            // Full until .6, then down in a straight line: part .8 gives .2 / .4 = .5, which is 95
            // of the 190. The floor of .01 keeps the scale from reaching zero.
            var height = part < .6f ? 1 : Math.Max((1 - part) / .4f, .01f);
            // The width swells to 1.06 at half time and is back near 1 at the end.
            Transform.LocalScale = new(1 + .06f * MathF.Sin(part * MathF.PI), height, 1);
            // Scale alone would leave the room open; the smaller preferredHeight is what lets the
            // cards below move up.
            room.preferredHeight = Height * height;
            // Nor does it keep the gap to the next one.
            room.ignoresLayout = height < .02f;
        }
    }
}
