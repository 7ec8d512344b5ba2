/*
 * Plays interface sounds by kind or by clip and keeps hold of those still sounding. OnInitialise
 * turns buttonSoundList into a map from kind to clip; Play looks the clip up, starts it in the
 * engine and wraps it in a Sound. The list of playing sounds lets a change of volume or group, or
 * StopAll, reach what was started earlier. ButtonSoundTrigger joins a button's click to this
 * manager.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Plays the short sounds of the interface.</summary>
public class UiSoundManager : Manager
{
    /// <summary>The clip of each button sound, by its name; a later entry wins.</summary>
    public ButtonSoundData[] buttonSoundList = [];
    public string outputAudioMixerGroup = SoundGroups.Interface;

    private readonly Dictionary<ButtonSound, string> buttonClipMap = [];
    /// <summary>
    /// Holds started sounds only. Ended ones stay until the next Play clears them out, so whoever
    /// walks the list may meet them.
    /// </summary>
    private readonly List<Sound> playing = [];
    private float volume = 1;

    public enum ButtonSound
    {
        None = 0,
        Click = 1,
        Tap = 2,
        Open = 3,
        Close = 4,
    }

    public class ButtonSoundData : IRecord
    {
        public ButtonSound sound;
        public string clip = "";
    }

    /// <summary>
    /// Checked when a sound starts; switching it off does not stop what plays already.
    /// </summary>
    public bool Enabled { get; set; } = true;

    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            foreach (var sound in playing)
                sound.UpdateVolume();
        }
    }

    /// <summary>
    /// A kind without a clip gives a silent handle, not null, so callers need no check.
    /// </summary>
    public ISound Play(ButtonSound buttonSound, float soundVolume = 1) =>
        buttonClipMap.TryGetValue(buttonSound, out var clip) ? Play(clip, soundVolume) : new Sound(this, null, soundVolume);

    /// <summary>Plays any clip. Switched off or missing, the handle is simply silent.</summary>
    public ISound Play(string clip, float soundVolume = 1)
    {
        playing.RemoveAll(sound => !sound.Playing);
        var started = Enabled ? Host.Audio.Play(clip, outputAudioMixerGroup, soundVolume * volume) : null;
        // Keeps the sound's own volume apart from the manager's, so that either can change later.
        // With 0.5 here and a manager at 0.8, the engine gets 0.4.
        var sound = new Sound(this, started, soundVolume);
        if (started is not null)
            playing.Add(sound);
        return sound;
    }

    /// <summary>
    /// Call it after OnInitialise, which would otherwise replace the clip with one from the list.
    /// </summary>
    public void SetButtonSound(ButtonSound buttonSound, string clip) => buttonClipMap[buttonSound] = clip;

    /// <summary>Also moves what plays already.</summary>
    public void SetOutputAudioMixerGroup(string group)
    {
        outputAudioMixerGroup = group;
        foreach (var sound in playing)
            sound.MoveTo(group);
    }

    public void StopAll()
    {
        foreach (var sound in playing)
            sound.Stop();
        playing.Clear();
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        foreach (var data in buttonSoundList)
        {
            // An entry without a clip is passed over and leaves an earlier one for the same kind
            // in force.
            if (data.clip.Length > 0)
                buttonClipMap[data.sound] = data.clip;
        }
    }

    protected override void OnShutdown()
    {
        StopAll();
        base.OnShutdown();
    }

    public interface ISound
    {
        bool Playing { get; }
        float Volume { get; set; }
        void Stop();
    }

    /// <summary>
    /// With a null source it is never Playing and Stop does nothing, but Volume can still be set
    /// and read.
    /// </summary>
    public sealed class Sound(UiSoundManager manager, Engine.Sound? source, float volume) : ISound
    {
        public bool Playing => source is { IsOver: false };

        public float Volume
        {
            get => volume;
            set
            {
                volume = value;
                UpdateVolume();
            }
        }

        public void Stop() => source?.Stop();

        internal void MoveTo(string group)
        {
            if (source is { IsOver: false })
                source.Group = Host.Audio.Group(group);
        }

        internal void UpdateVolume()
        {
            if (source is not null)
                source.Volume = volume * manager.volume;
        }
    }
}

/// <summary>Gives a sound to a button that has no node.</summary>
public class ButtonSoundTrigger : Component
{
    [Needed] public PressButton? button;
    public UiSoundManager.ButtonSound buttonSound = UiSoundManager.ButtonSound.Click;

    /// <summary>Played in place of the kind's own.</summary>
    public string clip = "";

    private UiManagerReference? managerReference;

    private UiSoundManager? SoundManager
    {
        get
        {
            // Sought on first need and then kept. The reference sits on the object of the current
            // event system, where other triggers find it too. With no such object nothing is kept,
            // and the next click looks again.
            if (managerReference == null && Host.Events.Current.Live?.Object.Live is { } holder)
                managerReference = holder.Get<UiManagerReference>().Live ?? holder.Add<UiManagerReference>();
            // A missing link anywhere in this chain gives null, and the click stays silent.
            return managerReference.Live?.UiManager.Live?.SoundManager;
        }
    }

    protected override void CreateHook() => button!.Clicked += OnClick;

    protected override void DestroyHook()
    {
        // The button may have gone before this component.
        if (button.Live is { } watched)
            watched.Clicked -= OnClick;
    }

    private void OnClick()
    {
        if (clip.Length > 0)
            SoundManager.Live?.Play(clip);
        else
            SoundManager.Live?.Play(buttonSound);
    }
}
