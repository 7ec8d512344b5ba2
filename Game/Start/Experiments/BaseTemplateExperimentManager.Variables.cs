/*
 * Builds typed variables and turns the texts of experiments into their values. Each Create method
 * pairs an id and a default with the reader for its type, and Add enters the result in
 * variableMap, where SetExperimentVariant finds it without knowing the type. Set then parses the
 * text, saves it and changes the value; Clear deletes the saved text and restores the default.
 * Both go through Change, which tells listeners only about real differences.
 */
using System.Globalization;
using System.IO.Enumeration;
using System.Numerics;
using Halvik;

namespace Template;

public abstract partial class BaseTemplateExperimentManager
{
    private static readonly string[] trueValues = ["true", "1", "yes", "on"], falseValues = ["false", "0", "no", "off"];

    /// <summary>
    /// Has the shape of a TryParse method, so VersionNumber.TryParse fits as it is. On false the
    /// value must not be used.
    /// </summary>
    private delegate bool Reader<T>(string text, out T value);

    // With useStoredValue on, what was stored is ignored, and every start begins with the default. All callers have it on.

    public IVariable<string?> CreateStringVariable(string key, string? defaultValue, bool useStoredValue) => Add(new Variable<string?>(this, key, defaultValue, ReadText), useStoredValue);
    public IVariable<string?> CreateWildcardVariable(string key, string? defaultValue, bool useStoredValue) => Add(new WildcardVariable(this, key, defaultValue), useStoredValue);
    public IVariable<VersionNumber> CreateVersionNumberVariable(string key, VersionNumber defaultValue, bool useStoredValue) => Add(new Variable<VersionNumber>(this, key, defaultValue, VersionNumber.TryParse), useStoredValue);
    public IVariable<int> CreateIntegerVariable(string key, int defaultValue, bool useStoredValue) => Add(new Variable<int>(this, key, defaultValue, ReadWhole), useStoredValue);
    public IVariable<double> CreateDoubleVariable(string key, double defaultValue, bool useStoredValue) => Add(new Variable<double>(this, key, defaultValue, ReadNumber), useStoredValue);
    public IVariable<bool> CreateBooleanVariable(string key, bool defaultValue, bool useStoredValue) => Add(new Variable<bool>(this, key, defaultValue, ReadBoolean), useStoredValue);
    public IVariable<Vector2> CreateVector2Variable(string key, Vector2 defaultValue, bool useStoredValue) => Add(new Variable<Vector2>(this, key, defaultValue, ReadVector), useStoredValue);

    public IVariable<T> CreateEnumerationVariable<T>(string key, T defaultValue, bool useStoredValue) where T : struct, Enum =>
        Add(new Variable<T>(this, key, defaultValue, ReadName), useStoredValue);

    private Variable<T> Add<T>(Variable<T> variable, bool useStoredValue)
    {
        // Throws when the id is already taken. Ids must be unique across the template's, the
        // concrete manager's and the game's own variables, because they share this map and the
        // keys in the save.
        variableMap.Add(variable.Id, variable);
        if (!useStoredValue)
            variable.Recall();
        return variable;
    }

    // ---- Texts of experiments, which are the same in every language ----

