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
            new Seat("Side", Rect.TopLeft(24, 72, 400, 640), Rect.TopCentre(508, 168, 80))
            {
                MenuFrame.View(LiveView.Framed(out var live, 34), out var sign, out _),
                new Box("Manager", Rect.Top(100, 360)) { new WideOnly(), Icon("manager", Rect.Left(0, 84, 84)), Bubble(out menu.descriptionText) },
            },
            MenuFrame.LongList(MenuRow.Build(new ManagementCell { constructionTape = tape.Transform }, Colours.Buy, tape)));
        sign.sprite = "flag";
        tree.Add(new PlaceView { live = live, place = new(0, 0, 20) });
        return tree;
    }

    /// <summary>What somebody beside it says.</summary>
    private static Box Bubble([NotNull] out TextGraphic? words) => new("Bubble", Rect.Fill(92, 0, 0, 0))
    {
        Plate("card", Colours.Cream), Text("", Rect.Fill(20, 6, 16, 12)).Wrapped().Into(out words),
    };
}
