/*
 * Resolves a tree of Parameter entries in both directions. Query starts at rootParameter and goes
 * down one Parameter per step, with Follow choosing the child, until it meets an entry with an
 * AssetName. Search visits the branches below the root instead and notes the values that lead to
 * an asset. An Alias finds its target through its Parent, which AddChild sets for trees built in
 * code and HasBeenRead for trees read from JSON. Look-ups compare exactly, so a name in upper case
 * finds nothing.
 */
using System.Diagnostics.CodeAnalysis;
using System.Runtime.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Halvik.Utilities.AssetManagement;

/// <summary>
/// Chooses an asset by questions: which weather, which season, which team? Each answer leads to an asset or to the next question.
/// Names are kept in lower case, and queries must ask in lower case, too.
/// </summary>
public sealed class AssetMapping
{
    /// <summary>
    /// The answer that Follow tries when the query has none, or one that the parameter does not
    /// know.
    /// </summary>
    private const string Fallback = "default";
    private const int DeepestNesting = 64;

    /// <summary>
    /// Auto writes a type name for each child, because they are declared as Entry; the root gets
    /// none, and Deserialise states its type itself. MaxDepth is doubled because each nested
    /// Parameter takes two levels of JSON, its own object and its Values.
    /// </summary>
    private static readonly JsonSerializerSettings serialisationSettings = new()
    {
        TypeNameHandling = TypeNameHandling.Auto,
        MaxDepth = 2 * DeepestNesting,
        SerializationBinder = new EntryKinds(),
    };

    /// <summary>
    /// The name is stored as "root", so a query answers the first question under that key until
    /// Modify renames it.
    /// </summary>
    public AssetMapping() => rootParameter = new Parameter("Root");
    public AssetMapping(string json) => Deserialise(json);

    public Parameter? rootParameter { get; private set; }

    /// <summary>A faulty text is refused with its line and place.</summary>
    [MemberNotNull(nameof(rootParameter))]
    public void Deserialise(string json) =>
        rootParameter = JsonConvert.DeserializeObject<Parameter>(json, serialisationSettings) ?? throw new JsonSerializationException("The mapping is empty.");

    public string Serialise() => JsonConvert.SerializeObject(rootParameter, Formatting.Indented, serialisationSettings);

    public string? Query(Dictionary<string, string> query) => Query(new AssetMappingQuery(query));

    /// <summary>
    /// Throws AssetMappingNotFoundException when a parameter has neither the value asked for nor a
    /// default. The path grows with each step only to show in that message how far the query came.
    /// </summary>
    public string? Query(AssetMappingQuery query)
    {
        var path = "";
        for (var parameter = rootParameter; parameter is not null;)
        {
            var entry = Follow(parameter, query, ref path) ?? throw Missing("value for parameter", parameter.Name, path);
            if (entry.AssetName is { } asset)
                return asset;
            parameter = entry as Parameter;
        }
        // Reached when an alias stands for another alias: GetSelf goes one step only, and what it
        // then returns is neither an asset nor a Parameter.
        return null;
    }

    /// <summary>All values that the parameter of that name knows, where the query leads to it.</summary>
    public IReadOnlyCollection<string> FindAllKeys(AssetMappingQuery query, string desiredValue)
    {
        var path = "";
        for (var parameter = rootParameter; parameter is not null;)
        {
            // Unlike Query, this does not take the default for a parameter that the query leaves
            // out. The walk ends there, and it must be the desired one or the search fails. With
            // weather=rain given and "season" desired, it follows rain and stops at season.
            Entry? entry = null;
            if (query.TryGetValue(parameter.Name, out _))
                entry = Follow(parameter, query, ref path);
            else
                path += "/" + parameter.Name + "=";
            // The keys are a live view of the children, with aliases and the default among them,
            // so adding a child while enumerating them throws.
            if (entry is null && parameter.Name == desiredValue)
                return parameter.Children.Keys;
            parameter = entry as Parameter;
        }
        throw Missing("parameters for value", desiredValue, path);
    }

    /// <summary>For each parameter the values that lead to the asset; an empty name means any asset.</summary>
    public Dictionary<string, HashSet<string>> ReverseQuery(string? asset, bool includeAlias, Dictionary<string, string>? filter = null) =>
        Search(asset, searchGroup: false, includeAlias, filter);

