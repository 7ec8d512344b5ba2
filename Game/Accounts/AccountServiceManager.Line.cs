using System.Globalization;
using Halvik.Networking;

namespace Template;

public partial class AccountServiceManager
{
    /// <summary>Carries the commands, one after another, and watches for answers that stay away.</summary>
    private sealed class Line(AccountServiceManager owner, RestManager.IClient client, RestManager.RequestQueue queue) : SynchronisedSubsystem(owner), ISessionSender
    {
        private readonly PlainJson json = new();

        public void SendMessage(ISessionMessage message) => SendMessage(message, new SessionResponseOperation());

        public void SendMessage(ISessionMessage message, SessionResponseOperation operation) =>
            Send((AccountCommand)message, operation, response => operation.OnComplete(message, response));

        public void SendMessageReceiveResponse<TResponse>(ISessionMessage message, SessionResponseOperation operation) where TResponse : ISessionMessageResponse, new() =>
            Send((AccountCommand)message, operation, response =>
            {
                TResponse answer;
                try
                {
                    answer = json.Deserialise<TResponse>(response.Content);
                }
                catch (Exception exception) when (exception is Newtonsoft.Json.JsonException or FormatException)
                {
                    operation.OnError(message, response);
                    return;
                }
                operation.OnResponse(message, response, answer);
            });

        public override void OnSynchronised()
        {
        }

        public override void OnUpdate()
        {
        }

        public override void OnPause(bool paused)
        {
        }

        private void Send(AccountCommand command, SessionResponseOperation operation, Action<RestManager.IResponse> answered)
        {
            var request = client.CreateRequest(command.Resource, command.Method);
            foreach (var (name, value) in command.Headers)
                request.AddHeader(name, value);
            foreach (var (name, value) in command.QueryParameters)
                request.AddQueryParameter(name, value);
            if (command.Body is { } body)
                request.AddBody(body);
            var transmission = StartTransmission();
            queue.QueueRequest(request, response =>
            {
                transmission.Dispose();
                if (response.Status == RestManager.ResponseStatus.Completed && double.TryParse(
                    response.Headers.GetValueOrDefault("Time"), NumberStyles.Float, CultureInfo.InvariantCulture, out var time))
                {
                    owner.UpdateServerEpochSeconds(time);
                }
                if (response is { Status: RestManager.ResponseStatus.Completed, StatusCodeValue: >= 200 and < 300 })
                    answered(response);
                else
                    operation.OnError(command, response);
            }, () =>
            {
                transmission.Dispose();
                operation.OnError(command, new TakenBack());
            });
        }
    }

    /// <summary>The game ended the request itself.</summary>
    private sealed class TakenBack : ITransportResponse
    {
        public int StatusCodeValue => 0;
        public string ErrorCode => nameof(Error.Cancelled);
    }
}
