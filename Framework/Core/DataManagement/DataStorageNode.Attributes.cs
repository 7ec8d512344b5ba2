using Halvik.Helper;

namespace Halvik.DataManagement;

public abstract partial class DataStorageNode
{
    /// <summary>Says where a value comes from.</summary>
    [AttributeUsage(AttributeTargets.Class | AttributeTargets.Field, Inherited = false)]
    public abstract class SourceAttribute : Attribute;

    /// <summary>One record for each row of that sheet.</summary>
    public class SheetAttribute(string sheetName) : SourceAttribute
    {
        public readonly string Name = sheetName;
    }

    /// <summary>The sheet that carries the application's identifier as its name.</summary>
    public class ApplicationSheetAttribute() : SheetAttribute(ApplicationConfiguration.BuildIdentifier);

    /// <summary>
    /// For a small class inside a record: all rows of another sheet whose column equals a cell of the record's own row,
    /// written as <c>where [>ID&lt;] = '{ID}'</c>.
    /// </summary>
    public class SheetConditionAttribute(string sheetName, string selectCondition, string? groupOrderQuery = null) : SheetAttribute(sheetName)
    {
        public readonly string Condition = selectCondition;
        public readonly string? Query = groupOrderQuery;
    }

    public class SheetGroupAttribute(string sheetName, string groupColumnName, string secondaryColumnName) : SheetAttribute(sheetName)
    {
        public readonly string Column = groupColumnName;
        public readonly string SecondaryColumn = secondaryColumnName;
    }

    /// <summary>
    /// Neighbouring columns as an array, one element each. The start may list alternatives, as in "en-GB,en-US";
    /// without an end the range runs to the last column.
    /// </summary>
    public class ColumnRangeAttribute(string? startColumnId = null, string? endColumnId = null) : SourceAttribute
    {
        public readonly string? StartColumn = startColumnId;
        public readonly string? EndColumn = endColumnId;
    }

    /// <summary>For a column that is not called like the field, or whose values must all differ.</summary>
    public class ColumnAttribute(string columnId, bool unique = false) : SourceAttribute
    {
        public readonly string Column = columnId;
        public readonly bool Unique = unique;
    }

    /// <summary>Inside an element of a range: the name of its column.</summary>
    public class ColumnNameAttribute : SourceAttribute;

    /// <summary>Inside an element of a range: the cell.</summary>
    public class ColumnValueAttribute : SourceAttribute;

    public class SelectColumnAttribute(string sheetName, string columnId, string? selectCondition = null) : SourceAttribute
    {
        public readonly string Sheet = sheetName;
        public readonly string Column = columnId;
        public readonly string? Condition = selectCondition;
    }

    public class QueryAttribute(string sheetName, string columnId, string selectCondition) : SourceAttribute
    {
        public readonly string Sheet = sheetName;
        public readonly string Column = columnId;
        public readonly string Condition = selectCondition;
    }

    /// <summary>Replaces a word inside the cell.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public class SubstituteAttribute(string parameter, SubstituteAttribute.ReplaceType type) : Attribute
    {
        public enum ReplaceType
        {
            ApplicationIdentifier = 0,
        }

        public readonly string Parameter = parameter;
        public readonly ReplaceType Type = type;
    }

    /// <summary>Goes before the cell's text. "{Sheet}" in it stands for the sheet's name.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public class PrefixAttribute(string valuePrefix) : Attribute
    {
        public readonly string Prefix = valuePrefix;
    }

    /// <summary>The value of an empty cell, where it is not that of a new record.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public class EmptyDefaultAttribute(object? defaultValue) : Attribute
    {
        public readonly object? Default = defaultValue;
    }

    /// <summary>The sheet may do without this column.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public class OptionalColumnAttribute : Attribute;

    /// <summary>For text tables, whose keys and language codes are otherwise read in lower case.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public class PreserveCaseAttribute : Attribute;

    /// <summary>The sheet holds exactly one record.</summary>
    [AttributeUsage(AttributeTargets.Class)]
    public class SingleElementAttribute : Attribute;
}
