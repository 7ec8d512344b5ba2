/*
 * Nodes for the controls a player works with: switch, toggle, slider, text entry, link button and
 * input field. OnPressed, OnChanged and their like are the way in; where they store a value, they
 * do so before raising the events, so a listener reads the current one. The text entry and the
 * link button also work out the text they show from localised nodes, and RemapReferences leads
 * them to the copies when a node is copied.
 */
using System.Text.RegularExpressions;
using Engine;

namespace Halvik.Ui;

/// <summary>On or off; a press flips it.</summary>
public class UiDataStorageNodeSwitch : UiDataStorageNodeInteractable
{
    public BooleanValue state = new();
    public bool defaultState;

    public event Action? toggledAction;
    public event Action<UiDataStorageNodeSwitch>? toggledActionShared;
    public event Action<Pointer>? toggledActionWithData;

    public bool DefaultState => defaultState;

    public override void OnInitialise(UiDataStorageNode? original)
    {
        base.OnInitialise(original);
        // Written at each initialisation, over any state set earlier, and without raising the
        // toggled events.
        state.Value = defaultState;
    }

    public virtual void OnPressed(Pointer data)
    {
        // Flipped before the events, so that a press on a switch that is off lets listeners read
        // true. They are called in the order plain, shared, with data.
        state.Value = !state.Value;
        toggledAction?.Invoke();
        toggledActionShared?.Invoke(this);
        toggledActionWithData?.Invoke(data);
    }

    public void ClearPressedActionList()
    {
        // Null drops all subscribers at once, whoever added them; state keeps its value.
        toggledAction = null;
        toggledActionShared = null;
        toggledActionWithData = null;
    }

    public void ClearAllActions() => ClearPressedActionList();
}

public class UiDataStorageNodeToggle : UiDataStorageNode
{
    public BooleanValue ticked = new();

    public event Action<bool>? tickedAction;

    public void OnTickedChanged(bool value)
    {
        ticked.Value = value;
        // The manager is told only while nobody listens to tickedAction; a single subscriber is
        // enough to keep the notification back.
        if (tickedAction is not null)
            tickedAction(value);
        else
            Manager!.Trigger(new UiToggleNotification(this, value));
    }
}

public class UiDataStorageNodeToggleGroup : UiDataStorageNode
{
    public BooleanValue allowSwitchOff = new();
}

public class UiDataStorageNodeSlider : UiDataStorageNode
{
    public BooleanValue pressEnabled = new();

    /// <summary>The range counts when the slider is set up; later changes don't reach it.</summary>
    public FloatValue maximumValue = new();
    public FloatValue minimumValue = new();
    public FloatValue value = new();

    public event Action<float>? valueChangedAction;

    public void OnSliderChanged(float newValue)
    {
        value.Value = newValue;
        valueChangedAction?.Invoke(newValue);
    }
}

/// <summary>A button that asks the player for a text and shows it.</summary>
public class UiDataStorageNodeTextEntryButton : UiDataStorageNodeInteractable
{
    /// <summary>Shown while nothing is entered.</summary>
    public UiDataStorageNodeLocalisationValue? unsetText;
    public UiDataStorageNodeRawText? displayText;

    /// <summary>
    /// The manager whose event was subscribed to, kept so that OnShutdown unsubscribes from the
    /// same one.
    /// </summary>
    private UiManager? listensTo;
    /// <summary>
    /// True until OnChanged brings a text that is not empty. While it is true, displayText shows
    /// the hint and may be overwritten with it.
    /// </summary>
    private bool isUnset = true;

    public event Action? changedAction;
    public event Action<UiDataStorageNodeTextEntryButton>? changedActionShared;
    public event Action<string>? changedActionWithValue;

    /// <summary>What an empty field says.</summary>
    public string Hint => unsetText.Live is { Assigned: true } hint ? hint.AssignedText : "";

    public override void OnInitialise(UiDataStorageNode? original)
    {
        base.OnInitialise(original);
        // The hint may come after this node in its storage, and be without its language yet.
        unsetText.Live?.AssignedValue.Initialise(LocalisationConverter);
        listensTo = Manager;
        listensTo!.LanguageHasChanged += TranslateHint;
        // Comes after the hint's value has been initialised above, since Hint reads the text from
        // it.
        ShowHint();
    }

    public override void OnShutdown()
    {
        if (listensTo.Live is { } manager)
            manager.LanguageHasChanged -= TranslateHint;
        listensTo = null;
        base.OnShutdown();
    }

    public override void RemapReferences(ReferenceMap referenceMap)
    {
        base.RemapReferences(referenceMap);
        referenceMap.TryRemap(ref unsetText);
        // After remapping, displayText is another node than the one ShowHint wrote to before, so
        // an unset field writes its hint once more.
        if (referenceMap.TryRemap(ref displayText) && isUnset)
            ShowHint();
    }

    /// <summary>The populator opens the entry; there is nothing to do here.</summary>
    public virtual void OnPressed(Pointer data)
    {
    }

