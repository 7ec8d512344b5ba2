/*
 * Checks that a ForWindow part hears of the window's shape once at the start and again only when
 * it flips between wide and tall. The Listener writes each Fit call into a list that the test
 * holds too.
 */
using System.Numerics;
using Content;

namespace Tests.Content.Shapes.Fitting;

public class ForWindowTests : HostTest
{
    [Test]
    public void WhatDependsOnTheWindowIsToldOnceForEachShape()
    {
        var told = new List<bool>();
        var part = new Box("Part") { new Listener { told = told } };
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        Host.Scenes.Active.Place(new Box("Screen") { new Canvas(), new WindowScaler(), part });
        Steps(10);
        Resize(1600, 900);
        // From 1280x720 to 1600x900 the window stays wide and tells nothing; only this tall one
        // adds false.
        Resize(540, 960);
        part.Active = false;
        Resize(1280, 720);
        part.Active = true;
        Steps(10);
        Resize(960, 540);
        Assert.That(told, Is.EqualTo(new[] { true, false, true }));
    }

    private static void Resize(float width, float height)
    {
        Host.Drawing.ScreenSize = new Vector2(width, height);
        Steps(1);
    }

    private sealed class Listener : ForWindow
    {
        public List<bool> told = [];

        protected override void Fit(bool isWide) => told.Add(isWide);
    }
}
