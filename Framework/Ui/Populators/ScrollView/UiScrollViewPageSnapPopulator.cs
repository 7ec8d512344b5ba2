/*
 * Connects a paged scroll view with its node in both directions. The node's target page and
 * interactable flag go to the view; page, page count, priority page and drags beyond an end go
 * back under the id. Page changes are applied at once by an event handler, while drags are stored
 * in draggedOverLimit until the next Refresh reports them.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

public class UiScrollViewPageSnapPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeScrollViewPageSnap? scrollViewPageSnapData;
    [Needed] public ScrollViewPageSnap? scrollViewPageSnap;

    /// <summary>Under which the node knows this view.</summary>
    public string id = "";

    /// <summary>Slower flicks against an end are not reported.</summary>
    public Vector2 scrollLimitVelocity = Vector2.One;

    private BooleanValue interactable = null!;
    private IntegerValue targetPage = null!;
    /// <summary>
    /// Set once the view has had pages and took its first target page; later targets arrive through
    /// OnTargetAssigned.
    /// </summary>
    private bool activePageSet;
    private DragLimit? draggedOverLimit;

    public override UiDataStorageNode? Node => scrollViewPageSnapData;

    public override void Register(UiDataStorageNode node) => scrollViewPageSnapData = (UiDataStorageNodeScrollViewPageSnap)node;

    public override void Refresh()
    {
        scrollViewPageSnap!.Interactable = interactable.Value;
        // Without pages there is nothing to activate or report, so the first target waits for a
        // Refresh that finds some.
        if (scrollViewPageSnap.PageCount > 0)
        {
            if (!activePageSet)
            {
                activePageSet = true;
                // Comes before RegisterInstance, so that the node is told the page after this
                // jump.
                scrollViewPageSnap.ActivePage = targetPage.Value;
            }
            scrollViewPageSnapData!.RegisterInstance(id, scrollViewPageSnap.ActivePage, scrollViewPageSnap.PageCount, scrollViewPageSnap.PriorityPage);
        }
        if (draggedOverLimit is not { } limit)
            return;
        // Emptied before the call, so one drag is reported once.
        draggedOverLimit = null;
        scrollViewPageSnapData!.DraggedOverLimit(id, limit.Limit, limit.Held);
    }

    protected override bool Setup()
    {
        if (scrollViewPageSnapData == null || scrollViewPageSnap == null)
            return false;
        interactable = new BooleanValue(scrollViewPageSnapData.interactable, scrollViewPageSnap.Interactable);
        targetPage = new IntegerValue(scrollViewPageSnapData.targetPage, scrollViewPageSnap.ActivePage);
        targetPage.onDataValueAssigned += OnTargetAssigned;
        scrollViewPageSnap.draggingOverLimit += OnDraggingOverLimit;
        return true;
    }

    protected override void Shutdown()
    {
        targetPage.onDataValueAssigned -= OnTargetAssigned;
        if (scrollViewPageSnap.Live is { } view)
            view.draggingOverLimit -= OnDraggingOverLimit;
        base.Shutdown();
    }

    private void OnTargetAssigned(int old, int page) => scrollViewPageSnap!.ActivePage = page;

    /// <summary>Only what moves against the end that it is beyond.</summary>
    private void OnDraggingOverLimit(Vector2 limit, Vector2 velocity, bool held)
    {
        // One axis is enough. With a limit of 0.5 and a least speed of 1, a velocity of -3 counts:
        // 3 exceeds 1 and the signs differ. A velocity of 3 has the same sign and -0.8 is too
        // slow.
        var against = IsAgainst(velocity.X, limit.X, scrollLimitVelocity.X) || IsAgainst(velocity.Y, limit.Y, scrollLimitVelocity.Y);
        // An event that does not count also wipes one still waiting, so Refresh sees only the
        // latest.
        draggedOverLimit = against ? new DragLimit(limit, held) : null;

        static bool IsAgainst(float velocity, float limit, float least) => Math.Abs(velocity) > least && velocity >= 0 != limit >= 0;
    }

    private readonly record struct DragLimit(Vector2 Limit, bool Held);
}
