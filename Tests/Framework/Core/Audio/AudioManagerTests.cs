/*
 * Plays sounds and music through the audio managers and reads the outcome from the host: which
 * sounds play, in which group and how loud. Open prepares a mixer and three main scenes before
 * each test, starts Harbour and keeps its AudioManager in a field. The tests then advance frames
 * with Steps, because clips, fades and scene changes need time. Which managers a scene acquires
 * decides what happens on a change: Next takes the AudioManager over, Town does not.
 */
using Halvik.AudioManagement;
using Halvik.Ui;
using static Halvik.AudioManagement.AudioManager;

namespace Tests.Framework.Core.Audio;

public class AudioManagerTests : FrameworkTest
{
    private const string Click = "ui-open", Song = "music-season", OtherSong = "music-base";

    private AudioManager manager = null!;
    /// <summary>
    /// Collects what the end callbacks tell; Open renews it, so no test sees the entries of
    /// another.
    /// </summary>
    private List<string> ended = null!;

    [SetUp]
    public void Open()
    {
        ended = [];
        // A group apart from the general music group, so that one song can be faded on its own
        // through the parameter First.
        Host.Audio.AddGroup("First track", Host.Audio.Group(SoundGroups.Music));
        // Groups maps the names the manager looks for to those of the host, and parameters says
        // which group's volume each exposed name controls.
        Host.Resources.Register(MasterMixerName, () => new AudioMixer
        {
            groups = { [MasterMixerGroupName] = SoundGroups.Master, [MasterSfxMixerGroupName] = SoundGroups.Effects, [MasterMusicMixerGroupName] = SoundGroups.Music },
            parameters =
            {
                [MasterVolumeParameterKey] = SoundGroups.Master, [MasterSfxVolumeParameterKey] = SoundGroups.Effects,
                [MasterMusicVolumeParameterKey] = SoundGroups.Music, ["First"] = "First track",
            },
        });
        Host.Scenes.Register("Shore", "", () => new SceneObject("Sand"));
        MainScene("Harbour", initialiser =>
        {
            initialiser.AcquireManager<AudioManager>();
            initialiser.AcquireManager<UiSoundManager>();
        }, "Shore");
        MainScene("Next", initialiser => initialiser.AcquireManager<AudioManager>(), "Shore");
        MainScene("Town", static _ => { }, "Shore");
        Start("Harbour");
        // The manager is fetched after some frames, so the tests find the scene already under way.
        Steps(5);
        manager = Held<AudioManager>();
    }

    [Test]
    public void WhateverBecomesOfASoundNothingStays()
    {
        // The fixed seed gives the same 400 rounds in each run.
        var luck = new Random(3);
        var started = 0;
        for (var i = 0; i < 400; i++)
        {
            var parent = Host.Scenes.Active.Place(new SceneObject("Gull"));
            // Half of the numbers play nothing. The others play a clip freely, play it at an
            // object that may soon be destroyed, or ask for a clip that does not exist.
            IAudioHandle? handle = luck.Next(6) switch
            {
                0 => Follow(manager.PlayAudioClip(new AudioClipProperties(Click, 0), (float)luck.NextDouble())),
                1 => Follow(manager.PlayAudioClip(new AudioClipProperties(Click, 0), parent)),
                2 => Follow(manager.PlayAudioClip(new AudioClipProperties("no such sound", 0))),
                _ => null,
            };
            // Live is asked first because the handle may be gone or may never have been made in
            // this round.
            if (luck.Next(4) == 0)
                handle.Live?.Cancel();
            if (luck.Next(2) == 0)
                parent.Destroy();
            Steps(luck.Next(20));
        }
        // Sounds begun in the last rounds need these frames to reach their end.
        Steps(200);

        // Names are counted once each, so every started sound has to appear, no matter whether it
        // was cancelled or completed.
        Assert.That(ended.Distinct().Count(), Is.EqualTo(started), "each one has told its end");
        Assert.That(Host.Audio.Playing, Is.Empty);
        Assert.That(Host.Scenes.Active.Roots.SelectMany(root => root.Children).Where(child => child.Name is Click or "no such sound"), Is.Empty);

        IAudioHandle Follow(IAudioHandle handle)
        {
            // The number is fixed in a local before the callbacks are attached; reading the
            // counter inside them would give its later value.
            var name = $"{started++}";
            handle.onCancel += _ => ended.Add(name);
            handle.onComplete += _ => ended.Add(name);
            return handle;
        }
    }

