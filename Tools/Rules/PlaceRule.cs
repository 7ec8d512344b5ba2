using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Rules;

/// <summary>
/// A component at the end of somebody else's file is found by nobody, and is soon written again. One that others can see
/// lies in a file of its name; one that only its owner needs is private to him.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class PlaceRule : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor rule = new(
        "PLACE001", "A component lies in somebody else's file", "{0} is a component: put it into {0}.cs, or make it private", "Engine", DiagnosticSeverity.Error,
        // Switched on where players' screens are made.
        isEnabledByDefault: false);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterSymbolAction(Check, SymbolKind.NamedType);
    }

    private static void Check(SymbolAnalysisContext context)
    {
        var type = (INamedTypeSymbol)context.Symbol;
        if (type.ContainingType == null && IsComponent(type) && !type.Locations.Any(place => IsOwnFile(place, type.Name)))
            context.ReportDiagnostic(Diagnostic.Create(rule, type.Locations[0], type.Name));
    }

    /// <summary>Also one part of several: <c>Type.Part.cs</c>.</summary>
    private static bool IsOwnFile(Location place, string name) =>
        Path.GetFileName(place.SourceTree?.FilePath ?? "").StartsWith(name + ".", StringComparison.Ordinal);

    private static bool IsComponent(INamedTypeSymbol? type)
    {
        for (type = type?.BaseType; type != null; type = type.BaseType)
        {
            if (type is { Name: "Component", ContainingNamespace: { Name: "Engine", ContainingNamespace.IsGlobalNamespace: true } })
                return true;
        }
        return false;
    }
}
