/*
 * Reads the CSV files of a folder and builds records from them for one kind of asset. The
 * constructor does all the reading: it loads the sheets, matches them with record classes and has
 * a RecordShape fill each record. The shapes call back into Report, Remember, Later, SeenValues
 * and FindSheet, so problems, row numbers and open resource names gather here. FillIn comes
 * afterwards; it throws if a real problem was found, then resolves the resources and gives the
 * entries to the asset. RecordTypes supplies the classes.
 */
using System.Reflection;
using Engine;
using Halvik.Helper;

namespace Halvik.DataManagement;

/// <summary>
/// Turns the sheets in one folder into records. Reading touches nothing of the running game and may happen on a worker;
/// pictures and template objects are looked up afterwards, on the main thread.
/// </summary>
internal sealed class SheetImport
{
    private readonly List<SheetProblem> problems = [];
    private readonly List<Sheet> sheets = [];
    /// <summary>
    /// Fields waiting for an engine object, each with the warning to issue if its name leads
    /// nowhere.
    /// </summary>
    private readonly List<(object Record, FieldInfo Field, string Name, SheetProblem IfMissing)> resources = [];
    private readonly Dictionary<(FieldInfo, Sheet?), HashSet<string>> seenValues = [];
    private readonly List<DataStorageAsset.Entry> entries = [];
    /// <summary>
    /// Compared by reference, so records whose class defines its own equality still keep separate
    /// rows.
    /// </summary>
    private readonly Dictionary<object, int> rows = new(ReferenceEqualityComparer.Instance);
    private readonly string folder;

    public SheetImport(string folder, DataStorageAsset asset)
    {
        this.folder = folder;
        // A missing folder is no problem here: the import simply has no sheets and no records.
        if (!System.IO.Directory.Exists(folder))
            return;
        // GetFiles promises no order; sorting keeps records and problems in the same sequence
        // everywhere.
        foreach (var file in System.IO.Directory.GetFiles(folder, "*.csv").Order(StringComparer.Ordinal))
            sheets.Add(Sheet.Read(file, problems));
        foreach (var type in RecordTypes.Below(asset.BaseNodeType))
        {
            if (RecordTypes.SheetOf(type) is { } name && FindSheet(name) is { } sheet)
                ReadRecords(type, sheet);
        }
        // Runs after the classes that name their sheet, and takes only what they left. The filter
        // is evaluated during the loop, so a later sheet claimed in the meantime as rows of
        // another is passed over.
        if (asset.AnySheetType is { } anyType)
        {
            foreach (var sheet in sheets.Where(sheet => !sheet.HasReader))
                ReadRecords(anyType, sheet);
        }
        // Has to come last, since columns are marked as used while the shapes are built. Sheets
        // without a reader are left out, as all their columns would be listed.
        foreach (var sheet in sheets.Where(sheet => sheet.HasReader))
            sheet.ReportUnknownColumns(problems);
    }

    public IReadOnlyList<SheetProblem> Problems => problems;
    public IEnumerable<string> SheetNames => sheets.Select(sheet => sheet.Name);
    public IEnumerable<string> SheetsWithoutClass => sheets.Where(sheet => !sheet.HasReader).Select(sheet => sheet.Name);

    /// <summary>Hands the records to their asset. Throws rather than fill half a table.</summary>
    public void FillIn(DataStorageAsset asset)
    {
        // Warnings do not stop the import. The test can precede FindResources because that adds
        // only warnings.
        if (problems.Exists(problem => !problem.IsWarning))
            throw new SheetException(folder, problems);
        FindResources();
        foreach (var entry in entries)
        {
            foreach (var node in entry.value)
            {
                // The asset is set first, so a node can already reach it in Begin.
                node.asset = asset;
                node.Begin();
            }
        }
        // With no records at all the asset keeps the list it had.
        if (entries.Count > 0)
            asset.mapEntryList = [.. entries];
    }

    /// <summary>A picture or template object that does not exist yet leaves its field empty.</summary>
    public void FindResources()
    {
        foreach (var (record, field, name, ifMissing) in resources)
        {
            // The type argument of Get is known only from the field, hence the call by reflection.
            // Registered resources come first; only a Sprite field has a second place to look.
            var resource = Host.Resources.Has(name)
                ? typeof(ResourceList).GetMethod(nameof(ResourceList.Get))!.MakeGenericMethod(field.FieldType).Invoke(Host.Resources, [name])
                : field.FieldType == typeof(Sprite) ? Sprite.Find(name) : null;
            if (resource == null)
                problems.Add(ifMissing);
            else
                field.SetValue(record, resource);
        }
        // Emptied so that a second call does nothing: SheetCheck calls this itself, and then again
        // through FillIn, and warnings would otherwise appear twice.
        resources.Clear();
    }

