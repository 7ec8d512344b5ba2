/*
 * Tests how a save on the device and its copy in the cloud get along: who writes first, when a
 * copy is offered, and what adopting or rejecting it does. Open prepares both sides and starts the
 * save manager, and InCloud shows what the cloud holds as text. Signing in, reading and writing
 * need frames, so the tests step on before they look. Some tests use the manager alone; those
 * about a whole restart run the full game. In these tests the device usually has 3 gems and the
 * copy 50, which tells them apart.
 */
using System.Text;
using Content;
using Game;
using Game.Services;
using Template;

namespace Tests.Game.Save;

public class CloudCopyTests : ServiceTest
{
    private const string Copy = "SaveGame";

    private static CloudShelf Cloud => Outside.Here.SavedGames;

    /// <summary>
    /// A missing copy reads as empty text, so a check for emptiness also covers a deleted one.
    /// </summary>
    private static string InCloud => Encoding.UTF8.GetString(Cloud.ContentOf(Copy) ?? []);

    /// <summary>
    /// Each side is filled only if it has nothing yet. A second call after the host was begun again
    /// therefore finds what the first run left behind.
    /// </summary>
    private static TemplateSaveGameManager Open(string cloudCopy = "", Outcome signIn = Outcome.Succeed)
    {
        Cloud.SigningIn.Default = signIn;
        if (cloudCopy.Length > 0 && Cloud.ContentOf(Copy) is null)
            Cloud.Leave(Copy, "Monday", Encoding.UTF8.GetBytes(cloudCopy));
        if (!TemplateSaveGameManager.HasLocalContents)
            Host.Preferences.SetText("TemplateSaveGameManager_Contents", "{\"gems\":3}");
        var save = Start<TemplateSaveGameManager>();
        save.InitialisePlatform();
        return save;
    }

    [Test]
    public void WithoutACopyInTheCloudThisDeviceWritesIt()
    {
        var save = Open();
        Steps(9);
        save.SetString("name", "兵");
        save.Save();
        Steps(9);

        Assert.That(InCloud, Is.EqualTo("{\"gems\":3,\"name\":\"\\u5175\"}"));

        // From now on the device knows best.
        Host.End();
        // The same data folder makes this the next start of the same device. A copy offered now
        // would fail the test.
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        Open().RegisterGameLoadedAction(_ => Assert.Fail("It read the copy again."));
        Steps(9);
    }

    [Test]
    public void ACopyWaitsForTheEndOfTheStartAndThenForThePlayer()
    {
        var offered = new List<string>();
        var save = Open("{\"gems\":50}");
        save.DelayLoad = true;
        save.RegisterGameLoadedAction(game => offered.Add(game.Name));
        StepUntil(() => !save.DebugRejectGame);
        // The handler is registered, but while DelayLoad is set it must not be called.
        Assert.That(offered, Is.Empty);

        save.DelayLoad = false;
        // A handler that registers after the copy has arrived still gets it. The save that follows
        // must leave the cloud alone, as no decision has been made.
        save.RegisterGameLoadedAction(game => offered.Add("late " + game.Name));
        save.Save();
        Steps(9);
        Assert.That(offered, Is.EqualTo(new[] { "Monday", "late Monday" }));
        Assert.That(InCloud, Is.EqualTo("{\"gems\":50}"), "Until the player has decided, it stays.");

        // Rejecting settles it for the device: its 3 gems stay and overwrite the 50 in the cloud.
        save.RejectGame(null!);
        Steps(9);
        Assert.That((save.GetInt("gems"), InCloud), Is.EqualTo((3, "{\"gems\":3}")));
    }

    [Test]
    public void AnAdoptedCopyReplacesEverythingAndIgnoresWhoStillHoldsTheOldGame()
    {
        var save = Open("{\"gems\":50}");
        var carried = 0;
        // The first event still reads the old game and the second already writes into the new one.
        // That is how the 3 gems get across as "carried" next to the adopted 50.
        save.SaveGameWillBeReplaced += () => carried = save.GetInt("gems");
        save.SaveGameHasBeenReplaced += () => save.SetInt("carried", carried);
        save.AutosaveIsDue += () => save.SetInt("gems", 4);
        save.RegisterGameLoadedAction(save.ReplaceGame);
        // Between adoption and the next start writes are dropped. The three changes below, and the
        // 4 gems that the autosave handler sets, come from the old game and must leave no trace.
        StepUntil(() => !save.KeepsWrites);
        save.SetInt("gems", 5);
        save.DeleteKey("gems");
        save.DeleteAll();

        // Starting the manager again yields the same object, which accepts writes from then on.
        Assert.That(Start<TemplateSaveGameManager>(), Is.SameAs(save));

        Assert.That((save.GetInt("gems"), save.GetInt("carried"), save.KeepsWrites), Is.EqualTo((50, 3, true)));
        Steps(9);
        Assert.That(InCloud, Is.EqualTo("{\"gems\":50,\"carried\":3}"));
    }

