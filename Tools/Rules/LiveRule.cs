/*
 * Reports code that asks an engine object for null or for its type in a way that overlooks
 * destroyed objects. For each compilation that knows Engine.EngineObject, one ObjectTypes is made
 * and shared by all callbacks. Check looks at a single operation, finds the value that is asked,
 * and reports it if ObjectTypes says that an engine object may stand behind its type. Findings on
 * open type parameters go to Fillings instead, which collects type arguments during the analysis
 * and decides at the end of the compilation.
 */
using System.Collections.Concurrent;
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Rules;

/// <summary>
/// A destroyed engine object counts as missing, but only <c>==</c> and <c>.Live</c> know that. Whatever else asks
/// for null, or for a type, is a build error on engine objects unless <c>.Live</c> stands before it.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LiveRule : DiagnosticAnalyzer
{
    /// <summary>
    /// The first gap takes the construct that asks, such as '?.', and the second the text to write
    /// instead.
    /// </summary>
    private static readonly DiagnosticDescriptor rule = new(
        "LIVE001", "A destroyed object passes for a present one",
        "{0} takes a destroyed object for a present one: write {1}", "Engine", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
            // Without the engine's root type there is nothing to look for, and no further action
            // is registered.
            if (start.Compilation.GetTypeByMetadataName("Engine.EngineObject") is not { } root)
                return;
            // Callbacks may run at the same time, which is why the collections in ObjectTypes and
            // Fillings that they write to are concurrent ones.
            var types = new ObjectTypes(start.Compilation, root);
            start.RegisterOperationAction(operation => new Check(operation, types).Run(),
                OperationKind.ConditionalAccess, OperationKind.Coalesce, OperationKind.CoalesceAssignment,
                OperationKind.IsType, OperationKind.IsPattern, OperationKind.Switch, OperationKind.SwitchExpression,
                OperationKind.Binary, OperationKind.Invocation);
            // Notes the type arguments of each call and creation, whether or not a finding waits
            // for them: the finding may turn up later than the call that decides it.
            start.RegisterOperationAction(operation => types.Fillings.Note(operation.Operation), OperationKind.Invocation, OperationKind.ObjectCreation);
            start.RegisterCompilationEndAction(end => types.Fillings.Report(end, types));
        });
    }

    private readonly struct Check(OperationAnalysisContext context, ObjectTypes types)
    {
        public void Run()
        {
            switch (context.Operation)
            {
                case IConditionalAccessOperation access:
                    Ask(access.Operation, "'?.'", "{0}.Live?.");
                    break;
                case ICoalesceOperation coalesce:
                    Ask(coalesce.Value, "'??'", "{0}.Live ??");
                    break;
                case ICoalesceAssignmentOperation assignment:
                    Ask(assignment.Target, "'??='", "{0} = {0}.Live ??");
                    break;
                case IIsTypeOperation isType:
                    AskPattern(isType.ValueOperand, isType.TypeOperand, "'is'");
                    break;
                case IIsPatternOperation isPattern:
                    Walk(isPattern.Pattern, isPattern.Value, "'is'");
                    break;
                case ISwitchExpressionOperation choice:
                    // The arms all ask the same value, so the first report ends the search.
                    foreach (var arm in choice.Arms)
                    {
                        if (Walk(arm.Pattern, choice.Value, "'switch'"))
                            break;
                    }
                    break;
                case ISwitchOperation choice:
                    WalkClauses(choice);
                    break;
                // OperatorMethod is null only for the built-in comparison. Where the engine's own
                // == is chosen, that operator is set and the case does not apply.
                case IBinaryOperation { OperatorKind: BinaryOperatorKind.Equals or BinaryOperatorKind.NotEquals, OperatorMethod: null } comparison:
                    Compare(comparison.LeftOperand, comparison.RightOperand, comparison.OperatorKind == BinaryOperatorKind.Equals ? "==" : "!=");
                    break;
                case IInvocationOperation { TargetMethod: { Name: nameof(ReferenceEquals), ContainingType.SpecialType: SpecialType.System_Object } } call:
                    CompareReferences(call);
                    break;
            }
        }

        /// <summary>
        /// For "a.b ?? c" the value is "a.b" and the advice becomes "a.b.Live ??". The type is read
        /// beneath implicit conversions, so an engine object that is converted to an interface
        /// still counts.
        /// </summary>
        private void Ask(IOperation value, string how, string instead)
        {
            if (types.MayHide(Bare(value).Type) && !IsSafe(value))
                Report(value, how, string.Format(instead, Text(value)));
        }

        /// <summary>
        /// Two ways lead to a report: the value's own type may hide an engine object, or the wanted
        /// type is one, as in "thing is Boat" with thing declared as object. Questions for null
        /// pass no wanted type, so there only the value's type decides.
        /// </summary>
        private bool AskPattern(IOperation value, ITypeSymbol? wanted, string how)
        {
            if (IsSafe(value) || !(types.MayHide(Bare(value).Type) || types.IsObject(wanted)))
                return false;
            Report(value, how, $"{Text(value)}.Live");
            return true;
        }

        private void WalkClauses(ISwitchOperation choice)
        {
            foreach (var part in choice.Cases)
            {
                foreach (var clause in part.Clauses)
                {
                    if (clause is IPatternCaseClauseOperation pattern && Walk(pattern.Pattern, choice.Value, "'switch'"))
                        return;
                    // An old-style "case null:" is no pattern and needs a test of its own. Default
                    // clauses and other constants ask for nothing that this rule covers.
                    if (clause is ISingleValueCaseClauseOperation { Value.ConstantValue: { HasValue: true, Value: null } } && AskPattern(choice.Value, null, "'switch'"))
                        return;
                }
            }
        }

        /// <summary>True once something was reported: one message is enough for one value.</summary>
        private bool Walk(IPatternOperation pattern, IOperation value, string how)
        {
            switch (pattern)
            {
                case INegatedPatternOperation not:
                    // "is not null" asks the same question as "is null", so the negation is simply
                    // taken off.
                    return Walk(not.Pattern, value, how);
                case IBinaryPatternOperation both:
                    return Walk(both.LeftPattern, value, how) || Walk(both.RightPattern, value, how);
                case IConstantPatternOperation { Value.ConstantValue: { HasValue: true, Value: null } }:
                    return AskPattern(value, null, how);
                case ITypePatternOperation type:
                    return AskPattern(value, type.MatchedType, how);
                // A pattern like "var x" matches null too and asks nothing; only a declaration
                // with a type does.
                case IDeclarationPatternOperation { MatchesNull: false } declaration:
                    return AskPattern(value, declaration.MatchedType, how);
                case IRecursivePatternOperation parts:
                    return WalkParts(parts, value, how);
                default:
                    return false;
            }
        }

        private bool WalkParts(IRecursivePatternOperation parts, IOperation value, string how)
        {
            // With a tuple written in place, as in "(a, b) is (null, _)", each part is checked
            // against its own element. For any other value the list is empty and the loop does
            // nothing.
            var elements = (Bare(value) as ITupleOperation)?.Elements ?? [];
            for (var i = 0; i < parts.DeconstructionSubpatterns.Length && i < elements.Length; i++)
            {
                if (Walk(parts.DeconstructionSubpatterns[i], elements[i], how))
                    return true;
            }
            // In "x is { Live: { } }" the pattern asks .Live itself, so the question to x is not
            // reported. A plain "x is { }" is.
            var asksLive = parts.PropertySubpatterns.Any(part => part.Member is IMemberReferenceOperation { Member.Name: "Live" });
            if (!asksLive && AskPattern(value, parts.MatchedType, how))
                return true;
            // Goes on into the nested patterns with the property as the new value, so that "x is {
            // Live: not null, Target: null }" is still reported for Target. What stands under Live
            // needs no check.
            foreach (var part in parts.PropertySubpatterns)
            {
                if (part.Member is IMemberReferenceOperation { Member.Name: not "Live" } member && Walk(part.Pattern, member, how))
                    return true;
            }
            return false;
        }

        private void Compare(IOperation left, IOperation right, string sign)
        {
            // One side with .Live is enough: it is already null for a destroyed object, so the
            // comparison gives the right answer.
            if (IsSafe(left) || IsSafe(right))
                return;
            // Reports one side only, the left one if both may hide an object.
            var hidden = types.MayHide(Bare(left).Type) ? left : types.MayHide(Bare(right).Type) ? right : null;
            if (hidden != null)
                Report(hidden, $"'{sign}' compares bare references here and", $"{Text(hidden)}.Live {sign}");
        }

        private void CompareReferences(IInvocationOperation call)
        {
            if (call.Arguments.Length != 2)
                return;
            IOperation left = call.Arguments[0].Value, right = call.Arguments[1].Value;
            // Uses IsObject and not MayHide: the advice is == or !=, which knows about destroyed
            // objects only where the static type is an engine object, and not on an interface.  A
            // call under a unary operator, as in "!ReferenceEquals(a, b)", gets the advice "a !=
            // b".
            if (!IsSafe(left) && !IsSafe(right) && (types.IsObject(Bare(left).Type) || types.IsObject(Bare(right).Type)))
                Report(left, "'ReferenceEquals'", $"{Text(left)} {(call.Parent is IUnaryOperation ? "!=" : "==")} {Text(right)}");
        }

        private void Report(IOperation at, string how, string instead)
        {
            var found = Diagnostic.Create(rule, at.Syntax.GetLocation(), how, instead);
            // A parameter with no constraint types, such as "where T : class", does not tell
            // whether T is an engine object, so the finding waits in Fillings. All others are
            // reported at once.
            if (Bare(at).Type is ITypeParameterSymbol { ConstraintTypes.Length: 0 } open)
                types.Fillings.Wait(open, found);
            else
                context.ReportDiagnostic(found);
        }

        private static string Text(IOperation value)
        {
            var syntax = Bare(value).Syntax;
            var text = syntax.ToString();
            // Long or many-lined code would make the message unreadable, so it is replaced by "x".
            if (text.Length > 60 || text.Contains('\n'))
                return "x";
            // These forms bind more loosely than a member access: "a as B" must become "(a as B)"
            // before ".Live" can follow.
            return syntax is BinaryExpressionSyntax or CastExpressionSyntax or AwaitExpressionSyntax or ConditionalExpressionSyntax ? $"({text})" : text;
        }

        /// <summary>The value without the conversions that the compiler added.</summary>
        private static IOperation Bare(IOperation value)
        {
            // Stops at a conversion that someone wrote, and at one with an operator method, since
            // that one runs code and may yield another object.
            while (value is IConversionOperation { IsImplicit: true, OperatorMethod: null } conversion)
                value = conversion.Operand;
            return value;
        }

        /// <summary>An object that runs code of its own, a value after .Live, and a reference that someone cast to object on purpose.</summary>
        private static bool IsSafe(IOperation value)
        {
            // Bare leaves written casts alone, so "(object)x" is still visible here as a
            // conversion to object and counts as intended.
            value = Bare(value);
            return value is IInstanceReferenceOperation
                || value is IConversionOperation { Type.SpecialType: SpecialType.System_Object }
                || EndsLive(value.Syntax);
        }

        /// <summary>
        /// Judges by syntax whether the result comes from .Live, looking through parentheses, "!",
        /// casts and "as". For "a ?? b.Live" only the right side counts, as the left one is checked
        /// by its own '??'. A conditional needs .Live in both branches.
        /// </summary>
        private static bool EndsLive(SyntaxNode? value) => value switch
        {
            MemberAccessExpressionSyntax access => access.Name.Identifier.ValueText == "Live",
            MemberBindingExpressionSyntax binding => binding.Name.Identifier.ValueText == "Live",
            ConditionalAccessExpressionSyntax chain => EndsLive(chain.WhenNotNull),
            ParenthesizedExpressionSyntax inner => EndsLive(inner.Expression),
            PostfixUnaryExpressionSyntax forgiven when forgiven.IsKind(SyntaxKind.SuppressNullableWarningExpression) => EndsLive(forgiven.Operand),
            CastExpressionSyntax cast => EndsLive(cast.Expression),
            BinaryExpressionSyntax converted when converted.IsKind(SyntaxKind.AsExpression) => EndsLive(converted.Left),
            BinaryExpressionSyntax either when either.IsKind(SyntaxKind.CoalesceExpression) => EndsLive(either.Right),
            ConditionalExpressionSyntax choice => EndsLive(choice.WhenTrue) && EndsLive(choice.WhenFalse),
            _ => false,
        };
    }

    /// <summary>Knows behind which types an engine object may stand.</summary>
    private sealed class ObjectTypes(Compilation compilation, INamedTypeSymbol root)
    {
        /// <summary>
        /// Remembers the answer of Find for each type, as the same types are asked about again and
        /// again.
        /// </summary>
        private readonly ConcurrentDictionary<ITypeSymbol, bool> known = new(SymbolEqualityComparer.Default);
        /// <summary>
        /// The search through whole assemblies runs once, and only when the first interface is
        /// asked about.
        /// </summary>
        private readonly Lazy<HashSet<ISymbol>> implemented = new(() => Implemented(compilation, root));

        public Fillings Fillings { get; } = new();

        /// <summary>
        /// True if the type is the root or inherits from it, or is a type parameter with such a
        /// constraint, also by way of another parameter. Interfaces are never objects here; MayHide
        /// handles them.
        /// </summary>
        public bool IsObject(ITypeSymbol? type)
        {
            for (var at = type; at != null; at = at.BaseType)
            {
                if (SymbolEqualityComparer.Default.Equals(at, root))
                    return true;
            }
            return type is ITypeParameterSymbol parameter && parameter.ConstraintTypes.Any(IsObject);
        }

        /// <summary>
        /// Wider than IsObject: it also accepts interfaces behind which an engine object may stand,
        /// and parameters with only a class constraint. Value types are turned away before the
        /// cache.
        /// </summary>
        public bool MayHide(ITypeSymbol? type) => type != null && !type.IsValueType && known.GetOrAdd(type, Find);

        private bool Find(ITypeSymbol type) => type switch
        {
            ITypeParameterSymbol { ConstraintTypes.Length: > 0 } parameter => parameter.ConstraintTypes.Any(MayHide),
            // Without a constraint to classes there is no .Live to write, and most such code holds plain values.
            ITypeParameterSymbol parameter => parameter.HasReferenceTypeConstraint,
            INamedTypeSymbol { TypeKind: TypeKind.Interface } face => implemented.Value.Contains(face.OriginalDefinition)
                || Marked(face) || face.AllInterfaces.Any(Marked),
            _ => IsObject(type),
        };

        /// <summary>
        /// The attribute marks an interface by hand, and Find also looks for it on the interfaces
        /// that the asked one extends.
        /// </summary>
        private static bool Marked(INamedTypeSymbol face) =>
            face.GetAttributes().Any(one => one.AttributeClass is { Name: "HidesObjectsAttribute", ContainingNamespace.Name: "Engine" });

        /// <summary>Our own interfaces that engine objects implement. The library's, such as IEnumerable, say nothing about objects.</summary>
        private static HashSet<ISymbol> Implemented(Compilation compilation, INamedTypeSymbol root)
        {
            var found = new HashSet<ISymbol>(SymbolEqualityComparer.Default);
            var engine = root.ContainingAssembly;
            // Keeps the engine and the assemblies that refer to it, the compiled one included. One
            // without that reference cannot declare a class that inherits directly from the
            // engine's root.
            var ours = compilation.SourceModule.ReferencedAssemblySymbols.Append(compilation.Assembly)
                .Where(one => SymbolEqualityComparer.Default.Equals(one, engine)
                    || one.Modules.Any(module => module.ReferencedAssemblies.Any(name => name.Name == engine.Name)))
                .ToImmutableHashSet<ISymbol>(SymbolEqualityComparer.Default);
            foreach (var assembly in ours)
                Search(((IAssemblySymbol)assembly).GlobalNamespace);
            return found;

            void Search(INamespaceOrTypeSymbol place)
            {
                foreach (var member in place.GetMembers())
                {
                    // Original definitions make IHolder<int> and IHolder<string> one entry. The
                    // filter drops interfaces from elsewhere, which would otherwise put nearly any
                    // IDisposable under the rule.
                    if (member is INamedTypeSymbol type && Inherits(type))
                        found.UnionWith(type.AllInterfaces.Select(face => face.OriginalDefinition).Where(face => ours.Contains(face.ContainingAssembly)));
                    // Types are places as well, so nested classes are searched too.
                    if (member is INamespaceOrTypeSymbol inner)
                        Search(inner);
                }
            }

            bool Inherits(INamedTypeSymbol type)
            {
                for (var at = type.BaseType; at != null; at = at.BaseType)
                {
                    if (SymbolEqualityComparer.Default.Equals(at, root))
                        return true;
                }
                return false;
            }
        }
    }

    /// <summary>
    /// What open type parameters are filled with. A plain "where T : class" says nothing about objects, so its findings wait
    /// until the project is seen whole, and count only if an engine object ever stands for T.
    /// </summary>
    private sealed class Fillings
    {
        private readonly ConcurrentBag<(ITypeParameterSymbol Open, Diagnostic Found)> waiting = [];
        /// <summary>
        /// Serves as a set that many threads can add to; the value true carries no meaning.
        /// </summary>
        private readonly ConcurrentDictionary<(ISymbol Open, ISymbol Filling), bool> fillings = new();

        /// <summary>
        /// The original definition is the form in which Note stores its keys, so that Report can
        /// match the two.
        /// </summary>
        public void Wait(ITypeParameterSymbol open, Diagnostic found) => waiting.Add((open.OriginalDefinition, found));

        public void Note(IOperation operation)
        {
            if (operation is IInvocationOperation call)
                Note(call.TargetMethod.OriginalDefinition.TypeParameters, call.TargetMethod.TypeArguments);
            // A call fills the parameters of the type that declares the method, a creation those
            // of the created type. Walking up the bases finds fillings in declarations: with
            // "class Fleet : Store<Boat>", "new Fleet()" notes Boat for Store's parameter.
            var type = operation is IInvocationOperation { TargetMethod.ContainingType: { } place } ? place : operation.Type as INamedTypeSymbol;
            for (; type != null; type = type.BaseType)
                Note(type.OriginalDefinition.TypeParameters, type.TypeArguments);
        }

        public void Report(CompilationAnalysisContext context, ObjectTypes types)
        {
            if (waiting.IsEmpty)
                return;
            var filled = new HashSet<ISymbol>(SymbolEqualityComparer.Default);
            int before;
            do
            {
                // Again until nothing is new: one T may be handed on as another's.
                before = filled.Count;
                foreach (var (open, filling) in fillings.Keys)
                {
                    // A filling that is itself an open parameter counts only once it is known to
                    // be filled by an object. If Outer<T> calls Inner<T> and someone calls
                    // Outer<Boat>, one round may add only Outer's T, the next adds Inner's, and a
                    // last one finds nothing new. The set only grows, so the loop ends.
                    if (filling is ITypeParameterSymbol { ConstraintTypes.Length: 0 } ? filled.Contains(filling) : types.MayHide((ITypeSymbol)filling))
                        filled.Add(open);
                }
            }
            while (filled.Count > before);
            foreach (var (open, found) in waiting)
            {
                if (filled.Contains(open))
                    context.ReportDiagnostic(found);
            }
        }

        private void Note(ImmutableArray<ITypeParameterSymbol> open, ImmutableArray<ITypeSymbol> filled)
        {
            for (var i = 0; i < open.Length; i++)
            {
                // Only parameters with a class constraint can have findings that wait, so fillings
                // of others are not kept. Both arrays run in parallel: position i holds a
                // parameter and its argument.
                if (open[i].HasReferenceTypeConstraint)
                    fillings.TryAdd((open[i], filled[i].OriginalDefinition), true);
            }
        }
    }
}
