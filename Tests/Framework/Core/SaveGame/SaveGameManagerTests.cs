/*
 * Checks what the save manager keeps, when it writes, and what it answers if a text or the disk is
 * bad. Tests set values through a manager from Start, move time with Steps, StepUntil or
 * Host.Step, and look at the disk through Stored, which opens the preferences anew at each use and
 * so sees only what has been written. Save is expected to have written by the time it returns,
 * while Autosave finishes later and has to be waited for. Faults that a test provokes are
 * collected with TakeFaults.
 */
using Halvik;

namespace Tests.Framework.Core.SaveGame;

public class SaveGameManagerTests : ServiceTest
{
    private enum Rank { Recruit, Sergeant }

    [Flags]
    private enum Gear { None, Boots = 1, Helmet = 2 }

    /// <summary>What a start after a kill would find now.</summary>
    private Preferences Stored => new(DataFolder);

    public class Badge
    {
        public string name = "";
    }

    [Test]
    public void EveryKindOfValueSurvivesARestart()
    {
        var save = Start<SaveGameManager>();
        save.SetBoolean("bool", true);
        save.SetString("text", "Grüße \"兵\"\n");
        save.SetInt("int", int.MinValue);
        save.SetFloat("float", 0.1f);
        save.SetDouble("double", 0.1);
        save.SetLong("long", long.MaxValue);
        save.SetEnumeration("rank", Rank.Sergeant);
        save.SetEnumeration("gear", Gear.Boots | Gear.Helmet);
        save.SetVersionNumber("version", new VersionNumber("2.10"));
        save.SetDictionary("map", new Dictionary<int, int> { [3] = 4 });
        save.SetHashSet("set", new HashSet<string> { "a" });
        save.SetHashSet("ranks", new HashSet<Rank> { Rank.Sergeant });
        save.SetList("list", new List<Badge> { new() { name = "gold" } });
        save.SetNullableInt("absent", null);
        // Ending the host and beginning another on the same folder leaves the disk as the only way
        // for the values to reach the second manager.
        Host.End();

        Host.Begin(new HostOptions { DataFolder = DataFolder });
        save = Start<SaveGameManager>();

        Assert.Multiple(() =>
        {
            Assert.That(save.GetBoolean("bool"), Is.True);
            Assert.That(save.GetString("text"), Is.EqualTo("Grüße \"兵\"\n"));
            Assert.That(save.GetInt("int"), Is.EqualTo(int.MinValue));
            Assert.That(save.GetFloat("float"), Is.EqualTo(0.1f));
            Assert.That(save.GetDouble("double"), Is.EqualTo(0.1));
            Assert.That(save.GetLong("long"), Is.EqualTo(long.MaxValue));
            Assert.That(save.GetEnumeration<Rank>("rank"), Is.EqualTo(Rank.Sergeant));
            Assert.That(save.GetEnumeration<Gear>("gear"), Is.EqualTo(Gear.Boots | Gear.Helmet));
            Assert.That(save.GetVersionNumber("version").ToString(), Is.EqualTo("2.10"));
            Assert.That(save.GetDictionary<int, int>("map"), Is.EqualTo(new Dictionary<int, int> { [3] = 4 }));
            Assert.That(save.GetHashSet("set"), Is.EqualTo(new[] { "a" }));
            Assert.That(save.GetHashSet<Rank>("ranks"), Is.EqualTo(new[] { Rank.Sergeant }));
            Assert.That(save.GetList<Badge>("list")![0].name, Is.EqualTo("gold"));
            Assert.That(save.GetNullableInt("absent"), Is.Null);
        });
    }

    /// <summary>
    /// The default passed below is 7. Group separators are accepted, so "1,234.5" is 1234.5; "NaN"
    /// gives 0 and not the default; "boots" and the empty text cannot be read and give 7.
    /// </summary>
    [TestCase("1,234.5", 1234.5), TestCase("NaN", 0), TestCase("boots", 7), TestCase("", 7)]
    public void DoublesReadWhatTheyCan(string text, double value)
    {
        var save = Start<SaveGameManager>();
        save.SetString("key", text);

        Assert.That(save.GetDouble("key", 7), Is.EqualTo(value));
    }

