/*
 * Runs the harbour sample through its changes of shift and checks what lives on, what ends and
 * what can be heard. Begin registers the data and scenes, loads the day shift and waits until the
 * splash is gone and the fog is ready. Change taps N and waits for a new shift, and most checks
 * then read the Roster, which holds the current shift and the duty of each named entry. Other
 * tests work on the radio, the mail office or the memory that a frame takes.
 */
using Content;
using Content.Managers;
using Halvik;
using Halvik.AudioManagement;

namespace Tests.Samples.Managers;

public class ManagersSceneTests : HostTest
{
    [SetUp]
    public void Open() => Begin();

    [Test]
    public void TheNextShiftTakesOverTheTideGaugeAndSendsTheIceCreamStandHome()
    {
        var gauge = Host.Scenes.Find<TideGauge>()!;
        Assert.That(DutyOf("Ice cream stand"), Is.EqualTo(Duty.Active));
        // Both are read at the same moment, since the check below compares the growth of one with
        // the growth of the other.
        var (waves, time) = (gauge.Waves, Host.Clock.Time);

        Change();
        // The board shows for a moment that everybody has paused.
        Steps(60);

        Assert.That(Host.Scenes.Find<TideGauge>(), Is.SameAs(gauge));
        // The gauge must have gone on counting 7 waves a second during the change: if 10 seconds
        // passed, about 70 waves, give or take one.
        Assert.That(gauge.Waves - waves, Is.EqualTo(7 * (Host.Clock.Time - time)).Within(1));
        Assert.That(DutyOf("Tide gauge"), Is.EqualTo(Duty.TakenOver));
        Assert.That(DutyOf("Ice cream stand"), Is.EqualTo(Duty.ShutDown));
        Assert.That(DutyOf("Lighthouse"), Is.EqualTo(Duty.Active));

        var ends = 0;
        // Counting the calls, instead of noting that one came, also catches a wish to quit that is
        // raised twice.
        Host.QuitIsWanted += () => ends++;
        Tap(InputKey.Q);
        Steps(2);
        Assert.That(ends, Is.EqualTo(1));
    }

    [Test]
    public void TheFogLiftsAlsoWhereNoIslandIs()
    {
        var fog = Host.Scenes.Find<HarbourFog>()!;
        Tap(InputKey.L);
        Steps(1);
        Assert.That(fog.IsAbout);
        // Impatience does no harm.
        Tap(InputKey.N);
        StepUntil(() => !fog.IsAbout, 1 / 30.0);

        var keys = Host.Scenes.Find<HarbourKeys>()!;
        Assert.That(keys.notice.Active, "a notice says so");
        // Asks what a finger would hit at the first plate, so anything of the fog still lying over
        // the keys would fail here.
        Assert.That(Host.Events.TopHit(BoxTransform.WorldToScreen(keys.plates[0].Transform.Position, null)).Object.Live?.GetAbove<KeyPlate>(), Is.SameAs(keys.plates[0]), "fingers reach the keys again");
        Assert.That(Host.Scenes.Find<Roster>()!.Shift, Is.TypeOf<DayShift>());
        Assert.That(Host.Scenes.Loaded.Count(scene => scene.Name == HarbourScenes.Fog), Is.EqualTo(1));
        // Returns only once another shift is there, which shows that N works again after the one
        // tapped in the fog.
        Change();
    }

