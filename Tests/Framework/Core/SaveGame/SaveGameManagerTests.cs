using Halvik;

namespace Tests;

public class SaveGameManagerTests : ServiceTest
{
    private enum Rank { Recruit, Sergeant }

    [Flags]
    private enum Gear { None, Boots = 1, Helmet = 2 }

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
        Assert.That(save.GetNullableEnumeration<Rank>("key"), Is.EqualTo(Rank.Recruit));
        Assert.That(save.GetVersionNumber("key"), Is.EqualTo(VersionNumber.Zero));
        Assert.That(save.GetHashSet("key"), Is.Null);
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
        save.SetNullableInt("coins", null);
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
        save.AutosaveIsDue += () => throw new InvalidOperationException("One manager fails");
        save.AutosaveIsDue += () => save.SetInt("asked", ++asked);
        save.SetInt("coins", 5);

        // Real time counts, also while the game stands still.
        Host.Clock.Scale = 0;
        Steps(61, seconds: 1);

        var stored = new Preferences(DataFolder);
        Assert.That((stored.GetInt("coins"), stored.GetInt("asked")), Is.EqualTo((5, 1)));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }

    [Test]
    public void WhoTravelsAllTheTimeIsSavedAllTheSame()
    {
        var save = Start<SaveGameManager>();
        save.SetInt("coins", 5);
        Steps(40, seconds: 1);

        Assert.That(Start<SaveGameManager>(), Is.SameAs(save), "The next scene takes it over.");
        Steps(25, seconds: 1);

        Assert.That(new Preferences(DataFolder).GetInt("coins"), Is.EqualTo(5));
    }

    [Test]
    public void ASceneThatDoesWithoutSavingLosesNothing()
    {
        Start<SaveGameManager>().SetInt("coins", 5);

        Start<ExecutionManager>();

        Assert.That(new Preferences(DataFolder).GetInt("coins"), Is.EqualTo(5));
    }

    [Test]
    public void AWishToSaveIsGrantedAtOnce()
    {
        var save = Start<SaveGameManager>();
        save.SetInt("gems", 7);

        save.Autosave();

        Assert.That(new Preferences(DataFolder).GetInt("gems"), Is.EqualTo(7));
    }

    [Test]
    public void ValuesThatManagersWriteAtAPauseAreStored()
    {
        Start<LateWriter>();

        Host.Pause(true);

        Assert.That(new Preferences(DataFolder).GetInt("late"), Is.EqualTo(1));
    }

    private sealed class LateWriter : Manager
    {
        private SaveGameManager save = null!;

        protected override void OnRegister()
        {
            base.OnRegister();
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
