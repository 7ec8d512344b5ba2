/*
 * Measures how long it takes to register sheets from CSV files and read them as records. Records
 * writes the files first, then times the registration and the first read of each sheet, and checks
 * the count before it returns the time. The classes below are the schema for that: the storage
 * names its asset class, and the asset names the record class.
 */
using System.Diagnostics;
using System.Globalization;
using Engine;
using Halvik.DataManagement;

namespace Bench;

internal static class RecordLines
{
    /// <summary>
    /// 5000 / 30 is 166 in whole numbers, and one more makes 167 rows a sheet, so 5,010 records in
    /// all and not fewer than 5,000.
    /// </summary>
    private const int Sheets = 30, Rows = 5000 / Sheets + 1;

    /// <summary>From the files of 30 sheets with 5,000 rows to finished records.</summary>
    [Line("records_ms", "ms", Limit = 500)]
    private static double Records()
    {
        var folder = Directory.CreateTempSubdirectory("bench-sheets-").FullName;
        try
        {
            for (var sheet = 0; sheet < Sheets; sheet++)
            {
                var file = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, $"{sheet}")).FullName, "Missions.csv");
                // Row 2 becomes "region_2,120,Area_Excercise,Area_Null,Area_Null,0.5,0,2,30". The
                // invariant culture matters: a decimal comma would split the reward into two
                // columns.
                File.WriteAllLines(file, Enumerable.Range(0, Rows)
                    .Select(row => string.Create(CultureInfo.InvariantCulture, $"region_{row},{row * 60},Area_Excercise,Area_Null,Area_Null,{row * .25},0,{row},30"))
                    .Prepend("id,duration,dependency1,dependency2,dependency3,softReward,hardReward,requiredTroops,boatCycleTime"));
            }
            // The very first run, as a player has it: nothing is warm, not even the list of record classes.
            var records = 0;
            var start = Stopwatch.GetTimestamp();
            for (var sheet = 0; sheet < Sheets; sheet++)
            {
                DesignSheets.Register<MeasuredStorage>($"sheet {sheet}", Path.Combine(folder, $"{sheet}"));
                records += Host.Resources.Get<MeasuredStorage>($"sheet {sheet}")!.GetDataStorage<MeasuredRecord>().Count;
            }
            var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // A wrong count throws, so that a read which skips rows cannot pass for a fast one.
            return records == Sheets * Rows ? time : throw new InvalidOperationException($"{records} records instead of {Sheets * Rows}.");
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}

[DataStorageNode.Sheet("Missions")]
public class MeasuredRecord : MetaDataStorageNode
{
    /// <summary>
    /// The field names of this class are the same as the headers that Records writes; rename them
    /// on both sides together.
    /// </summary>
    [Column("id", unique: true)] public string id = "";
    public int duration;
    public string dependency1 = "", dependency2 = "", dependency3 = "";
    public double softReward, hardReward;
    public int requiredTroops, boatCycleTime;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => id;
}

public class MeasuredStorage : MetaDataStorage
{
    public override Type AssetType => typeof(MeasuredStorageAsset);
}

public class MeasuredStorageAsset : MetaDataStorageAsset
{
    public override Type BaseNodeType => typeof(MeasuredRecord);
}
