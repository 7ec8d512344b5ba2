/*
 * Checks how command sessions are shared by type, how a command and its announcement run in order,
 * and how network operations hold their handlers. The tests acquire a Radio session from
 * TestSessions and give it a Sender that answers within the call. Sender, Fire and the handlers
 * write into one shared list, which shows the order without any stepping of the host.
 */
using Halvik;
using Halvik.Networking;
using Sessions = Halvik.Networking.CommandSessionManager;

namespace Tests.Framework.Services.Web;

public class CommandSessionTests : ServiceTest
{
    private static readonly List<string> none = [];

    [Test]
    public void EachTypeHasOneSessionAndItsFirstSender()
    {
        var manager = Start<TestSessions>();
        var (first, second) = (new Sender(), new Sender());
        // Radio implements both interfaces, so both out values are the same object. The second
        // call gets it too, and its own sender is ignored.
        manager.AcquireSession<Radio>(first, out var application, out var accessor);
        manager.AcquireSession<Radio>(second, out var again, out _);
        Assert.That((again, accessor, ((Radio)again!).Sender), Is.EqualTo((application, application, first)));
        // A session first acquired through the out parameters is not given out by this overload,
        // which returns null.
        Assert.That(manager.AcquireSession<Radio>(second), Is.Null, "Asked for in the other way.");
        // The sender must not be null, even when the session already exists.
        Assert.Throws<NullReferenceException>(() => manager.AcquireSession<Radio>(null!, out _, out _));

        manager.UnregisterSession(accessor!);
        Assert.That(() => manager.UnregisterSession(accessor!), Throws.InvalidOperationException.With.Message.EqualTo("Cannot unregister session - not registered"));
        // Once unregistered, the type gets a new session at the next request.
        manager.AcquireSession<Radio>(second, out var fresh, out _);
        Assert.That(fresh, Is.Not.SameAs(application));
    }

    [Test]
    public void ACommandIsCarriedOutHereFirstAndAnnouncedBeforeAndAfter()
    {
        var manager = Start<TestSessions>();
        var sender = new Sender();
        var session = manager.AcquireSession<Radio>(sender);
        var order = sender.Order;
        manager.Listen<Announcement>(manager, news => order.Add($"{news.mode}"));
        var command = session.CreateCommand<Fire>();
        // The command writes into the sender's list, so that local processing and sending can be
        // compared in one sequence.
        command.order = order;
        var operation = new SessionResponseOperation();
        operation.responseAction += (_, _, _) => order.Add("response");
        operation.completeAction += (_, _) => order.Add("complete");
        // The handlers disagree on purpose: the result of OnError below must be false although the
        // first one says true.
        operation.errorHandler += (_, _) => true;
        operation.errorHandler += (_, _) => false;

        var news = new Announcement();
        // The same announcement is delivered twice, with its mode set to Before and then After,
        // around the action. Since the sender answers at once, response and completion fall
        // between them; afterwards the mode is back to Invalid.
        session.InvokeAction(news, () => session.SendMessageReceiveResponse<Echo>(command, operation));

        Assert.That(order, Is.EqualTo(new[] { "Before", "processed", "sent", "response", "complete", "After" }));
        Assert.That((news.mode, operation.OnError(command, null!)), Is.EqualTo((Sessions.CommandSession.ActionNotification.Mode.Invalid, false)));
    }

    [Test]
    public void ACopyOfAnOperationKeepsItsOwnHandlers()
    {
        var heard = new List<string>(none);
        var operation = new DefaultNetworkOperation<int, string>();
        // Without handlers the call must simply return.
        operation.OnException(new InvalidOperationException("Nobody hears it."));
        operation.completeAction += (status, data) => heard.Add($"{status} {data}");
        // The assignment copies the operation by value, so a handler added to the copy is unknown
        // to the first. Handlers therefore have to be attached before an operation of this type is
        // passed on.
        var copy = operation;
        copy.completeAction += (_, _) => heard.Add("copy");
        operation.OnComplete(200, "hello");
        Assert.That(heard, Is.EqualTo(new[] { "200 hello" }));
    }

    public class TestSessions : Sessions;

    public class Radio : Sessions.CommandSession, Sessions.IApplicationCommandSession, Sessions.ISessionAccessor
    {
        public void Close()
        {
        }
    }

    public class Announcement : Sessions.CommandSession.ActionNotification;

    public class Fire : Sessions.CommandSession.Command
    {
        public List<string> order = [];

        public override void Process() => order.Add("processed");
    }

    public class Echo : ISessionMessageResponse;

    private sealed class Sender : ISessionSender
    {
        public List<string> Order { get; } = [];

        public void SendMessage(ISessionMessage message) => Order.Add("sent");
        public void SendMessage(ISessionMessage message, SessionResponseOperation operation) => SendMessage(message);

        public void SendMessageReceiveResponse<TResponse>(ISessionMessage message, SessionResponseOperation operation) where TResponse : ISessionMessageResponse, new()
        {
            SendMessage(message);
            // Answers before SendMessageReceiveResponse returns. The sender reports no completion
            // itself, yet the test expects "complete" after "response".
            operation.OnResponse(message, null!, new TResponse());
        }
    }
}