    [Test]
    public void TenShiftsLaterTheSameMusicPlaysAndNothingIsLeftOfTheOldOnes()
    {
        var started = new List<string>();
        // Subscribed after Begin, when the music is already playing, so the list holds only later
        // starts and the music's name must not turn up in it.
        Host.Audio.HasStarted += sound => started.Add(sound.Clip.Name);
        var music = Host.Audio.Playing.Single(sound => sound.Clip.Name == Radio.Tracks[0].Clip);
        // Orders a parcel in the first shift; its state is looked at after ten changes to show
        // that the order outlived them.
        Tap(InputKey.P);
        var gone = new List<WeakReference>();
        var quay = Host.Scenes.Find<HarbourView>();
        for (var i = 0; i < 10; i++)
        {
            // Must come before Change, as it notes the shift that is about to end. Ten rounds give
            // ten references, of which the check at the end leaves out the first and the last.
            Remember(gone);
            Change();
            Assert.That(Host.Audio.Playing, Does.Contain(music), "without a gap");
        }

        Assert.That(started, Has.None.EqualTo(music.Clip.Name));
        Assert.That(Host.Scenes.FindAll<HarbourView>(), Is.EqualTo(new[] { quay }));
        Assert.That(Host.Scenes.Find<Roster>()!.Shift.Managers.Select(manager => manager.GetType()), Is.Unique);
        Assert.That(Host.Scenes.FindAll<BaseManager>().Select(manager => manager.GetType()), Is.Unique);
        Assert.That(Host.Scenes.Find<MailOffice>()!.Parcels[0].State, Is.EqualTo(ParcelState.Done), "ordered in the first shift");
        // The first collection may only hand objects to their finalizers; the second, after these
        // have run, can free what they still held.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        // The fog knows the shift that made it, and the last one may still be named by who has just heard of its end.
        Assert.That(gone.Skip(1).SkipLast(1).Count(shift => shift.IsAlive), Is.Zero);
    }

    [Test]
    public void OneTrackRisesWhileTheOtherSinks()
    {
        var radio = Host.Scenes.Find<Radio>()!;
        Steps(60);
        radio.Play(1);
        // Starts at the largest value, so the first step already replaces it. Two tracks at .5
        // each count as the root of .25 + .25, about .71, while one alone at .5 would fail.
        var quietest = double.MaxValue;
        for (var i = 0; i < 30 * 7; i++)
        {
            Steps(1);
            // Two different tunes add up by their squares.
            quietest = Math.Min(quietest, Math.Sqrt(Radio.Tracks.Where(IsPlaying).Sum(track => Math.Pow(Host.Audio.Group(track.Station).Volume, 2))));
        }
        Assert.That(quietest, Is.GreaterThan(.5), "nobody hears a hole");
        Assert.That(Radio.Tracks.Where(IsPlaying), Is.EqualTo(new[] { Radio.Tracks[1] }));

        // Back and forth: the one that sinks turns round.
        radio.Play(2);
        // Only 20 steps, against 210 for a whole change, so track 1 is called back while the two
        // are meant to be still crossing.
        Steps(20);
        radio.Play(1);
        Steps(30 * 7);
        Assert.That(Radio.Tracks.Where(IsPlaying), Is.EqualTo(new[] { Radio.Tracks[1] }));
        Assert.That(Host.Audio.Group(Radio.Tracks[1].Station).Volume, Is.EqualTo(1).Within(1e-3));

        static bool IsPlaying(RadioTrack track) => Host.Audio.Playing.Any(sound => sound.Clip.Name == track.Clip);
    }

    [Test]
    public void WhatIsMutedStaysSoAfterARestartAndReachesTheDrums()
    {
        // Read before muting, because the volume is zero afterwards and this value is needed to
        // check that unmuting restores it.
        var designed = Host.Audio.Group(SoundGroups.Effects).Volume;
        Host.Scenes.Find<AudioManager>()!.SfxMuted = true;
        var radio = Host.Scenes.Find<Radio>()!;
        var hits = 0;
        for (var i = 0; i < 6; i++)
        {
            // Six tries must give exactly Radio.Drums successes, so that number cannot rise above
            // six unless the loop grows too.
            hits += radio.Hit() ? 1 : 0;
            Steps(2);
        }
        Assert.That(hits, Is.EqualTo(Radio.Drums));
        Assert.That(Host.Audio.Playing.Where(sound => sound.Clip.Name == Radio.Drum).Select(sound => sound.Group.FullVolume), Is.All.Zero);

        Host.End();
        // The new host gets the same data folder, which is how the muting can be found again.
        // Scenes and data have to be registered anew through Begin.
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        Begin();
        Assert.That(Host.Audio.Group(SoundGroups.Effects).Volume, Is.Zero);
        Host.Scenes.Find<AudioManager>()!.SfxMuted = false;
        Assert.That(Host.Audio.Group(SoundGroups.Effects).Volume, Is.EqualTo(designed).Within(1e-6));
    }

