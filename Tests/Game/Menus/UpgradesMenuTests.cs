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
        Assert.That(rows.Select(static row => row.plate.IsDimmed), Is.EqualTo(rows.Select(static row => !row.cell.Affordable)).And.Contains(true));

        Base.HardCurrency += 1000;
        PlayFor(.1);
        Assert.That(rows.Select(static row => row.plate.IsDimmed), Is.All.False);
    }
}