    [Test]
    public void ASoundPlayedAgainAsSoonAsItEndsTellsItsNextEnd()
    {
        // The handle is played again from within its own callback. The first play and two repeats
        // make three ends, and the third stops the chain, so a fourth would show a repeated
        // report.
        manager.PlayAudioClip(new AudioClipProperties(Click, 0), Host.Scenes.Active.Place(new SceneObject("Gull"))).onComplete += handle =>
        {
            ended.Add(Click);
            if (ended.Count < 3)
                handle.Play(0);
        };
        Steps(200);
        Assert.That(ended, Has.Count.EqualTo(3));
    }

    [TestCase(Click)]
    [TestCase("no such sound")]
    public void ASoundThatNeverComesTellsItOnceForEachTimeItIsPlayed(string clip)
    {
        // The handle is cancelled before a frame has passed. Its subscription outlives that end,
        // so the next Play adds exactly one more report.
        var handle = manager.PlayAudioClip(new AudioClipProperties(clip, 0));
        handle.onCancel += _ => ended.Add(clip);
        handle.Cancel();
        Steps(5);
        Assert.That(ended, Has.Count.EqualTo(1));

        handle.Play(0);
        Steps(5);
        Assert.That(ended, Has.Count.EqualTo(2));
    }

    [Test]
    public void APoolAnswersAsLongAsItHasSoundsLeft()
    {
        // Three sounds are prepared and four are asked for, so the last request finds the pool
        // empty.
        manager.CacheClip(new AudioClipProperties(Click, 0), 3);
        Steps(5);

        var played = new List<AudioSourceHandle?>();
        for (var i = 0; i < 4; i++)
        {
            played.Add(manager.PlayCachedClip(Click));
            // Equal sounds follow one another closely, but not at once.
            Steps(1, .07);
        }

        Assert.That(played.Select(handle => handle.Live is not null), Is.EqualTo(new[] { true, true, true, false }));
        // The empty answer counts as a value of its own, which leaves three different handles:
        // none was lent out twice.
        Assert.That(played.Distinct().Count(), Is.EqualTo(4));
        Steps(100);
        // Once the sounds have ended, the pool begins again with its first handle.
        Assert.That(manager.PlayCachedClip(Click), Is.SameAs(played[0]));
    }

    [Test]
    public void SilenceLastsAsLongAsAnybodyWantsIt()
    {
        var told = new List<bool>();
        Current.NotificationManager.Listen<NotificationUpdateAudioMuteStatus>(Current, notice => told.Add(notice.mute));
        var designed = Host.Audio.Group(SoundGroups.Music).Volume;

        // Silence has two holders here, the setting and film. The second request of film changes
        // nothing and returns false. Clearing the setting still tells true, because film holds on;
        // the volume comes back when film lets go as well. That makes the four notices true, true,
        // true, false.
        manager.MusicMuted = true;
        Assert.That(SetCategoryMuted(AudioCategory.Music, "film", true), Is.True);
        Assert.That(SetCategoryMuted(AudioCategory.Music, "film", true), Is.False);
        manager.MusicMuted = false;
        Assert.That(Host.Audio.Group(SoundGroups.Music).Volume, Is.Zero);
        SetCategoryMuted(AudioCategory.Music, "film", false);
        Assert.That(Host.Audio.Group(SoundGroups.Music).Volume, Is.EqualTo(designed).Within(1e-6));
        Assert.That(told, Is.EqualTo(new[] { true, true, true, false }));

        manager.SfxMuted = true;
        // The choice is also written to the preferences, as 1.
        Assert.That(Host.Preferences.GetInt("muteSfxKey"), Is.EqualTo(1));
        // Town acquires no AudioManager, so the muting must not outlast the scene that held it.
        Current.SceneManager.LoadScene("Town");
        Steps(10);
        Assert.That(Host.Audio.Group(SoundGroups.Effects).Volume, Is.Not.Zero, "the next scene mixes for itself");
    }

