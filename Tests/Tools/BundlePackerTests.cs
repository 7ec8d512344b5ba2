/*
 * Packs a small source folder into bundles and reads the result back with the classes that the
 * game loads them with. Fill writes the source anew for each test, Bake packs it and returns the
 * packed files as bytes by file name, and Manifest and Text open a bundle from such bytes.
 */
using Baker;
using Halvik;
using Halvik.AssetManagement;
using File = System.IO.File;

namespace Tests.Tools;

public class BundlePackerTests : HostTest
{
    private string source = "", target = "";

    [SetUp]
    public void Fill()
    {
        (source, target) = (Path.Combine(DataFolder, "bundles"), Path.Combine(DataFolder, "packed"));
        // Two folders become two bundles, and needs.txt makes cards depend on stamps.
        Put("cards/front/card.csv", "a,b");
        Put("cards/needs.txt", "stamps\n");
        Put("stamps/stamp.csv", "anchor");
    }

    [Test]
    public void TheSameContentGivesTheSameBytesAndOtherContentAnotherVersion()
    {
        var first = Bake();
        foreach (var file in Directory.GetFiles(source, "*", SearchOption.AllDirectories))
            File.SetLastWriteTimeUtc(file, new DateTime(2031, 5, 6, 7, 8, 9, DateTimeKind.Utc));
        // The old output goes first, so the second run cannot pass by leaving files as they were.
        // The new write times show that dates do not reach the bytes.
        Directory.Delete(target, recursive: true);
        Assert.That(Bake(), Is.EqualTo(first));

        var before = Manifest(first);
        Put("stamps/stamp.csv", "duck");
        var second = Bake();
        var after = Manifest(second);
        Assert.That(after.GetAssetBundleHash("stamps"), Is.Not.EqualTo(before.GetAssetBundleHash("stamps")));
        // The hash of cards covers its own content, so a change in stamps leaves it alone, while
        // the checksum file changes with any such change.
        Assert.That(after.GetAssetBundleHash("cards"), Is.EqualTo(before.GetAssetBundleHash("cards")));
        Assert.That(second[BundlePacker.ChecksumFile], Is.Not.EqualTo(first[BundlePacker.ChecksumFile]));
    }

    [Test]
    public void TheGameFindsWhatWasPacked()
    {
        var packed = Bake();

        Assert.That(Manifest(packed).GetAllDependencies("cards"), Is.EqualTo(new[] { "stamps" }));
        Assert.That(Checksum.Of(packed[BundlePacker.ManifestBundle]).ToString("x8"), Is.EqualTo(File.ReadAllText(Path.Combine(target, BundlePacker.ChecksumFile)).Trim()));
        var mapping = AssetBundleMapping.Read(Text(packed[AssetBundleManager.MappingAssetBundleName], AssetBundleManager.MappingAssetName + ".json"));
        // An asset is looked up by its path inside the bundle without the extension:
        // cards/front/card.csv is "front/card", with "csv" kept in the mapping.
        Assert.That(mapping.TryGetValue("front/card", out var place));
        Assert.That(Text(packed[place.bundleName], $"front/card.{place.extension}"), Is.EqualTo("a,b"));
    }

    [TestCase("cards/needs.txt", "glue", "glue")]
    [TestCase("stamps/front/card.csv", "twice", "front/card")]
    public void AMistakeIsNamed(string file, string content, string named)
    {
        // The first case overwrites needs.txt with a bundle that does not exist; the second gives
        // stamps an asset path that cards already has.
        Put(file, content);
        Assert.That(Bake, Throws.InstanceOf<InvalidDataException>().With.Message.Contains(named).And.Message.Contains("cards"));
    }

    private Dictionary<string, byte[]> Bake()
    {
        BundlePacker.Bake(source, target);
        return Directory.GetFiles(target).ToDictionary(file => Path.GetFileName(file), File.ReadAllBytes);
    }

    private void Put(string name, string content)
    {
        var file = Path.Combine(source, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, content);
    }

    private static AssetBundleManifest Manifest(Dictionary<string, byte[]> packed) =>
        AssetBundleManifest.Read(Text(packed[BundlePacker.ManifestBundle], AssetBundleManager.ManifestAssetName + ".json"));

    private static string Text(byte[] bundle, string asset)
    {
        using var opened = new AssetBundle("packed", bundle);
        // The text is taken out before the bundle is disposed at the end of the method.
        return ((TextAsset)opened.Load(asset)!).text;
    }
}
