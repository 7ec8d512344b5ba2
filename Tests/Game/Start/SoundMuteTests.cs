/*
 * Checks that sound stays off while any mute handle is held, and that ending the mutes gives the
 * volume back even if a handle was never disposed.
 */
using Template;

namespace Tests.Game.Start;

public class SoundMuteTests : HostTest
{
    [Test]
    public void SoundIsBackWhenTheLastHandleIsGone()
    {
        Host.Audio.Volume = .8;
        var mutes = new SoundMutes();
        var (advert, setting) = (mutes.Mute(), mutes.Mute());
        // A volume set during silence is only remembered; it is heard once the last handle is
        // gone.
        mutes.Volume = .5f;
        advert.Dispose();
        // The second disposal must not release the hold of the other handle.
        advert.Dispose();
        Assert.That((mutes.Muted, Host.Audio.Volume), Is.EqualTo((true, 0)));
        setting.Dispose();
        Assert.That((mutes.Muted, Host.Audio.Volume), Is.EqualTo((false, .5)));
    }

    [Test]
    public void AGameThatEndsInSilenceLeavesNoneBehind()
    {
        Host.Audio.Volume = .8;
        var mutes = new SoundMutes();
        mutes.Mute();
        mutes.End();
        Assert.That(Host.Audio.Volume, Is.EqualTo(.8));
    }
}
