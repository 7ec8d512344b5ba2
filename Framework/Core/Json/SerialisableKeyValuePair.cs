/*
 * Holds one key with its value, unchangeable once made, in a form that JSON can store and rebuild.
 */
using Newtonsoft.Json;

namespace Halvik;

public interface ISerialisableKeyValuePair;

public class SerialisableKeyValuePair<TKey, TValue> : ISerialisableKeyValuePair
{
    [SerialiseInclude] private readonly TKey key;
    [SerialiseInclude] private readonly TValue value;

    /// <summary>
    /// With two public constructors the reader needs this mark to choose. Stored properties are
    /// matched to its parameters by name.
    /// </summary>
    [JsonConstructor]
    public SerialisableKeyValuePair(TKey key, TValue value) => (this.key, this.value) = (key, value);

    public SerialisableKeyValuePair(KeyValuePair<TKey, TValue> pair) => (key, value) = (pair.Key, pair.Value);

    [SerialiseIgnore] public TKey Key => key;
    [SerialiseIgnore] public TValue Value => value;
}
