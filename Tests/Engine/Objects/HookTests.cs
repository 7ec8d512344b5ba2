/*
 * Checks when the engine calls a component's hooks and in what order. Teller, the part used
 * throughout, writes a line into the shared list told from every hook, and can run an extra action
 * on creation or in a frame. The tests place objects, step frames, switch, move or destroy things,
 * and compare the list; many skip its first lines, which come from placing.
 */
namespace Tests.Engine.Objects;

public class HookTests : HostTest
{
    /// <summary>
    /// Being static, the list is shared by every Teller and outlives a test, so Forget has to empty
    /// it before the next.
    /// </summary>
    private static readonly List<string> told = [];

    [SetUp]
    public void Forget() => told.Clear();

    [Test]
    public void APlacedTreeRunsAllCreationHooksThenAllEnableHooksWithinTheCall()
    {
        // Part 2 is disabled: it is created with the rest but gets no enable, start or frame. Its
        // creation still comes before part 1 is enabled, so an enable hook can count on the whole
        // tree being created.
        Host.Scenes.Active.Place(new SceneObject("a") { new Teller { id = "1" }, new SceneObject("b") { new Teller { id = "2", enabled = false } } });

        Assert.That(told, Is.EqualTo(new[] { "create 1", "create 2", "enable 1" }));
        Steps(2);
        Assert.That(told.Skip(3), Is.EqualTo(new[] { "start 1", "frame 1", "late 1", "frame 1", "late 1" }));
    }

    [Test]
    public void AnObjectIsCreatedOnlyOnceItIsFirstActive()
    {
        var thing = Host.Scenes.Active.Place(new SceneObject("a", active: false) { new Teller { id = "1" } });
        Assert.That(told, Is.Empty);

        // Creation happens once, at the first switching on; later switches bring just disable and
        // enable.
        thing.Active = true;
        thing.Active = false;
        thing.Active = true;

        Assert.That(told, Is.EqualTo(new[] { "create 1", "enable 1", "disable 1", "enable 1" }));
    }

    [Test]
    public void APartThatDisablesItselfOnCreationIsNeitherEnabledNorStarted()
    {
        var part = new Teller { id = "1" };
        // Set after construction because the action refers to the part itself. It runs inside the
        // creation hook, before enabling would have its turn.
        part.onCreate = () => part.enabled = false;
        Host.Scenes.Active.Place(new SceneObject("a") { part });
        Steps(1);
        Assert.That(told, Is.EqualTo(new[] { "create 1" }));

        part.enabled = true;
        Steps(1);
        Assert.That(told.Skip(1), Is.EqualTo(new[] { "enable 1", "start 1", "frame 1", "late 1" }));
    }

    [Test]
    public void WhatIsMadeInAFrameHookIsStartedBeforeItIsDrawn()
    {
        var drawn = new List<string>();
        // The painter copies told at the moment of drawing, so drawn holds exactly what had
        // happened by then.
        Host.Drawing.Device = new Painter(() => drawn.AddRange(told));
        var maker = new Teller { id = "maker" };
        maker.onFrame = () =>
        {
            // Clearing the action first keeps a second row from being made in a later frame.
            maker.onFrame = null;
            maker.Object.Add(new SceneObject("row") { new Teller { id = "row" } });
        };
        Host.Scenes.Active.Place(new SceneObject("a") { maker });

        Steps(1);

        Assert.That(drawn, Does.Contain("start row").And.Contain("late row"));
    }

    [Test]
    public void AnExceptionInOneHookLeavesTheOthersAndTheNextFrameIntact()
    {
        var bad = new Teller { id = "bad" };
        bad.onFrame = () => throw new InvalidOperationException("oops");
        Host.Scenes.Active.Place(new SceneObject("a") { bad, new Teller { id = "good" } });

        Steps(2);

        // The hook throws in both frames, giving two faults marked with object name and type. The
        // part stays enabled and is called again, and its neighbour misses nothing.
        Assert.That(TakeFaults(), Has.Count.EqualTo(2).And.All.Matches<Fault>(fault => fault.Where == "a:Teller"));
        Assert.That(told.Count(line => line == "frame good"), Is.EqualTo(2));
        Assert.That(bad.ActiveAndEnabled);
    }

