using System.Diagnostics;

namespace Tests;

/// <summary>A fresh engine for each test. A test fails when a fault was reported that it did not expect.</summary>
public abstract class HostTest
{
    private readonly List<Fault> faults = [];

    /// <summary>Players read their device's language, and tests expect English on every machine.</summary>
    static HostTest() => Environment.SetEnvironmentVariable("LC_ALL", "en_US.UTF-8");

    [SetUp]
    public void BeginHost()
    {
        faults.Clear();
        DataFolder = Directory.CreateTempSubdirectory("bootcamp-bay-tests-").FullName;
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        // The same luck in every run, so that a failure comes again when looked for.
        Chance.Seed(1);
        Host.Log.Handler = static (_, _) => { };
        Host.Faults.Output = static _ => { };
        Host.Faults.HasReported += faults.Add;
    }

    [TearDown]
    public void EndHost()
    {
        try
        {
            Host.End();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(null);
            Directory.Delete(DataFolder, recursive: true);
        }
        Assert.That(faults, Is.Empty, "Faults were reported that the test did not expect.");
    }

    protected string DataFolder { get; private set; } = "";

    protected static void Steps(int frames, double seconds = 1 / 30.0)
    {
        for (var i = 0; i < frames; i++)
            Host.Step(seconds);
    }

    /// <summary>Steps frames until workers or other programs have answered. A busy machine may take its time.</summary>
    protected static void StepUntil(Func<bool> isDone, double seconds = 0)
    {
        var patience = Stopwatch.StartNew();
        while (!isDone())
        {
            if (patience.Elapsed.TotalSeconds > 60)
                Assert.Fail("It did not happen within a minute.");
            Host.Step(seconds);
            Thread.Yield();
        }
    }

    /// <summary>The first object of that name in any scene, also one that is switched off.</summary>
    protected static SceneObject ObjectNamed(string name) =>
        Host.Scenes.Loaded.SelectMany(scene => scene.Roots).Select(root => root.FindNamed(name)).First(found => found.Live is not null)!;

    /// <summary>Takes the faults reported so far, which the test expected.</summary>
    protected List<Fault> TakeFaults()
    {
        List<Fault> taken = [.. faults];
        faults.Clear();
        return taken;
    }
}
