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
        var tape = new Box("Tape", Rect.Bottom(16, 9, 4), active: false)
        {
            new Picture { sprite = "tape", colour = Colours.Reward, style = PictureStyle.Tiled, takesPointers = false },
        };
        var menu = new ManagementMenu();
        var tree = MenuFrame.Build("Management", Colour.Hex("#2D74C4"), menu,
            MenuFrame.Side(
                MenuFrame.View(LiveView.Framed(out var live, 34), out var sign, out _, Rect.Top(300, 60)),
                Built(menu),
                new Box("Sergeant", Rect.Top(96, 510))
                {
                    new WideOnly(), Sergeant.InWindow(TutorialCharacter.Pose.pose_03, Rect.Left(0, 96, 96)), Bubble(out menu.descriptionText),
                }),
            Mark(out var mark),
            MenuFrame.LongList(MenuRow.Build(new ManagementCell { constructionTape = tape.Transform }, Colours.Buy, tape), 378, mark));
        sign.sprite = "flag";
        tree.Add(new PlaceView { live = live, place = new(0, 0, 20) });
        return tree;
    }

    private static Box Built(ManagementMenu menu) => new Seat("Built", Rect.Top(92, 394), Rect.Top(52, 234))
    {
        new Picture { sprite = "card", takesPointers = false }, new ThemePart { inkier = .4f },
        new Seat("Word", Rect.TopLeft(18, 8, 250, 34), Rect.Left(16, 130, 34, 2))
        {
            Title("loc_buildings_management_built", Rect.Fill(), 24, align: Align.Left).Shrinking(),
        },
        new Seat("Number", Rect.TopRight(18, 8, 100, 34), Rect.Right(16, 72, 34, 2))
        {
            Title("", Rect.Fill(), 26, Colours.Gold, Align.Right).Shrinking().Into(out menu.builtText),
        },
        new Seat("Bar", Rect.Bottom(30, 14, 14), Rect.Fill(154, 11, 96, 15))
        {
            Plate("bar", Colours.Dark), new Box("Way", Rect.Fill(4)) { new BarFill { colour = Colours.Buy }.As(out menu.builtBar) },
        },
    };

    /// <summary>How far the list is scrolled. Narrow windows have no room beside it.</summary>
    private static Box Mark(out ScrollBar mark) => new("Mark", Rect.RightColumn(18, 40, 156, 24))
    {
        new WideOnly(),
        new Picture { sprite = "bar" }, new ThemePart { inkier = .4f },
        new Box("Way", Rect.Fill(3)) { new Box("Handle") { Plate("bar-fill", Colour.White) }.As(out var handle) },
        new ScrollBar { handle = handle }.As(out mark),
    };

    /// <summary>What the sergeant says.</summary>
    private static Box Bubble([NotNull] out TextGraphic? words) => new("Bubble", Rect.Fill(124, 0, 0, 0))
    {
        Plate("card", Colours.Cream), BubbleMouth.Left(), Text("", Rect.Fill(20, 6, 16, 12)).Wrapped().Shrinking().Into(out words),
    };
}
