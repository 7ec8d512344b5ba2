using System.Text.RegularExpressions;
using Engine;

namespace Halvik.Ui;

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

    private (string Text, string Url, string Title, string Result) formatted = ("", "", "", "");

    public event Action? pressedAction;
    public event Action<UiDataStorageNodeUrlButton>? pressedActionShared;
    public event Action<string>? pressedActionWithData;

    public string Url => url;
    public string Title => titleText.Live is { Assigned: true } title ? title.AssignedText : url;

    /// <summary>Asked in every frame; made anew only when something in it has changed.</summary>
    public string FormattedText
    {
        get
        {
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
        pressedAction?.Invoke();
        pressedActionShared?.Invoke(this);
        pressedActionWithData?.Invoke(url);
        if (openUrl)
            Host.Device.Links.Open(url);
    }

    private string Format(string text, string title)
    {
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

    [GeneratedRegex(@"\{(.*?)\}")]
    private static partial Regex Placeholders();
}