    [Test]
    public void DamagedTextsGiveTheDefaultAndDamagedContainersNothing()
    {
        var save = Start<SaveGameManager>();
        save.SetString("key", "Recruit,Sergeant");

        Assert.That(save.GetLong("key", 5), Is.EqualTo(5));
        Assert.That(save.GetEnumeration("key", Rank.Sergeant), Is.EqualTo(Rank.Sergeant));
        // This getter is given no default, and it answers with Recruit, the zero value, instead of
        // null.
        Assert.That(save.GetNullableEnumeration<Rank>("key"), Is.EqualTo(Rank.Recruit));
        Assert.That(save.GetVersionNumber("key"), Is.EqualTo(VersionNumber.Zero));
        Assert.That(save.GetHashSet("key"), Is.Null);
        // One fault in total for the five reads above. A damaged set is null, whereas the absent
        // key below gives an empty set, so callers can tell the two apart.
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
        Assert.That(save.GetHashSet("other"), Is.Empty);
    }

    [Test]
    public void NothingIsWrittenOnceSavingIsDisabled()
    {
        var save = Start<SaveGameManager>();
        save.SetInt("coins", 5);
        save.DisableSaving();

        save.SetInt("coins", 6);
        // Writing null must not remove the stored 5 either.
        save.SetNullableInt("coins", null);
        // The caller still gets the 3 it offered, though nothing is stored under the key.
        Assert.That(save.GetOrSetInt("gems", 3), Is.EqualTo(3));
        save.AutosaveIsDue += () => Assert.Fail("It asked for values to save.");
        Host.Step(100);

        Assert.That(save.GetInt("coins"), Is.EqualTo(5));
        Assert.That(save.HasKey("gems"), Is.False);
    }

    [Test]
    public void AKilledGameHasLostAtMostAMinute()
    {
        var save = Start<SaveGameManager>();
        var asked = 0;
        // The failing handler comes first on purpose: the second must still be asked, and the save
        // must still happen, with the failure kept as one fault.
        save.AutosaveIsDue += () => throw new InvalidOperationException("One manager fails");
        save.AutosaveIsDue += () => save.SetInt("asked", ++asked);
        save.SetInt("coins", 5);

        // Real time counts, also while the game stands still.
        Host.Clock.Scale = 0;
        // 61 steps of a second pass the minute once, so the handlers are asked once and "asked"
        // ends at 1. The file is written in the background, hence the waiting that follows.
        Steps(61, seconds: 1);
        StepUntil(() => Stored.Has("coins"));

        Assert.That((Stored.GetInt("coins"), Stored.GetInt("asked")), Is.EqualTo((5, 1)));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }

    [Test]
    public void WhoTravelsAllTheTimeIsSavedAllTheSame()
    {
        var save = Start<SaveGameManager>();
        save.SetInt("coins", 5);
        // Neither 40 nor the later 25 seconds reach a minute alone. Only if the count runs on
        // across the second Start do the 65 seconds lead to a save.
        Steps(40, seconds: 1);

        Assert.That(Start<SaveGameManager>(), Is.SameAs(save), "The next scene takes it over.");
        Steps(25, seconds: 1);

        StepUntil(() => Stored.GetInt("coins") == 5);
    }

    [Test]
    public void ASaveInTheBackgroundHoldsTheValuesOfItsMoment()
    {
        var save = Start<SaveGameManager>();
        var hasSaved = 0;
        // A success adds 1 and a failure 100, so the sum tells both how many saves ended and that
        // none failed.
        save.HasSaved += saved => hasSaved += saved ? 1 : 100;
        save.SetInt("gems", 7);
        save.Autosave();
        // Set after the save was asked for but perhaps before it is written. The file must still
        // hold 7, so the values have to be captured when Autosave is called.
        save.SetInt("gems", 8);

        StepUntil(() => hasSaved == 1);
        Assert.That(Stored.GetInt("gems"), Is.EqualTo(7));

        save.Save();
        // No step lies between Save and this check, so both the file and the HasSaved call must be
        // done when Save returns.
        Assert.That((Stored.GetInt("gems"), hasSaved), Is.EqualTo((8, 2)), "This one waits for the disk.");
    }

