using Engine;

namespace Game;

/// <summary>Knows all meters of the base, for whoever draws them.</summary>
public class ProgressMeterParent : Component
{
    private readonly List<ProgressMeter> meters = [];
    private readonly Dictionary<ProgressMeter, int> places = [];

    /// <summary>Somebody's training has paid this much.</summary>
    public event Action<ProgressMeter, string>? MoneyHasBeenCollected;

    public IdleGameManager? manager { get; private set; }
    public IReadOnlyList<ProgressMeter> Meters => meters;

    public void OnInitialise(IdleGameManager idleGameManager) => manager = idleGameManager;

    internal void Add(ProgressMeter meter)
    {
        if (places.TryAdd(meter, meters.Count))
            meters.Add(meter);
    }

    internal void Remove(ProgressMeter meter)
    {
        if (!places.Remove(meter, out var place))
            return;
        // The last one moves up: their order means nothing.
        meters[place] = meters[^1];
        meters.RemoveAt(meters.Count - 1);
        if (place < meters.Count)
            places[meters[place]] = place;
    }

    internal void MoneyIsCollected(ProgressMeter meter, string amount) => MoneyHasBeenCollected?.Invoke(meter, amount);
}
