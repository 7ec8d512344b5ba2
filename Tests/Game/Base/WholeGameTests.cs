/*
 * A TappingHand plays the started game, with lessons and without, until Area_Battlefield is
 * unlocked or the minutes run out.
 */
using System.Numerics;
using Content;
using Template;

namespace Tests.Game.Base;

/// <summary>The real game from its splash on, played with taps on the screen.</summary>
public class WholeGameTests : LineTest
{
    private const double GameMinutes = 12;

    [TestCase(true)]
    [TestCase(false)]
    public void TapsAloneLeadFromTheFirstBusToTheThirdArea(bool withLessons)
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        StartPlayedGame(withLessons);
        var hand = Host.Scenes.Find<TappingHand>()!;

        // Each turn stands for one game minute: at a speed of 4, 15 seconds are played. The area
        // is checked once a turn.
        for (var minute = 0; minute < GameMinutes && !Base.GetAreaUnlocked(nameof(AreaId.Area_Battlefield)); minute++)
            PlayFor(60 / hand.speed);

        Assert.That(Base.GetAreaUnlocked(nameof(AreaId.Area_Battlefield)), $"After {hand.Taps} taps there are {Base.Currency:0} coins.\n{Tell()}");
    }
}
