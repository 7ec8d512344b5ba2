using Game;

namespace Tests.Game.Spare;

public class RadialLayoutGroupTests : HostTest
{
    [TestCase(360, new[] { 0f, 90, 180, 270 })]
    [TestCase(180, new[] { 0f, 60, 120, 180 })]
    public void ChildrenStandLikeSpokes(float angle, float[] turns)
    {
        Host.Scenes.Active.Place(new Box("Canvas")
        {
            new Canvas(),
            new Box("Wheel", Rect.Centre(200, 200))
            {
                new RadialLayoutGroup { angle = angle, angleOffset = 10 }.As(out var wheel),
                new Box("A"), new Box("Hidden", active: false), new Box("B"), new Box("C"), new Box("D"),
            },
        });
        Steps(2);

        var spokes = wheel.Object.Children.Where(child => child.Active).Select(child => child.Transform).ToList();
        Assert.That(spokes.Select(spoke => (360 - spoke.LocalEulerAngles.Z) % 360), Is.EqualTo(turns.Select(turn => turn + 10)).Within(.01f));
        Assert.That((wheel.ChildCount, wheel.ActiveChildCount), Is.EqualTo((5, 4)));
    }
}
