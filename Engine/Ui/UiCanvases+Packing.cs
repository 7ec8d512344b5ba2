/*
 * Gives each canvas that stands alone the sheet it is drawn from: a screen canvas keeps one of its
 * own in sheetOf, while the world canvases share one. Pack rebuilds the list of sheets as the last
 * step of Arrange, once layout has run. Between packs, PackAgain and PackBelowAgain only mark the
 * sheets whose order is out of date.
 */
using System.Runtime.InteropServices;

namespace Engine;

// Which sheet each canvas is drawn from.
public sealed partial class UiCanvases
{
    private readonly Dictionary<Canvas, UiSheet> sheetOf = [];
    private readonly List<UiSheet> sheets = [];
    private List<Canvas> worldCanvases = [], nextWorld = [];
    private readonly UiSheet world = new() { InWorld = true };

    /// <summary>What the window draws over the world, from the lowest to the topmost.</summary>
    public IReadOnlyList<UiSheet> Sheets => sheets;

    partial void PackAgain(SceneObject changed)
    {
        // Climbs to the nearest canvas that stands alone and marks its sheet. A canvas on the
        // changed object itself does not end the climb, so the next one above is marked too.
        for (var at = changed; at is not null; at = at.Parent)
        {
            if (at.Get<Canvas>() is not { StandsAlone: true } canvas)
                continue;
            if (canvas.Root.mode == CanvasMode.World)
                world.MarkOrder();
            else if (sheetOf.TryGetValue(canvas, out var sheet))
                sheet.MarkOrder();
            // A canvas that has just begun or ceased to stand alone belongs to the sheet above, too.
            if (!ReferenceEquals(at, changed))
                return;
        }
    }

    partial void PackBelowAgain(SceneObject changed)
    {
        foreach (var (canvas, sheet) in sheetOf)
        {
            if (canvas.Object.IsBelow(changed))
                sheet.MarkOrder();
        }
        foreach (var canvas in worldCanvases)
        {
            if (!canvas.Object.IsBelow(changed))
                continue;
            world.MarkOrder();
            return;
        }
    }

    partial void Pack()
    {
        sheets.Clear();
        sheets.Add(world);
        foreach (var sheet in sheetOf.Values)
            sheet.InUse = false;
        nextWorld.Clear();
        var all = Canvases;
        for (var i = 0; i < all.Count; i++)
        {
            var canvas = all[i];
            if (canvas.Root.mode == CanvasMode.World)
            {
                nextWorld.Add(canvas);
                continue;
            }
            if (!sheetOf.TryGetValue(canvas, out var sheet))
                sheetOf[canvas] = sheet = new UiSheet();
            sheet.InUse = true;
            sheets.Add(sheet);
            sheet.Arrange(canvas);
        }
        // The comparison minds order as well as members. Swapping the two lists lets both be
        // reused at the next pack.
        if (!CollectionsMarshal.AsSpan(nextWorld).SequenceEqual(CollectionsMarshal.AsSpan(worldCanvases)))
        {
            (worldCanvases, nextWorld) = (nextWorld, worldCanvases);
            world.MarkOrder();
        }
        world.Arrange(worldCanvases);
        // The list holds the world sheet and one per screen canvas. With two screen canvases it
        // counts 3, so a third entry in sheetOf is left over: 3 > 2.
        if (sheetOf.Count > sheets.Count - 1)
            DropUnused();
    }

    private void DropUnused()
    {
        foreach (var (canvas, sheet) in sheetOf.ToArray())
        {
            if (sheet.InUse)
                continue;
            sheet.OnCard?.Dispose();
            sheetOf.Remove(canvas);
        }
    }
}
