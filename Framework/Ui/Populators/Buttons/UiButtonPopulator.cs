using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Tells a button's node what the player does with the button. It sits on the button's own object.</summary>
public class UiButtonPopulator : UiInteractablePopulator, IPointerDown, IPointerUp
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeButton? buttonData;
    public bool multiTouchCancelsButtonInteraction;
    public bool preventAccidentalSwipeTouch;
    public float accidentalSwipeMaxTime = .25f;
    public float accidentalSwipeMinDistance = 10;

    /// <summary>Seconds until a press counts as held, unless the node says otherwise; 0 switches holding off.</summary>
    public float holdDownDuration;
    public ClipPlayer? animationBehaviour;

    private readonly Dictionary<UiDataStorageNodeButton.Animation, AnimationClip?> animationMap = [];
    private List<ClickState> clickStates = [], checkClickStates = [];
    private FloatValue holdDuration = null!;
    private bool hasBeenTouchedDown, cancelButtonInteractionsAfterTouchedDown, wasHeld, holdIsPending;
    private double timeOnTouchDown, pressedTime;

    public enum ClickState
    {
        PressedUp,
        PressedDown,
        Clicked,
    }

    public override UiDataStorageNode? Node => buttonData;
    public bool HasButtonData => buttonData != null;
    public PressButton? ButtonComponent => button;

    protected override UiDataStorageNodeInteractable? InteractableData => buttonData;

    public override void Register(UiDataStorageNode node) => buttonData = (UiDataStorageNodeButton)node;

    public void SetButtonComponent(PressButton other) => button = other;

    protected override bool Setup()
    {
        var ready = base.Setup();
        if (buttonData.Live is not { } node)
            return ready;
        holdDuration = new FloatValue(node.holdDuration, holdDownDuration);
        if (node.UseClickAnimation)
            LoadAnimations();
        return ready;
    }

    public void OnPointerDown(Pointer pointer)
    {
        // Another part of the button may have just switched it off.
        if (!ActiveAndEnabled)
            return;
        pointerData = pointer;
        clickStates.Add(ClickState.PressedDown);
        hasBeenTouchedDown = true;
        cancelButtonInteractionsAfterTouchedDown = false;
        timeOnTouchDown = Host.Clock.Time;
    }

    public override void OnPointerClick(Pointer pointer)
    {
        if (!ActiveAndEnabled || cancelButtonInteractionsAfterTouchedDown || IsAccidentalSwipe(pointer))
            return;
        base.OnPointerClick(pointer);
        clickStates.Add(ClickState.Clicked);
    }

    /// <summary>The real end of a press, wherever it ends: nothing is held any more. The node hears ups only from whoever queues them.</summary>
    void IPointerUp.OnPointerUp(Pointer pointer) => holdIsPending = false;

    /// <summary>Queues an up event for the node.</summary>
    public void OnPointerUp(Pointer pointer)
    {
        if (!ActiveAndEnabled || cancelButtonInteractionsAfterTouchedDown)
            return;
        pointerData = pointer;
        clickStates.Add(ClickState.PressedUp);
    }

    protected override void OnDisabled()
    {
        // Nothing queued now may come out when the button returns.
        clickStates.Clear();
        holdIsPending = hasBeenTouchedDown = cancelButtonInteractionsAfterTouchedDown = false;
        base.OnDisabled();
    }

    protected override void Feedback()
    {
        var data = pointerData;
        pointerData = null;
        // Swapped first: if a handler throws, this frame's events are gone and not repeated.
        (clickStates, checkClickStates) = (checkClickStates, clickStates);
        try
        {
            // Its row may have gone since the tap.
            if (buttonData.Live is not null && button!.IsInteractable && !PressedByBackKey() && buttonData!.backButtonMode != UiDataStorageNodeButton.BackButtonMode.BackOnly)
                Deliver(data);
        }
        finally
        {
            checkClickStates.Clear();
            clickStates.Clear();
            WatchFingers();
        }
    }

    private void Deliver(Pointer? data)
    {
        foreach (var state in checkClickStates)
        {
            // Who heard the first half of the press may have taken the row away.
            if (buttonData!.Destroyed)
                return;
            switch (state)
            {
                case ClickState.PressedUp:
                    buttonData!.OnPressedUp(data);
                    holdIsPending = false;
                    break;
                case ClickState.PressedDown:
                    wasHeld = false;
                    // Down and up within one frame leave nothing to hold.
                    holdIsPending = button!.IsPressed;
                    pressedTime = Host.Clock.Time;
                    buttonData!.OnPressedDown(data);
                    if (buttonData.UseClickAnimation)
                        PlayAnimation();
                    break;
                case ClickState.Clicked:
                    holdIsPending = false;
                    if (!wasHeld)
                        buttonData!.OnPressed(data);
                    break;
            }
        }
        var seconds = holdDuration.Value;
        if (buttonData!.Destroyed || !holdIsPending || seconds <= 0 || Host.Clock.Time - pressedTime < seconds)
            return;
        holdIsPending = false;
        wasHeld = true;
        buttonData!.OnHeld();
    }

    private bool PressedByBackKey()
    {
        if (buttonData!.backButtonMode == UiDataStorageNodeButton.BackButtonMode.None)
            return false;
        var down = Host.Input.WentDown(InputKey.Escape);
        var up = Host.Input.WentUp(InputKey.Escape);
        if (!down && !up || !Accessible)
            return false;
        if (down)
            buttonData.OnPressedDown(null);
        if (up)
        {
            buttonData.OnPressedUp(null);
            buttonData.OnPressed(null);
        }
        return true;
    }

    /// <summary>Whether a tap at the button's centre would reach it. Only asked: nothing is pressed by asking.</summary>
    private bool Accessible
    {
        get
        {
            var centre = this.OnScreen().Centre;
            return Host.Events.WouldPress(centre) == Object;
        }
    }

    private bool IsAccidentalSwipe(Pointer pointer) => preventAccidentalSwipeTouch
        && Host.Clock.Time - timeOnTouchDown < accidentalSwipeMaxTime
        && Vector2.Distance(pointer.Position, pointer.PressPosition) > accidentalSwipeMinDistance;

    private void WatchFingers()
    {
        if (!hasBeenTouchedDown)
            return;
        var touches = Host.Input.Touches.Count;
        if (multiTouchCancelsButtonInteraction && touches >= 2)
            cancelButtonInteractionsAfterTouchedDown = true;
        if (touches == 0)
            hasBeenTouchedDown = cancelButtonInteractionsAfterTouchedDown = false;
    }

    // ---- The click animation ----

    private void LoadAnimations()
    {
        if (animationBehaviour == null)
        {
            animationBehaviour = new ClipPlayer { playsAutomatically = false };
            Object.Add(animationBehaviour);
        }
        foreach (var animation in Enum.GetValues<UiDataStorageNodeButton.Animation>())
            animationMap[animation] = Host.Resources.Get<AnimationClip>("Animation/animation_button_" + animation.ToString().ToLowerInvariant());
    }

    private void PlayAnimation()
    {
        // The animation may have been chosen only after this button was set up.
        if (animationMap.Count == 0)
            LoadAnimations();
        var player = animationBehaviour!;
        if (player.IsPlaying)
        {
            player.Rewind();
            player.Sample();
            player.Stop();
        }
        if (animationMap[buttonData!.animation.Value] is not { } clip)
            return;
        if (player[clip.Name] is null)
            player.Add(clip);
        player.Play(clip.Name);
    }
}
