/*
 * Exercises updates, deferred actions, the execution queue and coroutines. Tests that need a scene
 * put a Worker into it with Place, register it or take its executors, and move the host on with
 * Steps. The three update callbacks of Worker share one method, so a single counter serves
 * whichever type is registered. The queue tests call Process themselves and let each Job note its
 * numbers in a list the test owns. Provoked exceptions do not reach the test but are collected
 * with TakeFaults.
 */
using Halvik;

namespace Tests.Framework.Core.Execution;

public class UpdateTests : HostTest
{
    [TestCase(UpdateType.Update)]
    [TestCase(UpdateType.LateUpdate)]
    [TestCase(UpdateType.FixedUpdate)]
    public void AnUpdateIsCalledOnceAPassUntilItHasFinished(UpdateType type)
    {
        var worker = Place(new Worker { Shifts = 3 });
        worker.RegisterForUpdate(type);
        // A second registration for the same type is refused while the first one stands.
        Assert.That(() => worker.RegisterForUpdate(type), Throws.ArgumentException);

        // Steps of Clock.StepDelta let the same counts hold for fixed updates as for the other two
        // types.
        Steps(2, Clock.StepDelta);
        Assert.That(worker.IsRegisteredForUpdate(type));
        Steps(3, Clock.StepDelta);

        // Five steps have passed, but the third call returned Finished as Calls reached Shifts,
        // and that ended the registration.
        Assert.That(worker.Calls, Is.EqualTo(3));
        Assert.That(worker.IsRegisteredForUpdate(type), Is.False);
        // Finishing has already removed the entry, so there is nothing left to unregister.
        // Registering afresh is allowed again.
        Assert.That(() => worker.UnregisterForUpdate(type), Throws.TypeOf<KeyNotFoundException>());
        worker.RegisterForUpdate(type);
    }

    [Test]
    public void AnUpdateThatFailsIsReportedAndCalledAgain()
    {
        var worker = Place(new Worker { Fails = true });
        var other = Place(new Worker());
        worker.RegisterForUpdate(UpdateType.Update);
        other.RegisterForUpdate(UpdateType.Update);

        // A throwing update keeps its registration and does not rob the others of their turn:
        // three steps give three calls of the other worker and three faults.
        Steps(3);

        Assert.That(other.Calls, Is.EqualTo(3));
        var faults = TakeFaults();
        Assert.That(faults, Has.Count.EqualTo(3));
        Assert.That(faults[0].Where, Does.Contain("Worker"));
    }

    [Test]
    public void ADeferredActionRunsOnceInTheNextPassAndIsTriedAgainIfItFails()
    {
        var worker = Place(new Worker());
        var executors = worker.GetAsynchronousExecutors();
        var (runs, tries) = (0, 0);
        // The inner action is deferred while a pass is running and must wait for the next one:
        // runs is 1 after the first step and 11 after the second.
        executors.DeferExecution(() => { runs++; executors.DeferExecution(() => runs += 10, UpdateType.Update); }, UpdateType.Update);
        // Throws on tries 1 and 2 and succeeds on try 3. That makes two faults, and the remaining
        // steps must not call it again.
        executors.DeferExecution(() => { if (++tries < 3) throw new InvalidOperationException("again"); }, UpdateType.Update);
        // Cancelled before any step, so its 100 must not show up in runs. A second cancel is an
        // error.
        var late = executors.DeferExecution(() => runs += 100, UpdateType.LateUpdate);
        Assert.That(late.Cancel());
        Assert.That(() => late.Cancel(), Throws.InvalidOperationException);

        Steps(1);
        Assert.That(runs, Is.EqualTo(1));
        Steps(4);
        Assert.That((runs, tries), Is.EqualTo((11, 3)));
        Assert.That(TakeFaults(), Has.Count.EqualTo(2));
    }

    [Test]
    public void AResetDuringAPassTakesEffectAtOnceAndTheOwnerMayBeginAgain()
    {
        // Placed but not registered, so its count has to stay zero.
        var first = Place(new Worker());
        var workers = Enumerable.Range(0, 3).Select(_ => Place(new Worker())).ToArray();
        foreach (var worker in workers)
            worker.RegisterForUpdate(UpdateType.Update);
        // Runs inside the first worker's update, while the pass still has the other two ahead of
        // it. It clears itself first, or the second pass would reset them again.
        workers[0].Act = () =>
        {
            workers[0].Act = null;
            foreach (var other in workers[1..])
            {
                other.Reset();
                Assert.That(other.IsRegisteredForUpdate(UpdateType.Update), Is.False);
            }
            // Registering again during the pass counts from the next pass on, not for the one
            // under way.
            workers[1].RegisterForUpdate(UpdateType.Update);
        };

        Steps(2);

        // The first worker runs in both passes. The second loses its turn in the first pass and
        // runs in the second. The third was reset and not registered again, so it does not run.
        Assert.That(workers.Select(worker => worker.Calls), Is.EqualTo(new[] { 2, 1, 0 }));
        // Destroying the object ends the registration without a call to unregister, so the count
        // stays at 1.
        workers[1].Object.DestroyNow();
        Steps(1);
        Assert.That(workers[1].Calls, Is.EqualTo(1));
        Assert.That(first.Calls, Is.Zero);
    }