    public virtual void OnChanged(string text)
    {
        // Null and empty both count as unset and bring the hint back; listeners still get the text
        // just as it came.
        isUnset = string.IsNullOrEmpty(text);
        if (isUnset)
            ShowHint();
        else if (displayText.Live is { } shown)
            shown.text.Value = text;
        changedAction?.Invoke();
        changedActionShared?.Invoke(this);
        changedActionWithValue?.Invoke(text);
    }

    private void TranslateHint()
    {
        // Refreshed even while an entered text is showing, so that clearing the field later gives
        // the hint in the new language. Only an unset field rewrites its display, or the player's
        // text would be lost.
        unsetText.Live?.AssignedValue.Refresh();
        if (isUnset)
            ShowHint();
    }

    private void ShowHint()
    {
        if (displayText.Live is { } shown)
            shown.text.Value = Hint;
    }
}

/// <summary>Shows a web address, or a text with it, and opens it.</summary>
public partial class UiDataStorageNodeUrlButton : UiDataStorageNodeInteractable
{
    private const string UrlIdentifier = "url";
    private const string TitleIdentifier = "title";

    /// <summary>May contain {url} and {title}.</summary>
    public UiDataStorageNodeLocalisationValue? displayText;
    public UiDataStorageNodeLocalisationValue? titleText;
    public bool openUrl = true;
    public string url = "";

    /// <summary>
    /// Inputs and result of the latest Format call. FormattedText compares the first three with the
    /// current ones to decide whether Result still holds.
    /// </summary>
    private (string Text, string Url, string Title, string Result) formatted = ("", "", "", "");

    public event Action? pressedAction;
    public event Action<UiDataStorageNodeUrlButton>? pressedActionShared;
    public event Action<string>? pressedActionWithData;

    public string Url => url;
    /// <summary>
    /// Falls back to the address, so {title} in the display text gives url when no title is
    /// assigned.
    /// </summary>
    public string Title => titleText.Live is { Assigned: true } title ? title.AssignedText : url;

    /// <summary>Asked in every frame; made anew only when something in it has changed.</summary>
    public string FormattedText
    {
        get
        {
            // With no display text, or an empty one, the bare address is the result and the kept
            // one stays untouched.
            if (displayText.Live is not { Assigned: true } shown || shown.AssignedText is not { Length: > 0 } text)
                return url;
            var title = Title;
            if (text != formatted.Text || url != formatted.Url || title != formatted.Title)
                formatted = (text, url, title, Format(text, title));
            return formatted.Result;
        }
    }

    public override void RemapReferences(ReferenceMap referenceMap)
    {
        base.RemapReferences(referenceMap);
        referenceMap.TryRemap(ref displayText);
    }

    public virtual void OnPressed(Pointer data)
    {
        // Listeners run before the link opens. With openUrl false they are all that a press sets
        // off.
        pressedAction?.Invoke();
        pressedActionShared?.Invoke(this);
        pressedActionWithData?.Invoke(url);
        if (openUrl)
            Host.Device.Links.Open(url);
    }

    private string Format(string text, string title)
    {
        // Placeholders are looked for in the given text and replaced in result. With the title
        // News, "Read {title} {x}" becomes "Read News {x}": an unknown name has no case and stays.
        // Replace handles each occurrence at once, so a second match of the same placeholder finds
        // nothing left to do.
        var result = text;
        foreach (Match match in Placeholders().Matches(text))
        {
            switch (match.Groups[1].Value)
            {
                case UrlIdentifier:
                    result = result.Replace(match.Value, url);
                    break;
                case TitleIdentifier:
                    result = result.Replace(match.Value, title);
                    break;
            }
        }
        return result;
    }

    /// <summary>
    /// The lazy group ends at the nearest closing brace, so "{url} {title}" gives two matches
    /// instead of one long one. Group 1 is the name without its braces.
    /// </summary>
    [GeneratedRegex(@"\{(.*?)\}")]
    private static partial Regex Placeholders();
}

/// <summary>A field that the player types in. What is typed lives in the field; the value only carries what the game puts there.</summary>
public class UiDataStorageNodeInput : UiDataStorageNode
{
    public StringValue stringValue = new();
    public InputContentTypeValue contentType = new();
    public IntegerValue characterLimitValue = new();
    public IntegerValue lineLimitValue = new();

    /// <summary>For devices with an input line of their own above the keyboard.</summary>
    public BooleanValue hideInputValue = new();
    public BooleanValue canEdit = new();

    private bool selected;

    public event Action<string>? StringValueHasChanged;
    public event Action<string>? InputHasCompleted;

    public enum ContentType
    {
        Standard = 0,
        Autocorrected = 1,
        IntegerNumber = 2,
        DecimalNumber = 3,
        Alphanumeric = 4,
        Name = 5,
        EmailAddress = 6,
        Password = 7,
        Pin = 8,
        Custom = 9,
    }

    /// <summary>Asks for the keys to go to the field; it happens at the next refresh.</summary>
    public void Select() => selected = true;

    /// <summary>
    /// Hands the request out once: the first call after Select returns true and clears it, the next
    /// returns false.
    /// </summary>
    public bool AcquireSelected()
    {
        var result = selected;
        selected = false;
        return result;
    }

    public void OnChanged(string value) => StringValueHasChanged?.Invoke(value);
    public void OnComplete(string value) => InputHasCompleted?.Invoke(value);
}
