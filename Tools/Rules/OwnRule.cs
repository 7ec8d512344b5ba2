using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Rules;

/// <summary>
/// Static state that can be written outlives the game that wrote it, so it is a build error outside the engine's host.
/// Read-only tables are free, and so are properties with a body of their own: they store nothing.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class OwnRule : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor rule = new(
        "OWN001", "Static state outlives the running game",
        "Static '{0}' would outlive the running game and surprise the next one: keep the value in a small class X and reach it by Host.Own<X>(), "
            + "as in 'static … {0} {{ get => Host.Own<X>().{0}; set => Host.Own<X>().{0} = value; }}'",
        "Engine", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterSymbolAction(Check, SymbolKind.NamedType);
    }

    private static void Check(SymbolAnalysisContext context)
    {
        if (IsHost((INamedTypeSymbol)context.Symbol))
            return;
        foreach (var member in ((INamedTypeSymbol)context.Symbol).GetMembers())
        {
            if (!member.IsStatic || !Stores(member))
                continue;
            var written = (member as IFieldSymbol)?.AssociatedSymbol ?? member;
            context.ReportDiagnostic(Diagnostic.Create(rule, written.Locations[0], written.Name));
        }
    }

    private static bool Stores(ISymbol member) => member switch
    {
        // Also the hidden field behind a property that stores its value.
        IFieldSymbol field => !field.IsConst && !field.IsReadOnly,
        IEventSymbol { IsAbstract: false } news => news.DeclaringSyntaxReferences.Any(place => place.GetSyntax() is VariableDeclaratorSyntax),
        _ => false,
    };

    private static bool IsHost(INamedTypeSymbol? type)
    {
        for (; type != null; type = type.ContainingType)
        {
            if (type is { Name: "Host", ContainingType: null, ContainingNamespace: { Name: "Engine", ContainingNamespace.IsGlobalNamespace: true } })
                return true;
        }
        return false;
    }
}
