/*
 * Checks how the wait between two passes is worked out, and how the two forms of the background
 * loop behave on errors and on cancelling, in time that the test steps itself.
 */
using Brivant.Analytics;
using Brivant.Analytics.Helpers;
using static Brivant.Analytics.Helpers.TaskHelper;

namespace Tests.Game.Reports.Publisher;

public class TaskHelperTests : HostTest
{
    [Test]
    public void WaitsApproachTheRhythm()
    {
        List<int> waits = [3000];
        for (var i = 0; i < 32; i++)
            waits.Add(NextWait(waits[^1], TaskRhythmTarget.Fast, 500, 5000, 30000));

        // Each wait loses a fifth of its distance to the target: 3000 - 2500 / 5 = 2500, then 2500
        // - 2000 / 5 = 2100. An error moves the same way towards 30000: 3000 + 27000 / 5 = 8400.
        Assert.That(waits[..6], Is.EqualTo(new[] { 3000, 2500, 2100, 1780, 1524, 1320 }));
        // A fifth of the last 4 is 0 in whole numbers, so the final step has to close the gap by
        // other means.
        Assert.That(waits[^2..], Is.EqualTo(new[] { 504, 500 }));
        Assert.That(NextWait(3000, TaskRhythmTarget.Error, 500, 5000, 30000), Is.EqualTo(8400));
        Assert.That(NextWait(8400, TaskRhythmTarget.NotApplicable, 500, 5000, 30000), Is.EqualTo(500));
    }

    [Test]
    public void LoopsGoOnAfterAnErrorAndEndWhenCancelled()
    {
        var behaviour = AnalyticsBehaviour.GetInstance();
        LogHelper.Attach(behaviour);
        Assert.That(AnalyticsBehaviour.GetInstance(), Is.SameAs(behaviour));
        using var source = new CancellationTokenSource();
        List<int> patient = [], plain = [];
        RunLoopTask(500, source, (pass, _) =>
        {
            patient.Add(pass);
            throw new InvalidOperationException("Nobody stumbles over it.");
        });
        RunLoopTask(500, source, pass =>
        {
            plain.Add(pass);
            throw new InvalidOperationException("It ends here.");
        });

        Steps(18, .1);
        source.Cancel();
        Steps(10, .1);

        // The loop whose body takes two arguments goes on after its exceptions, the other ends at
        // its first, and 3 + 1 make the four faults.
        Assert.That((patient.Count, plain.Count), Is.EqualTo((3, 1)));
        Assert.That(TakeFaults(), Has.Count.EqualTo(4));
    }
}
