using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>One open page of the tour.</summary>
public abstract class TourPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList)
    : UiManager.Panel(scene, data, secondaryDataList)
{
    public PanelTour Tour { get; internal set; } = null!;

    /// <summary>Whether Escape and the cross lead back from here.</summary>
    public virtual bool CanBeLeft => true;

    private ScreenMotion? Motion => Scene.RootGameObjectList[0].GetBelow<ScreenMotion>();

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
    public void Cover(bool covered) => (Motion.Live as PopupMotion).Live?.Cover(covered);

    internal void Enter()
    {
        Scene.RootGameObjectList[0].GetBelow<Curtain>()!.Lift();
        Manager!.TriggerSound(UiSoundManager.ButtonSound.Open, Name);
    }

    internal void Leave(Action then)
    {
        Manager!.TriggerSound(UiSoundManager.ButtonSound.Close, Name);
        OnLeave();
        if (Motion.Live is { } motion)
            motion.Leave(then);
        else
            then();
    }

    /// <summary>The player goes, whichever way.</summary>
    protected virtual void OnLeave()
    {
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
