/*
 * Checks how controllers report that they are ready and how a ControllerGroup reports that all of
 * its controllers are. Setting IsReady on a Lamp or Gate only announces it; the completion follows
 * in a later step, and the group's callback one step after the last completion. Tests therefore
 * set flags, step, and compare the counters Completions and told. A ReferenceCount is checked for
 * surplus releases as well.
 */
using Halvik.HostWrapper;
using Halvik.Pattern;

namespace Tests.Framework.Core.Controllers;

public class ControllerGroupTests : FrameworkTest
{
    [Test]
    public void AGroupTellsWhenItsLastControllerIsReady()
    {
        MainScene("Yard", static _ => { });
        var initialiser = Start("Yard");
        var told = 0;
        var group = ControllerGroup.Create(() => told++);
        Lamp lamp = BaseNotificationObject.Create<Lamp>(initialiser);
        Gate gate = BaseNotificationObject.Create<Gate>(initialiser);
        group.RegisterController(lamp);
        group.RegisterController(gate);
        Assert.That(() => group.RegisterController(BaseNotificationObject.Create<Gate>(initialiser)), Throws.ArgumentException, "one of each type");

        lamp.IsReady = true;
        Steps(3);
        // The lamp is complete, but the group stays silent while the gate is missing.
        Assert.That((lamp.Completions, told), Is.EqualTo((1, 0)));

        gate.IsReady = true;
        // Taken back before any step has run, so no completion may follow.
        gate.IsReady = false;
        Steps(3);
        Assert.That(gate.Completions, Is.Zero, "taken back in time");
        // Setting it twice before the step must still count as one completion.
        gate.IsReady = gate.IsReady = true;
        Steps(1);
        Assert.That((gate.Completions, told), Is.EqualTo((1, 0)), "the group tells one pass later");
        Steps(1);
        Assert.That((group.allControllersInitialised, told), Is.EqualTo((true, 1)));
        Assert.That(() => group.RegisterController(lamp), Throws.InvalidOperationException);

        // Reset keeps both controllers registered: they become ready again without a new
        // registration, and told rises to 2.
        group.Reset();
        Assert.That(() => group.UnregisterController(lamp), Throws.InvalidOperationException);
        lamp.IsReady = gate.IsReady = true;
        Steps(3);
        Assert.That(told, Is.EqualTo(2));
        group.Dispose();
        // Disposing the group also takes back the readiness of its controllers.
        Assert.That(lamp.isInitialised, Is.False);
    }

    [Test]
    public void AControllerResetWhileItBecomesReadyCanBecomeReadyAgain([Values] bool alsoSaysThatItIsNotReady)
    {
        MainScene("Yard", static _ => { });
        Lamp lamp = BaseNotificationObject.Create<Lamp>(Start("Yard"));
        lamp.IsReady = true;
        if (alsoSaysThatItIsNotReady)
            lamp.Reset();
        else
            lamp.GetAsynchronousExecutors().Reset();

        lamp.IsReady = true;
        Steps(2);
        Assert.That((lamp.IsReady, lamp.Completions), Is.EqualTo((true, 1)));
    }

    [Test]
    public void NobodyReleasesMoreThanWasHeld()
    {
        var flag = new ReferenceCount<string>("flag");
        flag.Acquire();
        flag.Release();

        Assert.That(flag.Release, Throws.InvalidOperationException);
        Assert.That(flag.referenceCount, Is.Zero);
    }

    private class Lamp : BaseNotificationController
    {
        public int Completions { get; private set; }
        public bool IsReady { get => isInitialised; set => isInitialised = value; }

        public override void Reset()
        {
            base.Reset();
            isInitialised = false;
        }

        protected override void OnInitialisationComplete() => Completions++;
    }

    /// <summary>
    /// A type of its own, because a group accepts one controller of each type.
    /// </summary>
    private sealed class Gate : Lamp;
}
