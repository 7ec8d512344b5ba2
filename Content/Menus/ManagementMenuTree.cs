/*
 * Builds the management menu's tree: a side column with a live picture and the sergeant's speech
 * bubble, and next to it a recycling list of ManagementCell rows with a scroll mark. The helpers
 * hand their parts back through out parameters, and Build wires these into the menu, the list and
 * the PlaceView that is added last.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;
using Game;
using static Content.Shapes;

namespace Content;

/// <summary>All areas of the base, built and to be built, beside a picture of the whole.</summary>
public static class ManagementMenuTree
{
    public static SceneObject Build()
    {
        // Made ahead of the row because it is used twice: the cell keeps its transform, and the
        // row takes it as an extra child. It starts inactive, so it stays hidden until something
        // switches it on.
        var tape = new Box("Tape", Rect.Bottom(16, 9, 4), active: false)
        {
            new Picture { sprite = "tape", colour = Colours.Reward, style = PictureStyle.Tiled, takesPointers = false },
        };
        var menu = new ManagementMenu();
        // Arguments are evaluated from left to right, so Mark has to stand before LongList, which
        // takes the bar that it hands back.
        var tree = MenuFrame.Build("Management", Colour.Hex("#2D74C4"), menu,
            MenuFrame.Side(
                MenuFrame.View(LiveView.Framed(out var live, 34), out var sign, out _, Rect.Top(412, 60)),
                new Seat("Sergeant", Rect.Top(96, 510), Rect.Top(64, 226))
                {
                    new Seat("Himself", Rect.Left(0, 96, 96), Rect.Left(0, 64, 64)) { Sergeant.InWindow(TutorialCharacter.Pose.pose_03, Rect.Fill()) },
                    new Seat("What he says", Rect.Fill(124, 0, 0, 0), Rect.Fill(92, 4, 0, 4)) { Bubble(out menu.descriptionText) },
                }),
            Mark(out var mark),
            MenuFrame.LongList(MenuRow.Build(new ManagementCell { constructionTape = tape.Transform }, Colours.Buy, tape), 378, mark));
        sign.sprite = "flag";
        tree.Add(new PlaceView { live = live, place = new(0, 0, 20) });
        return tree;
    }

    /// <summary>How far the list is scrolled. Narrow windows have no room beside it.</summary>
    private static Box Mark(out ScrollBar mark) => new("Mark", Rect.RightColumn(18, 40, 156, 24))
    {
        new WideOnly(),
        new Picture { sprite = "bar" }, new ThemePart { inkier = .4f },
        new Box("Way", Rect.Fill(3)) { new Box("Handle") { Plate("bar-fill", Colour.White) }.As(out var handle) },
        new ScrollBar { handle = handle }.As(out mark),
    };

    private static Box Bubble([NotNull] out TextGraphic? words) => new("Bubble")
    {
        Plate("card", Colours.Cream), BubbleMouth.Left(), Text("", Rect.Fill(20, 6, 16, 12)).Wrapped().Shrinking().Into(out words),
    };
}
