/*
 * Runs a routine while the activity lasts: it waits a random time between the two frequencies,
 * picks a clip, and plays it if the building grants the request. CreateHook ties its start and
 * stop to the activity's events, and DestroyHook unties them.
 */
using System.Collections;
using Engine;

namespace Game;

/// <summary>What is heard of a station while it runs, now and then, as far as the building's other sounds leave room.</summary>
public class ActivitySound : RandomizedAudio
{
    public Activity? myActivity;
    public float minSoundFrequency, maxSoundFrequency;

    protected override void CreateHook()
    {
        base.CreateHook();
        myActivity = myActivity.Live ?? Object.GetAbove<Activity>();
        // With a maximum of 0 or less nothing is subscribed, so the endless loop in Sound is not
        // started without a pause.
        if (myActivity.Live is not { } activity || maxSoundFrequency <= 0)
            return;
        activity.ActivityStarted += Begin;
        activity.ActivityEnded += StopRoutines;
    }

    protected override void DestroyHook()
    {
        if (myActivity.Live is not { } activity)
            return;
        activity.ActivityStarted -= Begin;
        activity.ActivityEnded -= StopRoutines;
    }

    private void Begin() => Run(Sound());

    private IEnumerator Sound()
    {
        while (true)
        {
            yield return Chance.Range(minSoundFrequency, maxSoundFrequency);
            var clip = GetRandomSound();
            if (clip is not null && myActivity.Live?.Building.Live?.SoundRequest(Host.Audio.Clip(clip)) == true)
                PlaySound(clip);
        }
    }
}
