/*
 * Opens the offers scene of a new game on a wide and a tall screen and checks where its four
 * visible boosts stand.
 */
using Content;
using Halvik.Ui;
using Tests.Game.Base;

namespace Tests.Game.Adverts;

public class BoostPlaceTests : LineTest
{
    /// <summary>A new base has no season, and nothing stands beside its boosts.</summary>
    [TestCase(1280, 720)]
    [TestCase(540, 960)]
    public void BoostsStandInTheCornerWhileNothingElseDoes(int width, int height)
    {
        Host.Drawing.ScreenSize = new(width, height);
        SampleBook.Register(static _ => { });
        StartGame(scene: "offers");
        PlayFor(5);

        var boosts = Host.Scenes.FindAll<BoostPlace>().Where(static boost => boost.middle.Active && boost.group.alpha > 0).Select(static boost => boost.middle.BoxTransform.OnScreen()).ToArray();
        Assert.That(boosts, Has.Length.EqualTo(4));
        Assert.That(boosts.Min(static boost => boost.X), Is.LessThan(20));
        // On the wide screen each top edge lies below 60 % of the height, 432 of 720. On the tall
        // one each right edge stays within 40 % of the width, 216 of 540.
        Assert.That(width > height ? boosts.Min(static boost => boost.Y) / height : 1 - boosts.Max(static boost => boost.Maximum.X) / width, Is.GreaterThan(.6), "along the edge");
    }
}
