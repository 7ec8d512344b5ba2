/*
 * Runs the stations scene for 1,052 steps and checks that it holds 42 set pieces, whose animators
 * must then be in the moment "Run".
 */
using Content;

namespace Tests;

public class StationsSceneTests : HostTest
{
    [Test]
    public void EverySetPieceWorksOnItsOwn()
    {
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        Host.Scenes.Load("stations");
        Steps(2);
        var sets = Host.Scenes.FindAll<SetPiece>().Select(piece => piece.Object.Get<Animator>()!).ToList();
        Steps(35 * 30);

        Assert.That(sets, Has.Count.EqualTo(42));
        Assert.That(sets.Where(set => !set.Moment().Is("Run")), Is.Empty);
    }
}