    /// <summary>
    /// Null when no value of that parameter leads to the asset.
    /// </summary>
    public HashSet<string>? ReverseQuery(string parameter, string? asset, bool includeAlias, Dictionary<string, string>? filter = null) =>
        ReverseQuery(asset, includeAlias, filter).GetValueOrDefault(parameter);

    /// <summary>The same for all assets that one parameter chooses from.</summary>
    public Dictionary<string, HashSet<string>> ReverseQueryGroup(string? assetGroup, bool includeAlias, Dictionary<string, string>? filter = null) =>
        Search(assetGroup, searchGroup: true, includeAlias, filter);

    public HashSet<string>? ReverseQueryGroup(string parameter, string? assetGroup, bool includeAlias, Dictionary<string, string>? filter = null) =>
        ReverseQueryGroup(assetGroup, includeAlias, filter).GetValueOrDefault(parameter);

    /// <summary>Each alias that stands for an answer which its question does not have, or which is an alias again.</summary>
    public IEnumerable<string> FindLostAliases() => FindLostAliases(rootParameter, "");

    /// <summary>
    /// Runs lazily, while the caller enumerates. An Asset or Alias is passed down as null and so
    /// ends the recursion. If weather has an alias drizzle for rain but no rain, the result is:
    /// /weather=drizzle stands for "rain".
    /// </summary>
    private static IEnumerable<string> FindLostAliases(Parameter? parameter, string path)
    {
        foreach (var (value, entry) in parameter?.Children ?? [])
        {
            var place = $"{path}/{parameter!.Name}={value}";
            if (entry is Alias && parameter.Children.GetValueOrDefault(entry.Name) is null or Alias)
                yield return $"{place} stands for \"{entry.Name}\"";
            foreach (var below in FindLostAliases(entry as Parameter, place))
                yield return below;
        }
    }

    private static Entry? Follow(Parameter parameter, AssetMappingQuery query, ref string path)
    {
        var entry = query.TryGetValue(parameter.Name, out var value) ? parameter.GetChild(value, includeAlias: true) : null;
        // Noted before the default is tried, so that the message shows what the query asked. A
        // missing answer leaves the value blank, as in /weather=rain/season=.
        path += "/" + parameter.Name + "=" + value;
        return entry ?? parameter.GetChild(Fallback, includeAlias: true);
    }

    private static AssetMappingNotFoundException Missing(string what, string name, string path) => new(
        $"Cannot find {what} \"{name}\" ({path}). There must always be an entry in every parameter (if non are applicable, then one called \"{Fallback}\" should be added");

    /// <summary>
    /// Results are keyed by parameter name, so parameters of the same name on different branches
    /// share one set. If weather has rain, leading to season with summer for a and winter for b,
    /// and snow for c, then a search for b gives season: winter and weather: rain.
    /// </summary>
    private Dictionary<string, HashSet<string>> Search(string? text, bool searchGroup, bool includeAlias, Dictionary<string, string>? filter)
    {
        var found = new Dictionary<string, HashSet<string>>();
        if (rootParameter is not null)
            Walk(rootParameter);
        return found;

        // Tells whether anything below leads to the text. Values are noted on the way back up, so
        // a branch without a match leaves no trace.
        bool Walk(Parameter parameter)
        {
            var leadsThere = false;
            foreach (var (key, entry) in parameter.Children)
            {
                // A parameter that the filter does not name is searched in full.
                if (filter is not null && filter.TryGetValue(parameter.Name, out var only) && key != only)
                    continue;
                if (entry.AssetName is { } asset)
                {
                    // A group is the name of the parameter that holds the asset directly, not of
                    // one further up.
                    if (!string.IsNullOrEmpty(text) && text != (searchGroup ? parameter.Name : asset))
                        continue;
                    // The first value that leads straight to it is answer enough.
                    Note(parameter, key);
                    return true;
                }
                // Without includeAlias an alias yields null here and is skipped. With it, the
                // Parameter it stands for is walked again, and the alias is noted beside the real
                // value.
                if (parameter.GetChild(key, includeAlias) is Parameter below && Walk(below))
                {
                    Note(parameter, key);
                    leadsThere = true;
                }
            }
            return leadsThere;
        }

        void Note(Parameter parameter, string key)
        {
            if (!found.TryGetValue(parameter.Name, out var keys))
                found[parameter.Name] = keys = [];
            keys.Add(key);
        }
    }

