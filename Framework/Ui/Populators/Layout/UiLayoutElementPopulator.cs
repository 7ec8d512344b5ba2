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
        sizes.Add(new Size(layoutElementData.minimumWidth, element.minimumWidth, value => element.minimumWidth = value));
        sizes.Add(new Size(layoutElementData.minimumHeight, element.minimumHeight, value => element.minimumHeight = value));
        sizes.Add(new Size(layoutElementData.preferredWidth, element.preferredWidth, value => element.preferredWidth = value));
        sizes.Add(new Size(layoutElementData.preferredHeight, element.preferredHeight, value => element.preferredHeight = value));
        sizes.Add(new Size(layoutElementData.flexibleWidth, element.flexibleWidth, value => element.flexibleWidth = value));
        sizes.Add(new Size(layoutElementData.flexibleHeight, element.flexibleHeight, value => element.flexibleHeight = value));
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

    /// <summary>Written only once the node has a say: elements that scale their sizes would scale their own result again.</summary>
    private sealed class Size(UiDataStorageNode.FloatValue value, float designed, Action<float> write) : FloatValue(value, designed)
    {
        private bool written;

        public void Show()
        {
            if (!DataAssigned && !written)
                return;
            written = DataAssigned;
            write(Value);
        }
    }
}
