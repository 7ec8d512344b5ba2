using Content;
using Game;
using Template;

namespace Tests.Game.Economy;

/// <summary>The game's own start, manager and tables in front of an empty world.</summary>
public abstract class EconomyTest : HostTest
{
    private readonly List<string> copies = [];

    protected IdleGameManager Base { get; private set; } = null!;

    /// <summary>Changes records before the game reads them, so that tuning the real sheets breaks no test.</summary>
    protected Action<MetaDataStorageIdle>? Tune { get; set; }

    protected string? Group { get; set; }

    [SetUp]
    public void ForgetTuning() => (Tune, Group) = (null, null);

    [TearDown]
    public void DeleteCopies()
    {
        Host.End();
        copies.ForEach(folder => Directory.Delete(folder, recursive: true));
        copies.Clear();
    }

    protected void StartGame()
    {
        Register();
        IdleTemplateInitialiser.WantedGroup = Group;
        Tune?.Invoke(Host.Resources.Get<MetaDataStorageIdle>(PlayerGroups.DesignData)!);
        Base = PaceGame.Start();
    }

    protected virtual void Register() => PaceGame.Register();

    protected void PlayFor(double seconds)
    {
        Host.Clock.Pass(seconds);
        Host.Step(0);
    }

    /// <summary>Closes the game and starts it later, on the same start of the machine or on another one.</summary>
    protected void CloseFor(double seconds, string? boot = null, double? steady = null, double dateMoved = 0)
    {
        var clock = Host.Clock;
        Host.End();
        Begin(DataFolder, clock, seconds, boot, steady, dateMoved);
    }

    /// <summary>The process dies without a word; only what the disk was given goes on.</summary>
    protected void KillAndStart(double secondsLater = 0) => StartFrom(CopyDisk(), secondsLater);

    /// <summary>What lies on the disk at this moment, services included.</summary>
    protected string CopyDisk()
    {
        // A worker that is writing finishes first. What is only half written, nobody ever reads; reports come and go all the time.
        Host.Preferences.Flush();
        var copy = Directory.CreateTempSubdirectory("bootcamp-bay-killed-").FullName;
        copies.Add(copy);
        foreach (var file in new[] { Host.DataFolder, Path.Combine(Host.DataFolder, "services") }.Where(Directory.Exists).SelectMany(Directory.GetFiles).Where(static file => !file.EndsWith(".new", StringComparison.Ordinal)))
        {
            var place = Path.Combine(copy, Path.GetRelativePath(Host.DataFolder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            CopyWhole(file, place);
        }
        return copy;

        // It may be replaced at this very moment.
        static void CopyWhole(string file, string place)
        {
            for (var tries = 0; ; tries++)
            {
                try
                {
                    File.Copy(file, place, overwrite: true);
                    return;
                }
                catch (IOException) when (tries < 100)
                {
                    Thread.Yield();
                }
            }
        }
    }

    /// <summary>Begins anew with what a killed game has left.</summary>
    protected void StartFrom(string disk, double secondsLater = 0) => Begin(disk, Host.Clock, secondsLater, null, null, 0);

    private void Begin(string folder, Clock before, double seconds, string? boot, double? steady, double dateMoved)
    {
        Host.Begin(new HostOptions { DataFolder = folder });
        Host.Clock.Wall = before.Wall.AddSeconds(seconds + dateMoved);
        Host.Clock.Steady = steady ?? before.Steady + seconds;
        Host.Clock.Boot = boot ?? before.Boot;
        StartGame();
    }
}
