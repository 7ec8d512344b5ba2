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

    /// <summary>Whether Escape and the cross lead back from here.</summary>
    public virtual bool CanBeLeft => true;

    /// <summary>Slides in from below, as menus do. Others just appear.</summary>
    protected virtual bool Slides => true;

    protected BoxTransform? Content => Scene.RootGameObjectList[0].FindNamed("Content").Live?.Transform.Live as BoxTransform;

    /// <summary>The panel is open: fill its nodes and listen to them.</summary>
    public abstract void Begin();

    public virtual void Frame(float seconds)
    {
    }

    /// <summary>What the player owns has changed.</summary>
    public virtual void ShowPurse()
    {
    }

    /// <summary>Another page lies over this one, or is gone again.</summary>
    public virtual void Cover(bool covered)
    {
    }

    internal void Enter()
    {
        Scene.RootGameObjectList[0].GetBelow<Curtain>()!.Lift();
        Manager!.TriggerSound(UiSoundManager.ButtonSound.Open, Name);
        if (Content.Live is { } content)
            Arrive(content);
    }

    /// <summary>Takes no more presses, so that a quick second tap can't close the page below, too.</summary>
    internal void Leave(Action then)
    {
        Manager!.TriggerSound(UiSoundManager.ButtonSound.Close, Name);
        if (Content.Live is not { } content)
        {
            then();
            return;
        }
        if (content.Object.Get<CanvasGroup>().Live is not { } group)
            content.Object.Add(group = new CanvasGroup());
        group.interactable = group.blocksPointers = false;
        Depart(content, then);
    }

    protected virtual void Arrive(BoxTransform content)
    {
        if (!Slides)
            return;
        content.AnchoredPosition = new(0, -content.Height);
        Tween.AnchoredPosition(content, default, arrives).With(Ease.CubicOut).InRealTime();
    }

    protected virtual void Depart(BoxTransform content, Action then)
    {
        if (Slides)
            Tween.AnchoredPosition(content, new(0, -content.Height), leaves).With(Ease.CubicIn).InRealTime().Then(then);
        else
            then();
    }
}

public abstract class TourPage<TData>(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList)
    : TourPage(scene, data, secondaryDataList) where TData : UiDataStorageNodePanel
{
    private TData? nodes;

    public TData Nodes => nodes = nodes.Live ?? GetPanelData<TData>()!;

    /// <summary>Where a button stands, for effects that begin there.</summary>
    protected Box BoxOf(UiDataStorageNodeButton button) =>
        (Box)Scene.RootGameObjectList[0].GetAllBelow<UiButtonPopulator>().Find(one => one.buttonData == button)!.Object;
}
