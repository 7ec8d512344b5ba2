namespace Tests;

public class KeyTests : HostTest
{
    [Test]
    public void AKeyTappedBetweenTwoFramesIsStillSeen()
    {
        Host.Input.Key(InputKey.N, true);
        Host.Input.Key(InputKey.N, false);
        Host.Input.Key(InputKey.Q, true);

        Steps(1);
        Assert.That((Host.Input.WentDown(InputKey.N), Host.Input.Held(InputKey.N), Host.Input.Held(InputKey.Q)), Is.EqualTo((true, true, true)));
        Steps(1);
        Assert.That((Host.Input.WentUp(InputKey.N), Host.Input.Held(InputKey.N), Host.Input.Held(InputKey.Q)), Is.EqualTo((true, false, true)));
    }
}
