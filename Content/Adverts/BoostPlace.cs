using System.Numerics;
using Engine;

namespace Content;

/// <summary>All boosts that run stand in one block, whoever brought them. When one ends, the others close up.</summary>
internal sealed class BoostPlace : Component
{
    public const float Size = 72;

    private const float Across = 78, Down = 92;

    /// <summary>From beside the season's tile to the window's edge, where it would be.</summary>
    private static readonly Vector2 wideEdge = new(-240, 0);

    /// <summary>From beside the offers to the highest place at the window's edge, below the strip.</summary>
    private static readonly Vector2 tallEdge = new(-98, 182);

    /// <summary>So many have room there above the offers, tiles included.</summary>
    private const int TallPlaces = 2;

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

    /// <summary>They stand at the window's edge, or beside the tile or the offers that stand there, whether or not there is an offer now: nothing hops.</summary>
    private Vector2 Cell(int index)
    {
        var hasSeason = Host.Own<NewTiles>().IsShown(TileLessons.Season);
        if (!WindowScaler.IsWide(Host.Drawing.ScreenSize))
        {
            var tiles = (hasSeason ? 1 : 0) + (Host.Own<NewTiles>().IsShown(TileLessons.Raids) ? 1 : 0);
            return index < TallPlaces - tiles ? tallEdge + new Vector2(0, -(tiles + index) * Down) : new(0, (index - Math.Max(TallPlaces - tiles, 0)) * -Down);
        }
        // As far as the coins; beside the season's tile, a fourth one would stand alone in its row.
        var eachRow = !hasSeason ? 6 : Shown.Count == 4 ? 2 : 3;
        return new Vector2(index % eachRow * Across, index / eachRow * -Down) + (hasSeason || index >= eachRow ? default : wideEdge);
    }
}
