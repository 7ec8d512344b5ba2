/*
 * Copies object trees and lists of assets in two passes that share the list of sources and the
 * copy field on each source. Tree and Assets first fill both, then a Plan per type moves the
 * stored fields, while Value decides for each reference whether to follow a twin, build a new
 * container or keep what is there. Forget clears the marks at the end. Plans are static and
 * outlive a run, and change from reflection to emitted code once a type is run often. Since the
 * marks sit on the sources themselves, two runs over the same objects must not overlap.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;

namespace Engine;

/// <summary>
/// One act of copying. First every object, component and asset gets an empty twin, then stored values are copied,
/// and references inside lead to the twins. References to the outside are kept.
/// </summary>
public sealed class Copies
{
    private static readonly ConcurrentDictionary<Type, Plan> plans = new();

    private readonly List<EngineObject> sources = [];

    /// <summary>Where a reference leads in the copy: to the twin, or outside as before.</summary>
    public T? Of<T>(T? thing) where T : class => thing is EngineObject { copy: { } twin } ? (T)(object)twin : thing;

    /// <summary>Copies the stored fields of one thing to another of the same type.</summary>
    public void Fields(object from, object to) => PlanOf(from.GetType()).Run(from, to, this);

    internal SceneObject Tree(SceneObject source)
    {
        try
        {
            var twin = MakeTwins(source);
            // Values wait until the whole tree has twins, so that a part near the root can refer
            // to one in a later child.
            foreach (var from in sources)
            {
                // Scene objects are in the list too, but their tag and layer were set in
                // MakeTwins. The transform is a component and takes its values here.
                if (from is Component part)
                    part.Kind.Copying.Run(part, part.copy!, this);
            }
            return twin;
        }
        finally
        {
            // Also when a constructor or a field throws: a mark left behind would lead the next
            // copying to a twin of this one.
            Forget();
        }
    }

    /// <summary>
    /// The twins come back in the order of the assets given.
    /// </summary>
    internal List<DataAsset> Assets(IReadOnlyList<DataAsset> assets)
    {
        try
        {
            var twins = new List<DataAsset>(assets.Count);
            foreach (var asset in assets)
            {
                var twin = (DataAsset)Make(asset.GetType());
                asset.copy = twin;
                sources.Add(asset);
                twins.Add(twin);
            }
            // A second pass, because an asset may refer to one further down the list. One that is
            // not in the list has no mark, so source and copy share it.
            foreach (var asset in assets)
            {
                ((DataAsset)asset.copy!).Name = asset.Name;
                Fields(asset, asset.copy!);
            }
            return twins;
        }
        finally
        {
            Forget();
        }
    }

    private SceneObject MakeTwins(SceneObject source)
    {
        var twin = source.MakeTwin();
        twin.Tag = source.Tag;
        twin.Layer = source.Layer;
        Remember(source, twin);
        Remember(source.Transform, twin.Transform);
        // Parts are added in the order of the source, because ComponentCopying.Copy finds the
        // matching part by its place in the list.
        foreach (var part in source.ComponentList)
        {
            // The twin already has its transform, paired above. A destroyed part gets no twin, so
            // a reference to it still leads to the destroyed one and goes on counting as missing.
            if (part is Transform || part.Destroyed)
                continue;
            var copy = (Component)part.Kind.Copying.Make();
            copy.Kind = part.Kind;
            Remember(part, copy);
            twin.Add(copy);
        }
        foreach (var child in source.ChildList)
            twin.Add(MakeTwins(child));
        return twin;
    }

    /// <summary>
    /// Mark and list entry belong together: Forget only clears the sources that are listed.
    /// </summary>
    private void Remember(EngineObject source, EngineObject twin)
    {
        source.copy = twin;
        sources.Add(source);
    }

    private void Forget()
    {
        foreach (var source in sources)
            source.copy = null;
        sources.Clear();
    }

    private static object Make(Type type) => PlanOf(type).Make();

    internal static Plan PlanOf(Type type) => plans.TryGetValue(type, out var plan) ? plan : plans.GetOrAdd(type, static type => new Plan(type));

    /// <summary>
    /// Rebuilds records, arrays, lists and maps level by level. Only engine objects remember their
    /// twin, so a record reached through two fields becomes two records.
    /// </summary>
    private object? Value(object? value)
    {
        switch (value)
        {
            // A struct is passed on whole: references inside it still lead to the originals.
            case null or string or ValueType:
                return value;
            case EngineObject thing:
                return thing.copy ?? value;
            case Press press:
                return press.For(this);
            case IRecord:
                var record = Make(value.GetType());
                Fields(value, record);
                return record;
            case Array array:
                var items = (Array)array.Clone();
                // The clone of an int[] is complete as it is, without boxing each number. Other
                // elements go through Value one by one.
                if (!array.GetType().GetElementType()!.IsPrimitive)
                {
                    for (var i = 0; i < items.Length; i++)
                        items.SetValue(Value(items.GetValue(i)), i);
                }
                return items;
            // Only List<> itself matches. A list type derived from it, if it is no record, ends in
            // the default case and is shared with the source.
            case IList list when value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>):
                var copy = (IList)Make(type);
                foreach (var item in list)
                    copy.Add(Value(item));
                return copy;
            case IDictionary map when value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(Dictionary<,>):
                var pairs = (IDictionary)Make(type);
                // Keys are translated too, so a map keyed by parts of the tree is keyed by their
                // twins.
                foreach (DictionaryEntry pair in map)
                    pairs.Add(Value(pair.Key)!, Value(pair.Value));
                return pairs;
            default:
                return value;
        }
    }

    /// <summary>Which fields of a type are stored, and how to make a fresh one.</summary>
    internal sealed class Plan
    {
        // Reflection is quick to begin with; a type that is copied all the time earns a method of its own.
        private const int UsesBeforeCompiling = 100;

        private readonly Type type;
        /// <summary>
        /// Plain fields are assigned as they stand; deep ones hold references that must pass
        /// through Value.
        /// </summary>
        private readonly FieldInfo[] plain, deep;
        private Func<object>? maker;
        private Action<object, object, Copies>? compiled;
        private int uses;

        public Plan(Type type)
        {
            this.type = type;
            var stored = new List<FieldInfo>();
            // Goes up type by type, since reflection does not show a base type's private fields on
            // the derived type. It stops before EngineObject, so that the twin mark and the
            // destroyed state are not copied.
            for (var at = type; at is not null && at != typeof(object) && at != typeof(EngineObject); at = at.BaseType)
            {
                foreach (var field in at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                {
                    if (IsStored(field))
                        stored.Add(field);
                }
            }
            plain = [.. stored.Where(field => field.FieldType.IsValueType || field.FieldType == typeof(string))];
            deep = [.. stored.Except(plain)];
        }

        public object Make()
        {
            // Empty before compiling, and for good if the type has no constructor without
            // arguments.
            if (maker is not null)
                return maker();
            try
            {
                return Activator.CreateInstance(type, nonPublic: true)!;
            }
            catch (MissingMethodException)
            {
                throw new InvalidOperationException($"{type.Name} cannot be copied: it needs a constructor without arguments.");
            }
        }

        public void Run(object from, object to, Copies copies)
        {
            if (compiled is not null)
            {
                compiled(from, to, copies);
                return;
            }
            foreach (var field in plain)
                field.SetValue(to, field.GetValue(from));
            foreach (var field in deep)
                field.SetValue(to, copies.Value(field.GetValue(from)));
            // Runs 1 to 100 go by reflection, and the 100th compiles at its end; run 101 is the
            // first to use the result.
            if (++uses != UsesBeforeCompiling)
                return;
            compiled = Compile();
            maker = CompileMaker();
        }

        private Func<object>? CompileMaker()
        {
            if (type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is not { } constructor)
                return null;
            var method = new DynamicMethod($"Make {type.Name}", typeof(object), [], type, skipVisibility: true);
            var code = method.GetILGenerator();
            code.Emit(OpCodes.Newobj, constructor);
            code.Emit(OpCodes.Ret);
            return method.CreateDelegate<Func<object>>();
        }

        /// <summary>
        /// Emits one assignment per field: to.field = from.field for plain ones, to.field = (its
        /// type)copies.Value(from.field) for deep ones. Skipping visibility lets it reach private
        /// fields and Value.
        /// </summary>
        private Action<object, object, Copies> Compile()
        {
            var method = new DynamicMethod($"Copy {type.Name}", null, [typeof(object), typeof(object), typeof(Copies)], type, skipVisibility: true);
            var code = method.GetILGenerator();
            var from = code.DeclareLocal(type);
            var to = code.DeclareLocal(type);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Castclass, type);
            code.Emit(OpCodes.Stloc, from);
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Castclass, type);
            code.Emit(OpCodes.Stloc, to);
            foreach (var field in plain)
            {
                // The target is pushed before the value, because Stfld takes the value from the
                // top of the stack and the object from beneath it.
                code.Emit(OpCodes.Ldloc, to);
                code.Emit(OpCodes.Ldloc, from);
                code.Emit(OpCodes.Ldfld, field);
                code.Emit(OpCodes.Stfld, field);
            }
            foreach (var field in deep)
            {
                code.Emit(OpCodes.Ldloc, to);
                code.Emit(OpCodes.Ldarg_2);
                code.Emit(OpCodes.Ldloc, from);
                code.Emit(OpCodes.Ldfld, field);
                code.Emit(OpCodes.Call, typeof(Copies).GetMethod(nameof(Value), BindingFlags.Instance | BindingFlags.NonPublic)!);
                // Value returns an object, so the field's type must be restored; null passes the
                // cast. No unboxing is needed, as value types are all plain.
                code.Emit(OpCodes.Castclass, field.FieldType);
                code.Emit(OpCodes.Stfld, field);
            }
            code.Emit(OpCodes.Ret);
            return method.CreateDelegate<Action<object, object, Copies>>();
        }

        /// <summary>
        /// The exclusions come first, so even a public field stays out if it is readonly, marked as
        /// not stored or a delegate; the twin keeps what its constructor put there. For records,
        /// the field &lt;Size&gt;k__BackingField yields the name Size, which must be a public
        /// property with a setter.
        /// </summary>
        private static bool IsStored(FieldInfo field)
        {
            if (field.IsInitOnly || field.IsDefined(typeof(NotStoredAttribute)) || typeof(Delegate).IsAssignableFrom(field.FieldType))
                return false;
            if (field.IsPublic || field.IsDefined(typeof(StoredAttribute)))
                return true;
            // Records may keep their values in automatic properties.
            return typeof(IRecord).IsAssignableFrom(field.DeclaringType) && field.Name.StartsWith('<')
                && field.DeclaringType!.GetProperty(field.Name[1..field.Name.IndexOf('>')]) is { CanWrite: true };
        }
    }
}
