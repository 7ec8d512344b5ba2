/*
 * Checks routines, delayed calls and awaiting on the main thread. Each test starts work, on a Part
 * in the active scene or as an async task, steps frames by hand, and compares the lines that the
 * work left in told. The order of these lines, and the frame numbers in some of them, show when
 * each step ran.
 */
using System.Collections;

namespace Tests.Engine.Frame;

public class RoutineTests : HostTest
{
    private readonly List<string> told = [];
    private Part part = null!;

    [SetUp]
    public void MakePart()
    {
        told.Clear();
        part = new Part();
        Host.Scenes.Active.Place(new SceneObject("a") { part });
    }

    [Test]
    public void EachKindOfWaitEndsAtItsTime()
    {
        part.Run(Steps());
        Assert.That(told, Is.EqualTo(new[] { "first" }), "The first step runs within the call.");

        // With frames of .1, the null wait ends in frame 1 and the nested routine runs within that
        // same frame. Waiting .5 takes five frames, to 6; .15 of real time needs two, to 8; the
        // routine waited for last takes one more, to 9.
        for (var i = 0; i < 60; i++)
            Host.Step(.1);

        Assert.That(told, Is.EqualTo(new[] { "first", "frame 1", "nested", "seconds 6", "real 8", "other 9" }));

        IEnumerator Steps()
        {
            told.Add("first");
            yield return null;
            told.Add($"frame {Host.Clock.Frame}");
            yield return Nested();
            yield return .5;
            told.Add($"seconds {Host.Clock.Frame}");
            // Game time stands still from here on, so the following wait can end only if it counts
            // real time.
            Host.Clock.Scale = 0;
            yield return Wait.Real(.15);
            told.Add($"real {Host.Clock.Frame}");
            yield return part.Run(Other());
            told.Add($"other {Host.Clock.Frame}");
        }

        IEnumerator Nested()
        {
            told.Add("nested");
            yield break;
        }

        IEnumerator Other()
        {
            yield return null;
        }
    }

    [Test]
    public void SwitchingTheObjectOffEndsRoutinesButNotDelayedCalls()
    {
        // The first step runs inside Run and enters the try block. Without that, ending the
        // routine would not reach its finally.
        var routine = part.Run(Forever());
        part.CallLater("Later", .2);
        part.CallLater(() => told.Add("again"), .1, repeatSeconds: .1);
        part.Object.Active = false;
        part.Object.Active = true;
        Assert.That(routine.IsOver);
        Assert.That(told, Is.EqualTo(new[] { "cleaned up" }));

        // The object stays off for these three frames, and the calls must come all the same. Later
        // is due once at .2; the repeating call is due at .1, .2 and .3, the last right on the
        // edge of the third frame, hence two or three.
        part.Object.Active = false;
        for (var i = 0; i < 3; i++)
            Host.Step(.1);
        part.CancelCalls();
        // A whole second after CancelCalls would bring further repetitions if any call were left.
        Host.Step(1);

        Assert.That(part.Calls, Is.EqualTo(1));
        Assert.That(told.Count(line => line == "again"), Is.EqualTo(3).Or.EqualTo(2));

        IEnumerator Forever()
        {
            try
            {
                while (true)
                    yield return null;
            }
            finally
            {
                told.Add("cleaned up");
            }
        }
    }

    [Test]
    public void AThrowingRoutineEndsAndWhoWaitsForItGoesOn()
    {
        part.Run(Waiting());
        Steps(3);

        Assert.That(told, Is.EqualTo(new[] { "went on" }));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));

        IEnumerator Waiting()
        {
            yield return part.Run(Bad());
            told.Add("went on");
        }

        static IEnumerator Bad()
        {
            // Waiting one frame first makes the exception come from a later step, not from within
            // the call to Run.
            yield return null;
            throw new InvalidOperationException("oops");
        }
    }

    [Test]
    public void AwaitGoesOnInTheFrameAndComesBackFromWorkers()
    {
        var task = Work();
        Assert.That(told, Is.Empty);
        // Frames have to go on while the task is under way, so the test steps until it is complete
        // instead of blocking on it. One line is added to told off the main thread; the list is
        // read only after completion.
        StepUntil(() => task.IsCompleted, .1);

        Assert.That(told, Is.EqualTo(new[] { "after the delay", "elsewhere", "back" }));

        async Task Work()
        {
            await Host.MainThread.Delay(.3);
            told.Add("after the delay");
            await Host.MainThread.Leave();
            told.Add(Host.MainThread.IsHere ? "still here" : "elsewhere");
            await Host.MainThread.Return();
            told.Add(Host.MainThread.IsHere ? "back" : "lost");
        }
    }

    private sealed class Part : Component
    {
        public int Calls { get; private set; }

        /// <summary>
        /// CallLater finds this method by the string "Later", so renaming it means changing that
        /// string too.
        /// </summary>
        private void Later() => Calls++;
    }
}
