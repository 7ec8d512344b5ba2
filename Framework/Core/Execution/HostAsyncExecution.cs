/*
 * Forwards three engine hooks to one UpdateCollection per UpdateType and starts coroutines on
 * behalf of executors. Updates register by delegate and kind, and a hook reaches only the
 * collection of its own kind. Coroutines run on the component's base methods and are kept under
 * their executor until CancelCoroutineExecutor takes the entry out. The counters are read through
 * DebugInfo.
 */
using System.Collections;
using Engine;
using Halvik.Collections.Generic;

namespace Halvik;

/// <summary>The one component through which the engine's passes reach all registered updates. It lives below the persistent root.</summary>
public class HostAsyncExecution : Component
{
    private readonly Dictionary<UpdateType, UpdateCollection> collectionsByType = [];
    private readonly DeferredDictionary<CoroutineExecutor, Routine> coroutinesByExecutor = new();
    private int maxConcurrentCoroutines;
    private int totalSpawnedCoroutines;

    protected override void FrameHook() => Pass(UpdateType.Update);
    protected override void LateFrameHook() => Pass(UpdateType.LateUpdate);
    protected override void StepHook() => Pass(UpdateType.FixedUpdate);

    public void AddUpdateDelegate(UpdateDelegate delegateToAdd, UpdateType updateType)
    {
        // A collection is made with the first delegate of its kind; until then a pass of that kind
        // finds none and does nothing.
        if (!collectionsByType.TryGetValue(updateType, out var collection))
        {
            collection = DataAsset.Make<UpdateCollection>();
            collectionsByType.Add(updateType, collection);
        }
        collection.AddDelegate(delegateToAdd);
    }

    /// <summary>
    /// Some delegate of this kind must have been added before, or the indexer throws
    /// KeyNotFoundException.
    /// </summary>
    public void RemoveUpdateDelegate(UpdateDelegate delegateToRemove, UpdateType updateType) =>
        collectionsByType[updateType].RemoveDelegate(delegateToRemove);

    public Routine CreateCoroutineForExecutor(IEnumerator enumerator, CoroutineExecutor executor)
    {
        // The call goes to base because this class hides Run with one that throws.
        var routine = base.Run(enumerator);
        totalSpawnedCoroutines++;
        // It may have ended within its first step, and then nobody would take it out again.
        if (!routine.IsOver)
        {
            coroutinesByExecutor.Add(executor, routine);
            // The high mark counts only routines that outlive their first step: three that end at
            // once raise the total by 3 and leave this as it was.
            maxConcurrentCoroutines = Math.Max(maxConcurrentCoroutines, coroutinesByExecutor.Count);
        }
        return routine;
    }

    public void CancelCoroutineExecutor(CoroutineExecutor executor)
    {
        if (!coroutinesByExecutor.TryGetValue(executor, out var routine))
            return;
        // The routine is stopped only while its executor still executes, but the entry goes in
        // either case.
        if (executor.IsExecuting)
            base.Stop(routine);
        coroutinesByExecutor.Remove(executor);
    }

    // Routines of others would hide here from their owners, so only executors may start any.
    public new Routine Run(IEnumerator steps) => throw Refusal();
    public new void Stop(Routine? routine) => throw Refusal();
    public new void StopRoutines() => throw Refusal();

    private static NotSupportedException Refusal() => new("Method is not supported in the Halvik engine.");

    private void Pass(UpdateType updateType)
    {
        if (collectionsByType.TryGetValue(updateType, out var collection))
            collection.Update();
    }

    /// <summary>
    /// Reads the owner's fields at each access, so the figures follow the running game.
    /// </summary>
    public class DebugInfo(HostAsyncExecution owner)
    {
        public int MaxConcurrentCoroutines => owner.maxConcurrentCoroutines;
        public int TotalSpawnedCoroutines => owner.totalSpawnedCoroutines;
        public IEnumerable<CoroutineExecutor> CoroutineExecutors => owner.coroutinesByExecutor.Keys;

        public bool TryGetDebugInfoForUpdateType(UpdateType updateType, out UpdateCollection.DebugInfo? debugInfo)
        {
            debugInfo = owner.collectionsByType.TryGetValue(updateType, out var collection)
                ? new UpdateCollection.DebugInfo(collection)
                : null;
            return debugInfo is not null;
        }
    }
}
