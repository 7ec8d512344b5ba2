/*
 * Checks the REST manager's requests, cancellation and queues against a local server. Connect
 * starts the server, a manager and a client for each test, and Answer chooses the reply from the
 * path: a number is the status to send, "slow" waits for the gate, "silent" gives no answer. Tests
 * send requests and step the host until the callbacks have run. The list of paths heard is shared
 * with the server's side and therefore read and written under a lock.
 */
using System.Text;
using Game.Services;
using Halvik;
using Halvik.Networking;
using Method = Halvik.Networking.RestManager.RequestMethod;
using Status = Halvik.Networking.RestManager.ResponseStatus;

namespace Tests.Framework.Services.Web;

public class RequestTests : ServiceTest
{
    private readonly List<string> heard = [];
    private LocalServer server = null!;
    private RestManager manager = null!;
    private RestManager.IClient client = null!;
    /// <summary>
    /// Starts closed, so a "slow" request stays at the server until a test releases it.
    /// </summary>
    private SemaphoreSlim gate = null!;

    [SetUp]
    public void Connect()
    {
        heard.Clear();
        gate = new SemaphoreSlim(0);
        server = new LocalServer(Answer);
        manager = Start<RestManager>();
        // This client does not outlast a change of scenes, unlike one made with persistDeactivate
        // set to true.
        client = manager.CreateClient(server.Address, RestManager.SubSystem.HttpLibrary, persistDeactivate: false);
    }

    [TearDown]
    public void Close()
    {
        // Comes before Dispose, so that no "slow" answer is left waiting at the gate.
        gate.Release(99);
        server.Dispose();
    }

    private DoorAnswer Answer(DoorRequest request)
    {
        lock (heard)
            heard.Add(request.Address.AbsolutePath);
        var status = 200;
        switch (request.Address.AbsolutePath.Trim('/'))
        {
            case "silent":
                return DoorAnswer.Silence;
            case "slow":
                gate.Wait();
                break;
            case var path:
                // A path that is no number, such as "/camps/x", sets the status to 0, which is
                // sent as 200 below.
                _ = int.TryParse(path, out status);
                break;
        }
        // Double quotes in the body become apostrophes, since they would otherwise end the JSON
        // string early: {"said":"hello"} is returned as {'said':'hello'}.
        var answer = new DoorAnswer(status == 0 ? 200 : status, Encoding.UTF8.GetBytes($$"""{"said":"{{request.Method}} {{Encoding.UTF8.GetString(request.Body).Replace('"', '\'')}}"}"""));
        answer.Headers["Content-Type"] = "application/json; charset=utf-8";
        if (status >= 400)
            answer.Headers["EC"] = "Trouble";
        if (status == 302)
            answer.Headers["Location"] = "/200";
        return answer;
    }

    /// <summary>
    /// For requests that nobody cancels: a cancel callback fails the test, and the host is stepped
    /// until the answer is there.
    /// </summary>
    private RestManager.IResponse Ask(RestManager.IRequest request)
    {
        RestManager.IResponse? got = null;
        request.Send(response => got = response, () => Assert.Fail("Nobody has cancelled it."));
        StepUntil(() => got is not null);
        Assert.That(Host.MainThread.IsHere);
        return got!;
    }

    /// <summary>
    /// The path needs its leading slash, as in "/slow".
    /// </summary>
    private int Asked(string path)
    {
        lock (heard)
            return heard.Count(one => one == path);
    }

    /// <summary>
    /// Serves both as a body to send and as the type that an answer is read into.
    /// </summary>
    public class Reply
    {
        public string said = "";
    }

    /// <summary>
    /// An error status still counts as Completed, with its code taken from the EC header. The 302
    /// comes back as it is, so the redirect to "/200" is not followed.
    /// </summary>
    [TestCase("200", 200, "")]
    [TestCase("302", 302, "")]
    [TestCase("404", 404, "Trouble")]
    [TestCase("500", 500, "Trouble")]
    public void WhateverTheFarSideSaysIsAnAnswer(string path, int status, string error)
    {
        var response = Ask(client.CreateRequest(path, Method.Get));
        Assert.That((response.Status, response.StatusCodeValue, response.ErrorCode, response.Content), Is.EqualTo((Status.Completed, status, error, """{"said":"GET "}""")));
        // Exception and Error throw when the request has completed; Status has to be checked
        // first.
        Assert.Throws<InvalidOperationException>(() => _ = response.Exception);
        Assert.Throws<InvalidOperationException>(() => _ = response.Error);
    }

