/*
 * Reads one CSV file into trimmed column names and rows of untouched texts, and finds columns by
 * name. Read parses the file and passes each row to Add, which takes the first as header and
 * checks the others against it. Mistakes are added to the caller's list, and reading goes on where
 * it can. Later, shapes mark the columns they read with Use, and ReportUnknownColumns names the
 * rest.
 */
using System.Globalization;
using System.Text;
using CsvHelper;
using CsvHelper.Configuration;

namespace Halvik.DataManagement;

/// <summary>A sheet as it was typed: column names and rows of texts.</summary>
internal sealed class Sheet
{
    /// <summary>
    /// Indexes into Columns. An index missing here at the end is reported as unknown.
    /// </summary>
    private readonly HashSet<int> used = [];

    private Sheet(string name) => Name = name;

    public string Name { get; }
    public string[] Columns { get; private set; } = [];
    public List<Row> Rows { get; } = [];

    /// <summary>Some class takes its records from here.</summary>
    public bool HasReader { get; set; }

    /// <summary>
    /// Number counts from the header as 1; Cells is always as long as Columns, because Add turns
    /// other rows away.
    /// </summary>
    public readonly record struct Row(int Number, string[] Cells);

    public static Sheet Read(string file, List<SheetProblem> problems)
    {
        var sheet = new Sheet(System.IO.Path.GetFileNameWithoutExtension(file));
        // A set, so a row with several stray quotes is reported once.
        var badRows = new HashSet<int>();
        // The BadDataFound callback reads this variable when it is called, so it must move on only
        // after a row is done. Blank lines are not ignored, as skipping them would shift all later
        // numbers.
        var row = 1;
        var configuration = new CsvConfiguration(CultureInfo.InvariantCulture)
        {
            IgnoreBlankLines = false,
            BadDataFound = _ => badRows.Add(row),
        };
        try
        {
            // With throwOnInvalidBytes a file in another encoding ends in the catch below instead
            // of filling cells with replacement characters.
            using var reader = new StreamReader(file, new UTF8Encoding(encoderShouldEmitUTF8Identifier: true, throwOnInvalidBytes: true));
            using var parser = new CsvParser(reader, configuration);
            for (; parser.Read(); row++)
                sheet.Add(row, parser.Record!, problems);
        }
        catch (DecoderFallbackException)
        {
            // Rows read so far stay in the sheet, but this problem is no warning, so the import
            // will refuse to fill an asset.
            problems.Add(new SheetProblem(sheet.Name, row, "", "bytes that are no text", "a file saved as UTF-8"));
        }
        foreach (var bad in badRows)
            problems.Add(new SheetProblem(sheet.Name, bad, "", "a stray quotation mark", "cells with commas, quotes or line breaks inside a pair of quotes"));
        if (sheet.Columns.Length == 0)
            problems.Add(new SheetProblem(sheet.Name, 1, "", "", "a row of column names"));
        return sheet;
    }

    /// <summary>
    /// Answers -1 when there is no such column, and the first one when a name is repeated.
    /// </summary>
    public int Find(string column) => Array.FindIndex(Columns, name => name.Equals(column, StringComparison.OrdinalIgnoreCase));

    /// <summary>The column called like a field: "displayName" finds "Display Name".</summary>
    public int FindByField(string field) =>
        Find(field) is var exact and >= 0 ? exact : Array.FindIndex(Columns, name => name.Replace(" ", "").Equals(field, StringComparison.OrdinalIgnoreCase));

    public void Use(int column) => used.Add(column);

    public void ReportUnknownColumns(List<SheetProblem> problems)
    {
        for (var i = 0; i < Columns.Length; i++)
        {
            if (!used.Contains(i))
                problems.Add(new SheetProblem(Name, 1, Columns[i], Columns[i], "only columns that the records know"));
        }
    }

    private void Add(int number, string[] cells, List<SheetProblem> problems)
    {
        if (number == 1)
        {
            Columns = Array.ConvertAll(cells, cell => cell.Trim());
            foreach (var repeated in Columns.GroupBy(name => name.ToLowerInvariant()).Where(group => group.Count() > 1))
                problems.Add(new SheetProblem(Name, 1, repeated.First(), repeated.First(), "each column once"));
            return;
        }
        // Tested before the number of cells, so that an empty line between or after the rows is no
        // mistake.
        if (Array.TrueForAll(cells, cell => cell == ""))
            return;
        // A row with 4 cells under 3 columns is reported and dropped, which lets fillers index
        // cells without a check.
        if (cells.Length != Columns.Length)
            problems.Add(new SheetProblem(Name, number, "", cells.Length + " cells", Columns.Length + ", one for each column"));
        else
            Rows.Add(new Row(number, cells));
    }
}
