/*
 * Tests how TemplateSaveGameManager keeps typed values under string keys as one JSON text, which
 * lies in the preferences under TemplateSaveGameManager_Contents. A test opens the manager through
 * Open, sets values and reads them back, or compares the raw text. Contents shows that text in the
 * running host's preferences and StoredContents what a fresh Preferences reads from the data
 * folder, so together they tell a value that is only set from one that has reached the disk.
 */
using Template;

namespace Tests.Game.Save;

public class SaveDictionaryTests : ServiceTest
{
    private enum Rank { Recruit, Sergeant }

    public class Badge
    {
        public string name = "";
    }

    private static string Contents => Host.Preferences.GetText("TemplateSaveGameManager_Contents");

    /// <summary>What a start after a kill would find now.</summary>
    private string StoredContents => new Preferences(DataFolder).GetText("TemplateSaveGameManager_Contents");

    /// <summary>Without the game's initialiser no start is the first one, so there must be a save.</summary>
    private static TemplateSaveGameManager Open(string contents = "{}")
    {
        // Text that is already there wins, so Open after a restart reads the earlier save and
        // ignores its argument.
        if (!TemplateSaveGameManager.HasLocalContents)
            Host.Preferences.SetText("TemplateSaveGameManager_Contents", contents);
        return Start<TemplateSaveGameManager>();
    }

    private TemplateSaveGameManager Restart()
    {
        // The test that restarts calls no Save itself, so what it set has to be written while the
        // host ends.
        Host.End();
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        return Open();
    }

    [Test]
    public void EveryKindOfValueSurvivesARestart()
    {
        var save = Open();
        var set = new HashSet<string> { "a" };
        save.SetBoolean("bool", true);
        save.SetString("text", "Grüße \"兵\"\n");
        save.SetInt("int", int.MinValue);
        save.SetFloat("float", 0.1f);
        save.SetDouble("double", 5);
        // JSON has no number for infinity or NaN: the first comes back as double.MaxValue, the
        // second as 0 and not as the default 7.
        save.SetDouble("endless", double.PositiveInfinity);
        save.SetDouble("nothing", double.NaN);
        save.SetLong("long", long.MaxValue);
        save.SetEnumeration("rank", Rank.Sergeant);
        save.SetDictionary("map", new Dictionary<int, double> { [3] = 4.5 });
        save.SetHashSet("set", set);
        save.SetHashSet("things", new HashSet<object> { "a", 5L });
        save.SetHashSet("ranks", new HashSet<Rank> { Rank.Sergeant });
        save.SetList("list", new List<Badge> { new() { name = "gold" } });
        save.SetInt("$type", 7);
        // Comes after SetHashSet on purpose: values become text only at the write, so a later
        // change to the collection is saved too.
        set.Add("b");

        save = Restart();

        Assert.Multiple(() =>
        {
            Assert.That(save.GetBoolean("bool"), Is.True);
            Assert.That(save.GetString("text"), Is.EqualTo("Grüße \"兵\"\n"));
            Assert.That(save.GetInt("int"), Is.EqualTo(int.MinValue));
            Assert.That(save.GetFloat("float"), Is.EqualTo(0.1f));
            Assert.That(save.GetDouble("double"), Is.EqualTo(5));
            Assert.That(save.GetDouble("endless"), Is.EqualTo(double.MaxValue));
            Assert.That(save.GetDouble("nothing", 7), Is.Zero);
            Assert.That(save.GetLong("long"), Is.EqualTo(long.MaxValue));
            Assert.That(save.GetEnumeration<Rank>("rank"), Is.EqualTo(Rank.Sergeant));
            Assert.That(save.GetDictionary<int, double>("map"), Is.EqualTo(new Dictionary<int, double> { [3] = 4.5 }));
            Assert.That(save.GetHashSet("set"), Is.EqualTo(new[] { "a", "b" }), "The very object that was set is saved.");
            Assert.That(save.GetHashSet("things", new HashSet<object>()), Is.EqualTo(new object[] { "a", 5L }));
            Assert.That(save.GetHashSet<Rank>("ranks"), Is.EqualTo(new[] { Rank.Sergeant }));
            Assert.That(save.GetList<Badge>("list")![0].name, Is.EqualTo("gold"));
            Assert.That(save.GetInt("$type"), Is.EqualTo(7));
            // A whole double keeps its .0, and a float is written in its own shortest form;
            // widened to a double, 0.1f would read 0.10000000149011612.
            Assert.That(Contents, Does.Contain("\"double\":5.0").And.Contain("\"float\":0.1,"));
        });
    }

