/*
 * Checks how people on foot make room for one another. OpenAYard lays the ground to walk on and
 * places the ElbowRoom; Person adds walkers. What counts is where a figure is drawn, which is the
 * agent's position plus the figure's step aside.
 */
using System.Numerics;
using Content;

namespace Tests.Content.World;

public class ElbowRoomTests : HostTest
{
    [SetUp]
    public void OpenAYard()
    {
        Host.Scenes.Active.Place(new SceneObject("Ground") { new NavGround { size = new(30, 30) } });
        Host.Scenes.Active.Place(new SceneObject("Manners") { new ElbowRoom() });
    }

    private static SceneObject Person(float x, float z = 0)
    {
        var person = new SceneObject("Person", At.Ground(x, z)) { new Figure(), new NavAgent { speed = 3 } };
        Host.Scenes.Active.Place(person);
        return person;
    }

    private static Vector2 Drawn(SceneObject person) => new Vector2(person.Transform.Position.X, person.Transform.Position.Z) + person.Get<Figure>()!.aside;

    [TestCase(true)]
    [TestCase(false)]
    public void PeoplePassWithoutTouchingAndArriveWhereTheyShould(bool bothWalk)
    {
        // The other comes from the opposite end, or stands right in the way at 0.
        SceneObject one = Person(-8), other = Person(bothWalk ? 8 : 0);
        one.Get<NavAgent>()!.Destination = new(8, 0, 0);
        if (bothWalk)
            other.Get<NavAgent>()!.Destination = new(-8, 0, 0);
        var nearest = float.MaxValue;
        // 240 frames are 8 seconds. At speed 3 that allows 24 units for a way of 16, with time
        // left to step back into line.
        for (var frame = 0; frame < 240; frame++)
        {
            Host.Step(1 / 30.0);
            nearest = MathF.Min(nearest, Vector2.Distance(Drawn(one), Drawn(other)));
        }

        Assert.That(nearest, Is.GreaterThan(.75f));
        Assert.That(Drawn(one).X, Is.EqualTo(8).Within(.15f));
        Assert.That(Drawn(one).Y, Is.Zero.Within(.01f));
    }

    [Test]
    public void AQueueStepsUpInLine()
    {
        // Four people stand at 0, 1.5, 3 and 4.5, and each walks to where the one ahead stood.
        // They move together, so nobody may step aside in any frame.
        var people = Enumerable.Range(0, 4).Select(i => Person(i * 1.5f)).ToList();
        foreach (var person in people)
            person.Get<NavAgent>()!.Destination = person.Transform.Position - new Vector3(1.5f, 0, 0);
        for (var frame = 0; frame < 40; frame++)
        {
            Host.Step(1 / 30.0);
            Assert.That(people.Max(person => MathF.Abs(Drawn(person).Y)), Is.LessThan(.05f));
        }
    }
}
