/*
 * Holds the state of pressable elements and passes the player's input on to the game. OnPressed is
 * the main path: it claims the touch, gives sound and haptic feedback, then calls the press
 * events, and falls back to a notification through the manager when nobody listens to them. Down,
 * up, held and drag go straight to their events without any of that. Sounds, notifications and the
 * single touch all go through Manager, so a press needs a node whose panel is open.
 */
using Engine;
using Halvik.AudioManagement;

namespace Halvik.Ui;

/// <summary>What everything pressable has in common: whether it can be pressed, and its looks when it can and cannot.</summary>
public abstract class UiDataStorageNodeInteractable : UiDataStorageNode
{
    /// <summary>
    /// OnPressed does not read this, so a caller that wants it honoured must look before calling.
    /// </summary>
    public BooleanValue pressEnabled = new();
    public ColourValue colour = new();
    public MaterialValue material = new();
    public MaterialValue textMaterial = new();
    public ColourValue disabledColour = new();
    public MaterialValue disabledMaterial = new();
    public MaterialValue disabledTextMaterial = new();
}

/// <summary>Tells the game that the player pressed a button.</summary>
public class UiDataStorageNodeButton : UiDataStorageNodeInteractable
{
    public AnimationValue animation = new();

    /// <summary>Of several presses in one frame, only the first counts.</summary>
    public bool singleTouch = true;
    /// <summary>
    /// Played in addition to pressedSound, not in its place.
    /// </summary>
    public UiDataStorageNodeAudioClip? yesAudio;
    public UiDataStorageNodeAudioClip? noAudio;
    public HapticMode hapticMode;
    public UiSoundManager.ButtonSound pressedSound = UiSoundManager.ButtonSound.Click;
    public BackButtonMode backButtonMode;

    /// <summary>Seconds until a press counts as held; 0 switches holding off.</summary>
    public FloatValue holdDuration = new();

    public event Action? pressedAction;
    public event Action<UiDataStorageNodeButton>? pressedActionShared;
    public event Action? pressedDownAction;
    public event Action? pressedUpAction;
    public event Action? heldAction;
    /// <summary>
    /// The pointer is null for a press that came without one, so handlers must allow for that; the
    /// up and down variants are skipped instead.
    /// </summary>
    public event Action<Pointer?>? pressedActionWithData;
    public event Action<Pointer>? pressedUpActionWithData;
    public event Action<Pointer>? pressedDownActionWithData;

    /// <summary>
    /// The order matters: TriggerHaptic subtracts the first member of a group to get the platform
    /// style, so the three impacts and the three notifications must stay adjacent and in step with
    /// the HapticFeedback enums.
    /// </summary>
    public enum HapticMode
    {
        None,
        Selection,
        LightImpact,
        MediumImpact,
        HeavyImpact,
        SuccessNotification,
        WarningNotification,
        ErrorNotification,
    }

    public enum BackButtonMode
    {
        None,
        Back,
        BackOnly,
    }

    public enum Animation
    {
        None,
        LightClick,
    }

    public class AnimationValue : EnumerationValue<Animation, UiDataStorageNodeButtonAnimationValue>;

    /// <summary>
    /// Assigned is tested first because Value throws when neither the game, a reference nor a
    /// constant supplies one.
    /// </summary>
    public bool UseClickAnimation => animation.Assigned && animation.Value != Animation.None;