    [Test]
    public void TheWholeGameStartsAnewWithAnAdoptedCopy()
    {
        Cloud.SigningIn.Default = Outcome.Succeed;
        Cloud.Leave(Copy, "Monday", "{\"PurchaseManager_Currency_CurrencyType.Soft\":777.0}"u8.ToArray());
        PaceGame.Register();
        Host.Scenes.Load(StartBook.Scene);
        StepUntil(() => Host.Scenes.Find<IdleGameManager>().Live is not null, 1 / 60.0);
        var first = Host.Scenes.Find<IdleGameManager>()!;
        // It hears of the copy in the start's last moment.
        first.TemplateSaveGameManager.RegisterGameLoadedAction(first.TemplateSaveGameManager.ReplaceGame);

        // Waits for exactly one game that is not the first and has begun. While old and new exist
        // side by side, the pattern doesn't match.
        StepUntil(() => Host.Scenes.FindAll<IdleGameManager>() is [{ } game] && game != first && Play.Here.HasBegun, 1 / 60.0);

        Assert.That(Host.Scenes.FindAll<IdleGameManager>().Single().Currency, Is.EqualTo(777));
        Assert.That(Host.Scenes.FindAll<TemplateSaveGameManager>().Single().KeepsWrites);
        // The adopted coins next to a key the copy did not have show that the new game writes to
        // the cloud again.
        StepUntil(() => InCloud.Contains("777.0") && InCloud.Contains("FirstBootKey"), 1);
    }

    [Test]
    public void AnAdoptedCopyThatNoStartSurvivesGivesTheOldGameBack()
    {
        Cloud.SigningIn.Default = Outcome.Succeed;
        // The number is valid JSON but exceeds the largest int, 2,147,483,647. The copy can thus
        // be read and adopted, and only the start fails.
        Cloud.Leave(Copy, "Monday", "{\"Analytics_Session_Count\":99999999999}"u8.ToArray());
        PaceGame.Register();
        var first = PaceGame.Start();
        first.Currency = 555;
        first.TemplateSaveGameManager.RegisterGameLoadedAction(first.TemplateSaveGameManager.ReplaceGame);
        StepUntil(() => Host.Scenes.Find<LogoSplash>().Live is { bootError.Active: true }, 1 / 60.0);
        Assert.That(TakeFaults(), Is.Not.Empty);

        Host.End();
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        PaceGame.Register();
        // The next start on the same folder has to return to the save from before the adoption,
        // with the failed copy put aside.
        Assert.That(PaceGame.Start().Currency, Is.EqualTo(555));
        Assert.That(File.ReadAllText(Path.Combine(DataFolder, "cloud-save.damaged")), Does.Contain("99999999999"));
    }

    [Test]
    public void ABrokenCopyIsKeptAsideAndNeverAdopted()
    {
        var isOffered = false;
        // The text breaks off in the middle, so it can't be parsed. It is offered with its
        // exception, and adopting it must change nothing.
        var save = Open("{\"gems\":");
        save.RegisterGameLoadedAction(game =>
        {
            Assert.That(game.DeserialiseException, Is.Not.Null);
            save.ReplaceGame(game);
            isOffered = true;
        });
        StepUntil(() => isOffered);

        Assert.That((save.GetInt("gems"), save.KeepsWrites), Is.EqualTo((3, true)));
        Assert.That(File.ReadAllText(Path.Combine(DataFolder, "cloud-save.damaged")), Is.EqualTo("{\"gems\":"));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }

    /// <summary>
    /// Runs once with a refused sign-in and once with one that never answers. Either way both saves
    /// stay as they are.
    /// </summary>
    [Test]
    public void WhoeverIsNotSignedInPlaysWithoutTheCloud([Values] bool answers)
    {
        var save = Open("{\"gems\":50}", answers ? Outcome.Fail : Outcome.Never);
        save.RegisterGameLoadedAction(_ => Assert.Fail());
        save.Save();
        Steps(9);

        Assert.That((save.GetInt("gems"), InCloud), Is.EqualTo((3, "{\"gems\":50}")));
    }

    [Test]
    public void ADeletedCopyIsNotWrittenAgain()
    {
        var save = Open();
        save.Save();
        Steps(9);
        save.DebugPlatformDeleteSave = true;
        Steps(9);
        // A change and another save follow the deletion, so there would be something to write if
        // writing went on.
        save.SetInt("gems", 8);
        save.Save();
        Steps(9);

        Assert.That(InCloud, Is.Empty);
    }

    /// <summary>
    /// Besides single special characters the sample has a literal "&amp;dot", so text that
    /// resembles an escape must come back unchanged as well.
    /// </summary>
    [Test]
    public void KeysForADatabaseComeBack() =>
        Assert.That(TemplateSaveGameManager.FirebaseHelper.DecodeKey(TemplateSaveGameManager.FirebaseHelper.EncodeKey("a&b.c$d#e[f]g/h&dot")), Is.EqualTo("a&b.c$d#e[f]g/h&dot"));
}
