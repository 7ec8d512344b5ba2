/*
 * Arms soldiers in a yard and checks what is heard and how far their grenades fly. PlaceYard runs
 * before each test and builds the effects and grenades that every soldier from Arm shares. Names
 * of started sounds gather in heard.
 */
using System.Numerics;
using Content;

namespace Tests;

public class ArmsTests : HostTest
{
    private readonly List<string> heard = [];
    private SceneObject yard = null!;

    [SetUp]
    public void PlaceYard()
    {
        heard.Clear();
        Host.Audio.HasStarted += sound => heard.Add(sound.Clip.Name);
        // The effects are added to the yard itself as well, where Arm finds them again with Get.
        yard = new SceneObject("Yard") { GroundEffects.Build(out var effects), effects, new Grenades { effects = effects } };
        Host.Scenes.Active.Place(yard);
    }

    [TestCase("Shoot", "rifle")]
    [TestCase("Throw", "explosion")]
    public void WhoTrainsWithArmsIsHeard(string trigger, string sound)
    {
        var animator = Arm();
        animator.SetTrigger(trigger);
        Steps(60);
        animator.SetTrigger("Fire");
        Steps(90);

        Assert.That(heard, Has.Some.StartsWith(sound));
    }

    [Test]
    public void GrenadesGoOffOnTheirOwnLot()
    {
        // From where people throw to the barrier behind the craters.
        const float room = 9.8f;
        var grenades = yard.Get<Grenades>()!;
        for (var i = 0; i < 40; i++)
            grenades.Throw(new(0, 2, 0), Vector3.UnitZ);
        var farthest = 0f;
        for (var frame = 0; frame < 60; frame++)
        {
            Host.Step(1 / 30.0);
            // Each flying grenade is found by its Trail. All are thrown along Z from zero, so Z
            // alone is the distance.
            foreach (var grenade in yard.GetAllBelow<Trail>())
                farthest = MathF.Max(farthest, grenade.Transform.Position.Z);
        }

        // The lower bound matters too: if no grenade flew, farthest would stay 0 and pass an upper
        // bound alone.
        Assert.That(farthest, Is.InRange(5, room));
    }

    [Test]
    public void NoMoreThanTenPlayAtOnce()
    {
        // Forty soldiers fire at once, far more than may sound together. At least one must be
        // heard, or silence would pass.
        for (var i = 0; i < 40; i++)
        {
            var animator = Arm();
            animator.SetTrigger("Shoot");
            animator.SetTrigger("Fire");
        }
        var most = 0;
        for (var frame = 0; frame < 90; frame++)
        {
            Host.Step(1 / 30.0);
            most = Math.Max(most, Host.Audio.Playing.Count);
        }

        Assert.That(most, Is.InRange(1, 10));
    }

    private Animator Arm()
    {
        yard.Add(new SceneObject("Soldier")
        {
            new Animator { controller = PersonAnimator.Controller }.As(out var animator), new Figure(),
            new Arms { effects = yard.Get<GroundEffects>(), grenades = yard.Get<Grenades>() },
        });
        return animator;
    }
}