    /// <summary>
    /// Only marked members are written. Parent stays out, since it would lead the serialiser from
    /// child to parent and round again.
    /// </summary>
    [JsonObject(MemberSerialization.OptIn)]
    public abstract class Entry(string? name)
    {
        public Parameter? Parent { get; internal set; }

        /// <summary>
        /// The setter lowers the name too, so Modify and the JSON reader keep to the same form;
        /// null becomes an empty name.
        /// </summary>
        [JsonProperty]
        public string Name { get; protected set => field = value?.ToLowerInvariant() ?? ""; } = name?.ToLowerInvariant() ?? "";

        /// <summary>
        /// Null is how Query and Search tell that an entry is not an asset.
        /// </summary>
        public virtual string? AssetName => null;

        /// <summary>What stands in its place.</summary>
        public virtual Entry? GetSelf(bool allowAlias) => this;

        /// <summary>
        /// Changes the entry's own name, not the key under which its parent holds it. For an alias
        /// this changes what it stands for.
        /// </summary>
        public void Modify(string name) => Name = name;
    }

    /// <summary>A question, with an entry for each answer.</summary>
    public sealed class Parameter(string? name) : Entry(name)
    {
        [JsonProperty("Values")] public Dictionary<string, Entry> Children { get; private set; } = [];

        /// <summary>
        /// A value that is already there throws before the child's Parent is touched.
        /// </summary>
        public void AddChild(string value, Entry child)
        {
            Children.Add(value.ToLowerInvariant(), child);
            child.Parent = this;
        }

        public void RemoveChild(string value) => Children.Remove(value.ToLowerInvariant());

        /// <summary>
        /// Null for an unknown name, and for an alias when aliases are not wanted.
        /// </summary>
        public Entry? GetChild(string lowerCaseName, bool includeAlias) => Children.GetValueOrDefault(lowerCaseName)?.GetSelf(includeAlias);

        /// <summary>
        /// Parent is not in the text, so it is restored here once the children are read; without it
        /// Alias.GetSelf would fail.
        /// </summary>
        [OnDeserialized]
        private void HasBeenRead(StreamingContext context)
        {
            foreach (var child in Children.Values)
                child.Parent = this;
        }
    }

    public sealed class Asset(string? name) : Entry(name)
    {
        public override string AssetName => Name;
    }

    /// <summary>Another answer to the same question that leads to the same place.</summary>
    public sealed class Alias(string? name) : Entry(name)
    {
        /// <summary>
        /// Name is the key of a sibling. If that is missing, the indexer throws and no default is
        /// tried; FindLostAliases finds such entries beforehand.
        /// </summary>
        public override Entry? GetSelf(bool allowAlias) => allowAlias ? Parent!.Children[Name] : null;
    }

    /// <summary>A mapping's text names the kind of each entry, and may name no others.</summary>
    private sealed class EntryKinds : ISerializationBinder
    {
        private static readonly Type[] kinds = [typeof(Parameter), typeof(Asset), typeof(Alias)];

        /// <summary>
        /// Writes the bare class name, such as Asset, which BindToType looks up again. A new kind
        /// of entry must be added to the list above, or its text can be written but not read.
        /// </summary>
        public void BindToName(Type serializedType, out string? assemblyName, out string? typeName) => (assemblyName, typeName) = (null, serializedType.Name);

        public Type BindToType(string? assemblyName, string typeName) =>
            kinds.FirstOrDefault(kind => kind.Name == typeName) ?? throw new JsonSerializationException($"A mapping has no entries of the kind '{typeName}'.");
    }
}

/// <summary>The answers to a mapping's questions, all in lower case.</summary>
public sealed class AssetMappingQuery(Dictionary<string, string> parameters)
{
    public AssetMappingQuery() : this([])
    {
    }

    /// <summary>
    /// Writes into the dictionary given to the constructor, lowers nothing, and throws if the key
    /// is already there.
    /// </summary>
    public void Add(string key, string value) => parameters.Add(key, value);

    public bool TryGetValue(string key, [NotNullWhen(true)] out string? value) => parameters.TryGetValue(key, out value);

    public void Validate(string parameter)
    {
        if (!TryGetValue(parameter, out var value) || value.Length == 0)
            throw new InvalidOperationException("Cannot have a null or empty parameter value");
    }
}

public sealed class AssetMappingNotFoundException(string message) : Exception(message);
