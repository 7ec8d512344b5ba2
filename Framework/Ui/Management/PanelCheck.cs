/*
 * Examines a panel's object tree and returns what it finds as sentences. Problems collects the
 * populators, inactive ones too, and looks at their marked fields, at the image sheets and at
 * whether each shown node belongs to a storage of the panel. CheckNodes then looks at the nodes
 * themselves: their types, the order of their clocks and the transitions that the game waits for.
 * MissingFields reads the attributes declared here by reflection. One list is handed along and
 * filled in passing, so a finding doesn't keep the later checks from running, except when the
 * storage itself is absent.
 */
using System.Reflection;
using Engine;

namespace Halvik.Ui;

/// <summary>The game waits for the transitions of this selector or clock, so something in the panel must report their end, or give the clock its length.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class WaitedForAttribute : Attribute;

/// <summary>At least one of the fields with this purpose must be filled.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NeededForAttribute(string purpose) : Attribute
{
    public string Purpose => purpose;
}

/// <summary>Finds what a panel would only show by silence: a binding without its node or component just switches itself off.</summary>
public static class PanelCheck
{
    /// <summary>Checks the tree of a panel that is placed nowhere yet. Each problem names the panel and the object.</summary>
    public static List<string> Problems(string panel, SceneObject root)
    {
        var problems = new List<string>();
        var populators = root.GetAllBelow<UiPopulator>(inactive: true);
        foreach (var populator in populators)
        {
            foreach (var missing in MissingFields(populator))
                problems.Add($"{panel}: '{populator.Path}' has no {missing}, so it will show nothing.");
        }
        foreach (var sheet in root.GetAllBelow<HalvikImageSheet>(inactive: true).Where(static sheet => sheet.gridWidth < 1 || sheet.gridHeight < 1))
            problems.Add($"{panel}: '{sheet.Path}' cuts its sheet into {sheet.gridWidth} by {sheet.gridHeight} pictures, so it will never move.");
        // The checks below compare against the storage's nodes, so without one the search ends
        // with what was found so far.
        if (root.Get<UiPanel>().Live?.dataStorage.Live is not { } storage)
        {
            problems.Add($"{panel}: the root object has no panel with a storage.");
            return problems;
        }
        var nodes = storage.UiAsset.UiDataStorage;
        // Nodes of shared storages count as known here, but CheckNodes gets the panel's own ones
        // only.
        var known = nodes.Concat((root.Get<UiPanel>()!.secondaryDataStorageList ?? []).SelectMany(shared => shared.UiAsset.UiDataStorage)).ToHashSet();
        foreach (var populator in populators)
        {
            if (populator.Node.Live is { } node && !known.Contains(node))
                problems.Add($"{panel}: '{populator.Path}' shows a node that is no field of the panel's nodes, so nobody begins it.");
        }
        CheckNodes(panel, nodes, populators, problems);
        return problems;
    }

    private static void CheckNodes(string panel, List<UiDataStorageNode> nodes, List<UiPopulator> populators, List<string> problems)
    {
        // Grouped by exact type, so a panel node and one of a derived type don't count as two of a
        // kind.
        foreach (var twice in nodes.Where(node => node.Live is UiDataStorageNodePanel).GroupBy(node => node.GetType()).Where(group => group.Count() > 1))
            problems.Add($"{panel}: there are {twice.Count()} nodes of the type {twice.Key.Name}, and the game asks for the one.");
        for (var i = 0; i < nodes.Count; i++)
        {
            foreach (var clock in nodes[i].animatorList)
            {
                // The place in the list stands for the order of beginning. A node at 2 with its
                // clock at 5 is reported; a clock that isn't in this list, such as a shared one,
                // has index -1 and passes.
                if (nodes.IndexOf(clock) > i)
                    problems.Add($"{panel}: '{nodes[i].identifier}' follows the clock '{clock.identifier}', which begins later and forgets it.");
            }
            // Finds inherited fields too, so a class derived from UiDataPanelLoadingScreen is
            // still checked for its mainLoadingTransition.
            foreach (var field in nodes[i].GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            {
                if (!field.IsDefined(typeof(WaitedForAttribute)) || field.GetValue(nodes[i]).Live is not UiDataStorageNode awaited)
                    continue;
                // One populator is enough, but it must be bound to this very node and be of a kind
                // that reports or plays transitions.
                if (!populators.Exists(one => one.Node == awaited && one.Live is IReportsTransitions or UiAnimatePopulator))
                    problems.Add($"{panel}: the game waits for '{field.Name}', but nothing in the panel reports the end of its transitions.");
            }
        }
    }

    private static IEnumerable<string> MissingFields(object owner)
    {
        // One entry for each purpose, shared by all classes that the walk passes, so a field of a
        // base class can fill the need of a derived one.
        var purposes = new Dictionary<string, bool>();
        // Climbs class by class, because reflection doesn't hand out the private fields of a base
        // class when asked for those of the derived one.
        for (var type = owner.GetType(); type is not null && type != typeof(Component) && type != typeof(object); type = type.BaseType)
        {
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                var value = field.GetValue(owner).Live;
                if (field.IsDefined(typeof(NeededAttribute)) && value is null)
                    yield return field.Name;
                // Once true, it stays true: of three fields for one purpose that are empty, filled
                // and empty, the entry goes false, true, true.
                if (field.GetCustomAttribute<NeededForAttribute>() is { } needed)
                    purposes[needed.Purpose] = value is not null || purposes.GetValueOrDefault(needed.Purpose);
                // What to show for each state stands in records of its own.
                if (value is not UiSelectorPopulator.StateEntry[] entries)
                    continue;
                foreach (var entry in entries)
                {
                    // Each entry is judged by itself, with purposes of its own, so one state can't
                    // make up for another.
                    foreach (var missing in MissingFields(entry))
                        yield return $"{missing} for the state '{entry.state}'";
                }
            }
        }
        foreach (var (purpose, filled) in purposes)
        {
            // Known only after the whole walk, since a later field may still fill the purpose.
            if (!filled)
                yield return purpose;
        }
    }
}
