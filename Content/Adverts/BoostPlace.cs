using System.Numerics;
using Engine;

namespace Content;

/// <summary>All boosts that run stand in one block, whoever brought them. When one ends, the others close up.</summary>
internal sealed class BoostPlace : Component
{
    public const float Size = 72;

    private const float Across = 78, Down = 92;

    /// <summary>From there to the edge, where the season's tile will be, and the target below it.</summary>
    private static readonly Vector2 wideEdge = new(-240, 0), tallEdge = new(-106, 138);

    /// <summary>What is seen of it.</summary>
    [Needed] public Box middle = null!;
    [Needed] public CanvasGroup group = null!;

    private Vector2 middleRests, place;

    private static List<BoostPlace> Shown => Host.Own<List<BoostPlace>>();

    protected override void CreateHook() => middleRests = middle.BoxTransform.AnchoredPosition;

    protected override void DisableHook() => Shown.Remove(this);

    protected override void LateFrameHook()
    {
        if (!middle.Active || group.alpha == 0)
        {
            Shown.Remove(this);
            return;
        }
        var at = Shown.IndexOf(this);
        if (at < 0)
        {
            Shown.Add(this);
            place = Cell(Shown.Count - 1);
        }
        else
        {
            place = Vector2.Lerp(place, Cell(at), 1 - MathF.Pow(.0001f, (float)Host.Clock.UnscaledDelta));
        }
        // Their managers line them up, each in a column of its own.
        middle.BoxTransform.AnchoredPosition = middleRests + place - ((BoxTransform)Transform).AnchoredPosition;
    }

    /// <summary>Nothing floats alone over the base: a new player has no season's tile yet, and his first boosts stand at the edge.</summary>
    private static Vector2 Cell(int index)
    {
        var hasSeason = Host.Own<NewTiles>().HasCome(TileLessons.Season);
        if (!WindowScaler.IsWide(Host.Drawing.ScreenSize))
            return new Vector2(0, index * -Down) + (hasSeason || index > 1 ? default : tallEdge);
        // As far as the coins; beside the season's tile, a fourth one would stand alone in its row.
        var eachRow = !hasSeason ? 6 : Shown.Count == 4 ? 2 : 3;
        return new Vector2(index % eachRow * Across, index / eachRow * -Down) + (hasSeason || index >= eachRow ? default : wideEdge);
    }
}
