/*
 * Shows the current state of a selector node, each class in its own way: by alpha, clips, animator
 * parameters, active objects, pictures, particles or sliding pages. Refresh reads
 * CurrentStateString and acts on it, in several classes only when it differs from what was kept
 * last time. Some look up a single entry with Find, others split the name at commas and show
 * several at once. Classes marked with IReportsTransitions also tell the selector when a change
 * begins and ends, which may be many refreshes later. Setup has to come first, as it takes the
 * defaults and fills the maps.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Tells its selector when a change has been shown to its end, so the game may wait for that.</summary>
public interface IReportsTransitions;

/// <summary>Shows the state of a selector. Each kind has a list of states and of what to show for them; names are matched letter for letter.</summary>
public abstract class UiSelectorPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeSelector? selectorData;

    /// <summary>What to show for one state.</summary>
    public abstract class StateEntry : IRecord
    {
        [UiDataStorageNodeSelector.State] public string state = "";
    }

    public override UiDataStorageNode? Node => selectorData;

    public override void Register(UiDataStorageNode node) => selectorData = node.Live as UiDataStorageNodeSelector;

    /// <summary>Forgets objects and components that are about to be destroyed.</summary>
    public virtual void Dereference(IReadOnlySet<SceneObject> dereferenceGameObjectSet, IReadOnlyList<Component> componentList) =>
        throw new NotImplementedException($"{GetType().Name} cannot forget objects; only enable populators can.");

    protected override bool Setup() => selectorData != null;

    /// <summary>
    /// The first entry with the name wins. A null name or an unlisted one gives null, which the
    /// callers treat as nothing to show or as the default.
    /// </summary>
    protected static TState? Find<TState>(TState[] states, string? name) where TState : StateEntry
    {
        foreach (var entry in states)
        {
            if (entry.state == name)
                return entry;
        }
        return null;
    }
}

/// <summary>Fades a canvas group, and reports when each fade begins and ends.</summary>
public class UiSelectorPopulatorAlpha : UiSelectorPopulator, IReportsTransitions
{
    [Needed] public CanvasGroup? canvasGroup;

    /// <summary>Seconds of each fade, however far it goes.</summary>
    public float duration;
    public bool disableRaycastAtZero;
    public State[] stateList = [];

    /// <summary>
    /// The rate is alpha per second and negative on the way down; defaultAlpha serves states
    /// without an entry or without alphaData.
    /// </summary>
    private float defaultAlpha, targetAlpha, rate;

    public class State : StateEntry
    {
        public UiDataStorageNode.FloatValue? alphaData;

        internal FloatValue? AlphaValue;
    }

    protected override bool Setup()
    {
        if (!base.Setup() || canvasGroup == null)
            return false;
        defaultAlpha = targetAlpha = canvasGroup.alpha;
        foreach (var entry in stateList)
            entry.AlphaValue = entry.alphaData is null ? null : new FloatValue(entry.alphaData, defaultAlpha);
        return true;
    }

    public override void Refresh()
    {
        if (canvasGroup.Live is not { } group)
            return;
        var state = selectorData!.CurrentStateString;
        var target = Find(stateList, state)?.AlphaValue?.Value ?? defaultAlpha;
        // Compares targets, not state names: two states with the same alpha cause no fade and no
        // reports.
        if (target != targetAlpha)
        {
            targetAlpha = target;
            selectorData.OnStateChangeStarted(state ?? "");
            // The whole duration is spent on whatever distance is left. With duration 0.5, going
            // from 1 to 0 gives -2 per second, and from 0.4 to 1 gives 1.2. A duration of 0 gives
            // no finite rate, which is caught below.
            rate = (target - group.alpha) / duration;
            // Turned back before the first step: there is nothing left to fade, so the end is told
            // here, as the check below returns early.
            if (group.alpha == target)
                selectorData.OnStateChangeEnded(state ?? "");
        }
        if (group.alpha == targetAlpha)
            return;
        var next = group.alpha + rate * PassedTime;
        // Ends the fade on reaching or passing the target, so it cannot overshoot: at 0.1 with
        // rate -2 and 0.1 seconds passed, next is -0.1, below 0, and alpha becomes exactly 0. That
        // matters because the check above compares for equality.
        var arrives = !(duration > 0) || !float.IsFinite(next) || (rate > 0 ? next >= targetAlpha : next <= targetAlpha);
        group.alpha = arrives ? targetAlpha : next;
        if (disableRaycastAtZero)
            group.blocksPointers = group.alpha > 0;
        if (arrives)
            selectorData.OnStateChangeEnded(state ?? "");
    }
}

/// <summary>Plays a clip for each state, and reports when it begins and has finished.</summary>
public class UiSelectorPopulatorAnimation : UiSelectorPopulator, IReportsTransitions
{
    public State[] stateList = [];
    [NeededFor("clip player")] public ClipPlayer? animationObject;
    [NeededFor("clip player")] public UiAnimatePopulatorSingleClip? animateSingleClip;

    /// <summary>Whether the first state plays its clip, too.</summary>
    public bool animateAtStartup = true;

    /// <summary>
    /// currentState is the entry shown; playedState is the one whose clip was started and whose end
    /// is still to be reported, or null.
    /// </summary>
    private State? currentState, playedState;
    private bool hasBegun;

    public class State : StateEntry
    {
        [Needed] public AnimationClip? animation;
    }

    protected override bool Setup()
    {
        if (!base.Setup() || animationObject == null && animateSingleClip == null)
            return false;
        foreach (var entry in stateList)
        {
            if (entry.animation is not { } clip)
                continue;
            // A living clip player takes precedence over animateSingleClip, here and in Refresh. A
            // clip that several states share is added to the player once.
            if (animationObject.Live is not { } player)
                animateSingleClip!.AddClip(clip, clip.Name);
            else if (player[clip.Name] is null)
                player.Add(clip);
        }
        return true;
    }

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        if (currentState is null || currentState.state != state)
        {
            // Read before hasBegun is updated, so with animateAtStartup off the first state is
            // told to the selector but its clip is left out; from the next state on, clips play.
            // This concerns the clip player only, not Follow.
            var plays = animateAtStartup || hasBegun;
            hasBegun |= state is not null;
            currentState = Find(stateList, state);
            if (currentState is { animation: { } clip } shown)
            {
                selectorData.OnStateStarted(shown.state);
                if (animationObject.Live is not { } player)
                    Follow(shown, clip);
                else if (plays && player.Play(clip.Name))
                    playedState = shown;
            }
        }
        if (playedState is not { } played || animationObject.Live is { IsPlaying: true })
            return;
        playedState = null;
        selectorData.OnStateComplete(played.state);
    }

    /// <summary>Whoever moves the clock decides when the state is complete: at its next change.</summary>
    private void Follow(State shown, AnimationClip clip)
    {
        var animate = animateSingleClip!;
        animate.SetClip(clip);
        if (animate.AnimationDataStorageNode.Live is { } clock)
            clock.stateHasChangedEvent += Complete;

        void Complete(bool inconsequential)
        {
            // Takes itself off at the first event, so each Follow reports once at most. It names
            // the entry current at that moment, which may be a later one than the one that started
            // the clip.
            animate.AnimationDataStorageNode!.stateHasChangedEvent -= Complete;
            if (selectorData.Live is { } selector)
                selector.OnStateComplete((currentState ?? shown).state);
        }
    }
}

/// <summary>
/// Sets a bool parameter for each state, several at once. A change has ended when the clips of all switched states
/// have called <see cref="Trigger"/> with their state's name.
/// </summary>
public class UiSelectorPopulatorAnimator : UiSelectorPopulator, IReportsTransitions
{
    public Animator? defaultAnimator;
    public State[] stateList = [];

    private readonly Dictionary<string, State> stateMap = [];
    private readonly HashSet<string> waitingStateSet = [];
    private List<string> previousStateSet = [];
    private string? previousState;
    private string previousWaitingStates = "";

    public class State : StateEntry
    {
        public SelectorAnimator? selectorAnimator;
    }

    protected override bool Setup()
    {
        if (!base.Setup())
            return false;
        foreach (var entry in stateList)
        {
            if (entry.state.Length == 0)
                continue;
            stateMap[entry.state] = entry;
            entry.selectorAnimator.Live?.Initialise(this);
        }
        return true;
    }

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        if (state is null || state == previousState)
            return;
        // Only the difference is switched. From "a,b" to "b,c", with all three listed, on is c and
        // off is a, while b is left alone; the change is reported as "c,a" and ends after Trigger
        // was called for both. Names without an entry drop out, and spaces around a comma are not
        // trimmed.
        var active = state.Split(',').Where(stateMap.ContainsKey).Distinct().ToList();
        var on = active.Except(previousStateSet).ToArray();
        var off = previousStateSet.Except(active).ToArray();
        // Kept first: a listener may set the next state at once.
        previousState = state;
        previousStateSet = active;
        // A change that comes before the last has ended discards what was still awaited; late
        // calls for those names are then ignored, unless the new change switches them as well.
        waitingStateSet.Clear();
        waitingStateSet.UnionWith(on);
        waitingStateSet.UnionWith(off);
        previousWaitingStates = string.Join(',', on.Concat(off));
        foreach (var name in off)
            AnimatorOf(name).Live?.SetBool(name, false);
        foreach (var name in on)
            AnimatorOf(name).Live?.SetBool(name, true);
        selectorData.OnStateChangeStarted(previousWaitingStates);
    }

    /// <summary>Called by the clips at their end.</summary>
    public void Trigger(string state)
    {
        // Remove is false for a name that is not awaited or was reported already, so a clip that
        // calls twice cannot end the change twice.
        if (waitingStateSet.Remove(state) && waitingStateSet.Count == 0)
            selectorData!.OnStateChangeEnded(previousWaitingStates);
    }

    /// <summary>
    /// The indexer finds each name, since Refresh passes only names that are keys of stateMap. An
    /// entry without a living animator of its own falls back to the default one.
    /// </summary>
    private Animator? AnimatorOf(string name) => (stateMap[name].selectorAnimator.Live?.Animator).Live ?? defaultAnimator.Live;
}

/// <summary>Stands beside an animator and hands on what its clips tell.</summary>
public class SelectorAnimator : Component
{
    [Needed] public Animator? animator;

    private UiSelectorPopulatorAnimator? owner;

    public Animator? Animator => animator;

    public void Initialise(UiSelectorPopulatorAnimator ownerSelector) => owner = ownerSelector;

    public void Trigger(string state) => owner.Live?.Trigger(state);
}

/// <summary>Sets several bool parameters of one animator for each state.</summary>
public class UiSelectorPopulatorBoolAnimator : UiSelectorPopulator
{
    public State[] stateList = [];
    [Needed] public Animator? animator;

    private State? currentState;

    public class State : StateEntry
    {
        public AnimationTrigger[] animatorTriggers = [];
    }

    public class AnimationTrigger : IRecord
    {
        public string parameter = "";
        public bool parameterState;
    }

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        if (currentState is not null && currentState.state == state)
            return;
        currentState = Find(stateList, state);
        // An unlisted state leaves currentState null, so it is looked up again on each refresh,
        // and the parameters keep what the last listed state set.
        if (currentState is null)
            return;
        selectorData.OnStateStarted(currentState.state);
        // Parameters that the entry does not name are left as they are, so states that should undo
        // each other must both name them.
        foreach (var trigger in currentState.animatorTriggers)
            animator.Live?.SetBool(trigger.parameter, trigger.parameterState);
    }
}

/// <summary>Switches on what belongs to the current states, and everything else in its list off.</summary>
public class UiSelectorPopulatorEnable : UiSelectorPopulator
{
    public State[] stateList = [];
    public bool invert;

    private string? previousState;

    public class State : StateEntry
    {
        public SceneObject[] enableList = [];
    }

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        if (state is null || state == previousState)
            return;
        var names = state.Split(',');
        // Collected over all named states before anything is switched, so an object in two lists
        // is not turned off by the second. With a: X, Y and b: Y, Z, state "b" leaves Y and Z on
        // and X off; invert swaps on and off.
        var shown = new HashSet<SceneObject>();
        foreach (var entry in stateList)
        {
            if (names.Contains(entry.state))
                shown.UnionWith(entry.enableList);
        }
        foreach (var thing in shown)
            Switch(thing, !invert);
        foreach (var entry in stateList)
        {
            foreach (var thing in entry.enableList)
            {
                if (!shown.Contains(thing))
                    Switch(thing, invert);
            }
        }
        previousState = state;
    }

    public void ReplaceAllInstancesOfGameObjectWith(SceneObject replaceObject, SceneObject withObject)
    {
        // Takes effect at the next change of state, as Refresh returns early while the name stays
        // the same.
        foreach (var entry in stateList)
        {
            for (var i = 0; i < entry.enableList.Length; i++)
            {
                if (entry.enableList[i] == replaceObject)
                    entry.enableList[i] = withObject;
            }
        }
    }

    public override void Dereference(IReadOnlySet<SceneObject> dereferenceGameObjectSet, IReadOnlyList<Component> componentList)
    {
        foreach (var entry in stateList)
        {
            // Lists without any of the objects keep their array. A changed list gets a new one,
            // which also loses duplicates.
            if (entry.enableList.Any(dereferenceGameObjectSet.Contains))
                entry.enableList = [.. entry.enableList.Where(thing => !dereferenceGameObjectSet.Contains(thing)).Distinct()];
        }
    }

    private static void Switch(SceneObject? thing, bool on)
    {
        if (thing.Live is { } living)
            living.Active = on;
    }
}

/// <summary>Gives a picture another sprite and colour for each state.</summary>
public class UiSelectorPopulatorImage : UiSelectorPopulator
{
    [NeededFor("picture")] public Picture? image;
    [NeededFor("picture")] public HalvikImage? halvikImage;
    public State[] stateList = [];

    private PictureTarget target;
    private Sprite? defaultSprite;
    private Colour defaultColour;

    public class State : StateEntry
    {
        [Needed] public UiDataStorageNodeImage? imageData;

        internal SpriteValue? SpriteValue;
        internal ColourValue? ColourValue;
    }

    public string[] StateNameList => [.. stateList.Select(entry => entry.state)];

    protected override bool Setup()
    {
        target = new PictureTarget(halvikImage, image);
        if (!base.Setup() || target.Missing)
            return false;
        (defaultSprite, defaultColour) = (target.Sprite, target.Colour);
        foreach (var entry in stateList)
        {
            if (entry.imageData.Live is not { } data)
                continue;
            entry.SpriteValue = new SpriteValue(data.sprite, defaultSprite);
            entry.ColourValue = new ColourValue(data.colour, defaultColour);
        }
        return true;
    }

    public override void Refresh()
    {
        if (target.Missing)
            return;
        var entry = Find(stateList, selectorData!.CurrentStateString);
        // Written on each refresh, not only on a change of state, so a value that changes within a
        // state shows as well.
        target.Sprite = entry?.SpriteValue is { } sprite ? sprite.Value : defaultSprite;
        target.Colour = entry?.ColourValue is { } colour ? colour.Value : defaultColour;
    }
}

/// <summary>Gives a picture another colour for each state.</summary>
public class UiSelectorPopulatorImageColour : UiSelectorPopulator
{
    /// <summary>Comes first here when both are given.</summary>
    [NeededFor("picture")] public Picture? image;
    [NeededFor("picture")] public HalvikImage? halvikImage;
    public State[] stateList = [];

    private PictureTarget target;
    private Colour defaultColour;

    public class State : StateEntry
    {
        public UiDataStorageNode.ColourValue? colourData;

        internal ColourValue? ColourValue;
    }

    protected override bool Setup()
    {
        target = new PictureTarget(image == null ? halvikImage : null, image);
        if (!base.Setup() || target.Missing)
            return false;
        defaultColour = target.Colour;
        foreach (var entry in stateList)
            entry.ColourValue = entry.colourData is null ? null : new ColourValue(entry.colourData, defaultColour);
        return true;
    }

    public override void Refresh()
    {
        if (!target.Missing)
            target.Colour = Find(stateList, selectorData!.CurrentStateString)?.ColourValue is { } colour ? colour.Value : defaultColour;
    }
}

/// <summary>Plays the particles of the current state.</summary>
public class UiParticleSelectorActivatePopulator : UiSelectorPopulator
{
    public State[] stateList = [];

    private string? previousState;

    public class State : StateEntry
    {
        public ParticleSystem[] activateParticleSystemList = [];

        /// <summary>The same for particles that fly within a canvas.</summary>
        public SpriteBurst[] burstList = [];
    }

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        if (state == previousState)
            return;
        previousState = state;
        var shown = Find(stateList, state);
        // Running systems are stopped first, except those the new state plays too. An unlisted
        // state stops them all and starts none.
        foreach (var entry in stateList)
        {
            foreach (var particles in entry.activateParticleSystemList)
            {
                if (shown is null || !shown.activateParticleSystemList.Contains(particles))
                    particles.Live?.StopEmitting();
            }
        }
        if (shown is null)
            return;
        foreach (var particles in shown.activateParticleSystemList.Distinct())
            particles.Live?.Play();
        foreach (var burst in shown.burstList)
            burst.Live?.Play();
    }
}

/// <summary>Slides one page out and the next one in. What is chosen meanwhile waits for the end of the slide.</summary>
public class UiSelectorPopulatorSlide : UiSelectorPopulator, IReportsTransitions
{
    public State[] stateList = [];

    /// <summary>Where the next page comes from, seen from its own place.</summary>
    public Vector3 offset;
    public float duration = 1;

    /// <summary>The old page leaves towards where the new one comes from.</summary>
    public bool reverse;

    private readonly Dictionary<string, State> stateMap = [];
    /// <summary>
    /// The same while at rest; while they differ, a slide runs from previousState to currentState.
    /// Either may be null, and then only the other page moves.
    /// </summary>
    private State? previousState, currentState;
    private float timer;

    public class State : StateEntry
    {
        [Needed] public BoxTransform? transform;

        /// <summary>
        /// Place of the page at rest, taken in Begin and again whenever the page is switched on;
        /// Offset counts from it.
        /// </summary>
        private Vector3 origin;

        internal bool Active
        {
            get => transform.Live is { } box && box.Object.Active;
            set
            {
                // Assigning the value it already has does nothing, and that matters: Refresh sets
                // true on each step, and origin must not be read from a page that is under way.
                if (transform.Live is not { } box || box.Object.Active == value)
                    return;
                if (value)
                    origin = box.LocalPosition;
                else
                    box.LocalPosition = origin;
                box.Object.Active = value;
            }
        }

        /// <summary>Where the page was designed, it belongs.</summary>
        internal void Begin()
        {
            // Read before the page is switched off, because the setter writes origin back to the
            // transform and would otherwise put the page at zero.
            origin = transform!.LocalPosition;
            Active = false;
        }

        internal void Offset(Vector3 offset, float share)
        {
            if (transform.Live is { } box)
                box.LocalPosition = origin + offset * Math.Clamp(share, 0, 1);
        }

        /// <summary>
        /// Entries with the same transform count as one, since a page cannot slide out and in at
        /// once.
        /// </summary>
        internal static bool Same(State? one, State? other) =>
            ReferenceEquals(one, other) || one is not null && other is not null && (one.state == other.state || one.transform == other.transform);
    }

    protected override bool Setup()
    {
        if (!base.Setup())
            return false;
        foreach (var entry in stateList)
        {
            if (entry.state.Length == 0 || entry.transform == null)
                continue;
            stateMap[entry.state] = entry;
            entry.Begin();
        }
        return true;
    }

    public override void Refresh()
    {
        // A new state is read only at rest, so one chosen during a slide waits. A name without an
        // entry gives null, which slides the old page out alone.
        if (State.Same(currentState, previousState))
        {
            var state = selectorData!.CurrentStateString ?? "";
            currentState = stateMap.GetValueOrDefault(state);
            timer = 0;
            if (State.Same(currentState, previousState))
                return;
            selectorData.OnStateStarted(state);
            selectorData.OnStateChangeStarted(state);
        }
        if (currentState is not null)
            currentState.Active = true;
        timer += PassedTime;
        if (timer < duration)
        {
            var share = timer / duration;
            // With offset (100, 0, 0), duration 1 and timer 0.25, the new page stands 75 from its
            // place and the old one at -25, or at +25 with reverse.
            previousState?.Offset(reverse ? offset : -offset, share);
            currentState?.Offset(offset, 1 - share);
            return;
        }
        // The steps above stop short of the end, so the new page is put exactly on its place here.
        // The old one returns to its own through the setter when it is switched off.
        currentState?.Offset(offset, 0);
        if (previousState is not null)
            previousState.Active = false;
        previousState = currentState;
        var reached = selectorData!.CurrentStateString ?? "";
        selectorData.OnStateComplete(reached);
        selectorData.OnStateChangeEnded(reached);
    }
}