    [Test]
    public void AnotherKindThanWasWrittenGivesWhatThePreferencesHold()
    {
        Host.Preferences.SetText("key", "old");
        var save = Open("{\"key\":5,\"none\":null,\"large\":3000000000}");

        // A JSON number serves the numeric getters alike, but the string getter falls back to the
        // preferences, which hold "old".
        Assert.That(save.GetString("key"), Is.EqualTo("old"));
        Assert.That((save.GetLong("key"), save.GetInt("key"), save.GetFloat("key", 1)), Is.EqualTo((5, 5, 1)));
        Assert.That(save.GetInt("none", 3), Is.EqualTo(3));
        Assert.That(() => save.GetString("none"), Throws.InvalidOperationException.With.Message.StartsWith("Get: none: Type: String"));
        // 3000000000 lies above int.MaxValue, 2147483647, so the read throws instead of wrapping
        // round.
        Assert.That(() => save.GetInt("large"), Throws.TypeOf<OverflowException>());
        save.DeleteKey("key");
        Assert.That(save.HasKey("key"), Is.False);
    }

    [Test]
    public void WhatCannotBeSavedIsRefusedAtOnce()
    {
        var save = Open();

        // A list of delegates and a null list are refused by the setter, so the fault shows at the
        // caller. A null string is accepted and stored as an empty one, which is why the default
        // "x" does not come back.
        Assert.That(() => save.SetList("jobs", new List<Action>()), Throws.InvalidOperationException);
        Assert.That(() => save.SetList<int>("none", null!), Throws.InvalidOperationException);
        save.SetString("text", null!);
        Assert.That(save.GetString("text", "x"), Is.Empty);
    }

    [Test]
    public void OneBadValueCostsNoOther()
    {
        var save = Open();
        // The element type object passes the check in SetHashSet; the delegate inside is met only
        // when Save writes.
        save.SetHashSet("things", new HashSet<object> { new Action(static () => { }) });
        save.SetInt("gems", 7);

        save.Save();

        Assert.That(StoredContents, Is.EqualTo("{\"gems\":7}"));
        save.DeleteKey("things");
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }

    [Test]
    public void TheGameGoesOnWhileAMinutesValuesAreWritten()
    {
        var save = Open();
        var list = new List<int> { 1 };
        save.SetInt("gems", 7);
        save.SetList("list", list);

        // Autosave takes its copy of the values at the call: gems 8 and the added 2 come later and
        // must not appear in the text.
        save.Autosave();
        save.SetInt("gems", 8);
        list.Add(2);

        // An empty save, "{}", has two characters, so more than two means that the write has
        // reached the disk.
        StepUntil(() => StoredContents.Length > 2);
        Assert.That(StoredContents, Does.Contain("\"gems\":7").And.Contain("[1]"));
    }

    [Test]
    public void WhatIsWrittenInAPauseIsStoredAtOnce()
    {
        var save = Open();
        save.SetInt("gems", 7);
        Assert.That(Contents, Is.EqualTo("{}"));

        // The pause stores what was set before it. While it lasts a setter writes through at once;
        // afterwards values wait in memory again, so 9 does not show.
        Host.Pause(true);
        Assert.That(StoredContents, Is.EqualTo("{\"gems\":7}"));
        save.SetInt("gems", 8);
        Assert.That(Contents, Is.EqualTo("{\"gems\":8}"));

        Host.Pause(false);
        save.SetInt("gems", 9);
        Assert.That(Contents, Is.EqualTo("{\"gems\":8}"));
    }

    [Test]
    public void AnUnreadableSaveStaysAsItIsAndStopsTheStart()
    {
        var save = Open("{\"gems\":");

        Assert.That(save.KeepsWrites, Is.False);
        save.SetInt("gems", 3);
        save.Save();
        Assert.That((StoredContents, Host.Preferences.Has("gems")), Is.EqualTo(("{\"gems\":", false)));
        Assert.That(TakeFaults(), Is.Not.Empty);
    }

