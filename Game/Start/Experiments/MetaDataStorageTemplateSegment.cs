using Halvik.DataManagement;

namespace Template;

/// <summary>What players of one segment have in common.</summary>
[Sheet("Segments")]
public class MetaDataStorageTemplateSegment : MetaDataStorageNodeTemplate
{
    /// <summary>Everybody, while the experiment about segments runs.</summary>
    public const string ExperimentSegment = "experiment";

    /// <summary>Whoever fits nowhere.</summary>
    public const string Default = "default";

    public string id = "";
    public string tier = "";
    public string variant = "";
    public bool day1;
    public bool hasPurchases;

    /// <summary>Videos that were watched for a reward, at least.</summary>
    public int oneDayAdverts, threeDayAdverts, sevenDayAdverts;

    /// <summary>Seconds since the last of them, at most; 0 means that it does not matter.</summary>
    public int timeSinceAdvert;

    public string Id => id;
    public string Variant => variant;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => id;

    public bool CheckRequirements(string segmentTier, int day, bool hasIapPurchase, IReadOnlyDictionary<int, int> advertCountMap, int secondsSinceAdvert) =>
        segmentTier == tier
        && (!day1 || day == 1)
        && (!hasPurchases || hasIapPurchase)
        && Watched(advertCountMap, 1) >= oneDayAdverts && Watched(advertCountMap, 3) >= threeDayAdverts && Watched(advertCountMap, 7) >= sevenDayAdverts
        && (timeSinceAdvert <= 0 || timeSinceAdvert >= secondsSinceAdvert);

    private static int Watched(IReadOnlyDictionary<int, int> countByDaysAgo, int days)
    {
        var sum = 0;
        for (var day = 0; day < days; day++)
            sum += countByDaysAgo.GetValueOrDefault(day);
        return sum;
    }
}
