using System.Xml;
using System.Xml.Serialization;

namespace Halvik.Networking;

/// <summary>XML as .NET writes it.</summary>
public class PlainXml : RestManager.IXmlSerialiser
{
    public string RootElement { get; set; } = "";
    public string Namespace { get; set; } = "";
    public string DateFormat { get; set; } = "";
    public string RequestContentType => "application/xml";
    public List<string> ReponseContentTypeList => ["application/xml", "text/xml", "*+xml"];

    public string Serialise(object requestObject)
    {
        using var text = new StringWriter();
        Serialiser(requestObject.GetType()).Serialize(text, requestObject);
        return text.ToString();
    }

    public TObject Deserialise<TObject>(string responseData)
    {
        // Another machine's text may not make this one open files or grow without end.
        using var reader = XmlReader.Create(new StringReader(responseData), new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null });
        return (TObject)Serialiser(typeof(TObject)).Deserialize(reader)!;
    }

    private XmlSerializer Serialiser(Type type) =>
        new(type, null, null, RootElement.Length > 0 ? new XmlRootAttribute(RootElement) : null, Namespace.Length > 0 ? Namespace : null);
}