    [Test]
    public void ARequestThatRunsOutOfTimeSaysSoAndHasNothingToRead()
    {
        var request = client.CreateRequest("silent", Method.Get);
        request.Timeout = .2504f;
        // The value is rounded when set: 0.2504 reads back as 0.25.
        Assert.That(request.Timeout, Is.EqualTo(.25f));
        var response = Ask(request);
        Assert.That(response.Status, Is.EqualTo(Status.TimedOut));
        Assert.That(() => response.Content, Throws.InvalidOperationException.With.Message.EqualTo("The request did not complete. Check Status for 'Completed' before calling"));
    }

    [Test]
    public void WithoutALineThereIsAnException()
    {
        // Closing the server first leaves the client nobody to connect to. Close disposes it once
        // more afterwards, so Dispose has to bear two calls.
        server.Dispose();
        var response = Ask(client.CreateRequest("200", Method.Get));
        Assert.That((response.Status, response.Exception.GetType()), Is.EqualTo((Status.Exception, typeof(HttpRequestException))));
        Assert.That(response.Error.Message, Is.Not.Empty);
    }

    [Test]
    public void ARequestCarriesWhatWasAdded()
    {
        var request = client.CreateRequest("camps/{camp}", Method.Post);
        // The value fills {camp} and is escaped, slashes included, so that it stays one segment:
        // "North // Bay" becomes "North%20%2F%2F%20Bay".
        request.AddUrlSegmentParameter("camp", "North // Bay");
        request.AddQueryParameter("sort", "by age");
        request.AddHeader("X-Rank", "Sergeant");
        request.AddBody(new Reply { said = "hello" });
        Assert.That(request.Uri, Does.StartWith(server.Address + "/camps/North%20%2F%2F%20Bay?sort=by%20age"));
        Assert.That(request.Headers, Is.EqualTo(new Dictionary<string, string> { ["X-Rank"] = "Sergeant" }));

        Assert.That(request.Content, Does.EndWith("X-Rank=Sergeant application/json={\"said\":\"hello\"}"));

        Reply? read = null;
        request.Send<Reply>(response => read = response.Data, null);
        StepUntil(() => read is not null);
        Assert.That(read!.said, Is.EqualTo("POST {'said':'hello'}"));
    }

    /// <summary>
    /// An absolute address, one without a scheme and one with its own port are refused when the
    /// request is created, before anything is sent.
    /// </summary>
    [TestCase("https://example.org/steal")]
    [TestCase("//example.org/steal")]
    [TestCase("http://127.0.0.1:1/other")]
    public void NoPathLeadsToAnotherHost(string path) => Assert.Throws<ArgumentException>(() => client.CreateRequest(path, Method.Get));

    // ---- Each moment of cancelling and ending ----

    public enum Moment
    {
        /// <summary>
        /// The values follow a request's life and must stay in that order, because the test
        /// compares them with the greater-than sign.
        /// </summary>
        BeforeSending,
        OnItsWay,
        /// <summary>
        /// The answer has reached the client, but its callback has not run.
        /// </summary>
        WaitingToBeDelivered,
        Delivered,
    }

    /// <summary>
    /// Runs 4 × 2 × 2 = 16 cases. Whatever the moment, one of the two callbacks must run, and once.
    /// </summary>
    [Test, Combinatorial]
    public void ARequestEndsOnceWheneverItIsCancelledOrItsClientEnds([Values] Moment moment, [Values] bool typed, [Values] bool clientEnds)
    {
        var (answers, cancels) = (0, 0);
        var request = client.CreateRequest("slow", Method.Get);
        IHandle Send() => typed ? request.Send<Reply>(_ => answers++, () => cancels++) : request.Send(_ => answers++, () => cancels++);
        // The request is its own handle until it is sent, which allows cancelling beforehand.
        var handle = (IHandle)request;
        if (moment != Moment.BeforeSending)
        {
            handle = Send();
            StepUntil(() => Asked("/slow") == 1);
        }
        if (moment > Moment.OnItsWay)
        {
            gate.Release();
            // For WaitingToBeDelivered the condition itself blocks in IsWaiting, for up to 30
            // seconds; for Delivered the host is stepped until the answer's callback has run.
            StepUntil(() => manager.ExecutionManager.Live is not null && answers == 1 || moment == Moment.WaitingToBeDelivered && IsWaiting(request));
        }

        var wasCancelled = false;
        if (clientEnds)
            client.Release();
        else
            wasCancelled = handle.Cancel();
        Assert.That(cancels, Is.EqualTo(moment == Moment.OnItsWay ? 1 : 0), "Whoever cancels hears of it at once.");
        if (moment == Moment.BeforeSending)
        {
            // Cancelling an unsent request has no effect, so it is answered as usual. If the
            // client has ended, sending leads to the cancel callback instead.
            Send();
            gate.Release();
            StepUntil(() => answers + cancels == 1);
        }
        // Its worker may still be reading what has arrived.
        if (moment == Moment.WaitingToBeDelivered)
            StepUntil(() => answers + cancels == 1);
        // Further steps give a wrongly repeated callback the chance to show up in the counts.
        Steps(5);

        // Once an answer has arrived it is delivered, even if the request is cancelled or its
        // client ends before that.
        Assert.That((answers, cancels), Is.EqualTo(moment switch
        {
            Moment.BeforeSending => clientEnds ? (0, 1) : (1, 0),
            Moment.OnItsWay => (0, 1),
            _ => (1, 0),
        }));
        // True from Cancel does not promise that no answer comes: it is also returned while one
        // waits for delivery. After delivery a typed request returns false and an untyped one
        // true.
        if (!clientEnds)
            Assert.That(wasCancelled, Is.EqualTo(moment != Moment.BeforeSending && !(moment == Moment.Delivered && typed)));
    }

