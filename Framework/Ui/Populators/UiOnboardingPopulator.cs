/*
 * Lets an object be found by an identifier and hands out the component, object or transform it
 * points at. The identifier comes from the node once Setup has wrapped it, and from the stored
 * field until then.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>An element that a player's first steps can point at.</summary>
public interface IOnboardingObjectLocator
{
    string Id { get; }
    T? GetLinkedComponent<T>() where T : Component;
    SceneObject? GetLinkedGameObject();
    Transform? GetLinkedTransform();
}

public class UiOnboardingPopulator : UiPopulator, IOnboardingObjectLocator
{
    /// <summary>What is pointed at.</summary>
    public Component? selectedComponent;
    public string id = "";
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeOnboarding? onboardingData;

    private StringValue? idValue;

    public override UiDataStorageNode? Node => onboardingData;
    public virtual string Id => idValue?.Value ?? id;

    public override void Register(UiDataStorageNode node) => onboardingData = (UiDataStorageNodeOnboarding)node;

    /// <summary>
    /// The caller has to ask for a fitting type: another one makes the cast throw
    /// InvalidCastException, while an empty selection gives null.
    /// </summary>
    public virtual T? GetLinkedComponent<T>() where T : Component => (T?)selectedComponent;
    public virtual SceneObject? GetLinkedGameObject() => selectedComponent.Live?.Object;
    public virtual Transform? GetLinkedTransform() => selectedComponent.Live?.Transform;

    /// <summary>
    /// Keeps the stored field equal to the identifier in use.
    /// </summary>
    public override void Refresh() => id = Id;

    protected override bool Setup()
    {
        if (onboardingData == null)
            return false;
        idValue = new StringValue(onboardingData.onboardingElementId, id);
        return true;
    }
}
