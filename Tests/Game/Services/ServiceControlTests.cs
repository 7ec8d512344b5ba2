using Game.Services;

namespace Tests.Game.Services;

public class ServiceControlTests : HostTest
{
    private readonly List<string> heard = [];
    private ServiceControl control = null!;

    [SetUp]
    public void MakeControl()
    {
        heard.Clear();
        control = new ServiceControl("kiosk buy");
    }

    [Test]
    public void AnswersNeverComeWithinTheCallAndFollowTheScript()
    {
        control.Default = Outcome.Cancel;
        control.Next(Outcome.Fail, "closed on Sundays", delay: 1);
        control.Next(Outcome.Never);

        for (var i = 0; i < 3; i++)
            Ask($"cap {i}");
        Assert.That(heard, Is.Empty);

        Host.Step(0);
        Assert.That(heard, Is.EqualTo(new[] { "cap 2 Cancel" }));
        Steps(2, .6);
        Assert.That(heard, Is.EqualTo(new[] { "cap 2 Cancel", "cap 0 Fail closed on Sundays" }));
        Assert.That(control.Calls.Select(call => call.What), Is.EqualTo(new[] { "cap 0", "cap 1", "cap 2" }));
    }

    [Test]
    public void HeldAnswersWaitForTheirRelease()
    {
        control.Manual = true;
        Ask("cap");
        Steps(3);
        Assert.That(heard, Is.Empty);

        control.Next(Outcome.Fail);
        control.Release();
        Assert.That(heard, Is.EqualTo(new[] { "cap Fail" }));
    }

    [Test]
    public void AWorkerBringsTheAnswerWhenAskedTo()
    {
        var isMain = true;
        control.WorkerThread = true;
        control.Ask("cap", _ => isMain = Host.MainThread.IsHere);
        Host.Step(0);
        Assert.That(isMain, Is.False);
    }

    private void Ask(string what) => control.Ask(what, answer => heard.Add($"{what} {answer.Outcome} {answer.Detail}".Trim()));
}
