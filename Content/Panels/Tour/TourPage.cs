using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>One open page of the tour.</summary>
public abstract class TourPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList)
    : UiManager.Panel(scene, data, secondaryDataList)
{
    private const double arrives = .3, leaves = .2;

    public PanelTour Tour { get; internal set; } = null!;

    /// <summary>Slides in from below, as menus do. Others just appear.</summary>
    protected virtual bool Slides => true;

    private BoxTransform? Content => Scene.RootGameObjectList[0].FindNamed("Content").Live?.Transform.Live as BoxTransform;

    /// <summary>The panel is open: fill its nodes and listen to them.</summary>
    public abstract void Begin();

    public virtual void Frame(float seconds)
    {
    }

    /// <summary>The page that lay over this one is gone.</summary>
    public virtual void Return()
    {
    }

    internal void Enter()
    {
        Manager!.TriggerSound(UiSoundManager.ButtonSound.Open, Name);
        if (!Slides || Content.Live is not { } content)
            return;
        content.AnchoredPosition = new(0, -content.Height);
        Tween.AnchoredPosition(content, default, arrives).With(Ease.CubicOut).InRealTime();
    }

    internal void Leave(Action then)
    {
        Manager!.TriggerSound(UiSoundManager.ButtonSound.Close, Name);
        if (!Slides || Content.Live is not { } content)
        {
            then();
            return;
        }
        Tween.AnchoredPosition(content, new(0, -content.Height), leaves).With(Ease.CubicIn).InRealTime().Then(then);
    }
}

public abstract class TourPage<TData>(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList)
    : TourPage(scene, data, secondaryDataList) where TData : UiDataStorageNodePanel
{
    private TData? nodes;

    public TData Nodes => nodes = nodes.Live ?? GetPanelData<TData>()!;
}