    private static bool ReadText(string text, out string? value) => (value = text) is not null;
    /// <summary>
    /// Fractions such as "2.5" and numbers beyond the range of int fail here, so Set leaves the
    /// variable as it was.
    /// </summary>
    private static bool ReadWhole(string text, out int value) => int.TryParse(text, CultureInfo.InvariantCulture, out value);
    /// <summary>
    /// The float style allows no thousands separators, so "1,5" is refused instead of being read as
    /// 15.
    /// </summary>
    private static bool ReadNumber(string text, out double value) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value);

    /// <summary>
    /// The result says whether the word is known, the value which list it is in. "off" gives true
    /// with value false; "maybe" gives false, so it is not mistaken for a no.
    /// </summary>
    private static bool ReadBoolean(string text, out bool value) =>
        (value = trueValues.Contains(text.ToLowerInvariant())) || falseValues.Contains(text.ToLowerInvariant());

    /// <summary>Names only: the parser would take numbers and lists as well.</summary>
    private static bool ReadName<T>(string text, out T value) where T : struct, Enum =>
        Enum.TryParse(text, ignoreCase: true, out value) && Enum.IsDefined(value) && string.Equals(value.ToString(), text, StringComparison.OrdinalIgnoreCase);

    private static bool ReadVector(string text, out Vector2 value)
    {
        value = default;
        // "(1.5, 2)" becomes "1.5" and " 2", and the number style accepts the leading space.
        // Anything but exactly two parts fails.
        return text.Replace("(", "").Replace(")", "").Split(',') is [var x, var y]
            && float.TryParse(x, NumberStyles.Float, CultureInfo.InvariantCulture, out value.X)
            && float.TryParse(y, NumberStyles.Float, CultureInfo.InvariantCulture, out value.Y);
    }

    /// <summary>
    /// Game code reads it through the typed interface; the untyped one lets variables of all types
    /// share one map.
    /// </summary>
    private class Variable<T> : IVariable<T>, IVariable
    {
        private const int MaximumIdLength = 12;

        private readonly BaseTemplateExperimentManager manager;
        private readonly Reader<T> read;
        private readonly T usual;

        public Variable(BaseTemplateExperimentManager manager, string id, T usual, Reader<T> read)
        {
            // The constructor runs before Add, so an id that is too long stops the start-up
            // without leaving an entry in the map.
            if (id.Length > MaximumIdLength)
                throw new InvalidOperationException("Experiment ID: " + id + ": is too long. Maximum id length is " + MaximumIdLength);
            (this.manager, Id, this.usual, Value, this.read) = (manager, id, usual, usual, read);
        }

        public event Action? ValueHasChanged;

        public string Id { get; }
        public T Value { get; private set; }
        public string StringValue => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";

        private string Key => "StoredExperiments" + Id;

        public virtual bool Compare(T value) => EqualityComparer<T>.Default.Equals(Value, value);

        public bool Set(string text)
        {
            if (text is null || !read(text, out var value))
                return false;
            // Only a text that could be read gets this far. It is saved as it came, so that Recall
            // can pass it through the same reader, and before Change, so that listeners find the
            // save up to date.
            manager.SaveGameManager.SetString(Key, text);
            Change(value);
            return true;
        }

        public void Clear()
        {
            manager.SaveGameManager.DeleteKey(Key);
            Change(usual);
        }

        /// <summary>Takes what an experiment has set in an earlier run.</summary>
        public void Recall()
        {
            // Sets Value without raising the event: Add calls this before handing the variable
            // out, so nobody can be listening yet. A missing, empty or unreadable text leaves the
            // default.
            if (manager.SaveGameManager.GetString(Key) is { Length: > 0 } text && read(text, out var value))
                Value = value;
        }

        private void Change(T value)
        {
            // Compared before the assignment, since afterwards both would be equal. The event
            // comes last, so that listeners read the new value.
            var isSame = EqualityComparer<T>.Default.Equals(Value, value);
            Value = value;
            if (!isSame)
                ValueHasChanged?.Invoke();
        }
    }

    /// <summary>* stands for any letters, ? for one. Without a pattern, nothing fits.</summary>
    private sealed class WildcardVariable(BaseTemplateExperimentManager manager, string id, string? usual) : Variable<string?>(manager, id, usual, ReadText)
    {
        /// <summary>
        /// Value is the pattern and the argument the player's segment: "tier?paying" fits
        /// "tier1paying" but not "tier1day1", and case counts. The matcher takes a backslash as an
        /// escape sign, so it is doubled to stand for itself.
        /// </summary>
        public override bool Compare(string? segment) =>
            !string.IsNullOrEmpty(Value) && FileSystemName.MatchesSimpleExpression(Value.Replace(@"\", @"\\"), segment, ignoreCase: false);
    }
}
