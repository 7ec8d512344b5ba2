using System.Net;
using RestSharp;

namespace Halvik.Networking;

public partial class HttpLibraryClient
{
    public abstract class ResponseCommon<TRestResponse>(TRestResponse response, RestManager.IRequest request) where TRestResponse : RestResponse
    {
        private Dictionary<string, string>? headerObjectsByFieldName;

        public virtual RestManager.IRequest Request => request;

        public virtual RestManager.ResponseStatus Status
        {
            get
            {
                if (response.ErrorException is not null)
                    return RestManager.ResponseStatus.Exception;
                return response.ResponseStatus switch
                {
                    ResponseStatus.Completed => RestManager.ResponseStatus.Completed,
                    ResponseStatus.Error => RestManager.ResponseStatus.Error,
                    ResponseStatus.TimedOut => RestManager.ResponseStatus.TimedOut,
                    var other => throw new InvalidOperationException($"Unexpected response status: {other} from {HttpLibrarySerialiser.LibraryName}"),
                };
            }
        }

        public virtual Exception Exception => response.ErrorException
            ?? throw new InvalidOperationException("Execption has not been set. Check Status for 'Exception' before calling");

        public virtual RestManager.Error Error => response.ResponseStatus == ResponseStatus.Error
            ? new RestManager.Error(response.ErrorMessage ?? "")
            : throw new InvalidOperationException("Error has not been set. Check Status for 'Error' before calling");

        public virtual byte[] RawBytes => Completed.RawBytes ?? [];
        public virtual string Content => Completed.Content ?? "";
        public virtual string ContentType => Completed.ContentType ?? "";
        public virtual long ContentLength => Completed.ContentLength ?? RawBytes.Length;
        public virtual string ContentEncoding => string.Join(", ", Completed.ContentEncoding);
        public virtual HttpStatusCode StatusCode => Completed.StatusCode;
        public virtual int StatusCodeValue => (int)StatusCode;
        public virtual string ErrorCode => Headers.GetValueOrDefault("EC", "");

        public virtual Dictionary<string, string> Headers
        {
            get
            {
                if (headerObjectsByFieldName is null)
                {
                    var received = Completed.Headers ?? [];
                    // Names come in any case, and a name may come more than once.
                    headerObjectsByFieldName = new(StringComparer.OrdinalIgnoreCase);
                    foreach (var header in received.GroupBy(one => one.Name, StringComparer.OrdinalIgnoreCase))
                        headerObjectsByFieldName.Add(header.Key, string.Join(", ", header.Select(one => one.Value)));
                }
                return headerObjectsByFieldName;
            }
        }

        protected TRestResponse Completed => response.ResponseStatus == ResponseStatus.Completed
            ? response
            : throw new InvalidOperationException("The request did not complete. Check Status for 'Completed' before calling");

        protected static TAction Needed<TAction>(TAction? action) where TAction : Delegate =>
            action ?? throw new InvalidOperationException("Responses with no action are not supported");
    }

    /// <summary>Waits in the main thread's queue until it can be handed over.</summary>
    public class Response(RestResponse response, RestManager.IRequest request, Action<RestManager.IResponse> completionAction)
        : ResponseCommon<RestResponse>(response, request), RestManager.IResponse, IExecutable
    {
        public Action<RestManager.IResponse> CompletionAction { get; } = Needed(completionAction);

        public void Execute() => CompletionAction(this);
    }

    /// <inheritdoc cref="Response"/>
    public class Response<TData>(RestResponse<TData> response, RestManager.IRequest request, Action<RestManager.IResponse<TData>> completionAction)
        : ResponseCommon<RestResponse<TData>>(response, request), RestManager.IResponse<TData>, IExecutable
    {
        public Action<RestManager.IResponse<TData>> CompletionAction { get; } = Needed(completionAction);

        public TData Data => Completed.Data!;

        public void Execute() => CompletionAction(this);
    }
}
