using Engine;

namespace Template;

/// <summary>Knows which sale runs now. Of several only one promotion runs: a single event before a yearly one, that before a weekly one.</summary>
internal sealed class TimedSales
{
    private readonly OrderedDictionary<string, MetaDataStorageSaleEntry> active = [];
    private readonly OrderedDictionary<string, MetaDataStorageSaleEntry> found = [];
    private readonly List<SaleBundle> bundles = [];

    public TimedSales(MetaDataStorageSale data)
    {
        foreach (var product in data.GetDataStorage<MetaDataStorageSaleIap>())
        {
            if (!product.disabled)
                Products.TryAdd(product.id, (product.iap, product.replaceIap));
        }
        Entries = [.. data.GetDataStorage<MetaDataStorageSaleEntry>().Where(entry => Products.ContainsKey(entry.iapId))];
        foreach (var entry in Entries.OrderBy(entry => entry.StartDate))
        {
            if (bundles.Find(one => one.Matches(entry)) is not { } bundle)
                bundles.Add(bundle = new SaleBundle());
            bundle.Add(entry);
        }
    }

    /// <summary>The sale's product, and the one that it stands in for.</summary>
    public Dictionary<string, (string Iap, string ReplaceIap)> Products { get; } = [];
    public MetaDataStorageSaleEntry[] Entries { get; }

    /// <summary>By the sale's id.</summary>
    public IReadOnlyDictionary<string, MetaDataStorageSaleEntry> Active => active;

    public MetaDataStorageSaleEntry? First => active.Count > 0 ? active.GetAt(0).Value : null;

    /// <summary>True when something else runs than before. Asked once a second, it makes no objects while nothing changes.</summary>
    public bool Refresh(double now, bool disabled)
    {
        found.Clear();
        MetaDataStorageSaleEntry? best = null;
        foreach (var entry in disabled ? [] : Entries)
        {
            if (entry.Active(now) && (best.Live is null || entry.repeat > best!.repeat))
                best = entry;
        }
        foreach (var entry in best.Live is null ? [] : Entries)
        {
            if (entry.Active(now) && (entry.ForcedActive || entry.code == best!.code && entry.repeat == best.repeat))
                found.TryAdd(entry.iapId, entry);
        }
        if (IsSame())
            return false;
        active.Clear();
        foreach (var (id, entry) in found)
            active.Add(id, entry);
        return true;
    }

    /// <summary>When the whole promotion is over, should it go on with other products.</summary>
    public bool TryGetEnd(double now, out double end)
    {
        var bundle = First.Live is { } first ? bundles.Find(one => one.Contains(first)) : null;
        end = bundle?.LastEntry!.RelativeEndDate(now) ?? 0;
        return bundle is not null;
    }

    private bool IsSame()
    {
        if (found.Count != active.Count)
            return false;
        for (var i = 0; i < found.Count; i++)
        {
            if (!active.TryGetValue(found.GetAt(i).Key, out var known) || known != found.GetAt(i).Value)
                return false;
        }
        return true;
    }
}

/// <summary>Entries of one promotion whose days overlap or touch.</summary>
public sealed class SaleBundle
{
    private readonly HashSet<MetaDataStorageSaleEntry> entries = [];
    private double start = double.MaxValue, end = double.MinValue;

    public string Code { get; private set; } = "";
    public MetaDataStorageSaleEntry? FirstEntry { get; private set; }
    public MetaDataStorageSaleEntry? LastEntry { get; private set; }

    public bool Contains(MetaDataStorageSaleEntry entry) => entries.Contains(entry);
    public bool Matches(MetaDataStorageSaleEntry entry) => entry.code == Code && entry.StartDate <= end && start <= entry.EndDate;

    public void Add(MetaDataStorageSaleEntry entry)
    {
        if (entries.Count == 0)
            Code = entry.code;
        entries.Add(entry);
        if (entry.StartDate < start)
            (FirstEntry, start) = (entry, entry.StartDate);
        if (entry.EndDate > end)
            (LastEntry, end) = (entry, entry.EndDate);
    }
}
