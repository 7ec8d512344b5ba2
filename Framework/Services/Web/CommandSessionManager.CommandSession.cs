/*
 * Gives a session its way of sending: a message that is a Command first does its work on this
 * side, then goes to the Sender. Commands made through CreateCommand carry their session, so that
 * Process can reach it. InvokeAction wraps a local action in two announcements of one notification
 * object.
 */
namespace Halvik.Networking;

public abstract partial class CommandSessionManager
{
    public abstract class CommandSession : ManagedObject<CommandSessionManager>
    {
        /// <summary>
        /// AcquireSession sets this only after the session has been created and stored, so nothing
        /// can be sent during its set-up.
        /// </summary>
        public ISessionSender? Sender { get; set; }

        public virtual void SendMessage(ISessionMessage message)
        {
            // Runs to its end before the sending, so an exception from Process leaves the message
            // unsent.
            ProcessCommand(message);
            Sender!.SendMessage(message);
        }

        public virtual void SendMessage(ISessionMessage message, SessionResponseOperation operation)
        {
            // The operation begins before Process runs, and so before the sender can answer.
            operation.Begin(message);
            ProcessCommand(message);
            Sender!.SendMessage(message, operation);
        }

        public virtual void SendMessageReceiveResponse<TResponse>(ISessionMessage message, SessionResponseOperation operation)
            where TResponse : ISessionMessageResponse, new()
        {
            operation.Begin(message);
            ProcessCommand(message);
            Sender!.SendMessageReceiveResponse<TResponse>(message, operation);
        }

        /// <summary>
        /// The session is assigned after the constructor has run, so a command's constructor still
        /// sees null there.
        /// </summary>
        public TCommand CreateCommand<TCommand>() where TCommand : Command, new() => new() { session = this };

        /// <summary>Announces an action on the bus, before it and after it.</summary>
        public void InvokeAction<TActionNotification>(TActionNotification notification, Action? action) where TActionNotification : ActionNotification
        {
            notification.mode = ActionNotification.Mode.Before;
            this.Trigger(notification);
            action?.Invoke();
            notification.mode = ActionNotification.Mode.After;
            this.Trigger(notification);
            // Both announcements share this object, so a listener that keeps it reads Invalid
            // afterwards and must take the mode while being called.
            notification.mode = ActionNotification.Mode.Invalid;
        }

        /// <summary>
        /// A message that is not a Command passes through untouched.
        /// </summary>
        private static void ProcessCommand(ISessionMessage message) => (message as Command)?.Process();

        /// <summary>A message with something to do on this side, too, before it is sent.</summary>
        public abstract class Command : ISessionMessage
        {
            public CommandSession? session;

            public abstract void Process();
        }

        /// <summary>A command that is one request over http.</summary>
        public abstract class RestCommand : Command
        {
            public abstract string Resource { get; }
            public abstract Dictionary<string, string> Headers { get; }
            public abstract List<KeyValuePair<string, string>> QueryParameters { get; }
            public abstract RestManager.RequestMethod Method { get; }
        }

        /// <summary>Listeners hear its exact type twice.</summary>
        public class ActionNotification : BaseNotification
        {
            public Mode mode;

            public enum Mode
            {
                Invalid = 0,
                Before = 1,
                After = 2,
            }
        }
    }
}
