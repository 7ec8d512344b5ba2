/*
 * Carries a layout node's sizes, priority and ignore flag to a layout element. Setup makes one
 * Size for each of the six sizes, holding the node's value, the designed one and the way to write
 * it. Refresh writes flag and priority each time but leaves it to each Size whether to write. The
 * list is filled in Setup, and observers are registered by walking it, so registering has to come
 * after.
 */
using Engine;

namespace Halvik.Ui;

public class UiLayoutElementPopulator : UiPopulator
{
    [Needed] public LayoutElement? layoutElement;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeLayoutElement? layoutElementData;

    private readonly List<Size> sizes = [];
    private BooleanValue ignoreLayout = null!;
    private IntegerValue layoutPriority = null!;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => layoutElementData;

    public override void Register(UiDataStorageNode node) => layoutElementData = (UiDataStorageNodeLayoutElement)node;

    public override void Refresh()
    {
        layoutElement!.ignoresLayout = ignoreLayout.Value;
        foreach (var size in sizes)
            size.Show();
        layoutElement.priority = layoutPriority.Value;
    }

    protected override bool Setup()
    {
        if (layoutElement.Live is not { } element || layoutElementData == null)
            return false;
        ignoreLayout = new BooleanValue(layoutElementData.ignoreLayout, element.ignoresLayout);
        // Some elements scale what was set: their own result, written back later, would be scaled again.
        LayoutSizes across = element.StoredAlong(0), upright = element.StoredAlong(1);
        // The pairs must match: across holds the stored widths and upright the stored heights, and
        // each write goes to the same side.
        sizes.Add(new Size(layoutElementData.minimumWidth, across.Minimum, value => element.minimumWidth = value));
        sizes.Add(new Size(layoutElementData.minimumHeight, upright.Minimum, value => element.minimumHeight = value));
        sizes.Add(new Size(layoutElementData.preferredWidth, across.Preferred, value => element.preferredWidth = value));
        sizes.Add(new Size(layoutElementData.preferredHeight, upright.Preferred, value => element.preferredHeight = value));
        sizes.Add(new Size(layoutElementData.flexibleWidth, across.Flexible, value => element.flexibleWidth = value));
        sizes.Add(new Size(layoutElementData.flexibleHeight, upright.Flexible, value => element.flexibleHeight = value));
        layoutPriority = new IntegerValue(layoutElementData.layoutPriority, element.priority);
        return true;
    }

    protected override void RegisterObservers()
    {
        RegisterForObservation(ignoreLayout);
        foreach (var size in sizes)
            RegisterForObservation(size);
        RegisterForObservation(layoutPriority);
    }

    protected override void UnregisterObservers()
    {
        UnregisterForObservation(ignoreLayout);
        foreach (var size in sizes)
            UnregisterForObservation(size);
        UnregisterForObservation(layoutPriority);
    }

    /// <summary>Written only while the node has a say, and once after: until then others may set it.</summary>
    private sealed class Size(UiDataStorageNode.FloatValue value, float designed, Action<float> write) : FloatValue(value, designed)
    {
        /// <summary>
        /// True after a write of an assigned value, so the designed size is still owed once the
        /// node lets go.
        /// </summary>
        private bool written;

        public void Show()
        {
            // Node silent: nothing. Node says 80: 80 is written, at each call. Node silent again:
            // one last write of Value, then written is false and others are free to set the size.
            if (!DataAssigned && !written)
                return;
            written = DataAssigned;
            write(Value);
        }
    }
}
