using System.Reflection;

namespace Halvik.DataManagement;

/// <summary>Reads every sheet of the game and lists all that is wrong with them at once.</summary>
public static class SheetCheck
{
    /// <param name="folder">Holds one folder for each registered storage.</param>
    /// <param name="except">A project whose classes need no sheets there, such as that of the tests.</param>
    public static List<SheetProblem> Run(string folder, Assembly? except = null)
    {
        var problems = new List<SheetProblem>();
        var found = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        foreach (var sheets in Directory.GetDirectories(folder).Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileName(sheets);
            if (DesignSheets.AssetTypeOf(name) is not { } assetType)
            {
                problems.Add(new SheetProblem(name, 0, "", "a folder", "a storage registered under its name"));
                continue;
            }
            var asset = DesignSheets.NewAsset(assetType);
            var import = new SheetImport(sheets, asset);
            import.FindResources();
            problems.AddRange(import.Problems);
            if (import.Problems.All(problem => problem.IsWarning))
                problems.AddRange(FindProblems(import, asset));
            problems.AddRange(import.SheetsWithoutClass.Select(sheet => new SheetProblem(sheet, 0, "", "a sheet in \"" + name + "\"", "a class of records for it")));
            found.UnionWith(import.SheetNames);
        }
        // The classes of text tables may do without: all their rows can lie in one file.
        foreach (var type in RecordTypes.Below(typeof(DataStorageNode)))
        {
            if (type.Assembly != except && !typeof(LocalisationDataStorageBaseNode).IsAssignableFrom(type)
                && RecordTypes.SheetOf(type) is { } sheet && !found.Contains(sheet))
                problems.Add(new SheetProblem(sheet, 0, "", "no such sheet", "the records of " + type.Name));
        }
        return [.. problems.Distinct()];
    }

    private static List<SheetProblem> FindProblems(SheetImport import, DataStorageAsset asset)
    {
        import.FillIn(asset);
        asset.Begin();
        try
        {
            return [.. asset.FindProblems(import.RowOf)];
        }
        catch (SheetException other)
        {
            // The rules ask another table, which can't be read.
            return [.. other.Problems];
        }
        finally
        {
            asset.Unload();
        }
    }
}
