/*
 * Watches the folders of bags on the disk and shows their contents above a column. Every half
 * second Look lists the files, and See makes an entry for each or takes the known one again. The
 * column is filled anew only if an entry has changed, appeared or gone. OpenBag divides the files:
 * a lower index waits, the same index is still filling.
 */
using Brivant.Analytics;
using Brivant.Analytics.Data;
using Brivant.Analytics.Helpers;
using Engine;
using Game.Services;
using Template;

namespace Content.Reports;

/// <summary>Shows above the bags that have arrived those that are still here: the open one, and all that wait for the service.</summary>
public sealed class BagsAtHome : Component
{
    private const double SecondsBetweenLooks = .5;
    private const int MostShown = 100;

    [Needed] public BoardColumn column = null!;

    /// <summary>The player lets them go.</summary>
    public bool mayLeave = true;

    private readonly BagReader reader = new();
    /// <summary>
    /// Keyed by path. It lets See skip the reading of files that haven't changed.
    /// </summary>
    private Dictionary<string, (DateTime Written, BoardEntry Entry)> known = [];
    private double sinceLook;

    /// <summary>How many are closed and wait.</summary>
    public int Waiting { get; private set; }

    /// <summary>
    /// 0 when there is no such logger, and then nothing counts as waiting.
    /// </summary>
    private static ulong OpenBag => (TorvexInitialiser.Instance?.EventLogger as EventLogger)?.OpenBag ?? 0;

    /// <summary>Files of bags on the disk, the newest first.</summary>
    private static IEnumerable<(ulong Index, string Path)> Files => FileHelper.FoldersFrom(0, EventLogger.KnownVersions)
        .SelectMany(folder => FileHelper.Find(folder.Path, 0, OpenBag + 1)).OrderByDescending(file => file.Index);

    /// <summary>Spoils the newest that waits: the open one would be written anew.</summary>
    public static void Damage()
    {
        // With no bag waiting, the default has a null path, the pattern fails and nothing is
        // written.
        if (Files.FirstOrDefault(file => file.Index < OpenBag) is { Path: { } path })
            File.WriteAllText(path, "A mouse was here.");
    }

    protected override void FrameHook()
    {
        sinceLook += Host.Clock.UnscaledDelta;
        if (sinceLook < SecondsBetweenLooks)
            return;
        sinceLook = 0;
        Look();
    }

    private void Look()
    {
        List<(ulong Index, string Path)> files = [.. Files];
        // Counts all that wait, also those beyond the 100 that are shown.
        Waiting = files.Count(file => file.Index < OpenBag);
        var seen = files.Take(MostShown).ToDictionary(file => file.Path, file => See(file.Index, file.Path));
        // See hands back the very same entry for an unchanged file, so comparing references is
        // enough. The count shows when a file has gone.
        if (seen.Count == known.Count && seen.All(one => known.TryGetValue(one.Key, out var before) && ReferenceEquals(before.Entry, one.Value.Entry)))
            return;
        known = seen;
        column.ShowAbove([.. seen.Values.Select(one => one.Entry)]);
    }

    private (DateTime Written, BoardEntry Entry) See(ulong index, string path)
    {
        var written = File.GetLastWriteTimeUtc(path);
        var isOpen = index == OpenBag;
        // The title is compared too, as it changes without the file when a bag is closed or
        // mayLeave is switched.
        if (known.TryGetValue(path, out var before) && before.Written == written && before.Entry.Title == TitleOf(index, isOpen))
            return before;
        var entry = Read(path) is { } batch
            ? new BoardEntry(TitleOf(index, isOpen), BagContents.Summary(batch), () => BagContents.Lines(batch))
            : new BoardEntry(TitleOf(index, isOpen), "damaged", () => ["  Nobody can read it. It is thrown away when its turn comes."]);
        // The new entry starts closed, so one that the reader had open is pressed again. For an
        // unknown path before is empty, and this doesn't match.
        if (before.Entry is { IsOpen: true })
            entry.Press();
        return (written, entry);
    }

    private string TitleOf(ulong index, bool isOpen) => !mayLeave ? $"Bag {index} is not sent" : isOpen ? $"Bag {index} is filling" : $"Bag {index} waits";

    private BatchT? Read(string path)
    {
        try
        {
            // No content, broken data and a file that vanished after the listing all end as null,
            // which See shows as damaged. Other exceptions pass through.
            return FileHelper.Read(path) is { } packed ? BagReader.Read(reader.Unpack(packed)) : null;
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException)
        {
            return null;
        }
    }
}
