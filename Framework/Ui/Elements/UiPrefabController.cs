/*
 * Connects a copy of a template to the data node behind it. SetupInstance lets go of the previous
 * copy, then matches parts to the node's entries by name or id and stores an action for each
 * match. Refresh runs those actions, so nothing is written until it is called, and it has to be
 * called repeatedly for the copy to follow the node. Clicks and the events of the handler do not
 * wait for Refresh; they are passed on as they happen.
 */
using Engine;
using Halvik.Localisation;

namespace Halvik.Ui;

/// <summary>Binds a copy of a template to its node by the names of its parts, and keeps it current. Only parts that are active when it is made take part.</summary>
public class UiPrefabController
{
    /// <summary>What each frame does to one part.</summary>
    private readonly List<Action> parts = [];
    /// <summary>
    /// Refresh compares this with null to learn that there is no copy to write to.
    /// </summary>
    private SceneObject? root;
    private UiPrefabEventHandler? eventHandler;

    public event Action<string?>? OnAnimationEvent;
    public event Action<UiPrefabEventHandler.Event>? OnEvent;

    public UiDataStorageNodePrefab? Data { get; private set; }

    /// <summary>The behaviour on the root of the copy, if it has one.</summary>
    public UiPrefabInstance? Instance { get; private set; }

    /// <summary>How filled pictures follow their nodes.</summary>
    public class Progress : IRecord
    {
        public bool inverted;

        /// <summary>The part of the way that is left after a second.</summary>
        public float smoothing;
        /// <summary>
        /// Changes in this direction are smoothed; those in the other jump to the target.
        /// </summary>
        public SmoothingDirection smoothingDirection;

        public enum SmoothingDirection
        {
            Both = 0,
            Positive = 1,
            Negative = 2,
        }

        /// <summary>
        /// The direction is judged after the inversion. A progress of .3, inverted, is a target of
        /// .7; from .5 that is Positive. With a smoothing of .01 and a frame of half a second the
        /// share is .9, so the result is .5 + .2 * .9 = .68. With Negative it would be .7 at once.
        /// </summary>
        public float Evaluate(float currentProgress, float targetProgress)
        {
            var target = inverted ? 1 - targetProgress : targetProgress;
            var smooths = smoothingDirection switch
            {
                SmoothingDirection.Both => true,
                SmoothingDirection.Positive => target >= currentProgress,
                _ => target < currentProgress,
            };
            return smooths ? currentProgress + (target - currentProgress) * Smoothing.Share(smoothing) : target;
        }
    }

    public void SetupInstance(UiDataStorageNodePrefab prefabData, SceneObject prefabInstance, Progress? progressEvaluator)
    {
        // Has to come first: it clears the old actions and unsubscribes from the old handler while
        // that is still known.
        Forget();
        (Data, root) = (prefabData, prefabInstance);
        Instance = prefabInstance.Get<UiPrefabInstance>();
        if (Instance.Live is { } instance)
        {
            // The node learns of the instance before the instance is initialised with the node.
            prefabData.OnInstanceAdded(instance);
            instance.Initialise(prefabData);
        }
        // Added if the root has none, so there is a handler to subscribe to in either case.
        eventHandler = prefabInstance.Get<UiPrefabEventHandler>().Live ?? prefabInstance.Add<UiPrefabEventHandler>();
        eventHandler.OnAnimationEvent += TellAnimationEvent;
        eventHandler.OnEvent += TellEvent;

        BindTexts(prefabData, prefabInstance);
        BindAnimator(prefabData, prefabInstance.Get<Animator>());
        BindFillings(prefabData, prefabInstance, progressEvaluator);
        BindButtons(prefabData, prefabInstance);
        BindDisablers(prefabData, prefabInstance);
        BindImages(prefabData, prefabInstance);
    }

    /// <summary>Writes the node's values into the bound parts.</summary>
    public void Refresh()
    {
        // Emptying the list before the loop keeps the actions from touching parts of a copy that
        // is gone.
        if (root == null)
            Forget();
        for (var i = 0; i < parts.Count; i++)
            parts[i]();
    }

    /// <summary>Tells the node that the copy goes, and writes to it no more.</summary>
    public void ShutdownInstance(UiDataStorageNodePrefab prefabData)
    {
        // Before Forget, which sets Instance to null.
        prefabData.OnInstanceRemoved(Instance);
        Forget();
    }

    /// <summary>"count_coins" is the parameter of the count "coins".</summary>
    public static bool GetParameterId(string parameterName, string name, out string? id)
    {
        // The length is checked first, so that the index of the underscore is valid. For "count",
        // neither "count" nor "counter_coins" matches; "count_coins" does and gives "coins".
        var found = parameterName.Length > name.Length && parameterName[name.Length] == '_' && parameterName.StartsWith(name, StringComparison.Ordinal);
        id = found ? parameterName[(name.Length + 1)..] : null;
        return found;
    }

    /// <summary>Lets go of the copy.</summary>
    public void Forget()
    {
        // Data is not cleared here and keeps pointing to the last node.
        parts.Clear();
        if (eventHandler.Live is { } handler)
        {
            handler.OnAnimationEvent -= TellAnimationEvent;
            handler.OnEvent -= TellEvent;
        }
        (root, Instance, eventHandler) = (null, null, null);
    }