    [Test]
    public void MusicFadesInAndOutAndGoesOnInTheNextScene()
    {
        var faded = 0;
        manager.InitialiseMusic([new(Song) { exposedVolumeParameter = "First" }, new(OtherSong) { exposedVolumeParameter = MasterMusicVolumeParameterKey }]);
        // The fade runs from -80 decibels up to 0. After 30 frames it should be about halfway,
        // near -40, and 60 frames later complete, which is a volume of 1.
        manager.PlayMusic(Song, -80, 40);
        // Runs beside the music fade on another parameter; its callback must come once.
        manager.SetMixerParameterFloat(MasterMixerName, MasterSfxVolumeParameterKey, -40, 40, () => faded++);
        Steps(30);
        Assert.That(manager.IsMusicPlaying(Song) && !manager.IsMusicPlaying(OtherSong));
        Assert.That(Host.Audio.Group("First track").Decibels, Is.EqualTo(-40).Within(3));
        Steps(60);
        Assert.That((Host.Audio.Group("First track").Volume, faded), Is.EqualTo((1.0, 1)));

        Current.SceneManager.LoadScene("Next");
        Steps(10);
        Assert.That(Held<AudioManager>(), Is.SameAs(manager));
        // A count of zero would mean that the music broke off, two that the new scene started it a
        // second time.
        Assert.That(Host.Audio.Playing.Count(sound => sound.Clip.Name == Song), Is.EqualTo(1), "without a gap and not twice");

        manager.StopAllMusic(80, [OtherSong]);
        Steps(40);
        Assert.That(manager.IsMusicPlaying(Song), Is.False);
        // An unknown parameter is refused as a wrong argument, a negative duration as an invalid
        // operation.
        Assert.That(() => manager.SetMixerParameterFloat(MasterMixerName, "Treble", 0), Throws.ArgumentException);
        Assert.That(() => manager.SetMixerParameterFloat(MasterMixerName, "First", 0, -1), Throws.InvalidOperationException);
    }

    [Test]
    public void MusicStoppedBeforeItArrivedStaysSilent([Values] bool all)
    {
        // No frame passes between play and stop, so the clip has not arrived yet. Its later
        // arrival must not start the music, but the stop must not block the next PlayMusic either.
        manager.InitialiseMusic([new(Song) { exposedVolumeParameter = "First" }]);
        manager.PlayMusic(Song);
        if (all)
            manager.StopAllMusic();
        else
            manager.StopMusic(Song);
        Steps(10);
        Assert.That(manager.IsMusicPlaying(Song), Is.False);

        manager.PlayMusic(Song);
        Steps(10);
        Assert.That(manager.IsMusicPlaying(Song));
    }

    [Test]
    public void AnotherGroupAlsoTakesWhatPlaysAlready()
    {
        var sounds = Held<UiSoundManager>();
        sounds.Play(Click);
        // The group is changed after the sound has begun, so the running source has to move too,
        // not just later ones.
        sounds.SetOutputAudioMixerGroup(SoundGroups.Music);

        Assert.That(Host.Audio.Playing.Single().Group.Name, Is.EqualTo(SoundGroups.Music));
    }

    [Test]
    public void ButtonsThatNameASoundAreHeard()
    {
        // The test calls no audio manager itself; the notification alone has to lead to a sound in
        // the effects group.
        Current.NotificationManager.Trigger(new NotificationPlayAudioClip(new AudioClipProperties(Click, 0)));
        Steps(4);

        Assert.That(Host.Audio.Playing.Single().Group.Name, Is.EqualTo(SoundGroups.Effects));
    }
}
