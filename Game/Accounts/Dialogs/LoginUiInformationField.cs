/*
 * Shows a title with a value fetched through a function, which Refresh calls anew each time.
 */
using Engine;

namespace Template;

/// <summary>One fact of the information block.</summary>
public class LoginUiInformationField : Component
{
    [Needed] public Label title = null!, body = null!;

    private Func<string>? bodyFunction;

    public void SetActive(bool active) => Object.Active = active;

    public void Initialise(string title, Func<string>? bodyFunction)
    {
        this.title.text = title;
        body.text = "...";
        this.bodyFunction = bodyFunction;
    }

    /// <summary>
    /// A missing function and a null answer both show the word null.
    /// </summary>
    public void Refresh() => body.text = bodyFunction?.Invoke() ?? "null";
}
