/*
 * OnPointerDown opens a press and starts the Repeat routine, which raises the repeats while the
 * pointer stays on the button. Release, pause, disabling and StopRepeat all end in EndPress, which
 * closes the press. Apart from that, ChangeState follows the control's state and switches the
 * gathered objects and the materials.
 */
using System.Collections;
using Engine;

namespace Halvik.Ui;

/// <summary>
/// A button that acts while it is held: at once, then slowly, then faster and faster. Objects below it whose names end
/// in "_on", "_off" or "_down" show with its state.
/// </summary>
public class HalvikButton : PressButton, IDebugLogType
{
    /// <summary>
    /// The first repeat waits for repeatDelay. Later waits run from repeatDelayMininum, the slow
    /// end, to repeatDelayMaximum, the fast end, within repeatRateDuration seconds.
    /// </summary>
    public float repeatDelay = .5f;
    public float repeatDelayMininum = .25f;
    public float repeatDelayMaximum = .05f;
    public float repeatRateDuration = 2;
    public List<Graphic> materialImageList = [];
    public Material? offMaterial;
    public Material? downMaterial;

    private readonly List<SceneObject> onList = [], offList = [], downList = [];
    /// <summary>
    /// What each graphic wore before its first change here; it is put back whenever a mode has no
    /// material of its own.
    /// </summary>
    private readonly Dictionary<Graphic, Material?> defaultMaterials = [];
    private bool awake, isHeld, valid, hasFocus;
    private Routine? repeatCoroutine;

    /// <summary>A press began; the value says whether the button could be pressed.</summary>
    public event Action<bool>? PressHasStarted;
    public event Action<bool>? PressHasRepeated;

    /// <summary>Each press ends exactly once; the value says whether it counts.</summary>
    public event Action<bool>? PressHasEnded;

    public override bool IsHeard => base.IsHeard || PressHasStarted is not null || PressHasRepeated is not null || PressHasEnded is not null;

    public enum MaterialMode
    {
        Default,
        Off,
        Down,
    }

    protected override void CreateHook()
    {
        base.CreateHook();
        Gather(Object);
        // Until the lists are filled, SetEnabled does nothing.
        awake = true;
    }

    protected override void StartHook()
    {
        base.StartHook();
        SetEnabled(interactable);
    }

    public override void OnPointerEnter(Pointer pointer)
    {
        base.OnPointerEnter(pointer);
        if (pointer.Button == 0)
            hasFocus = true;
    }

    public override void OnPointerExit(Pointer pointer)
    {
        base.OnPointerExit(pointer);
        if (pointer.Button == 0)
            hasFocus = false;
    }

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        // A second press during a hold is ignored, so that starts and ends stay in pairs.
        if (pointer.Button != 0 || isHeld)
            return;
        (isHeld, valid) = (true, IsInteractable);
        PressHasStarted?.Invoke(valid);
        // The last thing to buy may have taken its button away.
        if (isHeld)
            repeatCoroutine = Run(Repeat());
    }

    /// <summary>
    /// A release counts only if the pointer is still on the button, because StopRepeat passes on
    /// hasFocus.
    /// </summary>
    public override void OnPointerUp(Pointer pointer)
    {
        base.OnPointerUp(pointer);
        if (pointer.Button == 0)
            StopRepeat();
    }

    public void StopRepeat() => EndPress(hasFocus);

    protected override void PauseHook(bool paused)
    {
        base.PauseHook(paused);
        if (paused)
            StopRepeat();
    }

    protected override void DisableHook()
    {
        // Its list stays locked until it hears the end of the press.
        EndPress(counts: false);
        hasFocus = false;
        base.DisableHook();
    }

    protected override void ChangeState(ControlState state, bool atOnce)
    {
        base.ChangeState(state, atOnce);
        if (state == ControlState.Pressed)
            SetPressed();
        else
            SetEnabled(state == ControlState.Normal || state != ControlState.Disabled && interactable);
    }

    private void EndPress(bool counts)
    {
        if (!isHeld)
            return;
        // Cleared before the event, so a listener that disables the button or calls StopRepeat
        // doesn't end the press twice.
        isHeld = false;
        repeatCoroutine?.Stop();
        repeatCoroutine = null;
        // The press counts only if the button could be pressed at its start and still can now.
        PressHasEnded?.Invoke(counts && valid && IsInteractable);
    }

    /// <summary>
    /// With the default values the first repeat comes after .5 seconds, the next after .25 more,
    /// then .2 (a share of .5 / 2 = .25), then .175. While the pointer is off the button, both the
    /// wait and the speeding up stand still. There is at most one repeat a frame, and time left
    /// over goes into the next wait.
    /// </summary>
    private IEnumerator Repeat()
    {
        float delay = repeatDelay, lerpTimer = 0, timer = 0;
        while (true)
        {
            if (hasFocus)
            {
                timer += (float)Host.Clock.UnscaledDelta;
                if (timer > delay)
                {
                    timer -= delay;
                    // Without a duration the fast end applies right after the first repeat.
                    var share = repeatRateDuration > 0 ? Math.Clamp(lerpTimer / repeatRateDuration, 0, 1) : 1;
                    lerpTimer += delay;
                    delay = repeatDelayMininum + (repeatDelayMaximum - repeatDelayMininum) * share;
                    PressHasRepeated?.Invoke(valid && IsInteractable);
                }
            }
            yield return null;
        }
    }

    private void Gather(SceneObject thing)
    {
        if (thing.Name.EndsWith("_on", StringComparison.Ordinal))
            onList.Add(thing);
        else if (thing.Name.EndsWith("_off", StringComparison.Ordinal))
            offList.Add(thing);
        else if (thing.Name.EndsWith("_down", StringComparison.Ordinal))
            downList.Add(thing);
        // Children of a gathered object are searched too.
        foreach (var child in thing.Children)
            Gather(child);
    }

    private void SetEnabled(bool on)
    {
        if (!awake)
            return;
        Show(onList, on);
        Show(offList, !on);
        Show(downList, false);
        SetImageMaterial(on ? MaterialMode.Default : MaterialMode.Off);
    }

    private void SetPressed()
    {
        // Without a "_down" object the previous look stays, materials included.
        if (downList.Count == 0)
            return;
        Show(onList, false);
        Show(offList, false);
        Show(downList, true);
        SetImageMaterial(MaterialMode.Down);
    }

    private static void Show(List<SceneObject> things, bool shown)
    {
        foreach (var thing in things)
            thing.Active = shown;
    }

    private void SetImageMaterial(MaterialMode mode)
    {
        // With neither material given, the graphics are never touched and keep what others set.
        if (offMaterial is null && downMaterial is null)
            return;
        SetMaterial(target, mode);
        foreach (var graphic in materialImageList)
            SetMaterial(graphic, mode);
    }

    private void SetMaterial(Graphic? graphic, MaterialMode mode)
    {
        if (graphic.Live is not { } shown)
            return;
        if (!defaultMaterials.TryGetValue(shown, out var usual))
            defaultMaterials.Add(shown, usual = shown.material);
        shown.material = (mode == MaterialMode.Down ? downMaterial : mode == MaterialMode.Off ? offMaterial : null) ?? usual;
    }
}