    [Test]
    public void AWetParcelIsRefusedAndComesAgain()
    {
        var office = Host.Scenes.Find<MailOffice>()!;
        Host.Own<SeaState>().IsRough = true;
        Tap(InputKey.P);
        StepUntil(() => office.Fault.Length > 0, .05);
        Steps(60);
        Assert.That(office.Parcels[0].State, Is.EqualTo(ParcelState.Waiting));

        Host.Own<SeaState>().IsRough = false;
        // Starts at 1 because P was already tapped once above: for four parcels, three more taps
        // follow.
        for (var i = 1; i < office.Parcels.Count; i++)
            Tap(InputKey.P);
        // The condition also acts: each time it is asked it sends refused parcels again, so the
        // wait itself drives them to their end.
        StepUntil(() =>
        {
            office.SendAgain();
            return !office.IsWaiting && !office.HasMore && office.StampPicture is not null;
        }, .05);
        Assert.That(office.Parcels.Select(parcel => parcel.State), Is.All.EqualTo(ParcelState.Done));
        // The last parcel is done like the others but brings no picture.
        Assert.That(office.Parcels.Select(parcel => parcel.Picture is not null), Is.EqualTo(new[] { true, true, true, false }));
        Assert.That(Host.Audio.Has(MailOffice.Bell) && office.StampPicture is not null);
    }

    [TestCase(0)]
    [TestCase(1)]
    [TestCase(2)]
    public void ASteadyFrameMakesNothingNew(int page)
    {
        Host.Scenes.Find<HarbourBoard>()!.tabs[page].isOn = true;
        Steps(60);
        // Between two waves, since their number is a new text.
        var gauge = Host.Scenes.Find<TideGauge>()!;
        var waves = gauge.Waves;
        // Stops right after a wave was counted. At 7 waves a second the next is about .14 seconds
        // away, and the 50 measured steps of .001 take only .05.
        StepUntil(() => gauge.Waves > waves, .001);
        Steps(1, .001);
        // Counts what this thread has allocated since it began, so only the difference between two
        // readings tells anything.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Steps(50, .001);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private static void Begin()
    {
        GameData.Register();
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        Host.Scenes.Load(HarbourScenes.DayShift);
        Steps(1);
        Assert.That(Host.Scenes.Find<HarbourSplash>() != null, "The splash is there from the first frame.");
        // The tests tap keys straight after this, so it waits for the fog that covers a change as
        // well as for the end of the splash.
        StepUntil(() => Host.Scenes.Find<HarbourSplash>() == null && Host.Scenes.Find<HarbourFog>().Live is { Ready: true }, 1 / 30.0);
    }

    private static void Change()
    {
        var (shift, fog) = (Host.Scenes.Find<Roster>()!.Shift, Host.Scenes.Find<HarbourFog>()!);
        Tap(InputKey.N);
        // Before the change begins the fog is not about either, so the first condition alone could
        // end the wait at once. The comparison with the old shift prevents that.
        StepUntil(() => !fog.IsAbout && Host.Scenes.Find<Roster>()!.Shift != shift, 1 / 30.0);
    }

    /// <summary>In a method of its own, so that no variable here keeps the shift.</summary>
    private static void Remember(List<WeakReference> shifts) => shifts.Add(new WeakReference(Host.Scenes.Find<Roster>()!.Shift));

    /// <summary>
    /// Presses and releases without a step between, so the caller has to step the host before it
    /// looks for the result.
    /// </summary>
    private static void Tap(InputKey key)
    {
        Host.Input.Key(key, true);
        Host.Input.Key(key, false);
    }

    private static Duty DutyOf(string name) => Host.Scenes.Find<Roster>()!.Entries.Single(entry => entry.Name == name).Duty;
}
