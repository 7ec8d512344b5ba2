using Engine;

namespace Content;

/// <summary>Toy soldiers for raids and the title screen.</summary>
public static class Soldiers
{
    public const float Width = 74, Height = 106;

    private static readonly Colour green = Colour.Hex("#86A64A"), red = Colour.Hex("#EF4B3C");

    public static Box Soldier(Rect place, bool isEnemy = false) => new("Soldier", place)
    {
        new Box("Shadow", Rect.BottomCentre(84, 22, -6)) { Shapes.Plate("circle", Colours.Ink.WithAlpha(.25f)) },
        new Box("Uniform", Rect.BottomCentre(60, 48, 3)) { Shapes.Plate("uniform", isEnemy ? red : green) },
        Shapes.Icon(isEnemy ? "enemy" : "soldier", Rect.TopCentre(78, 78)),
    };

    /// <summary>Rows of soldiers, the front one last, each a little to the right of the one behind.</summary>
    public static Box Squad(string name, Rect place, int most, int columns, out Squad squad, bool isEnemy = false)
    {
        const float across = 78, down = 60, shift = 20;
        var rows = (most + columns - 1) / columns;
        var ground = new Box("Ranks", Rect.Centre((columns - 1) * across + (rows - 1) * shift + Width, (rows - 1) * down + Height));
        for (var i = 0; i < most; i++)
        {
            var (column, row) = (i % columns, i / columns);
            ground.Add(Soldier(Rect.TopLeft(column * across + (isEnemy ? rows - 1 - row : row) * shift, row * down, Width, Height), isEnemy));
        }
        return new Box(name, place) { ground, new Fitted { drawing = ground }, new Squad().As(out squad) };
    }
}

/// <summary>As many soldiers as its number says. Newcomers jump in.</summary>
public class Squad : Component
{
    private const double Jumps = .2;

    /// <summary>How many stand there; the node of a panel may decide it.</summary>
    public Halvik.Ui.UiDataStorageNodeCount? strength;

    private SceneObject ranks = null!;
    private int shown = -1;

    protected override void StartHook() => ranks = Object.ChildNamed("Ranks")!;

    protected override void FrameHook()
    {
        var count = strength.Live?.Count ?? ranks.Children.Count;
        if (count == shown)
            return;
        for (var i = 0; i < ranks.Children.Count; i++)
        {
            var soldier = ranks.Children[i];
            soldier.Active = i < count;
            if (shown < 0 || i < shown || i >= count)
                continue;
            soldier.Transform.LocalScale = new(.6f, .6f, 1);
            Tween.Scale(soldier.Transform, 1, Jumps).With(Ease.BackOut).InRealTime();
        }
        shown = count;
    }
}
