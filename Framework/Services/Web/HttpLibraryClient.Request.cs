using Engine;
using RestSharp;
using RestSharp.Interceptors;

namespace Halvik.Networking;

public partial class HttpLibraryClient
{
    public class Request(RestRequest request, HttpLibraryClient client) : RestManager.IRequest, IHandle
    {
        private HttpLibrarySerialiser json = new(new PlainJson());
        private HttpLibrarySerialiser xml = new(new PlainXml());
        private Transfer? handle;
        private int milliseconds;
        private int readWriteMilliseconds;
        private bool aborted;

        public RestManager.RequestFormat Format
        {
            set => request.RequestFormat = value == RestManager.RequestFormat.XML ? DataFormat.Xml : DataFormat.Json;
        }

        public RestManager.IJsonSerialiser JsonSerialiser
        {
            set => json = new HttpLibrarySerialiser(value);
        }

        public RestManager.IXmlSerialiser XmlSerialiser
        {
            set => xml = new HttpLibrarySerialiser(value);
        }

        public string Uri => client.library.BuildUri(request).AbsoluteUri;

        // A body with a name of its own would be sent as one part of a form, so it goes by its type.
        public string Content => string.Join(" ", request.Parameters.Select(parameter =>
            $"{(parameter.Type == ParameterType.RequestBody ? parameter.ContentType.Value : parameter.Name)}={parameter.Value}"));

        public Dictionary<string, string> Headers =>
            request.Parameters.GetParameters(ParameterType.HttpHeader).ToDictionary(header => header.Name!, header => header.Value?.ToString() ?? "");

        public float Timeout
        {
            get => MillisecondsToSeconds(milliseconds);
            set => milliseconds = SecondsToMilliseconds(value);
        }

        public float ReadWriteTimeout
        {
            get => MillisecondsToSeconds(readWriteMilliseconds);
            set => readWriteMilliseconds = SecondsToMilliseconds(value);
        }

        /// <summary>The answer is here, or the transfer has ended without one.</summary>
        internal bool HasArrived => handle is { IsOver: true };

        public void AddBody(object body)
        {
            var writer = request.RequestFormat == DataFormat.Xml ? xml : json;
            request.AddParameter(new BodyParameter(writer.Serialize(body)!, writer.ContentType));
        }

        public void AddJsonBody(string text) => request.AddParameter(new BodyParameter(text, ContentType.Json));
        public void AddHeader(string name, string value) => request.AddParameter(new HeaderParameter(name, value));
        public void AddQueryParameter(string name, string value) => request.AddParameter(new QueryParameter(name, value));
        public void AddUrlSegmentParameter(string name, string value) => request.AddParameter(new UrlSegmentParameter(name, value));

        public IHandle Send(Action<RestManager.IResponse>? responseAction, Action? cancelAction) => Start(
            cancelAction,
            result => new Response(result, this, response => Finish(() => responseAction?.Invoke(response), Leave)),
            Leave);

        public IHandle Send<TData>(Action<RestManager.IResponse<TData>>? responseAction, Action? cancelAction) where TData : new() => Start(
            cancelAction,
            result => new Response<TData>(Read<TData>(result), this, response => Finish(() => responseAction?.Invoke(response), Complete)),
            Complete);

        /// <summary>
        /// A request under way reports its end within this call. One whose answer is here already ends with that.
        /// </summary>
        public bool Cancel()
        {
            if (handle is { } transfer)
            {
                transfer.Cancel();
                return true;
            }
            if (!aborted)
                return false;
            Complete();
            return true;
        }

        /// <summary>Before it was sent: it never will be.</summary>
        public void Abort() => aborted |= handle is null;

        private IHandle Start(Action? cancelAction, Func<RestResponse, IExecutable> wrap, Action complete)
        {
            if (aborted)
            {
                cancelAction?.Invoke();
                return this;
            }
            if (handle is { IsOver: false })
                throw new InvalidOperationException("This request is under way. Create another one.");
            client.RefuseOtherHosts(request);
            var stall = readWriteMilliseconds > 0 ? readWriteMilliseconds : client.readWriteMilliseconds;
            if (stall > 0)
                request.Interceptors = [new StallLimit(stall / 1000.0)];
            var limit = milliseconds > 0 ? milliseconds : client.milliseconds > 0 ? client.milliseconds : UsualMilliseconds;
            var library = client.LibraryFor(limit);
            var home = client.Manager!.ExecutionManager;
            var transfer = handle = new Transfer(() => Finish(cancelAction, complete));
            _ = Task.Run(async () =>
            {
                var result = Judge(await Execute(library, transfer.Token));
                if (transfer.Arrive())
                    Deliver(home, wrap(result));
            });
            return this;
        }

        private async Task<RestResponse> Execute(IRestClient library, CancellationToken token)
        {
            try
            {
                return await library.ExecuteAsync(request, token);
            }
            catch (Exception exception)
            {
                // As when the line breaks in the middle of an answer. Whatever it was, somebody waits.
                return new RestResponse(request)
                {
                    ResponseStatus = exception is OperationCanceledException ? ResponseStatus.TimedOut : ResponseStatus.Error,
                    ErrorException = exception, ErrorMessage = exception.Message,
                };
            }
        }

        /// <summary>The library calls every cancelled transfer aborted. Those that nobody here has cancelled ran out of time.</summary>
        private static RestResponse Judge(RestResponse result)
        {
            if (result.ResponseStatus is ResponseStatus.Aborted or ResponseStatus.TimedOut)
                (result.ResponseStatus, result.ErrorException) = (ResponseStatus.TimedOut, null);
            return result;
        }

        private RestResponse<TData> Read<TData>(RestResponse result)
        {
            var typed = RestResponse<TData>.FromResponse(result);
            if (result.ResponseStatus != ResponseStatus.Completed || result.RawBytes is not { Length: > 0 })
                return typed;
            try
            {
                typed.Data = client.ReaderFor(result.ContentType).Deserialize<TData>(result);
            }
            catch (Exception exception)
            {
                (typed.ResponseStatus, typed.ErrorException, typed.ErrorMessage) = (ResponseStatus.Error, exception, exception.Message);
            }
            return typed;
        }

        private static void Deliver(ExecutionManager home, IExecutable response)
        {
            try
            {
                home.EnqueueExecution(response);
            }
            catch (InvalidOperationException)
            {
                // The game has ended, and nobody waits any more.
            }
        }

        private static void Finish(Action? action, Action complete)
        {
            try
            {
                action?.Invoke();
            }
            finally
            {
                complete();
            }
        }

        private void Leave() => client.RequestComplete(this);

        private void Complete()
        {
            Leave();
            handle = null;
        }

        /// <summary>A transfer under way. Either its answer arrives, on a worker, or it is cancelled, on the main thread.</summary>
        private sealed class Transfer(Action cancelled)
        {
            private readonly CancellationTokenSource source = new();
            private int end;

            public CancellationToken Token => source.Token;
            public bool IsOver => Volatile.Read(ref end) != 0;

            public bool Arrive() => Interlocked.Exchange(ref end, 1) == 0;

            public void Cancel()
            {
                if (Interlocked.Exchange(ref end, 1) != 0)
                    return;
                _ = source.CancelAsync();
                cancelled();
            }
        }

        private sealed class StallLimit(double seconds) : Interceptor
        {
            public override ValueTask BeforeHttpRequest(HttpRequestMessage requestMessage, CancellationToken cancellationToken)
            {
                requestMessage.Options.Set(WebDoor.LongestStall, seconds);
                return ValueTask.CompletedTask;
            }
        }
    }
}
