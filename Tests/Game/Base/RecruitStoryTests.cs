/*
 * Two tests run a started game and check one recruit's way through the base, the coins paid along
 * it and how soon the first of them come. Both attach handlers to events after StartGame, step the
 * host, and compare what the handlers gathered with the game's own figures. The handlers must be
 * in place before the first step, since a missed payment would leave the running sum short.
 */
using System.Numerics;
using Game;
using Template;

namespace Tests.Game.Base;

public class RecruitStoryTests : LineTest
{
    /// <summary>From the bus to the pay of his regiment, with every coin on the way.</summary>
    [Test]
    public void ARecruitBecomesASoldierTrainsEarnsAndMarchesOff()
    {
        StartGame();
        Character? recruit = null;
        var hasCome = false;
        double coins = Base.Currency, ownPay = 0, farewell = 0;
        // Keeps the first arrival alone: once hasCome is true, a later arrival assigns recruit to
        // itself.
        Base.Bus!.Object.Get<CharacterSpawner>()!.SomebodyHasCome += one => (recruit, hasCome) = (hasCome ? recruit : one, true);
        Base.ProductHasProcessed += (count, value, who) =>
        {
            coins += count * value;
            ownPay += who as Character == recruit ? count * value : 0;
        };
        Host.Scenes.Find<RegimentController>()!.RegimentIsLeaving += block =>
        {
            // Worked out while the regiment is leaving, from the money its slots still hold. A
            // value above zero also ends the loop below.
            farewell = Base.Globals.graduationEarnMultiplier * Base.GetHardCurrencyMultiplier("passoutbonus") * block.Slots.Sum(slot => slot.character.GetGraduationMoney());
            coins += farewell;
        };
        var story = new List<string>();
        var place = default(Vector3);
        for (var time = 0.0; time < 600 && farewell == 0; time += Frame)
        {
            Host.Step(Frame);
            if (!hasCome)
                continue;
            // At the gate a soldier stands where the recruit has just stood.
            if (recruit.Live is null)
                recruit = Character.soldiers.MinBy(one => Vector3.Distance(one.Transform.Position, place));
            // Saved in every frame, so that the nearest soldier can be found once the recruit's
            // own object is gone.
            place = recruit!.Transform.Position;
            var chapter = $"{recruit.GetType().Name} {recruit.CurrentState}";
            // A state that lasts many frames adds one chapter, because only a change is written
            // down.
            if (story.LastOrDefault() != chapter)
                story.Add(chapter);
        }

        Assert.That(story, Is.EqualTo(new[]
        {
            "Civilian ReachingQueue", "Civilian Queueing", "Character ReachingQueue", "Character Queueing", "Character Engaging", "Character Training",
            "Character ExitingWorld",
        }), Tell());
        // The comparer passes over the expected 0.0 and asks only for a farewell above zero, while
        // his own pay must be exactly one product value.
        Assert.That((ownPay, farewell), Is.EqualTo((Base.GetProductValue(nameof(AreaId.Area_Excercise)), 0.0)).Using<(double Own, double Farewell)>((got, want) => got.Own == want.Own && got.Farewell > 0));
        Assert.That(Base.Currency, Is.EqualTo(coins).Within(1e-6));
    }

    [Test]
    public void TheFirstBusComesWithinTenSecondsAndTheFirstCoinsWithinFortyFive()
    {
        StartGame();
        double began = Host.Clock.Time, bus = 0, coins = 0;
        // Zero means "not yet", so the first unloading sets the time and later ones keep it. The
        // coins below work the same way.
        Base.Bus!.StateHasChanged += state => bus = bus == 0 && state == Bus.State.Unloading ? Host.Clock.Time - began : bus;
        Base.ProductHasProcessed += (_, _, _) => coins = coins == 0 ? Host.Clock.Time - began : coins;
        PlayFor(45);

        Assert.That(bus, Is.InRange(1, 10));
        Assert.That(coins, Is.InRange(10, 45), Tell());
    }
}
