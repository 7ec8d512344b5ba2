/*
 * Checks which addresses a call may reach and how it ends when it may not. Hosts opened with
 * OpenInside are answered by a function within the game, LocalServer by a real connection on this
 * machine, and others look as if there were no network. WebDoor.Connected shows whether anything
 * was really connected. Ask sends a WebCall and steps frames until it is over, while Get goes
 * through the HTTP client that a door makes.
 */
using System.Text;
using Game.Services;

namespace Tests.Engine.Web;

public class WebDoorTests : HostTest
{
    [Test]
    public void AnInsideHostAnswersInALaterFrameAndNothingIsConnected()
    {
        var answeredHere = false;
        WebDoor.OpenInside("events.inside", asked =>
        {
            answeredHere = Host.MainThread.IsHere;
            var answer = new DoorAnswer(202, [.. asked.Body, 3]);
            answer.Headers["EC"] = asked.Headers["Key"];
            return answer;
        });
        var request = new WebCall("https://events.inside/v1/event", "POST") { Body = [1, 2] };
        request.Headers["Key"] = "seven";
        request.Send();
        // Send alone must not finish the call, even though the answer needs no network; it arrives
        // while frames are stepped.
        Assert.That(request.IsOver, Is.False);
        StepUntil(() => request.IsOver);

        Assert.That((request.Status, answeredHere), Is.EqualTo((202, true)), request.Error);
        Assert.That(request.Answer, Is.EqualTo(new byte[] { 1, 2, 3 }));
        Assert.That(WebDoor.Connected, Is.Empty);

        // Once closed, the same host is treated like any other that is not allowed.
        WebDoor.CloseInside("events.inside");
        Assert.That(Ask("https://events.inside/").Error, Is.EqualTo("There is no connection."));
    }

    /// <summary>
    /// The second address merely begins like the local one, so comparing the start of the name
    /// would let it through. The last two fail earlier, for want of a web scheme.
    /// </summary>
    [TestCase("https://example.org/", "There is no connection.")]
    [TestCase("http://127.0.0.1.example.org/", "There is no connection.")]
    [TestCase("file:///etc/hostname", "'file:///etc/hostname' is no web address.")]
    [TestCase("events", "'events' is no web address.")]
    public void WhoIsNotAllowedLooksUnreachable(string address, string error)
    {
        Assert.That(Ask(address).Error, Is.EqualTo(error));
        Assert.That(WebDoor.Connected, Is.Empty);
    }

    [Test]
    public void ASilentServiceRunsOutOfTheGamesOwnTime()
    {
        WebDoor.OpenInside("events.inside", _ => DoorAnswer.Silence);
        var request = new WebCall("https://events.inside/") { TimeLimitSeconds = 3600 }.Send();
        // Each step counts as 60 seconds, so the limit of 3600 is reached after about 60 steps
        // instead of an hour of waiting.
        StepUntil(() => request.IsOver, seconds: 60);

        Assert.That(request.Error, Is.EqualTo("The time limit has passed."));
        Assert.That(Host.Clock.Real, Is.GreaterThan(3600));
    }

    /// <summary>
    /// The redirect must come back as the answer itself, status 302, and the server it points to
    /// must see no visit.
    /// </summary>
    [Test]
    public void NobodyLeadsTheGameElsewhere()
    {
        var visits = 0;
        using var other = new LocalServer(_ =>
        {
            visits++;
            return new DoorAnswer(200, []);
        });
        using var server = new LocalServer(_ =>
        {
            var answer = new DoorAnswer(302, []);
            answer.Headers["Location"] = other.Address;
            return answer;
        });
        Assert.That((Ask(server.Address).Status, visits), Is.EqualTo((302, 0)));
    }

    [Test]
    public void AClientForPackagesKnowsTheSameRules()
    {
        using var server = new LocalServer(asked => asked.Address.AbsolutePath == "/silent" ? DoorAnswer.Silence : new DoorAnswer(200, Encoding.UTF8.GetBytes("here")));
        Assert.That(Get(server.Address, 30), Is.EqualTo("here"));
        Assert.That(() => Get(server.Address + "/silent", .05), Throws.InstanceOf<OperationCanceledException>());
        Assert.That(() => Get("https://example.org", 30), Throws.InstanceOf<HttpRequestException>());
    }

    /// <summary>
    /// Blocks the calling thread until the client is done, so no frames pass meanwhile. Task.Run
    /// keeps the continuations off that blocked thread.
    /// </summary>
    private static string Get(string address, double timeLimitSeconds)
    {
        using var door = new WebDoor(timeLimitSeconds);
        return Task.Run(async () =>
        {
#pragma warning disable RS0030 // What packages do with it.
            using var client = door.MakeClient();
            return await client.GetStringAsync(address);
#pragma warning restore RS0030
        }).GetAwaiter().GetResult();
    }

    private static WebCall Ask(string address)
    {
        var request = new WebCall(address).Send();
        StepUntil(() => request.IsOver);
        return request;
    }
}