    [Test]
    public void AnObjectMayDestroyItselfAtOnceWithinItsOwnHook()
    {
        var part = new Teller { id = "1" };
        part.onFrame = () => part.Object.DestroyNow();
        var thing = Host.Scenes.Active.Place(new SceneObject("a") { part, new Teller { id = "2" } });

        Steps(2);

        // Comparing with null goes by whether the object is alive, so a destroyed one equals null
        // though the variable still holds a reference. Live turns that into a real null, for uses
        // that test the reference itself.
        Assert.That(thing == null);
        Assert.That(thing.Live, Is.Null);
        // Part 2 was still to have its frame hook when part 1 destroyed the object; it is
        // destroyed without getting it.
        Assert.That(told, Does.Contain("disable 1").And.Contain("destroy 1").And.Contain("destroy 2").And.Not.Contain("frame 2"));
        Assert.That(Host.Scenes.Active.Roots, Is.Empty);
    }

    [Test]
    public void DestroyingWaitsForTheEndOfTheFrame()
    {
        var thing = Host.Scenes.Active.Place(new SceneObject("a") { new Teller { id = "1" } });
        thing.Destroy();
        thing.Destroy();
        // Until the frame ends the object counts as alive and can even be copied. The copy is not
        // placed, so its Teller, also with id 1, adds no line to the count below.
        Assert.That(thing != null && thing.Copy() != null);

        Steps(1);

        Assert.That(thing == null);
        Assert.That(told.Count(line => line == "destroy 1"), Is.EqualTo(1));
    }

    [Test]
    public void MovingToAnotherSceneTakesRoutinesAlongAndStartsNothingAgain()
    {
        var part = new Teller { id = "1" };
        var thing = Host.Scenes.Active.Place(new SceneObject("a") { part });
        var steps = 0;
        part.Run(Count());
        Steps(1);

        thing.MoveToScene(Host.Scenes.Create("other"));
        Steps(2);

        Assert.That(thing.Scene!.Name, Is.EqualTo("other"));
        // Run takes the routine to its first wait with steps at 0. One frame before the move and
        // two after it make 3; a routine lost or restarted in the move would give less.
        Assert.That(steps, Is.EqualTo(3));
        Assert.That(told.Count(line => line == "start 1"), Is.EqualTo(1));

        System.Collections.IEnumerator Count()
        {
            for (; ; steps++)
                yield return null;
        }
    }

    [Test]
    public void PauseAndQuitReachEveryLivingPartOnce()
    {
        Host.Scenes.Active.Place(new SceneObject("a") { new Teller { id = "1" } });
        Host.Pause(true);
        // The second call changes nothing and is not told again. The frame after it leaves no
        // start or frame line in the expected list, as frame hooks rest during a pause.
        Host.Pause(true);
        Steps(1);
        Host.Pause(false);
        // Ending the game tells quit while the part is still enabled, then disables and destroys
        // it.
        Host.End();

        Assert.That(told.Skip(2), Is.EqualTo(new[] { "pause True 1", "pause False 1", "quit 1", "disable 1", "destroy 1" }));
    }

    private sealed class Teller : Component
    {
        public string id = "";
        [NotStored] public Action? onCreate, onFrame;

        protected override void CreateHook()
        {
            told.Add($"create {id}");
            onCreate?.Invoke();
        }

        protected override void EnableHook() => told.Add($"enable {id}");
        protected override void StartHook() => told.Add($"start {id}");

        protected override void FrameHook()
        {
            // The line is written before the action runs, so it is there even when the action
            // throws or destroys the object.
            told.Add($"frame {id}");
            onFrame?.Invoke();
        }

        protected override void LateFrameHook() => told.Add($"late {id}");
        protected override void DisableHook() => told.Add($"disable {id}");
        protected override void DestroyHook() => told.Add($"destroy {id}");
        protected override void PauseHook(bool paused) => told.Add($"pause {paused} {id}");
        protected override void QuitHook() => told.Add($"quit {id}");
    }
}
