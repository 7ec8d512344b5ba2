/*
 * Checks that a process killed at a random moment, while it saves in an endless loop, leaves a
 * preferences file that is whole and never older than one seen before. The first test starts the
 * second in another process through GameToKill, watches the file until the rounds have moved on,
 * lets the kill fall somewhere within a save and then reads the file itself. Round and ballast are
 * written together, so a mismatch shows a mixed file.
 */
using System.Text.RegularExpressions;
using Halvik;

namespace Tests.Framework.Core.SaveGame;

public class KilledWhileSavingTests : ServiceTest
{
    [Test]
    public void AKilledGameStartsWithAWholeSave()
    {
        var random = new Random(5);
        var newest = 0;
        for (var kill = 0; kill < 4; kill++)
        {
            using (var game = new GameToKill(nameof(SavesUntilItIsKilled), DataFolder))
            {
                // With newest at 0 this waits for round 4, so each kill hits a process that has
                // already saved several times.
                game.WaitUntil(() => RoundInFile() > newest + 3);
                Thread.Sleep(random.Next(60));
            }

            var stored = new Preferences(DataFolder);
            var round = stored.GetInt("round");
            Assert.That(round, Is.GreaterThan(newest), "The save went back to an older one.");
            Assert.That(stored.GetText("ballast"), Is.EqualTo(Ballast(round)), "Half of the save is older than the other.");
            newest = round;
        }
        Assert.That(Directory.GetFiles(DataFolder, "*.damaged*"), Is.Empty);
    }

    [Test, Explicit("The other test starts this one in a process of its own and kills it.")]
    public void SavesUntilItIsKilled()
    {
        if (GameToKill.Folder is not { } folder)
            return;
        Host.End();
        Host.Begin(new HostOptions { DataFolder = folder });
        var save = Start<SaveGameManager>();
        // Continues from the stored round, which keeps the numbers growing from one killed process
        // to the next.
        for (var round = save.GetInt("round") + 1; ; round++)
        {
            save.SetInt("round", round);
            save.SetString("ballast", Ballast(round));
            save.Save();
        }
    }

    /// <summary>
    /// Both letter and length follow from the round: round 27 gives 200006 times 'b'. The same pair
    /// returns only after 182 rounds.
    /// </summary>
    private static string Ballast(int round) => new((char)('a' + round % 26), 200000 + round % 7);

    /// <summary>Only looks. Preferences would put a file aside that vanishes while they read it.</summary>
    private int RoundInFile()
    {
        try
        {
            var text = File.ReadAllText(Path.Combine(DataFolder, "preferences.json"));
            return int.Parse(Regex.Match(text, "\"round\": (\\d+)").Groups[1].Value);
        }
        catch (Exception exception) when (exception is IOException or FormatException)
        {
            // Zero never exceeds newest + 3, so a missing or unreadable file just means waiting
            // on.
            return 0;
        }
    }
}
