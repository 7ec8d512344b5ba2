/*
 * Carries layout settings from data storage nodes to the engine's layout components, with one
 * populator for each kind of component. Register or the serialised field supplies the node, Setup
 * pairs each of its settings with the component's current value in a value object, and Refresh
 * writes those objects' values to the component. Setup must have returned true before Refresh
 * runs, because the value objects are null until then. Of the three, the layout element populator
 * alone overrides useObservers and registers its values.
 */
using Engine;

namespace Halvik.Ui;

public class UiLayoutElementPopulator : UiPopulator
{
    [Needed] public LayoutElement? layoutElement;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeLayoutElement? layoutElementData;

    /// <summary>
    /// These stay null until Setup has passed its check; null! merely silences the compiler.
    /// </summary>
    private BooleanValue ignoreLayout = null!;
    private FloatValue minimumWidth = null!, minimumHeight = null!, preferredWidth = null!, preferredHeight = null!, flexibleWidth = null!, flexibleHeight = null!;
    private IntegerValue layoutPriority = null!;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => layoutElementData;

    /// <summary>
    /// The cast throws InvalidCastException for any other kind of node. A null gets through and
    /// makes Setup return false.
    /// </summary>
    public override void Register(UiDataStorageNode node) => layoutElementData = (UiDataStorageNodeLayoutElement)node;

    public override void Refresh()
    {
        // The component is used without a null check, relying on Setup having returned true.
        layoutElement!.ignoresLayout = ignoreLayout.Value;
        layoutElement.minimumWidth = minimumWidth.Value;
        layoutElement.minimumHeight = minimumHeight.Value;
        layoutElement.preferredWidth = preferredWidth.Value;
        layoutElement.preferredHeight = preferredHeight.Value;
        layoutElement.flexibleWidth = flexibleWidth.Value;
        layoutElement.flexibleHeight = flexibleHeight.Value;
        layoutElement.priority = layoutPriority.Value;
    }

    protected override bool Setup()
    {
        // With either end missing, no value object is built and the earlier ones, if any, stay in
        // place.
        if (layoutElement == null || layoutElementData == null)
            return false;
        // The second argument is what the component holds right now, so a Setup after a Refresh
        // reads what that Refresh wrote.
        ignoreLayout = new BooleanValue(layoutElementData.ignoreLayout, layoutElement.ignoresLayout);
        minimumWidth = new FloatValue(layoutElementData.minimumWidth, layoutElement.minimumWidth);
        minimumHeight = new FloatValue(layoutElementData.minimumHeight, layoutElement.minimumHeight);
        preferredWidth = new FloatValue(layoutElementData.preferredWidth, layoutElement.preferredWidth);
        preferredHeight = new FloatValue(layoutElementData.preferredHeight, layoutElement.preferredHeight);
        flexibleWidth = new FloatValue(layoutElementData.flexibleWidth, layoutElement.flexibleWidth);
        flexibleHeight = new FloatValue(layoutElementData.flexibleHeight, layoutElement.flexibleHeight);
        layoutPriority = new IntegerValue(layoutElementData.layoutPriority, layoutElement.priority);
        return true;
    }

    protected override void RegisterObservers()
    {
        // Covers the same eight values as UnregisterObservers. A new setting has to go into both
        // methods, or into Sizes, which serves both.
        RegisterForObservation(ignoreLayout);
        foreach (var size in Sizes)
            RegisterForObservation(size);
        RegisterForObservation(layoutPriority);
    }

    protected override void UnregisterObservers()
    {
        // Takes the objects from the fields as they are now, so it has to run before another Setup
        // replaces the ones that were registered.
        UnregisterForObservation(ignoreLayout);
        foreach (var size in Sizes)
            UnregisterForObservation(size);
        UnregisterForObservation(layoutPriority);
    }

    /// <summary>
    /// Builds a new array from the fields at each call; before Setup its entries are null.
    /// </summary>
    private FloatValue[] Sizes => [minimumWidth, minimumHeight, preferredWidth, preferredHeight, flexibleWidth, flexibleHeight];
}

public class UiLayoutGroupPopulator : UiPopulator
{
    [Needed] public LayoutGroup? layoutGroup;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeLayoutGroup? layoutGroupData;

    private EnumerationValue<Align> childAlignment = null!;

    public override UiDataStorageNode? Node => layoutGroupData;

    public override void Register(UiDataStorageNode node) => layoutGroupData = (UiDataStorageNodeLayoutGroup)node;

    public override void Refresh() => layoutGroup!.align = childAlignment.Value;

    protected override bool Setup()
    {
        if (layoutGroup == null || layoutGroupData == null)
            return false;
        // Reads the component's present alignment, so it must come after the null check above.
        childAlignment = new EnumerationValue<Align>(layoutGroupData.childAlignment, layoutGroup.align);
        return true;
    }
}

public class UiAspectRatioFitterPopulator : UiPopulator
{
    [Needed] public AspectFitter? aspectRatioFitter;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeAspectRatioFitter? aspectRatioFitterData;

    private EnumerationValue<AspectMode> aspectMode = null!;
    private FloatValue aspectRatio = null!;

    public override UiDataStorageNode? Node => aspectRatioFitterData;

    public override void Register(UiDataStorageNode node) => aspectRatioFitterData = (UiDataStorageNodeAspectRatioFitter)node;

    public override void Refresh()
    {
        // Needs a completed Setup, as both value objects and the component are used unchecked.
        aspectRatioFitter!.mode = aspectMode.Value;
        aspectRatioFitter.aspect = aspectRatio.Value;
    }

    protected override bool Setup()
    {
        if (aspectRatioFitter == null || aspectRatioFitterData == null)
            return false;
        aspectMode = new EnumerationValue<AspectMode>(aspectRatioFitterData.aspectMode, aspectRatioFitter.mode);
        aspectRatio = new FloatValue(aspectRatioFitterData.aspectRatio, aspectRatioFitter.aspect);
        return true;
    }
}
