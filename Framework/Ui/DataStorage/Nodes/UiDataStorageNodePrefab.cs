using System.Collections;
using System.Text.RegularExpressions;
using Engine;

namespace Halvik.Ui;

/// <summary>
/// A piece of interface that is made while the game runs, from a template: a badge, a card, an effect. The template needs no
/// populators: the entries here name the parts that they drive.
/// </summary>
public partial class UiDataStorageNodePrefab : UiDataStorageNode
{
    private const int MostTexts = 64;

    /// <summary>What to copy; without it, the populator's own template.</summary>
    public PrefabValue prefab = new();

    /// <summary>Where the copy goes; without it, below the populator.</summary>
    public RectTransformChildValue parent = new();

    /// <summary>Whose texts replace {identifier} in the copy's texts.</summary>
    [UiDataStorageNodeFilter(typeof(IUiDataStorageTextSubstitution))]
    public UiDataStorageNode?[] substitutionList = [];
    public Progress[] progressList = [];
    public Index[] indexList = [];
    public Count[] countList = [];
    public Button[] buttonList = [];
    public Enable[] enableList = [];
    public Text[] textList = [];
    public Image[] imageList = [];

    private readonly Dictionary<string, Substituted> substituted = [];

    /// <summary>Tells the id of the populator that has replaced its copy.</summary>
    public event Action<string>? PrefabHasChanged;

    /// <summary>An animation of the copy has called; the text says what for.</summary>
    public event Action<string?>? AnimationEventHasTriggered;
    public event Action<UiPrefabEventHandler.Event>? EventHasTriggered;
    public event Action<UiPrefabInstance>? InstanceWasAdded;
    public event Action<UiPrefabInstance?>? InstanceWasRemoved;

    /// <summary>A node and the part of the copy that it drives.</summary>
    public abstract class Entry<TNode> : IRecord where TNode : UiDataStorageNode
    {
        public string id = "";
        public TNode? data;

        internal void Remap(ReferenceMap referenceMap) => referenceMap.TryRemap(ref data);
    }

    /// <summary>Drives the filled picture of that name, and the animator's "progress_" and the id.</summary>
    public class Progress : Entry<UiDataStorageNodeProgress>;

    /// <summary>Drives the animator's "index_" and the id.</summary>
    public class Index : Entry<UiDataStorageNodeSelectorIndex>;

    /// <summary>Drives the animator's "count_" and the id.</summary>
    public class Count : Entry<UiDataStorageNodeCount>;

    public class Button : Entry<UiDataStorageNodeButton>;

    /// <summary>Drives the disabler of that id, and the animator's "enable_" and the id.</summary>
    public class Enable : Entry<UiDataStorageNodeEnable>;

    public class Text : Entry<UiDataStorageNodeTextCommon>;

    public class Image : Entry<UiDataStorageNodeImage>;

    /// <summary>A text of the copy in the player's language, with its placeholders filled in.</summary>
    public string? Format(string? originalText) =>
        string.IsNullOrEmpty(originalText) ? originalText : ProcessSubstitutions(LocalisationConverter.ConvertLocalisationText(originalText));

    /// <summary>Asked in every frame, so the last result is kept together with the texts that went into it.</summary>
    public string? ProcessSubstitutions(string? original)
    {
        if (string.IsNullOrEmpty(original))
            return original;
        if (substituted.TryGetValue(original, out var known) && known.IsCurrent)
            return known.Result;
        var made = Substitute(original);
        if (substituted.Count >= MostTexts)
            substituted.Clear();
        substituted[original] = made;
        return made.Result;
    }

    public IUiDataStorageTextSubstitution? FindSubstitution(string identifier)
    {
        foreach (var entry in substitutionList)
        {
            if (entry.Live is { } node && (IUiDataStorageTextSubstitution)node is var substitution && substitution.SubstitutionIdentifier == identifier)
                return substitution;
        }
        return null;
    }

    public void OnInstanceAdded(UiPrefabInstance instance) => InstanceWasAdded?.Invoke(instance);
    public void OnInstanceRemoved(UiPrefabInstance? instance) => InstanceWasRemoved?.Invoke(instance);
    public void OnEvent(UiPrefabEventHandler.Event triggered) => EventHasTriggered?.Invoke(triggered);
    public void OnAnimationEvent(string? text) => AnimationEventHasTriggered?.Invoke(text);
    public void OnPrefabChanged(string id) => PrefabHasChanged?.Invoke(id);

    public override void OnInitialise(UiDataStorageNode? original)
    {
        base.OnInitialise(original);
        substituted.Clear();
    }

    public override void RemapReferences(ReferenceMap referenceMap)
    {
        base.RemapReferences(referenceMap);
        for (var i = 0; i < substitutionList.Length; i++)
            substitutionList[i] = referenceMap.Remap(substitutionList[i]);
        Remap(progressList, referenceMap);
        Remap(indexList, referenceMap);
        Remap(countList, referenceMap);
        Remap(buttonList, referenceMap);
        Remap(enableList, referenceMap);
        Remap(textList, referenceMap);
        Remap(imageList, referenceMap);
        substituted.Clear();
    }

    private static void Remap<TNode>(Entry<TNode>[] entries, ReferenceMap referenceMap) where TNode : UiDataStorageNode
    {
        foreach (var entry in entries)
            entry.Remap(referenceMap);
    }

    private Substituted Substitute(string original)
    {
        var result = original;
        var used = new List<(IUiDataStorageTextSubstitution, string?)>();
        foreach (Match match in Placeholders().Matches(original))
        {
            if (FindSubstitution(match.Groups[1].Value) is not { Live: { } substitution })
                continue;
            // Also in what was put in before: names within names work here.
            var text = substitution.Replacement;
            if (text is not null)
                result = result.Replace(match.Value, text);
            used.Add((substitution, text));
        }
        return new Substituted(used, result);
    }

    [GeneratedRegex(@"\{(.*?)\}")]
    private static partial Regex Placeholders();

    private sealed record Substituted(List<(IUiDataStorageTextSubstitution Node, string? Text)> Used, string Result)
    {
        public bool IsCurrent
        {
            get
            {
                foreach (var (node, text) in Used)
                {
                    if (node.Live is null || node.Replacement != text)
                        return false;
                }
                return true;
            }
        }
    }
}

/// <summary>An effect that plays when it is told to.</summary>
public class UiDataStorageNodeParticlePrefab : UiDataStorageNodePrefab
{
    public BooleanValue active = new();

    /// <summary>Raises the flag until the end of the next frame, so that everybody sees it once.</summary>
    public void Trigger()
    {
        active.Value = true;
        Manager!.Run(Lower());
    }

    private IEnumerator Lower()
    {
        yield return null;
        yield return Wait.EndOfFrame;
        active.Unset();
    }
}

public class UiDataStorageNodeParticles : UiDataStorageNode
{
    public ColourValue colour = new();
}

/// <summary>The name under which a player's first steps point at an element.</summary>
public class UiDataStorageNodeOnboarding : UiDataStorageNode
{
    public StringValue onboardingElementId = new();
}
