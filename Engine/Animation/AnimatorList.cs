namespace Engine;

/// <summary>
/// All animators, with the time that each is still owed. In a crowd, nearly everybody does nothing but walk on: as long as
/// nothing can happen to an animator, its seconds are only counted here, and handed over when something is due or somebody looks.
/// </summary>
internal sealed class AnimatorList
{
    private struct Account
    {
        public double Owed, Quiet;
        public bool IsOn, HasRested, IgnoresTimeScale;
    }

    private readonly List<Animator?> animators = [];
    private Account[] accounts = new Account[64];
    private bool isAdvancing, hasGaps;

    public int Count => animators.Count;

    public void Advance(double delta, double unscaledDelta)
    {
        isAdvancing = true;
        // Those who come meanwhile begin with the next frame.
        var count = animators.Count;
        for (var i = 0; i < count; i++)
        {
            ref var account = ref accounts[i];
            if (account.IsOn)
            {
                account.Owed += account.IgnoresTimeScale ? unscaledDelta : delta;
                if (account.Owed >= account.Quiet)
                    Advance(animators[i]!);
            }
            else if (!account.HasRested)
            {
                account.HasRested = animators[i]!.Rest();
            }
        }
        isAdvancing = false;
        if (hasGaps)
            Close();
    }

    /// <summary>What clips drive may throw when it is written.</summary>
    private static void Advance(Animator animator)
    {
        try
        {
            animator.Advance(0);
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, animator, "animated values");
        }
    }

    /// <summary>Takes the seconds that have passed without anybody looking.</summary>
    public double Take(int index)
    {
        if (index < 0)
            return 0;
        ref var account = ref accounts[index];
        var owed = account.Owed;
        account.Owed = 0;
        account.Quiet -= owed;
        return owed;
    }

    public void SetQuiet(int index, double seconds, bool ignoresTimeScale)
    {
        if (index < 0)
            return;
        accounts[index].Quiet = seconds;
        accounts[index].IgnoresTimeScale = ignoresTimeScale;
    }

    public void Switch(int index, bool on)
    {
        if (index < 0)
            return;
        accounts[index].IsOn = on;
        accounts[index].HasRested = false;
    }

    public void Add(Animator animator)
    {
        animator.Index = animators.Count;
        animators.Add(animator);
        if (accounts.Length < animators.Count)
            Array.Resize(ref accounts, accounts.Length * 2);
        accounts[animator.Index] = new Account { IgnoresTimeScale = animator.ignoresTimeScale };
    }

    public void Remove(Animator animator)
    {
        if (animator.Index < 0)
            return;
        // An animator that took another's place in the middle of a round would miss its turn.
        animators[animator.Index] = null;
        accounts[animator.Index] = new Account { HasRested = true };
        animator.Index = -1;
        hasGaps = true;
        if (!isAdvancing)
            Close();
    }

    private void Close()
    {
        hasGaps = false;
        for (var i = animators.Count - 1; i >= 0; i--)
        {
            if (animators[i] != null)
                continue;
            // From the end to the start, so the last one is never a gap itself, unless it is this one.
            var last = animators.Count - 1;
            if (i < last)
            {
                animators[i] = animators[last];
                accounts[i] = accounts[last];
                animators[i]!.Index = i;
            }
            animators.RemoveAt(last);
        }
    }
}
