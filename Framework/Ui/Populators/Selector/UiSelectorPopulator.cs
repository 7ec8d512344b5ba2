using Engine;

namespace Halvik.Ui;

/// <summary>Tells its selector when a change has been shown to its end, so the game may wait for that.</summary>
public interface IReportsTransitions;

/// <summary>Shows the state of a selector. Each kind has a list of states and of what to show for them; names are matched letter for letter.</summary>
public abstract class UiSelectorPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeSelector? selectorData;

    /// <summary>What to show for one state.</summary>
    public abstract class StateEntry : IRecord
    {
        [UiDataStorageNodeSelector.State] public string state = "";
    }

    public override UiDataStorageNode? Node => selectorData;

    public override void Register(UiDataStorageNode node) => selectorData = node.Live as UiDataStorageNodeSelector;

    /// <summary>Forgets objects and components that are about to be destroyed.</summary>
    public virtual void Dereference(IReadOnlySet<SceneObject> dereferenceGameObjectSet, IReadOnlyList<Component> componentList) =>
        throw new NotImplementedException($"{GetType().Name} cannot forget objects; only enable populators can.");

    protected override bool Setup() => selectorData != null;

    protected static TState? Find<TState>(TState[] states, string? name) where TState : StateEntry
    {
        foreach (var entry in states)
        {
            if (entry.state == name)
                return entry;
        }
        return null;
    }
}
