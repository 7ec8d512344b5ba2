namespace Engine;

/// <summary>Pages that only a phone has, such as its share sheet. What the game asks for is accepted and remembered, nothing opens.</summary>
public sealed class PhonePages
{
    private readonly List<(string Page, string Text)> asked = [];

    /// <summary>In the order of asking.</summary>
    public IReadOnlyList<(string Page, string Text)> Asked => asked;

    public void Share(string text) => asked.Add(("share", text));

    /// <summary>The system's settings for this game, or one page of them, such as "notifications".</summary>
    public void OpenSettings(string page = "") => asked.Add(("settings", page));
}
