using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>
/// Several popups of which a selector shows one. The old one leaves before the new one springs in, and the selector hears when
/// that is done. A state without a page shows nothing.
/// </summary>
public class PopupPages : UiSelectorPopulator, IReportsTransitions
{
    public State[] stateList = [];

    private ScreenMotion? shown;
    private string? current;
    private bool isLeaving;

    public class State : StateEntry
    {
        [Needed] public ScreenMotion? page;

        /// <summary>What the back key presses while the page is open.</summary>
        public UiDataStorageNodeButton? back;

        /// <param name="page">Moves by a motion of its own.</param>
        public static State Of<T>(T state, SceneObject page, UiDataStorageNodeButton? back) where T : struct, Enum =>
            new() { state = $"{state}", page = page.Get<ScreenMotion>(), back = back };
    }

    protected override bool Setup()
    {
        if (!base.Setup())
            return false;
        foreach (var entry in stateList)
            entry.page!.Object.Active = false;
        return true;
    }

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        if (state is null || state == current)
            return;
        current = state;
        selectorData.OnStateStarted(state);
        foreach (var entry in stateList)
        {
            if (entry.back.Live is { } key)
                key.backButtonMode = UiDataStorageNodeButton.BackButtonMode.None;
        }
        var next = Find(stateList, state);
        if ((next?.back).Live is { } back)
            back.backButtonMode = UiDataStorageNodeButton.BackButtonMode.Back;

        // What is chosen while a page leaves comes after it.
        if (isLeaving)
            return;
        if (shown.Live is not { } old || old == next?.page)
        {
            Enter();
            return;
        }
        isLeaving = true;
        Host.Audio.Play("ui-popup-out");
        GoOnAfter(old);
    }

    // A method of its own, so that only a change allocates the closure.
    private void GoOnAfter(ScreenMotion old) => old.Leave(() =>
    {
        old.Object.Active = isLeaving = false;
        shown = null;
        Enter();
    });

    private void Enter()
    {
        if (shown == null && (Find(stateList, current)?.page).Live is { } page)
        {
            shown = page;
            page.Object.Active = true;
            Host.Audio.Play("ui-popup-in");
        }
        selectorData!.OnStateComplete(current!);
    }
}
