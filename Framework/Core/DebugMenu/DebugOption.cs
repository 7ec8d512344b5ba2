using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Halvik;

/// <summary>
/// One line of the debug menu, made from a marked property or operation: a figure, a switch, a range, a choice or a button.
/// A property that holds a list of objects shows the lines of each of them.
/// </summary>
public sealed class DebugOption
{
    private const BindingFlags Anything = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
    private const int StepsOfARange = 20;

    private readonly object target;
    private readonly MemberInfo member;
    private readonly DebugManager.OptionAttribute option;

    private DebugOption(object target, MemberInfo member, DebugManager.OptionAttribute option)
    {
        (this.target, this.member, this.option) = (target, member, option);
        Is = KindOf(member);
    }

    public enum Kind
    {
        Figure,
        Switch,
        /// <summary>Goes up and down in steps.</summary>
        Range,
        /// <summary>Goes through its values, and round.</summary>
        Choice,
        Button,
    }

    public Kind Is { get; }
    public string Name => option.Name;

    /// <summary>What it opens would lie below the menu.</summary>
    public bool ClosesMenu => (option.Flags & DebugManager.OptionFlag.CloseWhenPressed) != 0;

    /// <summary>The value as it is shown; nothing for a button.</summary>
    public string Text => Is == Kind.Button || (option.Flags & DebugManager.OptionFlag.HideValue) != 0
        ? ""
        : string.Format(CultureInfo.InvariantCulture, option.DisplayFormat ?? "{0}", Value);

    public bool IsOn => Value is true;

    private PropertyInfo Property => (PropertyInfo)member;
    private object? Value => Property.GetValue(target);

    /// <summary>Everything that is marked in an object, by the order it asks for.</summary>
    public static IEnumerable<DebugOption> Of(object target)
    {
        foreach (var (member, option) in target.GetType().GetMembers(Anything)
            .Select(member => (member, option: member.GetCustomAttribute<DebugManager.OptionAttribute>()!))
            .Where(one => one.option is not null).OrderBy(one => one.option.Order).ThenBy(one => one.member.MetadataToken))
        {
            if (member is PropertyInfo { CanRead: true } list && list.PropertyType != typeof(string) && typeof(IEnumerable).IsAssignableFrom(list.PropertyType))
            {
                foreach (var line in ((IEnumerable)list.GetValue(target)!).Cast<object>().SelectMany(Of))
                    yield return line;
            }
            else
            {
                yield return new DebugOption(target, member, option);
            }
        }
    }

    /// <summary>Presses a button, or turns a switch.</summary>
    public void Press()
    {
        if (member is MethodInfo operation)
            operation.Invoke(target, null);
        else if (Is == Kind.Switch)
            Property.SetValue(target, !IsOn);
        else
            Property.SetValue(target, Property.PropertyType == typeof(bool) ? true : Property.PropertyType.IsValueType ? Activator.CreateInstance(Property.PropertyType) : null);
    }

    /// <summary>Moves a range or a choice on or back.</summary>
    public void Step(int direction)
    {
        if (Is == Kind.Range)
        {
            var range = member.GetCustomAttribute<DebugManager.RangeAttribute>()!;
            var step = (range.Maximum - range.Minimum) / StepsOfARange;
            var isWhole = Property.PropertyType == typeof(int);
            var value = Convert.ToDouble(Value, CultureInfo.InvariantCulture) + direction * (isWhole ? Math.Max(Math.Round(step), 1) : step);
            Property.SetValue(target, Convert.ChangeType(Math.Clamp(value, range.Minimum, range.Maximum), Property.PropertyType, CultureInfo.InvariantCulture));
            return;
        }
        var values = Values();
        if (values.Count > 0)
            Property.SetValue(target, values[(Math.Max(values.IndexOf(Value), 0) + direction + values.Count) % values.Count]);
    }

    private List<object?> Values()
    {
        if (member.GetCustomAttribute<DebugManager.ValuesAttribute>() is not { } values)
            return [.. Enum.GetValues(Property.PropertyType).Cast<object?>()];
        var source = target.GetType().GetProperty(values.Name, Anything)
            ?? throw new InvalidOperationException($"{target.GetType().Name} has no property '{values.Name}' with the values of {member.Name}.");
        return [.. ((IEnumerable)source.GetValue(target)!).Cast<object?>()];
    }

    private static Kind KindOf(MemberInfo member)
    {
        if (member is not PropertyInfo { CanRead: true } property)
            return Kind.Button;
        if (!property.CanWrite)
            return Kind.Figure;
        if (property.IsDefined(typeof(DebugManager.ValuesAttribute)) || property.PropertyType.IsEnum)
            return Kind.Choice;
        if (property.IsDefined(typeof(DebugManager.RangeAttribute)))
            return Kind.Range;
        return property.PropertyType == typeof(bool) ? Kind.Switch : Kind.Figure;
    }
}
