namespace Template;

/// <summary>A named value that an experiment can change.</summary>
public interface IVariable<T>
{
    event Action? ValueHasChanged;

    string Id { get; }
    T Value { get; }

    /// <summary>Whether a value is this one; for patterns, whether it fits.</summary>
    bool Compare(T value);
}

/// <summary>Sets a variable of any type by a text, as experiments do.</summary>
public interface IVariable
{
    string StringValue { get; }

    /// <summary>Takes the value and remembers its text. One that makes no sense changes nothing.</summary>
    bool Set(string value);

    /// <summary>Returns to the default.</summary>
    void Clear();
}
