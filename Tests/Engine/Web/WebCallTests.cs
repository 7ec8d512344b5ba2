using System.Text;

namespace Tests.Engine.Web;

public class WebCallTests : HostTest
{
    private WebServer server = null!;

    [SetUp]
    public void Serve() => server = new WebServer(async call =>
    {
        call.Response.StatusCode = call.Request.Url!.AbsolutePath == "/missing" ? 404 : 200;
        await call.Response.OutputStream.WriteAsync(Encoding.UTF8.GetBytes(call.Request.HttpMethod + " " + new string('x', 100)));
    });

    [TearDown]
    public void Close() => server.Dispose();

    [Test]
    public void AnAnswerArrivesOnTheMainThread()
    {
        var here = false;
        var request = new WebCall(server.Home, "POST");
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
        Await(new WebCall(server.Home) { File = whole }.Send());
        var tooLarge = Await(new WebCall(server.Home) { File = large, LargestAnswer = 50 }.Send());
        var missing = Await(new WebCall(server.Home + "missing") { File = large }.Send());

        Assert.That(tooLarge.Succeeded || missing.Succeeded, Is.False);
        Assert.That(missing.Status, Is.EqualTo(404));
        Assert.That(Directory.GetFiles(DataFolder).Select(Path.GetFileName), Is.EqualTo(new[] { "whole" }));
    }

    [Test]
    public void WhateverIsWrongWithItARequestEnds()
    {
        var nowhere = Await(new WebCall(server.Home) { File = Path.Combine(DataFolder, "no", "such", "folder") }.Send());
        var unusable = new WebCall(server.Home) { Body = [1] };
        unusable.Headers["Content-Length"] = "many";
        Await(unusable.Send());

        Assert.That(nowhere.IsOver && !nowhere.Succeeded && nowhere.Error.Length > 0);
        Assert.That(unusable.IsOver);
    }

    [Test]
    public void OtherMachinesLookUnreachable()
    {
        var request = Await(new WebCall("https://example.org/").Send());
        Assert.That((request.Succeeded, request.Error), Is.EqualTo((false, "There is no connection.")));
    }

    [Test]
    public void CancellingReportsOnceWithinTheCall()
    {
        var ends = 0;
        var request = new WebCall(server.Home);
        request.HasEnded += _ => ends++;
        request.Send();
        request.Cancel();
        Assert.That(ends, Is.EqualTo(1));
        Thread.Sleep(20);
        Steps(3);
        Assert.That((ends, request.IsCancelled), Is.EqualTo((1, true)));
    }

    private static WebCall Await(WebCall request)
    {
        StepUntil(() => request.IsOver);
        return request;
    }
}
