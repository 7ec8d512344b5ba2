/*
 * Works out once for a class and a sheet how its fields are filled, then makes one record per row.
 * The constructor sends each field through Bind to BindColumn, BindRange or BindRowsOf, which
 * check the columns and add a filler to the list; Read creates a record and runs the fillers in
 * turn. Mistakes in columns and cells go to the shared SheetImport instead of being thrown, so
 * that one pass can collect many. Building a shape also marks the columns it reads as used, which
 * has to happen before the sheet reports its unknown columns.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Engine;

namespace Halvik.DataManagement;

/// <summary>How the fields of one class are filled from the row of a sheet.</summary>
internal sealed partial class RecordShape
{
    private readonly Type type;
    private readonly SheetImport import;
    private readonly Sheet sheet;
    /// <summary>
    /// One step for each bound field, in the order of FieldsOf. Columns are looked up while the
    /// shape is built, so a filler only indexes into the cells.
    /// </summary>
    private readonly List<Action<object, Sheet.Row>> fillers = [];

    /// <param name="isText">Text tables: keys and language codes are read in lower case, and no text may be empty.</param>
    public RecordShape(Type type, Sheet sheet, SheetImport import, bool isText)
    {
        (this.type, this.sheet, this.import) = (type, sheet, import);
        foreach (var field in FieldsOf(type))
            Bind(field, isText);
    }

    /// <summary>
    /// The record gets its row number after filling, so that later checks can name the row. A
    /// non-public parameterless constructor is enough.
    /// </summary>
    public object Read(Sheet.Row row)
    {
        var record = Activator.CreateInstance(type, nonPublic: true)!;
        foreach (var fill in fillers)
            fill(record, row);
        import.Remember(record, row.Number);
        return record;
    }

    private static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        var levels = new Stack<Type>();
        // Pushing from the class up to its base and then reading the stack puts inherited fields
        // first: for C : B : DataStorageNode the order is B, C. The fields of DataStorageNode
        // itself are left out.
        for (var level = type; level != null && level != typeof(DataStorageNode) && level != typeof(object); level = level.BaseType)
            levels.Push(level);
        // DeclaredOnly keeps an inherited field from turning up once for each level. A non-public
        // field takes part only when it carries a SourceAttribute, and such an attribute also
        // outweighs SerialiseIgnore and NotStored.
        return levels.SelectMany(level => level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(field => field.IsDefined(typeof(DataStorageNode.SourceAttribute))
                || (field.IsPublic && !field.IsDefined(typeof(SerialiseIgnoreAttribute)) && !field.IsDefined(typeof(NotStoredAttribute))));
    }

    private void Bind(FieldInfo field, bool isText)
    {
        var source = field.GetCustomAttribute<DataStorageNode.SourceAttribute>();
        // The sheet attribute is looked for on the element class of an array, not on the field.
        // For a field that is no array this is null.
        var rowsOf = field.FieldType.GetElementType()?.GetCustomAttribute<DataStorageNode.SheetAttribute>(inherit: false);
        // A column range on the field is tested first and so wins over a sheet attribute on the
        // element class. A plain column needs both: no sheet attribute on the elements, and either
        // no source or a ColumnAttribute.
        if (source is DataStorageNode.ColumnRangeAttribute range)
            BindRange(field, range, isText);
        else if (rowsOf is DataStorageNode.SheetConditionAttribute condition)
            BindRowsOf(field, condition, isText);
        else if (rowsOf is null && source is null or DataStorageNode.ColumnAttribute)
            BindColumn(field, source as DataStorageNode.ColumnAttribute, isText);
        else
            Refuse(field, "another attribute; " + (rowsOf ?? source!).GetType().Name + " is not supported");
    }

    // ---- One column ----

    private void BindColumn(FieldInfo field, DataStorageNode.ColumnAttribute? attribute, bool isText)
    {
        var reader = CellReader.For(field.FieldType);
        // Engine objects, sprites and textures have no CellReader. Their cells hold a name, which
        // is looked up only after reading.
        var isResource = reader == null && (typeof(EngineObject).IsAssignableFrom(field.FieldType) || field.FieldType == typeof(Sprite) || field.FieldType == typeof(Texture));
        if (reader == null && !isResource)
        {
            Refuse(field, "a field that a cell can fill, or SerialiseIgnore; " + field.FieldType.Name + " is no such field");
            return;
        }
        var fallback = field.GetCustomAttribute<DataStorageNode.EmptyDefaultAttribute>();
        // A column named by an attribute must match apart from case; a field name also matches a
        // column written with spaces.
        var column = attribute == null ? sheet.FindByField(field.Name) : sheet.Find(attribute.Column);
        // A missing column is a problem unless the field is marked optional. An optional one still
        // gets its EmptyDefault in every record, or else keeps what the constructor of the record
        // gave it.
        if (column < 0)
        {
            if (!field.IsDefined(typeof(DataStorageNode.OptionalColumnAttribute)))
                import.Report(new SheetProblem(sheet.Name, 1, attribute?.Column ?? field.Name, "", "this column"));
            else if (fallback != null)
                fillers.Add((record, _) => field.SetValue(record, DefaultOf(field, fallback)));
            return;
        }
        sheet.Use(column);
        var name = sheet.Columns[column];
        var edit = EditOf(field, isText);
        // The set comes from the import, so for text tables it is shared with other sheets.
        var seen = attribute is { Unique: true } ? import.SeenValues(field, sheet, isText) : null;
        fillers.Add((record, row) =>
        {
            // The index is in range because Sheet keeps only rows with as many cells as there are
            // columns.
            var text = row.Cells[column];
            if (text == "")
            {
                // Without a fallback the field keeps its initial value. For a unique column an
                // empty cell is reported as well, even if a default was set.
                if (fallback != null)
                    field.SetValue(record, DefaultOf(field, fallback));
                if (seen != null)
                    import.Report(new SheetProblem(sheet.Name, row.Number, name, "", "a value"));
                return;
            }
            // Editing comes before the test for uniqueness, so values are compared as they will be
            // stored: in a text table "OK" and "ok" clash if the field is a string that does not
            // preserve case. The report quotes the cell as typed.
            text = edit(text);
            if (seen != null && !seen.Add(text))
                import.Report(new SheetProblem(sheet.Name, row.Number, name, row.Cells[column], "a value that no other row has"));
            if (isResource)
                import.Later(record, field, text, sheet.Name, row.Number, name);
            else if (reader!.TryRead(text, out var value))
                field.SetValue(record, value);
            else
                import.Report(new SheetProblem(sheet.Name, row.Number, name, row.Cells[column], reader.Expected));
        });
    }

    /// <summary>
    /// Null, enum values and values already of the right type are returned as they are. For a
    /// nullable field the conversion aims at the type underneath, since Convert.ChangeType cannot
    /// produce a nullable one.
    /// </summary>
    private static object? DefaultOf(FieldInfo field, DataStorageNode.EmptyDefaultAttribute fallback)
    {
        var type = Nullable.GetUnderlyingType(field.FieldType) ?? field.FieldType;
        // An attribute may say 5 where the field holds a double.
        return fallback.Default is IConvertible number && !type.IsEnum && number.GetType() != type
            ? Convert.ChangeType(number, type, System.Globalization.CultureInfo.InvariantCulture)
            : fallback.Default;
    }

    /// <summary>
    /// Builds the change made to a cell before it is read. The order matters: substitute, then
    /// prefix, then lower case, so that the prefix is lowered too. With the prefix "{Sheet}_" in a
    /// text sheet "Menu", the cell "OK" becomes "menu_ok".
    /// </summary>
    private Func<string, string> EditOf(FieldInfo field, bool isText)
    {
        var prefix = field.GetCustomAttribute<DataStorageNode.PrefixAttribute>()?.Prefix.Replace("{Sheet}", sheet.Name);
        var substitute = field.GetCustomAttribute<DataStorageNode.SubstituteAttribute>();
        var lower = isText && field.FieldType == typeof(string) && !field.IsDefined(typeof(DataStorageNode.PreserveCaseAttribute));
        return text =>
        {
            if (substitute != null)
                text = text.Replace(substitute.Parameter, Helper.ApplicationConfiguration.BuildIdentifier);
            // One file may hold the texts of many sheets under their complete keys.
            if (prefix != null && !(isText && text.StartsWith(Localisation.LocalisationHelper.Prefix, StringComparison.OrdinalIgnoreCase)))
                text = prefix + text;
            return lower ? text.ToLowerInvariant() : text;
        };
    }

    // ---- Neighbouring columns ----

    private void BindRange(FieldInfo field, DataStorageNode.ColumnRangeAttribute range, bool isText)
    {
        var element = field.FieldType.GetElementType();
        var parts = element == null ? [] : FieldsOf(element).ToList();
        var nameField = parts.Find(part => part.IsDefined(typeof(DataStorageNode.ColumnNameAttribute)));
        var valueField = parts.Find(part => part.IsDefined(typeof(DataStorageNode.ColumnValueAttribute)));
        // When the field is no array, parts is empty and valueField is null, so this also guards
        // the uses of element further down.
        if (valueField == null || CellReader.For(valueField.FieldType) is not { } reader)
        {
            Refuse(field, "an array whose elements mark a field with ColumnValue");
            return;
        }
        // Without a start or end column the range reaches to that edge of the sheet.
        var first = range.StartColumn == null ? 0 : FindAny(range.StartColumn);
        var last = range.EndColumn == null ? sheet.Columns.Length - 1 : FindAny(range.EndColumn);
        // Covers a start or end that was not found (-1), a range written backwards and a sheet
        // without columns.
        if (first < 0 || last < first)
        {
            if (!field.IsDefined(typeof(DataStorageNode.OptionalColumnAttribute)))
                import.Report(new SheetProblem(sheet.Name, 1, first < 0 ? range.StartColumn! : range.EndColumn ?? "", "", "this column"));
            return;
        }
        for (var column = first; column <= last; column++)
            sheet.Use(column);
        // Elements of a text table get the column name in lower case, while reports keep the
        // spelling of the sheet.
        var names = Array.ConvertAll(sheet.Columns, name => isText ? name.ToLowerInvariant() : name);
        var edit = EditOf(valueField, isText);
        fillers.Add((record, row) =>
        {
            // One element per column, even where the cell is empty, so positions agree between
            // rows. With the columns ID, EN, DE, FR and the start EN, first is 1 and last is 3:
            // three elements, with EN at index 0.
            var elements = Array.CreateInstance(element!, last - first + 1);
            for (var column = first; column <= last; column++)
            {
                var item = Activator.CreateInstance(element!, nonPublic: true)!;
                nameField?.SetValue(item, names[column]);
                var text = row.Cells[column];
                // An empty cell is a problem only in a text table; elsewhere the element is kept
                // with its initial value. A cell with text is reported when it cannot be read
                // after editing.
                if (text == "" ? isText : !reader.TryRead(edit(text), out _))
                    import.Report(new SheetProblem(sheet.Name, row.Number, sheet.Columns[column], text, reader.Expected));
                else if (text != "" && reader.TryRead(edit(text), out var value))
                    valueField.SetValue(item, value);
                elements.SetValue(item, column - first);
            }
            field.SetValue(record, elements);
        });
    }

    /// <summary>
    /// Takes names separated by commas and answers with the first that exists in the sheet, in the
    /// order they are written; -1 if none does.
    /// </summary>
    private int FindAny(string alternatives) =>
        alternatives.Split(',').Select(name => sheet.Find(name.Trim())).FirstOrDefault(column => column >= 0, -1);

    // ---- Rows of another sheet ----

    private void BindRowsOf(FieldInfo field, DataStorageNode.SheetConditionAttribute attribute, bool isText)
    {
        var element = field.FieldType.GetElementType()!;
        // Only one comparison of a column there with a column here is understood; any additional
        // Query is refused.
        if (attribute.Query != null || ConditionPattern().Match(attribute.Condition) is not { Success: true } condition)
        {
            Refuse(field, $"a condition like \"where [>ID<] = '{{ID}}'\" and nothing more; not \"{attribute.Condition} {attribute.Query}\"");
            return;
        }
        if (import.FindSheet(attribute.Name) is not { } other)
        {
            import.Report(new SheetProblem(attribute.Name, 0, "", "no such sheet", "the rows that belong to \"" + sheet.Name + "\""));
            return;
        }
        // Set before the columns are checked, so that a sheet with a wrong column name is not also
        // reported as having no class.
        other.HasReader = true;
        var theirs = other.Find(condition.Groups[1].Value);
        var ours = sheet.Find(condition.Groups[2].Value);
        if (theirs < 0)
            import.Report(new SheetProblem(other.Name, 1, condition.Groups[1].Value, "", "this column"));
        if (ours < 0)
            import.Report(new SheetProblem(sheet.Name, 1, condition.Groups[2].Value, "", "this column"));
        if (theirs < 0 || ours < 0)
            return;
        other.Use(theirs);
        sheet.Use(ours);
        // The rows of the other sheet get a shape of their own, so their elements may in turn hold
        // ranges or rows of further sheets.
        var shape = new RecordShape(element, other, import, isText);
        // ToLookup runs at once: each row there is read one time while this shape is being built,
        // whether or not a record here refers to it, so its mistakes are reported either way. Keys
        // are the cells as typed, and case counts.
        var rows = other.Rows.ToLookup(row => row.Cells[theirs], shape.Read);
        fillers.Add((record, row) =>
        {
            // A key without rows gives an empty array, not null. Two records with the same key get
            // separate arrays holding the same element objects.
            var found = rows[row.Cells[ours]].ToArray();
            var elements = Array.CreateInstance(element, found.Length);
            Array.Copy(found, elements, found.Length);
            field.SetValue(record, elements);
        });
    }

    /// <summary>
    /// For mistakes in the class rather than in a cell, hence row 0, which leaves the row out of
    /// the message.
    /// </summary>
    private void Refuse(FieldInfo field, string expected) =>
        import.Report(new SheetProblem(sheet.Name, 0, field.Name, type.Name + "." + field.Name, expected));

    /// <summary>
    /// From "where [&gt;Owner&lt;] = '{ID}'" group 1 takes "Owner", the column of the other sheet,
    /// and group 2 takes "ID", the column of this one.
    /// </summary>
    [GeneratedRegex(@"^\s*where\s+\[>(.+?)<\]\s*=\s*'\{(.+?)\}'\s*$", RegexOptions.IgnoreCase)]
    private static partial Regex ConditionPattern();
}
