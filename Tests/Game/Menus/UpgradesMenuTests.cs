/*
 * Checks the rows of the upgrades menu: whether they are dimmed matches what the player can
 * afford, and their texts match the level reached. One test changes the gems under an open menu,
 * the other buys the same row again and again and reads it before each purchase.
 */
using Content;
using Game;
using Tests.Game.Base;

namespace Tests.Game.Menus;

/// <summary>Lasting upgrades for gems.</summary>
public class UpgradesMenuTests : LineTest
{
    [Test]
    public void WhatGemsCannotPayIsGreyUntilTheyCan()
    {
        StartGame();
        Base.OpenPanel("Upgrades");
        PlayFor(1);
        var rows = Host.Scenes.FindAll<RowLook>().FindAll(static row => row.cell.Live is IapUpgradeCell);
        Assert.That(rows, Is.Not.Empty);
        // Row by row, dimmed must mean not affordable. At least one row must be dimmed, or the
        // change below would prove nothing.
        Assert.That(rows.Select(static row => row.plate.IsDimmed), Is.EqualTo(rows.Select(static row => !row.cell.Affordable)).And.Contains(true));

        // The menu stays open, so the rows have to notice the new balance by themselves within a
        // tenth of a second.
        Base.HardCurrency += 1000;
        PlayFor(.1);
        Assert.That(rows.Select(static row => row.plate.IsDimmed), Is.All.False);
    }

    [Test]
    public void EachRowSaysWhatItGivesNowAndAfterThePurchase()
    {
        StartGame();
        Base.HardCurrency += 10_000;
        Base.OpenPanel("Upgrades");
        PlayFor(1);
        // Single throws unless exactly one active row has index 0, so a hidden copy cannot be read
        // by mistake.
        var pay = Host.Scenes.FindAll<IapUpgradeCell>().Single(static row => row.Object.ActiveInHierarchy && row.Index == 0);
        var told = new List<string>();
        for (var level = 0; level < 5; level++)
        {
            // Read before buying, so the first entry is level 0. One purchase later it is "+10% →
            // +25% 0.25", a quarter of four levels. At the top the next text is empty, which
            // leaves two spaces before the 1.
            told.Add($"{pay.badgeText!.text} {pay.nextText!.text} {pay.progressBar!.fillAmount}");
            pay.TriggerBuy();
        }
        Assert.That(told, Is.EqualTo(new[] { "+0% → +10% 0", "+10% → +25% 0.25", "+25% → +50% 0.5", "+50% → +100% 0.75", "+100%  1" }));
    }
}
