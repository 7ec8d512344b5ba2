using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Halvik.Json;

/// <summary>
/// Writes what stands where any object may stand. JSON tells apart only texts, numbers and truth values,
/// so a time span, say, gets its type's name beside it, or it would come back as a text.
/// </summary>
internal sealed class NamedValueWriter : WriteOnlyConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(object);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value?.GetType() == typeof(object))
            throw new JsonSerializationException("A bare object holds nothing that could be stored.");
        if (serializer.TypeNameHandling == TypeNameHandling.None || IsPlain(value)
            || serializer.ContractResolver.ResolveContract(value!.GetType()) is not (JsonPrimitiveContract or JsonStringContract))
        {
            serializer.Serialize(writer, value, typeof(object));
            return;
        }
        serializer.SerializationBinder.BindToName(value.GetType(), out _, out var name);
        writer.WriteStartObject();
        writer.WritePropertyName("$type");
        writer.WriteValue(name);
        writer.WritePropertyName("$value");
        if (value is byte[] bytes)
            writer.WriteValue(bytes);
        else
            serializer.Serialize(writer, value);
        writer.WriteEndObject();
    }

    /// <summary>Whole numbers all come back as long.</summary>
    private static bool IsPlain(object? value) => value switch
    {
        double number => double.IsFinite(number),
        null or string or bool or sbyte or byte or short or ushort or int or uint or long => true,
        _ => false,
    };
}

/// <summary>For values that need help on their way out only.</summary>
internal abstract class WriteOnlyConverter : JsonConverter
{
    public sealed override bool CanRead => false;

    public sealed override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        throw new NotSupportedException("This is read without help.");
}
