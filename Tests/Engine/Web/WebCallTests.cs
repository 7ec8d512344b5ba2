/*
 * Sends calls to a small server on this machine and checks how they end: on which thread, with
 * which files left behind, and how often they report. Each test gets its own server, and Await
 * steps the host until a call is over.
 */
using System.Text;
using Game.Services;

namespace Tests.Engine.Web;

public class WebCallTests : HostTest
{
    private LocalServer server = null!;

    /// <summary>
    /// The body is the method, a space and a hundred x, so it is always longer than the 50 bytes
    /// that one test allows.
    /// </summary>
    [SetUp]
    public void Serve() => server = new LocalServer(call =>
        new DoorAnswer(call.Address.AbsolutePath == "/missing" ? 404 : 200, Encoding.UTF8.GetBytes(call.Method + " " + new string('x', 100))));

    [TearDown]
    public void Close() => server.Dispose();

    [Test]
    public void AnAnswerArrivesOnTheMainThread()
    {
        var here = false;
        var request = new WebCall(server.Address, "POST");
        request.SetBody("{}");
        request.HasEnded += _ => here = Host.MainThread.IsHere;
        Await(request.Send());

        Assert.That(request.Succeeded && here, request.Error);
        Assert.That(request.Text, Does.StartWith("POST x"));
    }

    [Test]
    public void AFileAppearsOnlyWhenComplete()
    {
        var whole = Path.Combine(DataFolder, "whole");
        var large = Path.Combine(DataFolder, "large");
        Await(new WebCall(server.Address) { File = whole }.Send());
        var tooLarge = Await(new WebCall(server.Address) { File = large, LargestAnswer = 50 }.Send());
        var missing = Await(new WebCall(server.Address + "/missing") { File = large }.Send());

        Assert.That(tooLarge.Succeeded || missing.Succeeded, Is.False);
        Assert.That(missing.Status, Is.EqualTo(404));
        // Lists the whole folder, so a half-written file would be noticed under any name, not just
        // as "large".
        Assert.That(Directory.GetFiles(DataFolder).Select(Path.GetFileName), Is.EqualTo(new[] { "whole" }));
    }

    /// <summary>
    /// One call cannot write its file and the other has a length that is no number; both must still
    /// come to an end.
    /// </summary>
    [Test]
    public void WhateverIsWrongWithItARequestEnds()
    {
        var nowhere = Await(new WebCall(server.Address) { File = Path.Combine(DataFolder, "no", "such", "folder") }.Send());
        var unusable = new WebCall(server.Address) { Body = [1] };
        unusable.Headers["Content-Length"] = "many";
        Await(unusable.Send());

        Assert.That(nowhere.IsOver && !nowhere.Succeeded && nowhere.Error.Length > 0);
        Assert.That(unusable.IsOver);
    }

    [Test]
    public void CancellingReportsOnceWithinTheCall()
    {
        var ends = 0;
        var request = new WebCall(server.Address);
        request.HasEnded += _ => ends++;
        request.Send();
        request.Cancel();
        Assert.That(ends, Is.EqualTo(1));
        // Gives a worker real time to answer after all; the frames that follow would then deliver
        // a second report.
        Thread.Sleep(20);
        Steps(3);
        Assert.That((ends, request.IsCancelled), Is.EqualTo((1, true)));
    }

    /// <summary>
    /// Only waits for the end, so callers must check for success themselves.
    /// </summary>
    private static WebCall Await(WebCall request)
    {
        StepUntil(() => request.IsOver);
        return request;
    }
}
