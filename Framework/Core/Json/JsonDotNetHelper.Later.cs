using System.Globalization;
using System.Text;
using Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvik.Json;

public static partial class JsonDotNetHelper
{
    /// <summary>
    /// The values as they are now, as a text that is put together only when somebody calls for it, perhaps on a worker.
    /// Here only what may change meanwhile is written, such as lists; that is a small part of a save.
    /// </summary>
    public static Func<string> SerialiseLater(IReadOnlyCollection<KeyValuePair<string, object>> values)
    {
        var copy = new Dictionary<string, object>(values.Count);
        JsonSerializer? serialiser = null;
        var text = new StringBuilder();
        foreach (var (key, value) in values)
        {
            if (value is int or bool or string or double or long)
                copy.Add(key, value);
            else if (value is float number)
                copy.Add(key, new JValue(number));
            else if (TryWrite(key, value) is { } written)
                copy.Add(key, written);
        }
        return () => SerialiseObject(copy, includePrivateVariables: true);

        JRaw? TryWrite(string key, object value)
        {
            serialiser ??= JsonSerializer.Create(CreateJsonSerializerSettings(true, JsonTypeHandling.Auto, ResolverOf<CustomContractResolver>(true)));
            try
            {
                using var writer = new StringWriter(text.Clear(), CultureInfo.InvariantCulture);
                // As "any object", so that the text names its type.
                serialiser.Serialize(writer, value, typeof(object));
                return new JRaw(text.ToString());
            }
            catch (Exception exception)
            {
                // One value that is no data must not cost the player all others.
                Host.Faults.Report(exception, key, "saving a value");
                return null;
            }
        }
    }
}
