using System.Net;

namespace Halvik.Networking;

public partial class RestManager
{
    /// <summary>Speaks with one address. Time limits are in seconds; 0 stands for the usual ones.</summary>
    public interface IClient
    {
        IRequest CreateRequest(RequestMethod method);

        /// <param name="resource">A path below the client's address. Parts such as {name} are filled in later.</param>
        /// <param name="method">What to do with it.</param>
        IRequest CreateRequest(string resource, RequestMethod method);

        void AddResponseSerialiser(ISerialiser serialiser);
        float Timeout { get; set; }

        /// <summary>For each single read or write.</summary>
        float ReadWriteTimeout { get; set; }

        /// <summary>Ends the client and cancels its requests.</summary>
        void Release();
    }

    /// <summary>Fill it, then send it, once.</summary>
    public interface IRequest : ITransportRequest
    {
        RequestFormat Format { set; }
        IJsonSerialiser JsonSerialiser { set; }
        IXmlSerialiser XmlSerialiser { set; }
        void AddBody(object body);
        void AddJsonBody(string json);
        void AddHeader(string name, string value);
        void AddQueryParameter(string name, string value);
        void AddUrlSegmentParameter(string name, string value);
        string Uri { get; }

        /// <summary>All parameters in one line, passwords and keys among them: never log it where there are any.</summary>
        string Content { get; }

        Dictionary<string, string> Headers { get; }
        float Timeout { get; set; }
        float ReadWriteTimeout { get; set; }

        /// <summary>Exactly one of the two actions runs, on the main thread.</summary>
        IHandle Send(Action<IResponse>? responseAction, Action? cancelAction);

        IHandle Send<TData>(Action<IResponse<TData>>? responseAction, Action? cancelAction) where TData : new();
    }

    /// <summary>How a request has ended. Look at its status first: the rest may only be read if that allows it.</summary>
    public interface IResponse : ITransportResponse
    {
        IRequest Request { get; }
        ResponseStatus Status { get; }
        Exception Exception { get; }
        Error Error { get; }
        byte[] RawBytes { get; }
        string Content { get; }
        string ContentType { get; }
        long ContentLength { get; }
        string ContentEncoding { get; }
        HttpStatusCode StatusCode { get; }
        Dictionary<string, string> Headers { get; }
    }

    public interface IResponse<TData> : IResponse
    {
        TData Data { get; }
    }

    /// <summary>Turns bodies into texts and back.</summary>
    public interface ISerialiser
    {
        string Serialise(object requestObject);
        TObject Deserialise<TObject>(string responseData);
        string RootElement { get; set; }
        string Namespace { get; set; }
        string DateFormat { get; set; }
        string RequestContentType { get; }
        List<string> ReponseContentTypeList { get; }
    }

    public interface IJsonSerialiser : ISerialiser;

    public interface IXmlSerialiser : ISerialiser;

    public abstract class JsonSerialiserCommon : IJsonSerialiser
    {
        public string RootElement { get; set; } = "";
        public string Namespace { get; set; } = "";
        public string DateFormat { get; set; } = "";

        public abstract string Serialise(object jsonObject);
        public abstract TData Deserialise<TData>(string json);

        public virtual string RequestContentType => "application/json";
        public virtual List<string> ReponseContentTypeList => ["application/json", "text/json", "text/x-json", "text/javascript", "*+json"];
    }
}
