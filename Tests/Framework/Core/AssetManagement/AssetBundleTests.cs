/*
 * Packs a few assets into zip bundles in memory, serves them from a local server and lets an
 * AssetBundleManager fetch them. Pack builds the bundles, a mapping from asset to bundle and a
 * manifest of checksums, then Begin starts the game and hands the manager the server's address and
 * the manifest's checksum. Tests can swap the answer function to spoil what the server sends, and
 * read in asked what was requested. Restart begins a new host on the same data folder, to see what
 * was kept.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Game.Services;
using Halvik;
using Halvik.AssetManagement;
using Halvik.Helper;
using Halvik.Ui;
using Newtonsoft.Json;

namespace Tests.Framework.Core.AssetManagement;

public class AssetBundleTests : FrameworkTest
{
    /// <summary>
    /// Bundle name to zipped content. The server looks names up here, and one test expects its keys
    /// to be exactly what was asked for.
    /// </summary>
    private readonly Dictionary<string, byte[]> files = [];
    /// <summary>
    /// The server's handler adds to this under a lock, as it may run beside the test's own thread.
    /// </summary>
    private readonly List<string> asked = [];
    private LocalServer server = null!;
    private AssetBundleManager bundles = null!;

    /// <summary>Spoils an answer: it may be none at all.</summary>
    private Func<string, byte[], DoorAnswer> answer = null!;

    /// <summary>
    /// The order matters: the manifest needs the checksums of the finished bundles, and Begin needs
    /// both the manifest and the running server.
    /// </summary>
    [SetUp]
    public void Pack()
    {
        // The fixture's fields can outlive a single test, so what the last one left is removed.
        files.Clear();
        asked.Clear();
        Host.Resources.Register("Configuration/AppConfig", static () => new ApplicationConfiguration());
        answer = static (_, content) => new DoorAnswer(200, content);
        using var dot = new Texture("dot", 2, 1, [255, 0, 0, 255, 0, 0, 255, 255]);
        var picture = new MemoryStream();
        PngWriter.Write(dot, picture);
        files["pictures"] = Zip(("board/flag.png", picture.ToArray()), ("board/list.csv", Encoding.UTF8.GetBytes("a,b")));
        files["sounds"] = Zip(("bell.ogg", File.ReadAllBytes(Path.Combine(Host.Audio.Folder, "ui-click.ogg"))));
        // Maps each asset, named without its extension, to its bundle and extension: "board/flag"
        // is found in "pictures" as a png.
        files[AssetBundleManager.MappingAssetBundleName] = Zip((AssetBundleManager.MappingAssetName + ".json", Encoding.UTF8.GetBytes("""
            { "keyList": ["board/flag", "board/list", "bell"], "valueList": [
              { "bundleName": "pictures", "extension": "png" }, { "bundleName": "pictures", "extension": "csv" }, { "bundleName": "sounds", "extension": "ogg" }] }
            """)));
        // Made before the manifest joins files, so the manifest does not list itself. "pictures"
        // is said to need "sounds", although nothing in it uses them, so that there is a
        // dependency to follow.
        var manifest = files.ToDictionary(file => file.Key, file => new AssetBundleManifest.Bundle(
            Convert.ToHexStringLower(MD5.HashData(file.Value)), file.Key == "pictures" ? ["sounds"] : []));
        files[AssetBundleManager.ManifestAssetBundleName] = Zip((AssetBundleManager.ManifestAssetName + ".json", Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(manifest))));
        server = new LocalServer(request =>
        {
            var name = Uri.UnescapeDataString(request.Address.AbsolutePath.Trim('/'));
            lock (asked)
                asked.Add(name);
            // An unknown name gets 404 whatever the answer function is set to.
            return files.TryGetValue(name, out var content) ? answer(name, content) : new DoorAnswer(404, []);
        });
        Begin();
    }

    [TearDown]
    public void Close() => server.Dispose();

    [Test]
    public void AssetsArriveWithWhatTheyNeedAndInTheFormAskedFor()
    {
        SpriteReference? flag = null;
        Texture? texture = null;
        SoundClip? bell = null;
        StepUntil(() => bundles.Ready);
        var assets = Held<AssetManager>();
        assets.LoadAsset("board/flag", new DefaultAsynchronousOperation<SpriteReference>(found => flag = found));
        assets.LoadAsset("board/flag", new DefaultAsynchronousOperation<Texture>(found => texture = found));
        assets.LoadAsset("bell", new DefaultAsynchronousOperation<SoundClip>(found => bell = found));
        StepUntil(() => flag.Live is not null && bell != null);

        Assert.That(flag!.sprite!.Texture, Is.SameAs(texture));
        Sprite? again = null;
        assets.LoadAsset("board/flag", new DefaultAsynchronousOperation<Sprite>(found => again = found));
        StepUntil(() => again is not null);
        Assert.That(again, Is.SameAs(flag.sprite), "A picture is made once.");
        Assert.That(Host.Audio.Play("bell"), Is.Not.Null);
        // Compares with duplicates counted, so a bundle that was asked for twice would fail here,
        // too.
        Assert.That(asked, Is.EquivalentTo(files.Keys), "each bundle once");

        // The next start finds them on the disk.
        asked.Clear();
        Restart();
        StepUntil(() => bundles.Ready);
        Assert.That(asked, Is.Empty);
    }

    /// <summary>
    /// Five loads each end differently, four of them for the same asset. The first caller throws in
    /// its callback, which must turn up as the one fault and not keep the second from being served.
    /// </summary>
    [Test]
    public void EachCallerHearsOneEnd()
    {
        var heard = new List<string>();
        StepUntil(() => bundles.Ready);
        Load<Texture>("board/flag", "first", () => throw new InvalidOperationException("first"));
        Load<Texture>("board/flag", "second");
        Load<SoundClip>("board/flag", "wrong kind");
        Load<Texture>("nowhere", "unknown");
        Load<Texture>("board/flag", "cancelled").Cancel();
        StepUntil(() => heard.Count == 5);
        // Leaves time for a second report, which would make the list too long.
        Steps(5);

        Assert.That(heard, Is.EquivalentTo(new[] { "first", "second", "wrong kind failed", "unknown failed", "cancelled cancelled" }));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));

        // Every outcome writes its own words into heard. The name is added before then runs, so a
        // caller that throws is noted all the same.
        IHandle Load<T>(string asset, string name, Action? then = null) where T : class
        {
            var operation = new DefaultAsynchronousOperation<T>(_ =>
            {
                heard.Add(name);
                then?.Invoke();
            });
            operation.failedAction += _ => heard.Add(name + " failed");
            operation.exceptionAction += _ => heard.Add(name + " thrown");
            operation.cancelAction += () => heard.Add(name + " cancelled");
            return bundles.LoadAsset(asset, operation);
        }
    }

    /// <summary>
    /// In turn: a server error, a zip that lacks its last five bytes, a sound zip with the wrong
    /// content, and something that is no zip. The third can be opened, so only its checksum gives
    /// it away.
    /// </summary>
    private static IEnumerable<Func<string, byte[], DoorAnswer>> Spoiled()
    {
        yield return static (_, _) => new DoorAnswer(500, []);
        yield return static (_, content) => new DoorAnswer(200, content[..^5]);
        yield return static (name, _) => new DoorAnswer(200, Zip((name + ".txt", "Another one"u8.ToArray())));
        yield return static (_, _) => new DoorAnswer(200, "no bundle"u8.ToArray());
    }

    [TestCaseSource(nameof(Spoiled))]
    public void ABadBundleIsAskedForAgainAfterAWhile(Func<string, byte[], DoorAnswer> spoil)
    {
        answer = spoil;
        StepUntil(() => Count() > 0);
        // Sixty steps of .001 are just .06 seconds for the game, too few for the second request to
        // be due.
        for (var i = 0; i < 60; i++)
        {
            // Real time in which workers may answer, but hardly any of the game's.
            Host.Step(.001);
            Thread.Yield();
        }
        // A single request means that nothing was asked for again yet, and that nothing else was
        // fetched on the strength of a bad answer.
        Assert.That((Count(), bundles.Ready), Is.EqualTo((1, false)));

        answer = static (_, content) => new DoorAnswer(200, content);
        // Steps of .05 let the game's time run on until the manager asks again and gets the proper
        // content.
        StepUntil(() => bundles.Ready, .05);

        int Count()
        {
            lock (asked)
                return asked.Count;
        }
    }

    /// <summary>
    /// With 0 or 1 the load is requested without waiting for the manager to be ready, with 3 only
    /// afterwards. In each case the caller must hear exactly one of the three outcomes, whichever
    /// it is.
    /// </summary>
    [Test]
    public void TheEndOfTheGameIsACancel([Values(0, 1, 3)] int frames)
    {
        var heard = new List<string>();
        if (frames > 1)
            StepUntil(() => bundles.Ready);
        var operation = new DefaultAsynchronousOperation<Texture>(_ => heard.Add("loaded"));
        operation.exceptionAction += _ => heard.Add("too early");
        operation.cancelAction += () => heard.Add("cancelled");
        bundles.LoadAsset("board/flag", operation);
        Steps(frames);
        // Unlike "Harbour", the scene "Town" does not acquire the bundle manager, so the change of
        // scene takes it away from the waiting load.
        Current.SceneManager.LoadScene("Town");
        Steps(5);

        Assert.That(heard, Has.Count.EqualTo(1));
    }

    /// <summary>
    /// Used by Pack and again by Restart, as a new host knows none of the scenes. They must be
    /// registered before Start asks for "Harbour", and the three steps come before the manager is
    /// fetched and set up.
    /// </summary>
    private void Begin()
    {
        Host.Scenes.Register("Shore", "", () => new SceneObject("Sand"));
        MainScene("Town", static _ => { }, "Shore");
        MainScene("Harbour", initialiser => initialiser.AcquireManager<AssetBundleManager>(), "Shore");
        Start("Harbour");
        Steps(3);
        bundles = Held<AssetBundleManager>();
        bundles.Setup(server.Address, Checksum.Of(files[AssetBundleManager.ManifestAssetBundleName]));
    }

    private void Restart()
    {
        // Read before the host ends, because the new one must get the same folder to find the
        // stored bundles.
        var folder = Host.DataFolder;
        Host.End();
        Host.Begin(new HostOptions { DataFolder = folder });
        Host.Resources.Register("Configuration/AppConfig", static () => new ApplicationConfiguration());
        Begin();
    }

    /// <summary>
    /// The archive must be closed before ToArray, since a zip's directory is only written then;
    /// leaveOpen keeps the memory stream usable afterwards.
    /// </summary>
    private static byte[] Zip(params (string Name, byte[] Content)[] entries)
    {
        var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (name, content) in entries)
            {
                // Closed at the end of each round, as an archive that is being created allows only
                // one open entry at a time.
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(content);
            }
        }
        return packed.ToArray();
    }
}
