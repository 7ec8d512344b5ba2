namespace Game.Adverts;

/// <summary>The buttons that were shown before there was a video for them, and since when.</summary>
public sealed class VideoRewardButtons
{
    private readonly Dictionary<string, double> waiting = [];

    public void Wait(string placement, double now) => waiting[placement] = now;

    /// <summary>Those that have their video now. Each is told once.</summary>
    public List<(string Placement, double Since)> TakeServed(Predicate<string> hasVideo)
    {
        List<(string Placement, double Since)> served = [.. waiting.Where(one => hasVideo(one.Key)).Select(one => (one.Key, one.Value))];
        foreach (var (placement, _) in served)
            waiting.Remove(placement);
        return served;
    }
}
