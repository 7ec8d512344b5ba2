using System.Collections;
using Engine;
using Halvik.Extensions;

namespace Template;

/// <summary>
/// All that an account shows: messages, questions, the forms for address and number, and the panel that leads to them.
/// Its object is switched on only while something is on the screen.
/// </summary>
public partial class LoginUi : UiPrefab
{
    private const int SlowFrames = 5;

    public NetworkMessage? networkMessage;
    public LoginDialog? loginDialog;
    public EmailLoginDialog? emailLoginDialog;
    public PhoneLoginDialog? phoneLoginDialog;
    public Information? information;
    public Panel? panel;

    /// <summary>Hears of "Disconnected".</summary>
    public Animator? statusAnimator;

    /// <summary>How long a notice of the panel stays.</summary>
    public float informationDisplayDuration = 3;

    private int handleCount;
    private bool hadNetwork;

    /// <summary>What stands in a field is missing or wrong.</summary>
    public event Action<TextField>? HasRefused;

    public LoginManager Manager { get; private set; } = null!;

    /// <summary>Its message is on the screen, so another one would count as closed at once.</summary>
    public bool ShowingNetworkMessage => networkMessage is { Active: true };

    public bool ShowingPanel => panel is { Active: true };

    /// <summary>Panel, dialog or message is open. The information block alone doesn't count.</summary>
    public bool ShowingDialog => ShowingNetworkMessage || ShowingPanel || loginDialog is { Active: true } || emailLoginDialog is { Active: true } || phoneLoginDialog is { Active: true };

    public void Initialise(LoginManager loginManager) => Manager = loginManager;

    public override string Localise(string key, IReadOnlyDictionary<string, string>? substitutionMap = null) => Manager.Localise(key, substitutionMap);

    protected override void CreateHook()
    {
        foreach (var element in (Element?[])[networkMessage, loginDialog, emailLoginDialog, phoneLoginDialog, information, panel])
            Prepare(element);
        foreach (var element in panel?.Parts ?? [])
            Prepare(element);
        hadNetwork = Host.Device.HasNetwork;
        if (handleCount == 0)
            Object.Active = false;
    }

    protected override void FrameHook()
    {
        if (Host.Device.HasNetwork == hadNetwork)
            return;
        hadNetwork = Host.Device.HasNetwork;
        statusAnimator.Live?.SetBool("Disconnected", !hadNetwork);
    }

    private void Prepare(Element? element)
    {
        element?.owner = this;
        element?.SetActive(false);
    }

    // ---- Who is on the screen ----

    private IDisposable AddHandle()
    {
        Object.Active = true;
        handleCount++;
        // Between two scenes nobody else may listen to the pointer, and the buttons would be dead.
        if (Host.Events.Current == null && Object.Get<EventSystem>() == null)
            Object.Add(new EventSystem());
        return new Handle(() =>
        {
            if (--handleCount == 0)
                Object.Active = false;
        });
    }

    /// <summary>
    /// Brings an element in, waits until it is over, and takes it away again. One that shows already, or isn't there, is over at once.
    /// </summary>
    private void ShowElement(IAnimatedElement? element, Action? setUp, Func<bool>? isReady, Action? shown, Func<bool> isOver, Action? completed)
    {
        if (element is null || !element.SetActive(true))
        {
            completed.SafeInvoke();
            return;
        }
        var handle = AddHandle();
        Run(Show());

        IEnumerator Show()
        {
            setUp.SafeInvoke();
            Pose(element, 0);
            while (isReady?.Invoke() == false)
                yield return null;
            yield return Fade(element, comes: true);
            shown.SafeInvoke();
            while (!isOver())
                yield return null;
            yield return Fade(element, comes: false);
            element.SetActive(false);
            completed.SafeInvoke();
            handle.Dispose();
        }
    }

    private static IEnumerator Fade(IAnimatedElement element, bool comes)
    {
        var duration = element.AnimationDuration;
        var timer = 0f;
        for (var slow = 0; ;)
        {
            // A long frame doesn't count, but after several in a row the element jumps to its end.
            slow = Host.Clock.UnscaledDelta < duration ? 0 : slow + 1;
            timer = slow < SlowFrames ? Math.Min(timer + element.DeltaTime, duration) : duration;
            var part = duration > 0 ? timer / duration : 1;
            Pose(element, comes ? part : 1 - part);
            if (timer >= duration)
                yield break;
            yield return null;
        }
    }

    private static void Pose(IAnimatedElement element, float part)
    {
        if (element.Animation.Live is not { clips: [var clip, ..] } player || player[clip.Name] is not { } state)
            return;
        if (player.IsPlaying)
            player.Stop();
        (state.Speed, state.Enabled, state.NormalisedTime, state.Weight) = (0, true, part, 1);
        player.Sample();
    }

    private static void Allow(bool isAllowed, params ReadOnlySpan<Control?> controls)
    {
        foreach (var control in controls)
            control.Live?.interactable = isAllowed;
    }

    private static void Show(SceneObject? shown, bool isShown) => shown.Live?.Active = isShown;

    /// <summary>Keeps the whole on the screen. Each disposal counts, also a second one.</summary>
    private sealed class Handle(Action dispose) : IDisposable
    {
        public void Dispose() => dispose.SafeInvoke();
    }

    /// <summary>The buttons that a dialog listens to while it is open.</summary>
    private sealed class Presses
    {
        private readonly List<(PressButton Button, Action Act)> heard = [];

        public void Hear(PressButton? button, Action act)
        {
            if (button.Live is not { } known)
                return;
            known.Clicked += act;
            heard.Add((known, act));
        }

        public void End()
        {
            foreach (var (button, act) in heard)
                button.Live?.Clicked -= act;
            heard.Clear();
        }
    }
}
