/*
 * Checks which sounds are started, refused or ended, going by the host's clock and not by anything
 * audible. Tests ask Host.Audio to play, move time with Host.Step and read the result: a returned
 * sound, null for a refusal, or the HasStarted event. Because limits and endings depend on time,
 * the length of the steps between calls is part of each expectation.
 */
using System.Numerics;

namespace Tests.Engine.Audio;

public class AudioTests : HostTest
{
    [Test]
    public void ASourceKnowsItsEndWithoutASoundDevice()
    {
        var source = new SoundSource { clip = "bus-horn", playAtStart = true, pitch = 2 };
        Host.Scenes.Active.Place(new SceneObject("bus") { source });
        Steps(1);
        var length = Host.Audio.Clip("bus-horn")!.Length;
        Assert.That(length, Is.InRange(.2, 1.3));
        Assert.That(source.IsPlaying);

        // At pitch 2 the clip lasts half its length; the extra .1 carries the loop safely past
        // that end.
        for (var passed = 0.0; passed < length / 2 + .1; passed += .05)
            Host.Step(.05);

        Assert.That(source.IsPlaying, Is.False);
    }

    /// <summary>
    /// Twenty requests arrive within .7 seconds, two at the same moment each round. HasStarted
    /// counts those that really began.
    /// </summary>
    [Test]
    public void ManyEqualSoundsAtOnceAreLimited()
    {
        var heard = 0;
        Host.Audio.HasStarted += _ => heard++;
        for (var i = 0; i < 10; i++)
        {
            Host.Audio.Play("ui-buy");
            Host.Audio.Play("ui-buy");
            Host.Step(.07);
        }
        Assert.That(heard, Is.InRange(3, 6));
    }

    [Test]
    public void TheFarthestSoundGivesWay()
    {
        Host.Scenes.Active.Place(new SceneObject("ears") { new SoundListener() });
        // Taking turns among several clips keeps the limit on equal sounds from interfering with
        // the limit on the total.
        var clips = new[] { "rifle-1", "rifle-2", "rifle-3", "punch-1", "punch-2", "punch-3" };
        for (var i = 0; i < 16; i++)
        {
            Host.Audio.Play(clips[i % clips.Length], SoundGroups.Effects, position: new Vector3(i + 1, 0, 0));
            Host.Step(.02);
        }
        // Picked before the next requests, because the near sound is expected to push out exactly
        // this one. A request from 40 units is farther than all that play and gets nothing.
        var farthest = Host.Audio.Playing.MaxBy(sound => sound.Position!.Value.X)!;

        Assert.That(Host.Audio.Play("splash-1", SoundGroups.Effects, position: new Vector3(40, 0, 0)), Is.Null);
        Assert.That(Host.Audio.Play("splash-1", SoundGroups.Effects, position: Vector3.UnitX), Is.Not.Null);
        Assert.That(farthest.IsOver);
    }

    [Test]
    public void VariantsNeverPlayTwiceRunning()
    {
        var names = new List<string>();
        for (var i = 0; i < 30; i++)
        {
            names.Add(Host.Audio.PlayOneOf("step")!.Clip.Name);
            Host.Step(1);
        }
        Assert.That(names.Distinct().Count(), Is.EqualTo(4));
        // Pairs each name with the one after it.
        Assert.That(names.Zip(names.Skip(1)).All(pair => pair.First != pair.Second));
    }

    [Test]
    public void GroupsGlideAndSpeakDecibels()
    {
        var music = Host.Audio.Group("Music");
        music.Volume = 1;
        // Half of a one-second glide from 1 to 0 gives .5.
        music.GlideTo(0, 1);
        Host.Step(.5);
        Assert.That(music.Volume, Is.EqualTo(.5).Within(1e-9));
        // Decibels are 20 times the logarithm of the volume, so -20 means 10^-1 = .1.
        music.Decibels = -20;
        Assert.That(music.Volume, Is.EqualTo(.1).Within(1e-9));
        Assert.That(Host.Audio.Group("Effects").FullVolume, Is.EqualTo(.7).Within(1e-9));
    }

    /// <summary>Not every device can open each file by its name.</summary>
    [Test]
    public void ASoundBringsAlongWhatLiesInItsFile() =>
        Assert.That(Host.Audio.Clip("bus-horn")!.Content, Is.EqualTo(File.ReadAllBytes(Path.Combine(Host.Audio.Folder, "bus-horn.ogg"))));

    [Test]
    public void AMissingSoundIsSilence()
    {
        Assert.That(Host.Audio.Play("no-such-sound"), Is.Null);
        // A name that leads out of the folder is an error of the caller, unlike a missing sound,
        // which returns null.
        Assert.Throws<ArgumentException>(() => Host.Audio.Play("../secret"));
    }
}
