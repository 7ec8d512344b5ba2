using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Tests.Tools;

/// <summary>A little code that one of the compiler's rules reads.</summary>
internal static class RuleStory
{
    public static string[] Findings(DiagnosticAnalyzer rule, string code, string file = "")
    {
        var folder = Path.GetDirectoryName(typeof(object).Assembly.Location)!;
        var library = new[] { "System.Private.CoreLib", "System.Runtime", "System.Linq", "System.Collections" }
            .Select(name => MetadataReference.CreateFromFile(Path.Combine(folder, name + ".dll")));
        var tree = CSharpSyntaxTree.ParseText(code, new CSharpParseOptions(LanguageVersion.Latest), file);
        // Also rules that a folder must switch on.
        var wanted = rule.SupportedDiagnostics.ToDictionary(one => one.Id, static _ => ReportDiagnostic.Error);
        var compilation = CSharpCompilation.Create("Story", [tree], library, new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, specificDiagnosticOptions: wanted));

        // A story that does not compile would prove nothing.
        Assert.That(compilation.GetDiagnostics().Where(one => one.Severity == DiagnosticSeverity.Error), Is.Empty);
        var found = compilation.WithAnalyzers(ImmutableArray.Create(rule)).GetAnalyzerDiagnosticsAsync().Result;
        return [.. found.Select(one => one.GetMessage())];
    }
}
