namespace Halvik.DataManagement;

/// <summary>A mistake in a sheet, told so that its author finds the cell: rows count as in a spreadsheet, the header being row 1.</summary>
public sealed record SheetProblem(string Sheet, int Row, string Column, string Found, string Expected, bool IsWarning = false)
{
    public override string ToString()
    {
        var found = Found.Length > 60 ? Found[..60] + "…" : Found;
        var place = (Row > 0 ? $", row {Row}" : "") + (Column == "" ? "" : $", column \"{Column}\"");
        return $"Sheet \"{Sheet}\"{place}: found {(found == "" ? "nothing" : $"\"{found}\"")}, expected {Expected}.";
    }
}

/// <summary>Sheets could not become records. Lists everything that is wrong, not only the first mistake.</summary>
public sealed class SheetException(string folder, IReadOnlyList<SheetProblem> problems)
    : Exception($"The sheets of '{folder}' cannot be read:{Environment.NewLine}" + string.Join(Environment.NewLine, problems))
{
    public IReadOnlyList<SheetProblem> Problems { get; } = problems;
}
