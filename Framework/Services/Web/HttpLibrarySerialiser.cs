using RestSharp;
using RestSharp.Serializers;

namespace Halvik.Networking;

/// <summary>Lets the library write and read bodies with one of our serialisers.</summary>
public readonly struct HttpLibrarySerialiser(RestManager.ISerialiser restSerialiser) : ISerializer, IDeserializer
{
    internal const string LibraryName = "RestSharp";

    public string RootElement
    {
        get => restSerialiser.RootElement;
        set => restSerialiser.RootElement = value;
    }

    public string Namespace
    {
        get => restSerialiser.Namespace;
        set => restSerialiser.Namespace = value;
    }

    public string DateFormat
    {
        get => restSerialiser.DateFormat;
        set => restSerialiser.DateFormat = value;
    }

    public ContentType ContentType
    {
        get => restSerialiser.RequestContentType;
        set => throw new InvalidOperationException("Unexpected call to ContentType.set from " + LibraryName);
    }

    public string? Serialize(object obj) => restSerialiser.Serialise(obj);

    public T? Deserialize<T>(RestResponse response) => restSerialiser.Deserialise<T>(response.Content ?? "");
}