    /// <summary>A press. A handler that throws ends it, and is reported.</summary>
    public virtual void OnPressed(Pointer? data)
    {
        // A press that loses the claim ends here, without sound, haptic or event. With singleTouch
        // off no claim is made at all.
        if (singleTouch && !AcquireSingleTouch())
            return;
        try
        {
            // Feedback comes before the handlers, so the player still gets it when a handler
            // throws.
            if (yesAudio.Live?.audioClipProperties is { } clip)
                Manager!.Trigger(new NotificationPlayAudioClip(clip));
            TriggerHaptic();
            Manager!.TriggerSound(pressedSound, identifier);
            pressedAction?.Invoke();
            pressedActionShared?.Invoke(this);
            pressedActionWithData?.Invoke(data);
            // One listener on any of the three press events is enough to keep the notification
            // back; listeners for down, up or held do not count.
            if (pressedAction is null && pressedActionShared is null && pressedActionWithData is null)
                Manager!.Trigger(new UiButtonNotification(this));
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, $"Button '{identifier}'", nameof(OnPressed));
        }
    }

    public virtual void OnPressedDown(Pointer? data)
    {
        // Unlike OnPressed, nothing is caught here: an exception from a handler reaches the
        // caller.
        pressedDownAction?.Invoke();
        if (data is not null)
            pressedDownActionWithData?.Invoke(data);
    }

    public virtual void OnPressedUp(Pointer? data)
    {
        pressedUpAction?.Invoke();
        if (data is not null)
            pressedUpActionWithData?.Invoke(data);
    }

    public virtual void OnHeld() => heldAction?.Invoke();

    /// <summary>
    /// The claim lies with the manager, not the button, so buttons under the same manager compete
    /// for it.
    /// </summary>
    public bool AcquireSingleTouch() => Manager!.AcquireSingleTouch();

    public void TriggerHaptic()
    {
        switch (hapticMode)
        {
            case HapticMode.Selection:
                HapticFeedback.SelectionVibrate();
                break;
            case HapticMode.LightImpact or HapticMode.MediumImpact or HapticMode.HeavyImpact:
                // HeavyImpact is 4 and LightImpact 2, so the style passed on is 2; LightImpact
                // itself gives 0.
                HapticFeedback.ImpactVibrate((HapticFeedback.ImpactStyle)(hapticMode - HapticMode.LightImpact));
                break;
            case HapticMode.SuccessNotification or HapticMode.WarningNotification or HapticMode.ErrorNotification:
                // Counted from SuccessNotification in the same way: WarningNotification is 6 - 5 =
                // 1.
                HapticFeedback.NotificationVibrate((HapticFeedback.NotificationType)(hapticMode - HapticMode.SuccessNotification));
                break;
        }
    }

    /// <summary>
    /// Once these are cleared, and until someone subscribes again, a press goes out as a
    /// UiButtonNotification.
    /// </summary>
    public void ClearPressedActionList()
    {
        pressedAction = null;
        pressedActionShared = null;
        pressedActionWithData = null;
    }

    public void ClearHeldActionList() => heldAction = null;
    public void ClearPressedDownActionList() => pressedDownAction = null;
    public void ClearPressedUpActionList() => pressedUpAction = null;

    public void ClearAllActions()
    {
        ClearPressedActionList();
        ClearPressedDownActionList();
        ClearPressedUpActionList();
        ClearHeldActionList();
    }
}

public class UiDataStorageNodeDraggableButton : UiDataStorageNodeButton
{
    public event Action<Pointer>? dragAction;

    /// <summary>
    /// May run many times in one touch; it neither claims the single touch nor gives feedback.
    /// </summary>
    public virtual void OnDrag(Pointer data) => dragAction?.Invoke(data);
}

/// <summary>Hears presses that land outside a region.</summary>
public class UiDataStorageNodeAntiButton : UiDataStorageNode
{
    public event Action? pressedDownAction;
    public event Action? pressedUpAction;

    /// <summary>
    /// Takes no pointer, so listeners learn that a press fell outside but not where.
    /// </summary>
    public virtual void OnPressedDown() => pressedDownAction?.Invoke();
    public virtual void OnPressedUp() => pressedUpAction?.Invoke();

    public void ClearPressedDownActionList() => pressedDownAction = null;
    public void ClearPressedUpActionList() => pressedUpAction = null;

    public void ClearAllActions()
    {
        ClearPressedDownActionList();
        ClearPressedUpActionList();
    }
}
