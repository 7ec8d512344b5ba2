/*
 * Decides which sheets the window draws and which a camera draws into its texture. For the window,
 * Pack runs after layout, keeps one sheet per screen canvas and one shared by the world canvases,
 * and leaves out what lies under a covering canvas. For a camera, SheetsFor gathers its canvases
 * on demand, lays them out and arranges them on sheets held apart from the window's. PackAgain and
 * PackBelowAgain mark only the window's sheets as out of date, so SheetsFor marks its own at each
 * call.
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

    // For cameras that draw into textures.
    private readonly UiSheet words = new() { InWorld = true, IsBorrowed = true };
    /// <summary>
    /// Kept from call to call until the canvas is destroyed, so a canvas that is merely absent from
    /// one picture finds its sheet again.
    /// </summary>
    private readonly Dictionary<Canvas, UiSheet> sheetInPicture = [];
    private readonly List<UiSheet> pictureSheets = [];
    private readonly List<Canvas> wordsInPicture = [], pictureCanvases = [];

    /// <summary>What the window draws over the world, from the lowest to the topmost. What is covered is not among them.</summary>
    public IReadOnlyList<UiSheet> Sheets => sheets;

    partial void PackAgain(SceneObject changed)
    {
        for (var at = changed; at is not null; at = at.Parent)
        {
            if (at.Get<Canvas>() is not { StandsAlone: true } canvas)
                continue;
            // A canvas that has not been packed yet has no sheet to mark; Pack makes one when it
            // gets there.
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
            // The world canvases share this sheet, so one match is enough.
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
        var used = 0;
        var all = Canvases;
        for (var i = 0; i < all.Count; i++)
        {
            var canvas = all[i];
            if (canvas.Root.mode == CanvasMode.World)
            {
                nextWorld.Add(canvas);
                continue;
            }
            // Its sheet comes from SheetsFor instead. If it had one for the window before, that
            // stays out of use and is dropped below.
            if (canvas.Root.IsInPicture)
                continue;
            if (!sheetOf.TryGetValue(canvas, out var sheet))
                sheetOf[canvas] = sheet = new UiSheet();
            sheet.InUse = true;
            used++;
            sheet.IsCover = canvas.Covers > 0;
            // Canvases come from the lowest to the topmost, so what has been listed so far, the
            // world sheet included, lies beneath this one. The covered sheets remain in use and
            // arranged; they are only left out of the list.
            if (sheet.IsCover)
                sheets.Clear();
            sheets.Add(sheet);
            sheet.Arrange(canvas);
        }
        if (!CollectionsMarshal.AsSpan(nextWorld).SequenceEqual(CollectionsMarshal.AsSpan(worldCanvases)))
        {
            (worldCanvases, nextWorld) = (nextWorld, worldCanvases);
            world.MarkOrder();
        }
        world.Arrange(worldCanvases);
        // The list cannot serve as the count, since a cover shortens it. With canvases A, B and C
        // where B covers, it holds two sheets while used is 3, and sheetOf must keep all three.
        if (sheetOf.Count > used)
            DropUnused();
    }

    /// <summary>What a camera draws of the interface into its texture: the canvases that name it, and words that stand in the world.</summary>
    public IReadOnlyList<UiSheet> SheetsFor(Camera camera)
    {
        // The same list is handed out each time, so a result holds only until the next call, for
        // whichever camera.
        pictureSheets.Clear();
        wordsInPicture.Clear();
        var all = Canvases;
        for (var i = 0; i < all.Count; i++)
        {
            var root = all[i].Root;
            if (root.mode == CanvasMode.World && root.canBeHidden && root.camera.Live is null && camera.Sees(all[i].Object))
                wordsInPicture.Add(all[i]);
            else if (root.IsInPicture && root.camera == camera)
                pictureCanvases.Add(all[i]);
        }
        if (wordsInPicture.Count > 0)
        {
            // Borrowed from the world's own sheet, and as seen from here.
            words.Eye = camera;
            // One sheet serves every camera, so what it was arranged for last may be another
            // camera's view.
            words.MarkOrder();
            words.Arrange(wordsInPicture);
            pictureSheets.Add(words);
        }
        foreach (var canvas in pictureCanvases)
            canvas.Fit();
        // Fitting can change a canvas's size, so layout has to follow it and come before the
        // sheets are arranged.
        if (pictureCanvases.Count > 0)
            Layout.Run();
        foreach (var canvas in pictureCanvases)
        {
            if (!sheetInPicture.TryGetValue(canvas, out var sheet))
                sheetInPicture[canvas] = sheet = new UiSheet();
            // Whatever was switched on for this picture told the window's sheets.
            sheet.MarkOrder();
            sheet.Arrange(canvas);
            pictureSheets.Add(sheet);
        }
        pictureCanvases.Clear();
        if (sheetInPicture.Count > 0)
            DropDestroyed();
        return pictureSheets;
    }

    private void DropDestroyed()
    {
        foreach (var (canvas, sheet) in sheetInPicture)
        {
            if (!canvas.Destroyed)
                continue;
            sheet.OnCard?.Dispose();
            sheetInPicture.Remove(canvas);
        }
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
