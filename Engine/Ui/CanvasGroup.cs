/*
 * Lets one component set the alpha and usability of a whole subtree. Nothing is cached here: the
 * static methods walk from an object up through its parents and combine the enabled groups they
 * meet. Changes therefore have to be announced downwards, so that controls, which keep the answer,
 * ask again.
 */
namespace Engine;

/// <summary>Fades, disables or lets pointers through everything below it.</summary>
public class CanvasGroup : Component
{
    [Stored] private float storedAlpha = 1;
    [Stored] private bool storedInteractable = true, storedBlocksPointers = true, storedIgnoreAbove;

    /// <summary>Multiplies down the tree. A group at 0 still takes pointers unless <see cref="blocksPointers"/> is off.</summary>
    public float alpha
    {
        get => storedAlpha;
        set
        {
            // NaN or infinity would spoil the product for everything below, so the old alpha
            // stays. Finite values are not clamped.
            if (storedAlpha == value || !float.IsFinite(value))
                return;
            storedAlpha = value;
            if (HasObject)
                Host.Ui.LookBelowHasChanged(Object);
        }
    }

    public bool interactable
    {
        get => storedInteractable;
        set => Set(ref storedInteractable, value);
    }

    public bool blocksPointers
    {
        get => storedBlocksPointers;
        set => Set(ref storedBlocksPointers, value);
    }

    /// <summary>The groups above don't count for what is below this one.</summary>
    public bool ignoreAbove
    {
        get => storedIgnoreAbove;
        set => Set(ref storedIgnoreAbove, value);
    }

    /// <summary>What all groups above leave of an object's own alpha.</summary>
    public static float AlphaOf(SceneObject thing)
    {
        var alpha = 1f;
        for (var at = thing; at is not null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is not { ActiveAndEnabled: true } group)
                continue;
            // Counted before the break, so a group that ignores those above still applies its own
            // alpha: .5 below .5 gives .25, or .5 if the lower one ignores the upper.
            alpha *= group.storedAlpha;
            if (group.storedIgnoreAbove)
                break;
        }
        return alpha;
    }

    public static bool IsInteractable(SceneObject thing)
    {
        for (var at = thing; at is not null; at = at.Parent)
        {
            // A disabled group is passed over whole, its ignoreAbove included.
            if (at.Get<CanvasGroup>() is not { ActiveAndEnabled: true } group)
                continue;
            if (!group.storedInteractable)
                return false;
            if (group.storedIgnoreAbove)
                break;
        }
        return true;
    }

    protected override void EnableHook() => TellBelow();
    protected override void DisableHook() => TellBelow();

    private void Set(ref bool field, bool value)
    {
        if (field == value)
            return;
        field = value;
        TellBelow();
    }

    private void TellBelow()
    {
        if (!HasObject || !Object.ActiveInHierarchy)
            return;
        // Makes each active control below call IsInteractable again through its GroupHook. Alpha
        // skips this, as usability doesn't depend on it.
        Object.CallBelow(Hook.Group);
        Host.Ui.LookBelowHasChanged(Object);
    }
}