    private void TellAnimationEvent(string? text) => OnAnimationEvent?.Invoke(text);
    private void TellEvent(UiPrefabEventHandler.Event triggered) => OnEvent?.Invoke(triggered);

    /// <summary>
    /// Takes the first entry with that id. The callers treat a missing entry like a node that is no
    /// longer live, and bind nothing.
    /// </summary>
    private static TNode? Find<TNode>(UiDataStorageNodePrefab.Entry<TNode>[] entries, string? id) where TNode : UiDataStorageNode =>
        Array.Find(entries, entry => entry.id == id)?.data;

    private void BindTexts(UiDataStorageNodePrefab data, SceneObject copy)
    {
        foreach (var text in copy.GetAllBelow<Label>())
        {
            // A node of the same name goes before a localisation key in the label. While the node
            // has no text assigned, the label keeps what it shows.
            if (Find(data.textList, text.Object.Name).Live is { } node)
            {
                parts.Add(() =>
                {
                    if (node.Assigned)
                        text.text = node.Format(node.AssignedText);
                });
            }
            else if (LocalisationHelper.IsKey(text.text))
            {
                // Kept because the first refresh overwrites the label, and the key could not be
                // read from it again.
                var key = text.text;
                parts.Add(() => text.text = data.Format(key)!);
            }
        }
    }

    private void BindAnimator(UiDataStorageNodePrefab data, Animator? found)
    {
        if (found.Live is not { } animator)
            return;
        foreach (var parameter in animator.Parameters)
        {
            var name = parameter.Name;
            // The word before the underscore picks the list, the rest is the id in it: "index_tab"
            // looks for "tab" in indexList. A parameter without a matching node is left to the
            // animator.
            if (GetParameterId(name, "progress", out var id))
            {
                if (Find(data.progressList, id).Live is { } progress)
                {
                    var value = new UiPopulator.FloatValue(progress.progressValue, animator.GetFloat(name));
                    parts.Add(() => animator.SetFloat(name, value.Value));
                }
            }
            else if (GetParameterId(name, "index", out id))
            {
                if (Find(data.indexList, id).Live is { } index)
                {
                    var value = new UiPopulator.IntegerValue(index.index, animator.GetInteger(name));
                    parts.Add(() => animator.SetInteger(name, value.Value));
                }
            }
            else if (GetParameterId(name, "count", out id))
            {
                if (Find(data.countList, id).Live is { } count)
                {
                    var value = new UiPopulator.IntegerValue(count.countValue, animator.GetInteger(name));
                    parts.Add(() => animator.SetInteger(name, value.Value));
                }
            }
            else if (GetParameterId(name, "enable", out id) && Find(data.enableList, id).Live is { } enable)
            {
                var value = new UiPopulator.BooleanValue(enable.enabledSelf, animator.GetBool(name));
                parts.Add(() => animator.SetBool(name, value.Value));
            }
        }
    }

    private void BindFillings(UiDataStorageNodePrefab data, SceneObject copy, Progress? progress)
    {
        foreach (var image in copy.GetAllBelow<HalvikImage>())
        {
            if (Find(data.progressList, image.Object.Name).Live is not { } node)
                continue;
            // The action reads the fill amount shown at that moment as the start of each smoothing
            // step, so the picture itself carries the state from frame to frame. Without a
            // Progress the value is written directly.
            var value = new UiPopulator.FloatValue(node.progressValue, image.fillAmount);
            parts.Add(() => image.fillAmount = progress?.Evaluate(image.fillAmount, value.Value) ?? value.Value);
        }
    }

    private void BindButtons(UiDataStorageNodePrefab data, SceneObject copy)
    {
        foreach (var button in copy.GetAllBelow<PressButton>())
        {
            if (Find(data.buttonList, button.Object.Name).Live is not { } node)
                continue;
            // A press goes straight to the node; only whether the button can be pressed waits for
            // Refresh.
            button.Clicked += () => node.OnPressed(null);
            var value = new UiPopulator.BooleanValue(node.pressEnabled, button.interactable);
            parts.Add(() => button.interactable = value.Value);
        }
    }

    private void BindDisablers(UiDataStorageNodePrefab data, SceneObject copy)
    {
        foreach (var disabler in copy.GetAllBelow<GameObjectDisabler>())
        {
            // Matched by the disabler's own Id, not by the name of its object as the buttons and
            // pictures are.
            if (Find(data.enableList, disabler.Id).Live is not { } node)
                continue;
            var value = new UiPopulator.BooleanValue(node.enabledSelf, !disabler.Disabled);
            // Holds the one Disable of this binding while the node is off. For off, off, on, the
            // first refresh takes it, the second keeps it and the third disposes of it, so calls
            // do not pile up with each frame.
            IDisposable? handle = null;
            parts.Add(() =>
            {
                if (!value.Value)
                    handle ??= disabler.Disable();
                else
                    DisposableHelper.DisposeAndMakeDefault(ref handle);
            });
        }
    }

    private void BindImages(UiDataStorageNodePrefab data, SceneObject copy)
    {
        foreach (var image in copy.GetAllBelow<Picture>())
        {
            if (Find(data.imageList, image.Object.Name).Live is not { } node)
                continue;
            parts.Add(() =>
            {
                // Until the node has a sprite assigned, the picture keeps its own.
                if (node.sprite.Assigned)
                    image.sprite = node.sprite.Value;
            });
        }
    }
}
