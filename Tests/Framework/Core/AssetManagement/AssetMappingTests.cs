/*
 * Checks how a mapping turns answers such as weather and season into the path of an asset, and how
 * it is searched backwards from asset to answers. Flags builds a small tree of parameters, assets
 * and one alias, serialises it and parses the text again, so the tests that use it read a mapping
 * that went through its JSON form. The tests at the end hand raw JSON to the constructor and
 * expect a JsonException. The tree is built with capitals but queried in lower case, as names and
 * paths come back lowered.
 */
using Halvik.Utilities.AssetManagement;
using Newtonsoft.Json;

namespace Tests.Framework.Core.AssetManagement;

public class AssetMappingTests : HostTest
{
    /// <summary>
    /// Fair asks on for the season, Mild borrows the answers of Fair, and Storm ends at once: mild
    /// and winter go by way of fair to flags/snow.
    /// </summary>
    private static AssetMapping Flags()
    {
        var mapping = new AssetMapping();
        mapping.rootParameter!.Modify("Weather");
        var season = new AssetMapping.Parameter("Season");
        season.AddChild("Winter", new AssetMapping.Asset("Flags/Snow"));
        season.AddChild("default", new AssetMapping.Asset("Flags/Sun"));
        mapping.rootParameter.AddChild("Fair", season);
        mapping.rootParameter.AddChild("Mild", new AssetMapping.Alias("Fair"));
        mapping.rootParameter.AddChild("Storm", new AssetMapping.Asset("Flags/Red"));
        return new AssetMapping(mapping.Serialise());
    }

    /// <summary>
    /// Summer has no entry under Season and so takes its default, flags/sun.
    /// </summary>
    [TestCase("fair", "winter", "flags/snow")]
    [TestCase("fair", "summer", "flags/sun")]
    [TestCase("mild", "winter", "flags/snow")]
    [TestCase("storm", "winter", "flags/red")]
    public void EachAnswerLeadsToAnAsset(string weather, string season, string asset) =>
        Assert.That(Flags().Query(new Dictionary<string, string> { ["weather"] = weather, ["season"] = season }), Is.EqualTo(asset));

    /// <summary>
    /// Weather has no default, so fog has nothing to fall back on.
    /// </summary>
    [Test]
    public void AQuestionWithoutAFittingAnswerNamesTheWholeWay()
    {
        Assert.That(() => Flags().Query(new Dictionary<string, string> { ["weather"] = "fog" }), Throws.TypeOf<AssetMappingNotFoundException>().With.Message.EqualTo(
            "Cannot find value for parameter \"weather\" (/weather=fog). There must always be an entry in every parameter (if non are applicable, then one called \"default\" should be added"));
    }

    [Test]
    public void AnAliasThatLeadsNowhereIsNamed()
    {
        var flags = Flags();
        Assert.That(flags.FindLostAliases(), Is.Empty);

        ((AssetMapping.Parameter)flags.rootParameter!.Children["fair"]).AddChild("autumn", new AssetMapping.Alias("spring"));

        // Season has a default, yet the alias still counts as lost, because no answer called
        // spring stands beside it.
        Assert.That(flags.FindLostAliases(), Is.EqualTo(new[] { "/weather=fair/season=autumn stands for \"spring\"" }));
    }

    [Test]
    public void AnAssetKnowsTheAnswersThatLeadToIt()
    {
        var flags = Flags();

        Assert.That(flags.ReverseQuery("weather", "flags/snow", includeAlias: true), Is.EquivalentTo(new[] { "fair", "mild" }));
        Assert.That(flags.ReverseQuery("weather", "flags/snow", includeAlias: false), Is.EquivalentTo(new[] { "fair" }));
        // With winter given, the default branch that holds flags/sun is out of reach.
        Assert.That(flags.ReverseQuery("flags/sun", false, new() { ["season"] = "winter" }), Is.Empty);
        Assert.That(flags.ReverseQueryGroup("season", "season", false), Is.EquivalentTo(new[] { "winter" }), "the first one is enough");
        Assert.That(flags.FindAllKeys(new(new() { ["weather"] = "fair" }), "season"), Is.EquivalentTo(new[] { "winter", "default" }));
    }

    /// <summary>
    /// The first text names a foreign type, the second breaks off in the middle.
    /// </summary>
    [TestCase("""{ "Name": "root", "Values": { "a": { "$type": "System.IO.FileInfo", "Name": "x" } } }""")]
    [TestCase("""{ "Name": "root", "Values": { "a": """)]
    public void AForeignOrBrokenTextIsRefused(string json) => Assert.That(() => new AssetMapping(json), Throws.InstanceOf<JsonException>().With.Message.Contains("line 1"));

    [Test]
    public void NobodyNestsWithoutEnd()
    {
        // Each of the 300 pieces opens two braces, hence 600 closing ones: the syntax is balanced
        // and cannot be the reason for the refusal.
        var deep = string.Concat(Enumerable.Repeat("""{ "$type": "Parameter", "Name": "a", "Values": { "a": """, 300)) + "null" + new string('}', 600);

        Assert.That(() => new AssetMapping(deep), Throws.InstanceOf<JsonException>());
    }
}