    [Test]
    public void ASaveTellsWhenTheDiskRefuses()
    {
        var save = Start<SaveGameManager>();
        var answers = new List<bool>();
        save.HasSaved += answers.Add;
        // A directory with the name of the file that a save writes first makes each attempt fail
        // until it is deleted.
        var inTheWay = Directory.CreateDirectory(Path.Combine(DataFolder, "preferences.json.new"));
        save.SetInt("gems", 7);

        save.Save();
        save.Autosave();
        StepUntil(() => answers.Count == 2);
        inTheWay.Delete();
        // Nothing has been set since the failed attempts, so this save stores the 7 only if a
        // failure leaves the values waiting to be written.
        save.Save();

        Assert.That(answers, Is.EqualTo(new[] { false, false, true }));
        Assert.That(Stored.GetInt("gems"), Is.EqualTo(7));
        Assert.That(TakeFaults(), Has.Count.EqualTo(2));
    }

    [Test]
    public void ASaveAskedForWhileValuesAreGatheredIsMetByTheOneThatFollows([Values] bool waits)
    {
        var save = Start<SaveGameManager>();
        var (gathered, saved) = (0, 0);
        save.HasSaved += _ => saved++;
        // The handler asks for both kinds of save while one is gathering values. If either started
        // a save of its own, the handler would be called again and the counts would pass 1.
        save.AutosaveIsDue += () =>
        {
            save.SetInt("gathered", ++gathered);
            save.Autosave();
            save.Save();
        };

        if (waits)
            save.Save();
        else
            save.Autosave();
        Steps(3);

        Assert.That((gathered, saved, Stored.GetInt("gathered")), Is.EqualTo((1, 1, 1)));
    }

    [Test]
    public void NoSaveFindsAPricePaidAndNothingBought()
    {
        var save = Start<SaveGameManager>();
        save.SetInt("gems", 10);
        save.Save();

        using (save.HoldWrites())
        {
            save.SetInt("gems", 3);
            // Leaving the inner hold must not let the Autosave through, because the outer one
            // still stands. Gems are already 3 here and the hat is not yet there.
            using (save.HoldWrites())
                save.Autosave();
            // Within a hold even Save returns without writing, which is why the file still says
            // 10. The request is remembered and met when the outer hold ends.
            save.Save();
            Assert.That(Stored.GetInt("gems"), Is.EqualTo(10));
            save.SetInt("hat", 1);
        }
        Assert.That((Stored.GetInt("gems"), Stored.GetInt("hat")), Is.EqualTo((3, 1)), "What was asked for follows at the end.");

        // The returned hold is dropped without being disposed. After a minute the save goes ahead
        // all the same and one fault is left.
        save.HoldWrites();
        save.SetInt("gems", 2);
        Steps(61, seconds: 1);
        StepUntil(() => Stored.GetInt("gems") == 2);
        Assert.That(TakeFaults(), Has.Count.EqualTo(1), "Who forgets to let go stops no save for long.");
    }

    [Test]
    public void TimesAreStampedBeforeEverySaveInPlayAndLeftAloneInAPause()
    {
        var save = Start<SaveGameManager>();
        var stamps = 0;
        save.AutosaveIsDue += () => stamps++;

        save.Save();
        Assert.That(stamps, Is.EqualTo(1));

        // During a pause Save no longer raises AutosaveIsDue, so the stamps stay at 1.
        Host.Pause(true);
        save.Save();
        Assert.That(stamps, Is.EqualTo(1));
    }

    [Test]
    public void ASceneThatDoesWithoutSavingLosesNothing()
    {
        Start<SaveGameManager>().SetInt("coins", 5);

        // Nobody calls Save here: going over to a start without the save manager must itself bring
        // the coins to the disk.
        Start<ExecutionManager>();

        Assert.That(Stored.GetInt("coins"), Is.EqualTo(5));
    }

    /// <summary>
    /// The value is written inside the pause and checked without a step in between, so the save at
    /// a pause has to come after the managers' OnPause.
    /// </summary>
    [Test]
    public void ValuesThatManagersWriteAtAPauseAreStored()
    {
        Start<LateWriter>();

        Host.Pause(true);

        Assert.That(Stored.GetInt("late"), Is.EqualTo(1));
    }

    private sealed class LateWriter : Manager
    {
        private SaveGameManager save = null!;

        protected override void OnRegister()
        {
            base.OnRegister();
            // Acquired while registering, so that the field is filled before any pause can reach
            // OnPause.
            save = Initialiser!.AcquireManager<SaveGameManager>();
        }

        protected override void OnPause(bool paused)
        {
            base.OnPause(paused);
            if (paused)
                save.SetInt("late", 1);
        }
    }
}
