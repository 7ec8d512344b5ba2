/*
 * Checks the people that game logic takes from the resources: their clothes, the things in their
 * hands, and the parts it looks for on them. Register fills the resources before each test, and
 * Enter hands out a copy of one person by name. The tests then set animator triggers, let some
 * steps pass and read the figure, since hands and clothes change only as time goes on.
 */
using System.Numerics;
using Content;

namespace Tests.Content.World;

public class PeopleTests : HostTest
{
    [SetUp]
    public void Register() => SceneBook.Register();

    private static SceneObject Enter(string name) => Host.Resources.Get<SceneObject>($"People/{name}")!.Copy();

    [Test]
    public void ANewPictureOfUniformsDressesEverybodyAtOnce()
    {
        Host.Scenes.Active.Place(new SceneObject("Wardrobe") { new Wardrobe() });
        // The soldiers enter before the picture changes, so the test covers people who are already
        // dressed.
        var soldiers = Enumerable.Range(1, PeopleBook.Soldiers).Select(number => Enter($"Soldier {number}").Get<Figure>()!).ToList();
        var builder = Enter("Builder 1").Get<Figure>()!;
        var orange = builder.dress.shirt;

        var red = new byte[] { 255, 0, 0, 255 };
        // One red pixel stands for the whole picture, so every shirt must turn pure red, wherever
        // its colour is read from.
        Host.Resources.Get<Material>("mat_soldier_01")!.Set("_MainTex", new Texture("red", 1, 1, red));
        Steps(1);

        Assert.That(soldiers.Select(one => one.dress.shirt), Is.All.EqualTo(new Colour(1, 0, 0, 1)));
        // The builder doesn't wear the soldiers' picture and must keep his own shirt.
        Assert.That(builder.dress.shirt, Is.EqualTo(orange));
    }

    [TestCase("Hammer", "Hammer")]
    [TestCase("Saw", "Saw")]
    public void AThingIsInTheHandAsLongAsItIsNeeded(string trigger, string thing)
    {
        var soldier = Enter("Soldier 1");
        var (animator, figure) = (soldier.Get<Animator>()!, soldier.Get<Figure>()!);
        animator.SetTrigger(trigger);
        Steps(10);
        Assert.That(figure.held, Is.SameAs(HeldThings.All.First(one => one.Name == thing).Mesh));

        // The tool must go by itself once the animator has left the move; 60 steps leave time for
        // that.
        animator.SetTrigger("Idle");
        Steps(60);
        Assert.That(figure.held, Is.Null);
    }

    [Test]
    public void WhoLeavesWhileHammeringComesBackWithEmptyHands()
    {
        var builder = Enter("Builder 1");
        builder.Get<Animator>()!.SetTrigger("Hammer");
        Steps(60);
        // Switched off in the middle of a move, the builder never reaches its end, so the tool
        // must be gone by another way than in the test above.
        builder.Active = false;
        Steps(2);
        builder.Active = true;
        Steps(2);

        Assert.That(builder.Get<Figure>()!.held, Is.Null);
    }

    [Test]
    public void EverybodyHasWhatGameLogicLooksFor()
    {
        foreach (var person in Host.Resources.GetAll<SceneObject>("People"))
        {
            var isHero = person.Name.StartsWith("Hero");
            Assert.That(person.Layer, Is.EqualTo(isHero ? Layers.Heroes : Layers.People), person.Name);
            Assert.That(person.Get<Figure>(), Is.Not.Null, person.Name);
            Assert.That(person.Get<Animator>(), Is.Not.Null, person.Name);
            Assert.That(person.ChildNamed("Meter"), Is.Not.Null, person.Name);
            // Heroes need a collider and everybody else an agent to walk with. The cast gives both
            // branches one type.
            Assert.That(isHero ? person.Get<BoxCollider>() : (Component?)person.Get<NavAgent>(), Is.Not.Null, person.Name);
        }
        Assert.That(Heroes.All, Has.Count.EqualTo(GroundPlan.Heroes));
        // The order counts too, not just the names.
        Assert.That(Heroes.All.Select(hero => hero.Name), Is.EqualTo(Heroes.Names));
    }

    /// <summary>Later logic hangs its weapons below the hand, with no placement of its own.</summary>
    [Test]
    public void AThingBelowTheGripLiesWhereTheFigureHoldsIt()
    {
        var soldier = Enter("Soldier 3");
        var figure = soldier.Get<Figure>()!;
        var grip = BoneHolder.Of(figure, FigurePart.RightForearm).ChildNamed("Grip")!;
        // The rifle is hung below the grip with no position of its own, so it must lie right by
        // the grip's placement alone.
        var rifle = Host.Resources.Get<SceneObject>("Held/Rifle")!.Copy(grip);
        soldier.Get<Animator>()!.SetTrigger("Shoot");
        Steps(40);

        // The muzzle lies 0.98 along the barrel from the grip. Taken through the grip bone into
        // the world, that point must meet the rifle's own Muzzle within 0.02.
        var muzzle = Vector3.Transform(new Vector3(0, 0, .98f), figure.Bone(FigurePart.Grip));
        Assert.That(Vector3.Distance(rifle.ChildNamed("Muzzle")!.Transform.Position, muzzle), Is.LessThan(.02f));
    }

    /// <summary>The left hand lies below the barrel, wherever the recoil pushes it.</summary>
    [Test]
    public void BothHandsHoldTheRifle()
    {
        var soldier = Enter("Soldier 1");
        var (animator, figure) = (soldier.Get<Animator>()!, soldier.Get<Figure>()!);
        animator.SetTrigger("Shoot");
        Steps(40);
        // Measures at each of 70 steps, so that the recoil is covered and not just the pose at
        // rest.
        for (var i = 0; i < 70; i++)
        {
            Steps(1);
            var barrel = Vector3.Transform(new Vector3(0, 0, .42f), figure.Bone(FigurePart.Grip));
            // The hand is the point 0.25 below the forearm's own origin; it may be up to 0.3 from
            // the point 0.42 along the barrel.
            var hand = Vector3.Transform(new Vector3(0, -.25f, 0), figure.Bone(FigurePart.LeftForearm));
            Assert.That(Vector3.Distance(hand, barrel), Is.LessThan(.3f));
        }
    }
}
