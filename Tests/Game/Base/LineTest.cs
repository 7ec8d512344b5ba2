using System.Numerics;
using System.Text;
using Content;
using Game;
using Game.Services;
using Template;

namespace Tests.Game.Base;

/// <summary>The whole game without a window: real start, real base, and clocks that the test moves.</summary>
public abstract class LineTest : HostTest
{
    protected const double Frame = 1 / 30.0;

    protected IdleGameManager Base { get; private set; } = null!;
    protected BuildingsController Buildings => Base.BuildingsController!;

    /// <param name="withLessons">Otherwise the base belongs to somebody who has had them all.</param>
    /// <param name="meanwhile">What the player does in each frame until the base is there.</param>
    protected void StartGame(string? group = null, string scene = SceneBook.First, bool withLessons = false, Action? meanwhile = null)
    {
        TutorialController.SkipsLessons = !withLessons;
        GameData.Register();
        SceneBook.Register();
        Host.Device.Region = "US";
        Host.Device.Identifier = Halvik.Helper.ApplicationConfiguration.BuildIdentifier;
        Outside.Begin();
        IdleTemplateInitialiser.WantedGroup = group;
        Host.Scenes.Load(scene);
        WaitForStart(meanwhile);
    }

    /// <summary>Also after a restart.</summary>
    protected void WaitForStart(Action? meanwhile = null)
    {
        StepUntil(() =>
        {
            meanwhile?.Invoke();
            return Play.Here.HasBegun;
        }, 1 / 60.0);
        Base = Host.Scenes.FindAll<IdleGameManager>().Single();
    }

    /// <summary>With everything built and bought.</summary>
    protected void StartFullBase()
    {
        Host.Scenes.Register("full base", "", static () => FullBase.Start(new()));
        StartGame(scene: "full base");
    }

    /// <summary>A hand plays it, ten times as fast as anybody could.</summary>
    protected void StartPlayedGame(bool withLessons = false, Action? meanwhile = null)
    {
        Host.Scenes.Register("played game", "", static () => TappingHand.Start(10));
        StartGame(scene: "played game", withLessons: withLessons, meanwhile: meanwhile);
    }

    /// <summary>Closes the game and opens it some time later. The device's date may have been changed meanwhile, or the player may have flown east.</summary>
    protected void CloseFor(double seconds, double dateMoved = 0, double hoursFlown = 0)
    {
        var clock = Host.Clock;
        Host.End();
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        Host.Clock.Wall = clock.Wall.AddSeconds(seconds + dateMoved);
        Host.Clock.Steady = clock.Steady + seconds;
        Host.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("There", TimeSpan.FromHours(hoursFlown), "There", "There");
        Host.Clock.Boot = clock.Boot;
        StartGame();
    }

    /// <summary>The game is killed, and what it has written so far is all that the next one finds.</summary>
    protected void KillAndRestart()
    {
        Host.Preferences.Flush();
        var disk = Directory.GetFiles(DataFolder, "preferences*").ToDictionary(static file => file, File.ReadAllBytes);
        var clock = Host.Clock;
        Host.End();
        foreach (var (file, contents) in disk)
            File.WriteAllBytes(file, contents);
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        (Host.Clock.Wall, Host.Clock.Steady, Host.Clock.Boot) = (clock.Wall, clock.Steady, clock.Boot);
        StartGame();
    }

    /// <summary>Every area stands, each with its first station.</summary>
    protected void BuildEverything()
    {
        // One area is sold for money only. Here the store gives it away.
        Outside.Here.Store.Buy.AsksPlayer = false;
        Base.PurchaseManager.PurchaseFeature(IdleTemplateGameManager.PurchaseFeature.Mma, false, null, "test");
        StepUntil(() => Base.GetAreaUnlocked(nameof(AreaId.Area_MMA)), Frame);
        foreach (var lot in GroundPlan.Lots)
        {
            if (!Base.IsSpecialOfferArea(lot))
                Base.DebugUnlockArea(lot);
            var building = Lot(lot);
            building.RefreshMetadata();
            if (building.BuildState != Building.BuildingState.Built)
                building.FinishBuilding();
            Assert.That(building.TotalActivities, Is.GreaterThan(0), lot);
        }
    }

    protected Building Lot(string name) => Buildings.GetBuildingById(Enum.Parse<AreaId>(name))!;

    /// <summary>Nobody comes any more, so that a test has the base for itself.</summary>
    protected void StopTheBus() => Base.Bus!.enabled = false;

    protected Character Soldier(Vector3 place) =>
        CharacterSpawner.Spawn(Host.Resources.Get<SceneObject>("People/Soldier 1")!, place, Quaternion.Identity, Buildings, WorldExitController.FindAll(), null);

    protected static void PlayFor(double seconds, double frame = Frame)
    {
        for (var passed = 0.0; passed < seconds; passed += frame)
            Host.Step(frame);
    }

    protected static List<Character> Everybody => Host.Scenes.FindAll<Character>();

    /// <summary>Where everybody stands and in which state, for whoever has to find out why the line stands still.</summary>
    protected string Tell()
    {
        var text = new StringBuilder();
        foreach (var group in Everybody.GroupBy(one => one.CurrentState).OrderBy(group => group.Key))
            text.AppendLine($"{group.Key}: {group.Count()}");
        foreach (var building in Buildings.BuiltBuildings.Append(Buildings.Entrance))
        {
            text.AppendLine($"{building.AreaName}: queues {string.Join(", ", building.Queues.Where(queue => queue.Object.ActiveInHierarchy).Select(queue => $"{queue.numSpaces - queue.Spaces} of {queue.Size} (+{queue.Spaces - queue.PotentialSpaces})"))}, "
                + $"stations {building.TotalActivities - building.AvailableActivities} of {building.TotalActivities}");
        }
        return text.ToString();
    }
}