    [Test]
    public void WorkFromOtherThreadsArrivesOnceAndInOrder()
    {
        var queue = new ExecutionQueue();
        var done = new List<(int Worker, int Number)>();
        var threads = Enumerable.Range(0, 4).Select(worker => new Thread(() =>
        {
            for (var number = 0; number < 2000; number++)
                queue.Enqueue(new Job(done, worker, number));
        })).ToArray();

        foreach (var thread in threads)
            thread.Start();
        // Processing goes on while the four threads are still adding. The list has no lock, so the
        // test counts on jobs running within Process, on this thread.
        while (threads.Any(thread => thread.IsAlive))
            queue.Process();
        // Jobs may have been added between the last Process and the end of the threads. One more
        // call fetches them, or the count could fall short of 8000.
        queue.Process();

        Assert.That(done, Has.Count.EqualTo(8000));
        // Order is promised only among the jobs of one thread, as those of different threads may
        // mix freely.
        for (var worker = 0; worker < 4; worker++)
            Assert.That(done.Where(job => job.Worker == worker).Select(job => job.Number), Is.Ordered);
        queue.Shutdown();
        Assert.That(() => queue.Enqueue(new Job(done, 0, 0)), Throws.InvalidOperationException);
    }

    [Test]
    public void RemovedWorkSkipsAndFailedWorkStopsNobody()
    {
        var queue = new ExecutionQueue();
        var done = new List<(int Worker, int Number)>();
        var jobs = Enumerable.Range(0, 4).Select(number => new Job(done, 0, number)).ToArray();
        jobs[1].Fails = true;
        foreach (var job in jobs)
            queue.Enqueue(job);
        queue.Remove(jobs[2]);

        queue.Process();

        // Job 1 throws before it notes anything and job 2 was removed while waiting, which leaves
        // 0 and 3.
        Assert.That(done.Select(job => job.Number), Is.EqualTo(new[] { 0, 3 }));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
        // One that has already run skips its next turn.
        queue.Remove(jobs[0]);
        queue.Enqueue(jobs[0]);
        queue.Process();
        Assert.That(done, Has.Count.EqualTo(2));
    }

    [Test]
    public void ANestOfStepsRunsOnAndCanBeCalledOff()
    {
        var executors = Place(new Worker()).GetAsynchronousExecutors();
        var told = new List<string>();
        var callbacks = new CoroutineExecutor.Callbacks();
        callbacks.onComplete += _ => told.Add("complete");
        callbacks.onCancel += _ => told.Add("cancelled");

        // Starting runs the steps at once up to the first wait, so both words are there before the
        // host has moved.
        var first = executors.StartExecutor(CoroutineExecutor.Create(Outer(), callbacks));
        Assert.That(told, Is.EqualTo(new[] { "outer", "inner" }), "The inner steps begin within the same one.");
        // The string that Inner yields is no known wait and costs one pass, like null. Inner then
        // ends, and Outer goes on within the same pass.
        Steps(1);
        Assert.That(told.Skip(2), Is.EqualTo(new[] { "outer again" }));
        Steps(1);
        Assert.That(told.Last(), Is.EqualTo("complete"));
        // A completed executor can no longer be cancelled.
        Assert.That(() => first.Cancel(), Throws.InvalidOperationException);

        told.Clear();
        executors.StartExecutor(CoroutineExecutor.Create(Outer(), callbacks));
        // The reset cancels the running steps and tells onCancel. The three steps that follow must
        // add neither "outer again" nor "complete".
        executors.Reset();
        Steps(3);
        Assert.That(told, Is.EqualTo(new[] { "outer", "inner", "cancelled" }));

        System.Collections.IEnumerator Outer()
        {
            told.Add("outer");
            yield return Inner();
            told.Add("outer again");
            yield return null;
        }

        System.Collections.IEnumerator Inner()
        {
            told.Add("inner");
            yield return "something nobody can wait for";
        }
    }

    [Test]
    public void ASteadyFrameAllocatesNothing()
    {
        for (var i = 0; i < 50; i++)
        {
            var worker = Place(new Worker());
            worker.RegisterForUpdate(UpdateType.Update);
            worker.RegisterForUpdate(UpdateType.LateUpdate);
        }
        // Warms up first, so that what is allocated only on first use falls before the
        // measurement.
        Steps(5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Steps(50);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private static T Place<T>(T part) where T : Component
    {
        Host.Scenes.Active.Place(new SceneObject(typeof(T).Name) { part });
        return part;
    }

    private class Worker : HostBehaviour
    {
        /// <summary>
        /// The default is out of reach, so a worker goes on updating unless a test sets a limit.
        /// </summary>
        public int Shifts { get; init; } = int.MaxValue;
        public bool Fails { get; init; }
        public Action? Act { get; set; }
        public int Calls { get; private set; }

        protected override UpdateState OnUpdate() => Work();
        protected override UpdateState OnLateUpdate() => Work();
        protected override UpdateState OnFixedUpdate() => Work();

        /// <summary>
        /// The call is counted before Act runs or an exception is thrown, so failed calls count
        /// too. With three shifts, calls 1 and 2 return Updating and call 3 returns Finished.
        /// </summary>
        private UpdateState Work()
        {
            Calls++;
            Act?.Invoke();
            if (Fails)
                throw new InvalidOperationException("tired");
            return Calls >= Shifts ? UpdateState.Finished : UpdateState.Updating;
        }
    }

    private class Job(List<(int, int)> done, int worker, int number) : IExecutable
    {
        public bool Fails { get; set; }

        public void Execute()
        {
            if (Fails)
                throw new InvalidOperationException("broken");
            done.Add((worker, number));
        }
    }
}
