using Halvik.Collections.Generic;

namespace Halvik;

/// <summary>Everybody who takes part in one kind of pass.</summary>
public class UpdateCollection : HostScriptableObject
{
    private readonly DeferredHashSet<UpdateDelegate> delegates = new();
    private int maxDelegates;
    private int totalDelegates;

    public void AddDelegate(UpdateDelegate delegateToAdd)
    {
        delegates.Add(delegateToAdd);
        totalDelegates++;
    }

    public void RemoveDelegate(UpdateDelegate delegateToRemove) => delegates.Remove(delegateToRemove);

    /// <summary>One pass. Who is added meanwhile is first called in the next one.</summary>
    public void Update()
    {
        var walk = delegates.BeginWalk();
        try
        {
            while (walk.MoveNext())
            {
                if (walk.Current() == UpdateState.Finished)
                    RemoveDelegate(walk.Current);
            }
        }
        finally
        {
            delegates.EndWalk(walk);
        }
        maxDelegates = Math.Max(maxDelegates, delegates.Count);
    }

    /// <summary>Figures for somebody who looks into a running game.</summary>
    public class DebugInfo(UpdateCollection owner)
    {
        public int MaxDelegates => owner.maxDelegates;
        public int TotalDelegates => owner.totalDelegates;
        public DeferredHashSet<UpdateDelegate> Delegates => owner.delegates;
    }
}
