/*
 * Lets a handler clear the particle system in the midst of its own arrivals, then checks that it
 * can play again.
 */
namespace Tests.Engine.Drawing;

public class ParticleTests : HostTest
{
    [Test]
    public void WhoeverHearsOfAnArrivalMayClearTheSystemAndPlayItAgain()
    {
        var goal = new SceneObject("Counter");
        // The wide arrival distance lets all five coins arrive together, so clearing at the first
        // must silence the other four.
        var coins = new ParticleSystem { burst = 5, playsAtOnce = false, target = goal.Transform, arrivalDistance = 100 };
        var arrivals = 0;
        coins.ParticleHasArrived += () =>
        {
            arrivals++;
            coins.Clear();
        };
        Host.Scenes.Active.Place(goal);
        Host.Scenes.Active.Place(new SceneObject("Coins") { coins });

        coins.Play();
        Steps(2);
        Assert.That((arrivals, coins.Count), Is.EqualTo((1, 0)));

        coins.Play();
        Assert.That(coins.Count, Is.EqualTo(5));
    }
}
