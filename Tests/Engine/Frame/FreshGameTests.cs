/*
 * Checks where one game ends and the next begins when both run in the same process. The first test
 * changes settings and shared state across the engine, ends the game, begins another and expects
 * defaults again; the second follows one object from Host.Own through the same change. Both rely
 * on a game already running when the test starts, and call Host.End before Host.Begin.
 */
using Halvik;
using Halvik.HostWrapper;

namespace Tests.Engine.Frame;

public class FreshGameTests : HostTest
{
    [Test]
    public void NothingOfTheLastGameIsLeftInTheNext()
    {
        Locale.Language = "de";
        Assert.That(Locale.CultureInfo.NumberFormat.NumberDecimalSeparator, Is.EqualTo(","));
        HapticFeedback.enabled = false;
        EntrySheet.Ask(new EntryQuestion());
        TextSprites.Register("Badges", [Sprite.Find("gem")!]);
        var root = HierarchyHelper.Root;
        WebDoor.AllowedHosts.Add("example.org");
        BehaviourSetupHandler.enableValidation = false;
        // Seeding with 7 again after the draw means a generator carried over would produce luck
        // once more, so a different number shows that the seed did not survive.
        Chance.Seed(7);
        var luck = Chance.Range(0, int.MaxValue);
        Chance.Seed(7);

        Host.End();
        // An empty folder of its own keeps whatever the first game stored on disk out of the
        // second.
        Host.Begin(new HostOptions { DataFolder = Directory.CreateDirectory(Path.Combine(DataFolder, "next")).FullName });
        Locale.Language = "en";

        Assert.That(Locale.CultureInfo.NumberFormat.NumberDecimalSeparator, Is.EqualTo("."));
        Assert.That(HapticFeedback.enabled);
        Assert.That(EntrySheet.Open, Is.Null);
        Assert.That(TextSprites.Find("Badges", null, 0), Is.Null);
        Assert.That(HalvikRoot.Instance, Is.Null);
        Assert.That(HierarchyHelper.Root, Is.Not.SameAs(root));
        Assert.That(WebDoor.AllowedHosts, Is.Empty);
        Assert.That(BehaviourSetupHandler.enableValidation);
        Assert.That(Chance.Range(0, int.MaxValue), Is.Not.EqualTo(luck));
    }

    [Test]
    public void WhatBelongsToOneGameLastsUntilTheNextBegins()
    {
        var first = Host.Own<List<string>>();
        // Asking from a worker thread shows that the instance belongs to the game and not to the
        // calling thread.
        Assert.That(Task.Run(Host.Own<List<string>>).Result, Is.SameAs(first), "Everybody gets the same one.");

        Host.End();
        Assert.That(Host.Own<List<string>>(), Is.SameAs(first), "Between two games, the program still reads what the last one left.");
        Host.Begin(new HostOptions { DataFolder = DataFolder });

        Assert.That(Host.Own<List<string>>(), Is.Not.SameAs(first));
    }
}
