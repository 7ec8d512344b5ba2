/*
 * Collects the elements under a pointer by walking the tree below its canvas. Cast first settles
 * what the objects above impose, then Walk hands the camera, canvas rank and blocking state down
 * from parent to child. Hits are only appended, as PointerEvents.Cast fills one list from several
 * casters and sorts it afterwards, highest canvas rank first, then highest draw rank.
 */
namespace Engine;

/// <summary>Finds the elements of the canvas that it stands on, and of canvases below that have no ray caster of their own.</summary>
public class CanvasRayCaster : RayCaster
{
    /// <summary>
    /// Shared by the whole recursion, so that siblings count on after a subtree: parent 1, child 2,
    /// grandchild 3, next child 4.
    /// </summary>
    private int drawRank;

    public override void Cast(Pointer pointer, List<PointerHit> hits)
    {
        if (Object.Get<Canvas>() is not { ActiveAndEnabled: true } canvas)
            return;
        drawRank = 0;
        // Walk begins at this object, so filters further up must be asked here; one refusal drops
        // the whole cast.
        for (var at = Object.Parent; at is not null; at = at.Parent)
        {
            foreach (var part in at.ComponentList)
            {
                if (part is IPointerFilter filter && part.ActiveAndEnabled && !filter.LetsPointer(pointer.Position, canvas.ViewCamera))
                    return;
            }
        }
        // Blocking starts from the parent, because Walk applies this object's own group itself.
        Walk(Object, pointer, canvas.ViewCamera, Rank(Nearest(canvas)), BlocksPointers(Object.Parent), hits);
    }

    /// <summary>Depth first, which is the order of drawing.</summary>
    private void Walk(SceneObject thing, Pointer pointer, Camera? camera, int canvasRank, bool blocks, List<PointerHit> hits)
    {
        IPointerTarget? target = null;
        foreach (var part in thing.ComponentList)
        {
            if (part is Canvas canvas && !ReferenceEquals(thing, Object))
            {
                // A disabled one isn't seen. Else its own ray caster decides, also when it is switched off to block the input.
                if (!canvas.enabled || thing.Get<RayCaster>() is not null)
                    return;
                if (canvas.StandsAlone)
                    canvasRank = Rank(canvas);
            }
            if (part is Transform || !part.enabled)
                continue;
            // With blocking off above, a group that has both ignoreAbove and blocksPointers turns
            // it on again.
            if (part is CanvasGroup group)
                blocks = (blocks || group.ignoreAbove) && group.blocksPointers;
            // Returning here also skips all children.
            if (part is IPointerFilter filter && !filter.LetsPointer(pointer.Position, camera))
                return;
            if (target is null && part is IPointerTarget { TakesPointers: true } found)
                target = found;
        }
        drawRank++;
        if (blocks && target is not null && target.IsAt(pointer.Position, camera))
            hits.Add(new PointerHit(thing, this, canvasRank, drawRank));
        foreach (var child in thing.ChildList)
        {
            if (child.ActiveInHierarchy)
                Walk(child, pointer, camera, canvasRank, blocks, hits);
        }
    }

    private static bool BlocksPointers(SceneObject? thing)
    {
        for (var at = thing; at is not null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is not { ActiveAndEnabled: true } group)
                continue;
            if (!group.blocksPointers)
                return false;
            if (group.ignoreAbove)
                break;
        }
        return true;
    }

    /// <summary>
    /// A canvas that doesn't stand alone needs another above it, whose rank it shares.
    /// </summary>
    private static Canvas Nearest(Canvas canvas)
    {
        while (!canvas.StandsAlone)
            canvas = canvas.Object.Parent!.GetAbove<Canvas>()!;
        return canvas;
    }

    private static int Rank(Canvas canvas)
    {
        var canvases = Host.Ui.Canvases;
        for (var i = 0; i < canvases.Count; i++)
        {
            if (ReferenceEquals(canvases[i], canvas))
                return i;
        }
        // Sorts below every listed canvas.
        return -1;
    }
}
