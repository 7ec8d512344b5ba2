/*
 * Splits the selector's state at commas, gathers the objects of the entries named there and sets
 * the gathered ones to !invert, the other listed ones to invert. This happens only when the state
 * string differs from the last one; a null state leaves everything as it is. Two further methods
 * edit the lists themselves, when objects are exchanged or dropped.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Switches on what belongs to the current states, and everything else in its list off.</summary>
public class UiSelectorPopulatorEnable : UiSelectorPopulator
{
    public State[] stateList = [];
    public bool invert;

    private string? previousState;

    public class State : StateEntry
    {
        public SceneObject[] enableList = [];
    }

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        if (state is null || state == previousState)
            return;
        var names = state.Split(',');
        // Gathered over all entries before anything is switched, so an object shared by a chosen
        // and an unchosen entry stays on. With the state "a,c", an object listed under a and b is
        // in this set, and the second pass skips it.
        var shown = new HashSet<SceneObject>();
        foreach (var entry in stateList)
        {
            if (names.Contains(entry.state))
                shown.UnionWith(entry.enableList);
        }
        foreach (var thing in shown)
            Switch(thing, !invert);
        foreach (var entry in stateList)
        {
            foreach (var thing in entry.enableList)
            {
                if (!shown.Contains(thing))
                    Switch(thing, invert);
            }
        }
        previousState = state;
    }

    public void ReplaceAllInstancesOfGameObjectWith(SceneObject replaceObject, SceneObject withObject)
    {
        foreach (var entry in stateList)
        {
            for (var i = 0; i < entry.enableList.Length; i++)
            {
                if (entry.enableList[i] == replaceObject)
                    entry.enableList[i] = withObject;
            }
        }
    }

    public override void Dereference(IReadOnlySet<SceneObject> dereferenceGameObjectSet, IReadOnlyList<Component> componentList)
    {
        foreach (var entry in stateList)
        {
            // A new array is built only for an entry that holds a dropped object.
            if (entry.enableList.Any(dereferenceGameObjectSet.Contains))
                entry.enableList = [.. entry.enableList.Where(thing => !dereferenceGameObjectSet.Contains(thing)).Distinct()];
        }
    }

    private static void Switch(SceneObject? thing, bool on)
    {
        if (thing.Live is { } living)
            living.Active = on;
    }
}