    /// <summary>No frame passes here, so an answer that has arrived stays undelivered.</summary>
    private static bool IsWaiting(RestManager.IRequest request) => SpinWait.SpinUntil(() => ((HttpLibraryClient.Request)request).HasArrived, 30_000);

    [Test]
    public void APersistentClientGoesOnThroughAChangeOfScenes()
    {
        var (answers, cancels) = (0, 0);
        var lasting = manager.CreateClient(server.Address, RestManager.SubSystem.HttpLibrary, persistDeactivate: true);
        foreach (var one in (RestManager.IClient[])[client, lasting])
            one.CreateRequest("200", Method.Get).Send(_ => answers++, () => cancels++);

        // A second initialiser gets the same manager. The change cancels the request of the first
        // client and leaves the lasting one's to be answered, one callback each.
        Assert.That(Start<RestManager>(), Is.SameAs(manager));
        StepUntil(() => answers + cancels == 2);
        Assert.That((answers, cancels), Is.EqualTo((1, 1)));
    }

    // ---- The queue ----

    [Test]
    public void RequestsOfAQueueFollowOneAnother()
    {
        var order = new List<string>();
        var queue = manager.CreateQueue();
        IHandle Queue(string path, Action<RestManager.IResponse>? answered) =>
            queue.QueueRequest(client.CreateRequest(path, Method.Get), answered, () => order.Add(path + " cancelled"));

        // An exception in a callback must not stop the queue; it becomes the single fault taken at
        // the end.
        Queue("slow", _ => throw new InvalidOperationException("Whoever asked has trouble."));
        Queue("201", null);
        var unwanted = Queue("202", _ => order.Add("202"));
        queue.QueueRequest<Reply>(client.CreateRequest("203", Method.Get), response => order.Add("203 " + response.Data.said), null);
        StepUntil(() => Asked("/slow") == 1);
        // A waiting request is cancelled at once and hears of it; cancelling again returns false.
        Assert.That((unwanted.Cancel(), unwanted.Cancel()), Is.EqualTo((true, false)));
        // The second request must not reach the server while the first is still being answered.
        Assert.That(Asked("/201"), Is.Zero);

        gate.Release();
        StepUntil(() => order.Count == 2);
        Assert.That(order, Is.EqualTo(new[] { "202 cancelled", "203 GET " }));
        // The cancelled 202 is missing here because it was never sent.
        lock (heard)
            Assert.That(heard, Is.EqualTo(new[] { "/slow", "/201", "/203" }));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }

    [Test]
    public void AQueueMovesOnWhenItsRequestOrItsClientIsGone()
    {
        var order = new List<string>();
        var queue = manager.CreateQueue();
        var leaving = manager.CreateClient(server.Address, RestManager.SubSystem.HttpLibrary, persistDeactivate: false);
        var first = queue.QueueRequest(client.CreateRequest("slow", Method.Get), _ => order.Add("slow"), () => order.Add("slow cancelled"));
        queue.QueueRequest(leaving.CreateRequest("204", Method.Get), _ => order.Add("204"), () => order.Add("204 cancelled"));
        queue.QueueRequest(client.CreateRequest("205", Method.Get), _ => order.Add("205"), null);
        // Its queued request is not cancelled yet. The queue finds out when it reaches it, hence
        // "204 cancelled" after "slow cancelled".
        leaving.Release();

        Assert.That(first.Cancel());
        Assert.That(order, Is.EqualTo(new[] { "slow cancelled", "204 cancelled" }));
        gate.Release();
        // The third entry is the answer to 205, which shows that the queue has passed both
        // requests that were given up.
        StepUntil(() => order.Count == 3);
    }
}
