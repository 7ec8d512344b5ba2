/*
 * Declares attributes that put editing hints on fields and properties. They are plain data: the
 * constructors store their arguments in read-only fields, for tools to find through reflection.
 * Those derived from LabelAttribute also take an optional label. IdentifierStringAttribute does
 * more, as it builds a regular expression when it is constructed.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Halvik;

/// <summary>Hints for tools that show and edit fields. The running game reads none of them.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class PropertyAttribute : Attribute;

/// <summary>
/// The AttributeUsage of PropertyAttribute is inherited, so this and the other attributes derived
/// from it fit on fields and properties without saying so again.
/// </summary>
public class LabelAttribute(string? overrideLabel) : PropertyAttribute
{
    public readonly string? label = overrideLabel;
}

public class EnumerationStringAttribute : LabelAttribute
{
    /// <summary>
    /// Each constructor sets either Type or TypeNamePropertyPath and leaves the other null, so a
    /// reader has to check which one is there. PropertyPathInTarget stays false when a Type is
    /// given.
    /// </summary>
    public readonly Type? Type;
    public readonly string? TypeNamePropertyPath;
    public readonly bool PropertyPathInTarget;
    public readonly bool CaseInsensitive;
    public readonly bool PrependType;
    public readonly bool NicifyNames;

    public EnumerationStringAttribute(
        string typeNamePropertyPath, bool propertyPathInTarget,
        bool caseInsensitive = false, bool prependType = false, bool nicifyNames = true, string? label = null)
        : base(label)
    {
        TypeNamePropertyPath = typeNamePropertyPath;
        PropertyPathInTarget = propertyPathInTarget;
        (CaseInsensitive, PrependType, NicifyNames) = (caseInsensitive, prependType, nicifyNames);
    }

    public EnumerationStringAttribute(Type type, bool caseInsensitive = false, bool prependType = false, bool nicifyNames = true, string? label = null)
        : base(label)
    {
        Type = type;
        (CaseInsensitive, PrependType, NicifyNames) = (caseInsensitive, prependType, nicifyNames);
    }
}

public class EnumerationTypeStringAttribute : LabelAttribute
{
    /// <summary>
    /// Kept as text and not parsed here, so a faulty pattern shows only when someone uses it. Null
    /// means that none was given.
    /// </summary>
    public readonly string? Regex;
    public readonly Type? BaseType;

    public EnumerationTypeStringAttribute(string? regex = null, string? label = null) : base(label) => Regex = regex;

    public EnumerationTypeStringAttribute(Type baseType, string? regex = null, string? label = null) : base(label) =>
        (BaseType, Regex) = (baseType, regex);
}

/// <summary>Its expression finds one character that the identifier must not hold.</summary>
public class IdentifierStringAttribute : LabelAttribute
{
    public readonly Regex Regex;

    /// <summary>
    /// The pattern must match what is forbidden, not what is allowed. It is parsed when the
    /// attribute is constructed, so an invalid one throws while the attributes are being read.
    /// Without any argument the constructor with the flags is taken instead.
    /// </summary>
    public IdentifierStringAttribute(string regex, string? label = null) : base(label) => Regex = new Regex(regex, RegexOptions.Compiled);

    public IdentifierStringAttribute(
        bool allowLetter = true, bool allowDigit = true, bool allowHypen = true, bool allowUnderscore = true,
        bool allowSpace = false, bool allowTilde = false, string? label = null)
        : base(label)
    {
        // Collects the inside of a negated character class. The defaults give [^a-zA-Z0-9_-],
        // which finds nothing in "my-id_1" but finds the space in "my id". Letters are the ASCII
        // ones only, and an empty text holds no wrong character.
        var allowed = new StringBuilder();
        if (allowLetter)
            allowed.Append("a-zA-Z");
        if (allowDigit)
            allowed.Append("0-9");
        if (allowSpace)
            allowed.Append(' ');
        if (allowUnderscore)
            allowed.Append('_');
        if (allowTilde)
            allowed.Append('~');
        // The hyphen must stay last, where it stands for itself. Between '_' and '~' it would form
        // a range that also lets through characters such as '{'.
        if (allowHypen)
            allowed.Append('-');
        // With nothing allowed every character is wrong; an empty class would not be a valid expression.
        Regex = new Regex(allowed.Length == 0 ? @"[\s\S]" : "[^" + allowed + "]", RegexOptions.Compiled);
    }
}

public class ListIndexAttribute(string listPropertyName, bool inTarget, string? namePropertyName = null, string? label = null) : LabelAttribute(label)
{
    public readonly string ListPropertyName = listPropertyName;
    public readonly string? NamePropertyName = namePropertyName;
    public readonly bool InTarget = inTarget;
}

/// <summary>
/// Holds the same three values as ListIndexAttribute but shares no base with them, so a change to
/// one has to be repeated in the other. Tools can tell the two apart only by type.
/// </summary>
public class ListNameAttribute(string listPropertyName, bool inTarget, string? namePropertyName = null, string? label = null) : LabelAttribute(label)
{
    public readonly string ListPropertyName = listPropertyName;
    public readonly string? NamePropertyName = namePropertyName;
    public readonly bool InTarget = inTarget;
}

public class QualityLevelStringAttribute(string? label = null) : LabelAttribute(label);

public class LayerAttribute : PropertyAttribute;

public class EnumerationFlagsAttribute : PropertyAttribute;

public class EmbeddedScriptableObjectAttribute : PropertyAttribute;

public class SingleFieldClassAttribute(string singleFieldName) : PropertyAttribute
{
    public readonly string fieldName = singleFieldName;
}

public class ReadOnlyInInspectorAttribute(bool allowPlayingSceneEdit = false) : PropertyAttribute
{
    public readonly bool allowPlayingScene = allowPlayingSceneEdit;
}

public class DisabledInInspectorAttribute : PropertyAttribute
{
    public readonly string Property;
    /// <summary>
    /// The constructors that take a single value wrap it, so a reader can treat one value and
    /// several alike.
    /// </summary>
    public readonly object[] ValueList;
    public readonly bool Inverted;
    public readonly bool And;
    public readonly bool Absolute;

    /// <summary>
    /// With a bool as the value, a third positional argument lands here and means absoluteProperty;
    /// with a value of another type it means conditionInverted. To invert a bool condition, name
    /// the argument: ("isLocked", true, conditionInverted: true).
    /// </summary>
    public DisabledInInspectorAttribute(string disablingProperty, bool disablingValue, bool absoluteProperty = false)
        : this(disablingProperty, [disablingValue], conditionInverted: false, and: false, absoluteProperty)
    {
    }

    public DisabledInInspectorAttribute(string disablingProperty, object disablingValue, bool conditionInverted, bool absoluteProperty = false)
        : this(disablingProperty, [disablingValue], conditionInverted, and: false, absoluteProperty)
    {
    }

    public DisabledInInspectorAttribute(string disablingProperty, object[] disablingValueList, bool conditionInverted, bool and = false, bool absoluteProperty = false)
    {
        Property = disablingProperty;
        ValueList = disablingValueList;
        (Inverted, And, Absolute) = (conditionInverted, and, absoluteProperty);
    }
}
