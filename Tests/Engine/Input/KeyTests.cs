/*
 * Checks that key events arriving between two frames are not lost. The tests send presses and
 * releases without a frame in between, then step and read the key's state frame by frame.
 */
namespace Tests.Engine.Input;

public class KeyTests : HostTest
{
    [Test]
    public void AKeyTappedBetweenTwoFramesIsStillSeen()
    {
        Host.Input.Key(InputKey.N, true);
        Host.Input.Key(InputKey.N, false);
        Host.Input.Key(InputKey.Q, true);

        // N is seen going down in the first frame and going up in the second, although both events
        // came before either; Q, never released, stays held.
        Steps(1);
        Assert.That((Host.Input.WentDown(InputKey.N), Host.Input.Held(InputKey.N), Host.Input.Held(InputKey.Q)), Is.EqualTo((true, true, true)));
        Steps(1);
        Assert.That((Host.Input.WentUp(InputKey.N), Host.Input.Held(InputKey.N), Host.Input.Held(InputKey.Q)), Is.EqualTo((true, false, true)));
    }

    [Test]
    public void EachOfSeveralQuickTapsCounts()
    {
        for (var tap = 0; tap < 3; tap++)
        {
            Host.Input.Key(InputKey.Backspace, true);
            Host.Input.Key(InputKey.Backspace, false);
        }
        var taps = 0;
        // Three taps need a frame down and a frame up each, so six frames are enough to see them
        // through.
        for (var frame = 0; frame < 6; frame++)
        {
            Steps(1);
            taps += Host.Input.WentDown(InputKey.Backspace) ? 1 : 0;
        }
        Assert.That((taps, Host.Input.Held(InputKey.Backspace)), Is.EqualTo((3, false)));
    }
}