    [Test]
    public void ASaveThatMakesNoSenseGivesWayToTheOneBefore()
    {
        Open("{\"gems\":3}");
        // The first flush stores a good file; the second, with the broken text, leaves the good
        // one to return to. Host.Begin then follows without Host.End, as after a kill, so the
        // running manager cannot write over the broken text.
        Host.Preferences.Flush();
        Host.Preferences.SetText("TemplateSaveGameManager_Contents", "{\"gems\":");
        Host.Preferences.Flush();
        Host.Begin(new HostOptions { DataFolder = DataFolder });

        var save = Open();

        Assert.That((save.GetInt("gems"), save.KeepsWrites), Is.EqualTo((3, true)));
        Assert.That(Directory.GetFiles(DataFolder, "preferences.json.damaged*"), Has.Length.EqualTo(1));
    }

    /// <summary>
    /// Brackets count up, with a quoted format such as "00" for padding; braces list words; the
    /// leftmost part changes slowest. A reversed, non-numeric or unclosed range yields no keys.
    /// </summary>
    [TestCase("Level[\"00\"1-3]", "Level01 Level02 Level03")]
    [TestCase("Boat{Red,Blue}s", "BoatReds BoatBlues")]
    [TestCase("a[1-2]{x,y}", "a1x a1y a2x a2y")]
    [TestCase("a[3-1]", ""), TestCase("a[x-1]", ""), TestCase("a[1", ""), TestCase("plain", "plain")]
    public void AnEntryOfTheRegistryStandsForItsKeys(string entry, string keys)
    {
        var registry = Registry(entry, TemplateSaveGameManagerData.ValueType.Int);

        Assert.That(string.Join(' ', registry.Keys), Is.EqualTo(keys));
    }

    [Test]
    public void APlayerOfAnOldVersionKeepsEverything()
    {
        Host.Resources.Register("SaveGame/Data", () => Registry("Level[1-3]", TemplateSaveGameManagerData.ValueType.Int));
        Host.Preferences.SetInt("Level1", 5);
        Host.Preferences.SetInt("Level3", 7);
        Host.Preferences.SetInt("Other", 9);

        // Started without Open, which would write "{}" first: the registry's keys move from the
        // preferences into the save when there is no save yet. Level2 was never set, and Other is
        // in no entry, so it stays behind.
        var save = Start<TemplateSaveGameManager>();

        Assert.That((save.GetInt("Level1"), save.HasKey("Level2"), save.GetInt("Level3"), save.GetInt("Other")), Is.EqualTo((5, false, 7, 9)));
        Assert.That(Contents, Is.EqualTo("{\"Level1\":5,\"Level3\":7}"));
        Assert.That((Host.Preferences.Has("Level1"), Host.Preferences.Has("Other")), Is.EqualTo((false, true)));
    }

    private static TemplateSaveGameManagerData Registry(string entry, TemplateSaveGameManagerData.ValueType kind) =>
        DataAsset.Make<TemplateSaveGameManagerData>(asset => (asset.complete, asset.keyList, asset.valueList) = (true, [entry], [kind]));

    [Test]
    public void AReportCarriesTheStoredSave()
    {
        Host.Preferences.SetText("TemplateSaveGameManager_Contents", "no json, but 兵");

        var lines = TemplateSaveGameManager.Export(new InvalidOperationException("Oh"), "here").Split('\n');

        Assert.That((lines[0], lines[^2]), Is.EqualTo(("---DiagnosticStart---", "---DiagnosticEnd---")));
        // The last two pieces are the end marker and the empty text after the final line break.
        // The Base64 line before them may be shorter than 60, so it is left out here but joined in
        // below.
        Assert.That(lines[1..^3], Has.All.Length.EqualTo(60));
        var text = Halvik.Io.FileManager.Decompress(Halvik.Io.FileManager.Deobfuscate(Convert.FromBase64String(string.Concat(lines[1..^2]))));
        Assert.That(text, Does.Contain("Marker: here").And.Contain("no json, but \\u5175"));
        Assert.That(TakeFaults(), Is.Not.Empty);
    }
}
