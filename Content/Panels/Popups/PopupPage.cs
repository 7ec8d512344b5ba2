using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>What every popup has: a cross, and the dimmed screen beside it.</summary>
public class PopupNodes : UiDataStorageNodePanel
{
    public readonly UiDataStorageNodeButton close = new() { pressedSound = UiSoundManager.ButtonSound.None };
    public readonly UiDataStorageNodeButton beside = new() { pressedSound = UiSoundManager.ButtonSound.None };
}

/// <summary>A frame over the dimmed screen. It bounces in, and a tap beside it closes it.</summary>
public abstract class PopupPage<TNodes>(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList)
    : TourPage<TNodes>(scene, data, secondaryDataList) where TNodes : PopupNodes
{
    private const double dims = .15, bounces = .25, leaves = .12;

    public override void Begin()
    {
        if (!CanBeLeft)
            return;
        Nodes.close.pressedAction += () => Tour.Back();
        Nodes.beside.pressedAction += () => Tour.Back();
    }

    /// <summary>One popup at a time is enough to look at.</summary>
    public override void Cover(bool covered) => Tween.Alpha(Content!.Object.Get<CanvasGroup>()!, covered ? 0 : 1, leaves).InRealTime();

    protected override void Arrive(BoxTransform content)
    {
        var group = content.Object.Get<CanvasGroup>()!;
        group.alpha = 0;
        Tween.Alpha(group, 1, dims).InRealTime();
        if (content.Object.ChildNamed("Frame").Live is not { } frame)
            return;
        frame.Transform.LocalScale = new(.8f, .8f, 1);
        Tween.Scale(frame.Transform, 1, bounces).With(Ease.BackOut).InRealTime();
    }

    protected override void Depart(BoxTransform content, Action then) => Tween.Alpha(content.Object.Get<CanvasGroup>()!, 0, leaves).InRealTime().Then(then);
}
