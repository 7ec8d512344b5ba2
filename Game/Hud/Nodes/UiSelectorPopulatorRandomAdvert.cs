using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>The bubble of an offer comes with one state of a selector and leaves with all others.</summary>
public class UiSelectorPopulatorRandomAdvert : UiSelectorPopulator
{
    [UiDataStorageNodeSelector.State] public string onState = "";
    [Needed] public UiIdleRandomRewardAdvertPopulator? randomAdvert;

    private string? previousState;

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        if (state == previousState)
            return;
        previousState = state;
        if (state == onState)
            randomAdvert!.Show();
        else
            randomAdvert!.Hide();
    }

    public override void Dereference(IReadOnlySet<SceneObject> dereferenceGameObjectSet, IReadOnlyList<Component> componentList)
    {
    }
}
