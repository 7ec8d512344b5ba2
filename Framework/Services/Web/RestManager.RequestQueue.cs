using Engine;

namespace Halvik.Networking;

public partial class RestManager
{
    /// <summary>Sends one request after another: the next one goes when the last one has its answer or was taken back.</summary>
    public class RequestQueue : ManagedObject<RestManager>
    {
        private readonly LinkedList<Request> queue = [];

        public IHandle QueueRequest(IRequest request, Action<IResponse>? responseAction, Action? cancelAction) =>
            EnqueueRequest(new Request { SendRequest = request, ResponseAction = responseAction, CancelAction = cancelAction });

        public IHandle QueueRequest<TData>(IRequest request, Action<IResponse<TData>>? responseAction, Action? cancelAction) where TData : new() =>
            EnqueueRequest(new DataRequest<TData>(responseAction) { SendRequest = request, CancelAction = cancelAction });

        private Request EnqueueRequest(Request request)
        {
            request.Join(this, queue.AddLast(request));
            if (queue.First!.Value == request)
                ProcessQueue();
            return request;
        }

        private void ProcessQueue()
        {
            if (queue.First is not { } head)
                return;
            var isOver = false;
            try
            {
                head.Value.Send(GoOn);
            }
            catch
            {
                // One that cannot even be sent must not hold up the others.
                GoOn();
                throw;
            }

            void GoOn()
            {
                if (isOver)
                    return;
                isOver = true;
                queue.Remove(head);
                ProcessQueue();
            }
        }

        public class Request : IHandle
        {
            private RequestQueue? queue;
            private LinkedListNode<Request>? queueNode;
            private IHandle? sendHandle;

            public Action<IResponse>? ResponseAction { get; init; }
            public Action? CancelAction { get; init; }
            public required IRequest SendRequest { get; init; }

            public virtual bool Cancel()
            {
                if (sendHandle.Live is { } sent)
                    return sent.Cancel();
                if (queueNode is not { List: not null } waiting)
                    return false;
                queueNode = null;
                queue!.queue.Remove(waiting);
                CancelAction?.Invoke();
                return true;
            }

            public virtual void Send(Action completedAction) => sendHandle = SendRequest.Send(
                response => Finish(() => ResponseAction?.Invoke(response), completedAction), () => OnCancel(completedAction));

            internal void Join(RequestQueue owner, LinkedListNode<Request> node) => (queue, queueNode) = (owner, node);

            protected void Sent(IHandle handle) => sendHandle = handle;

            protected void OnCancel(Action completedAction) => Finish(CancelAction, completedAction);

            /// <summary>The queue moves on, also after an action that throws.</summary>
            protected static void Finish(Action? action, Action completedAction)
            {
                try
                {
                    action?.Invoke();
                }
                finally
                {
                    completedAction();
                }
            }
        }

        public class DataRequest<TData>(Action<IResponse<TData>>? dataResponseAction) : Request where TData : new()
        {
            public override void Send(Action completedAction) => Sent(SendRequest.Send<TData>(
                response => Finish(() => dataResponseAction?.Invoke(response), completedAction), () => OnCancel(completedAction)));
        }
    }
}
