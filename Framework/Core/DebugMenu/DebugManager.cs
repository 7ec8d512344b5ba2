using Engine;

namespace Halvik;

/// <summary>Keeps the objects whose marked members the debug menu shows. Only development builds have that menu.</summary>
public class DebugManager : Manager
{
    private readonly List<(object Object, string Name)> registered = [];

    public string Title { get; set; } = "";
    public string CustomWatermark { get; set; } = "";

    public SceneInitialiser? SceneInitialiser => Initialiser as SceneInitialiser;
    public SaveGameManager? SaveGameManager => SceneInitialiser.Live?.SaveGameManager;

    /// <summary>Ends the game. Whoever calls this has switched saving off before, and play must not go on unsaved.</summary>
    public static void Quit() => Host.Quit();

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<(object Object, string Name)> Registered => registered;

    public void RegisterObject(object debugObject, string debugObjectName) => registered.Add((debugObject, debugObjectName));
    public void UnregisterObject(object debugObject) => registered.RemoveAll(one => ReferenceEquals(one.Object, debugObject));

    /// <summary>Forgets everything that the player has. Only development builds do.</summary>
    public void CompleteReset(bool clearPlayerPrefs)
    {
        if (!Host.Development)
            return;
        SaveGameManager.Live?.DeleteAll();
        if (clearPlayerPrefs)
            Host.Preferences.DeleteAll();
    }

    [Flags]
    public enum OptionFlag
    {
        None = 0,
        HideValue = 1,
        UseSubOption = 2,
        CloseWhenPressed = 4,
        QuitWhenPressed = 8,
    }

    [AttributeUsage(AttributeTargets.All)]
    public sealed class OptionAttribute(
        string optionName, OptionFlag optionFlags = OptionFlag.None, string? optionToggleName = null, string? displayFormat = null, int order = 0)
        : Attribute
    {
        public string Name { get; } = optionName;
        public OptionFlag Flags { get; } = optionFlags;
        public string? ToggleName { get; } = optionToggleName;
        public string? DisplayFormat { get; } = displayFormat;
        public int Order { get; } = order;
    }

    [AttributeUsage(AttributeTargets.All)]
    public sealed class ValuesAttribute(string optionName) : Attribute
    {
        public string Name { get; } = optionName;
    }

    [AttributeUsage(AttributeTargets.All)]
    public sealed class RangeAttribute(float rangeMinimum, float rangeMaximum) : Attribute
    {
        public float Minimum { get; } = rangeMinimum;
        public float Maximum { get; } = rangeMaximum;
    }

    [AttributeUsage(AttributeTargets.All)]
    public sealed class EditFieldAttribute(string fieldTitle, int maximumCharacters = 0) : Attribute
    {
        public string Title { get; } = fieldTitle;
        public int MaximumCharacters { get; } = maximumCharacters;
    }
}
