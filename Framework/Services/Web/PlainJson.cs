using Newtonsoft.Json;

namespace Halvik.Networking;

/// <summary>JSON as others write it. It holds no names of types: those would let the far side choose what is built here.</summary>
public class PlainJson : RestManager.JsonSerialiserCommon
{
    private const int Deepest = 32;

    private static readonly JsonSerializerSettings settings = new() { TypeNameHandling = TypeNameHandling.None, DateParseHandling = DateParseHandling.None, MaxDepth = Deepest };

    public override string Serialise(object jsonObject) => JsonConvert.SerializeObject(jsonObject, settings);

    public override TData Deserialise<TData>(string json) =>
        JsonConvert.DeserializeObject<TData>(json, settings) ?? throw new JsonSerializationException("There is nothing in it.");
}