    public Sheet? FindSheet(string name) => sheets.Find(sheet => sheet.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public void Remember(object record, int row) => rows.Add(record, row);

    /// <summary>Where a record stands, as a spreadsheet counts; 0 if it came from elsewhere.</summary>
    public int RowOf(object record) => rows.GetValueOrDefault(record);

    public void Report(SheetProblem problem) => problems.Add(problem);

    public void Later(object record, FieldInfo field, string name, string sheet, int row, string column) =>
        resources.Add((record, field, name, new SheetProblem(sheet, row, column, name, "the name of existing content", IsWarning: true)));

    /// <summary>Keys of texts must differ in the whole table, other unique values within their sheet.</summary>
    public HashSet<string> SeenValues(FieldInfo field, Sheet sheet, bool isText)
    {
        // A null sheet makes one set for the whole text table: the same key in two files is a
        // clash there, while two ordinary sheets may both hold "A1".
        var place = (field, isText ? null : sheet);
        if (!seenValues.TryGetValue(place, out var seen))
            seenValues[place] = seen = new HashSet<string>(StringComparer.Ordinal);
        return seen;
    }

    private void ReadRecords(Type type, Sheet sheet)
    {
        // Set even if the class is refused below; the sheet is then reported for that reason
        // alone.
        sheet.HasReader = true;
        // Group and condition attributes also name a sheet, so SheetOf lets such classes through
        // to here, where they are turned away.
        if (type.GetCustomAttribute<DataStorageNode.SheetAttribute>(inherit: false) is (DataStorageNode.SheetGroupAttribute or DataStorageNode.SheetConditionAttribute) and var odd)
        {
            problems.Add(new SheetProblem(sheet.Name, 0, "", type.Name, "a class of records with Sheet; " + odd.GetType().Name + " is not supported there"));
            return;
        }
        var shape = new RecordShape(type, sheet, this, typeof(LocalisationDataStorageBaseNode).IsAssignableFrom(type));
        var records = sheet.Rows.ConvertAll(row => (DataStorageNode)shape.Read(row));
        if (type.IsDefined(typeof(DataStorageNode.SingleElementAttribute), inherit: false) && records.Count != 1)
            problems.Add(new SheetProblem(sheet.Name, 0, "", records.Count + " records", "exactly one"));
        // The identifier is asked of a record, so without one there is no entry to make.
        if (records.Count == 0)
            return;
        var identifier = records[0].StorageIdentifier;
        // Classes with the same identifier share one entry, their records following each other in
        // the order of the classes.
        if (entries.Find(entry => entry.key == identifier) is { } known)
            known.value.AddRange(records);
        else
            entries.Add(new DataStorageAsset.Entry { key = identifier, value = records });
    }
}

/// <summary>The classes of records in all projects that build on the framework.</summary>
internal static class RecordTypes
{
    /// <summary>
    /// Gathered once, on first use, and Lazy lets only one thread do it. Abstract and open generic
    /// classes are left out because records must be created from them; sorting by name fixes the
    /// order in which sheets are read.
    /// </summary>
    private static readonly Lazy<List<Type>> all = new(() =>
        [.. OwnProjects.Assemblies.SelectMany(assembly => assembly.GetTypes())
            .Where(type => type is { IsAbstract: false, IsGenericTypeDefinition: false } && typeof(DataStorageNode).IsAssignableFrom(type))
            .OrderBy(type => type.FullName, StringComparer.Ordinal)]);

    /// <summary>
    /// Includes the base type itself when it can be created.
    /// </summary>
    public static IEnumerable<Type> Below(Type baseType) => all.Value.Where(baseType.IsAssignableFrom);

    /// <summary>
    /// Not inherited: a subclass without its own attribute has no sheet and does not read that of
    /// its base a second time.
    /// </summary>
    public static string? SheetOf(Type type) => type.GetCustomAttribute<DataStorageNode.SheetAttribute>(inherit: false)?.Name;
}
