/*
 * Plays sound clips through raylib and hands out a voice for each one that could be started. Short
 * clips that do not loop are unpacked once, ahead of time on another thread if Prepare was called,
 * and later starts play aliases of the same samples. Loops and long clips become streams, which
 * run dry unless Advance is called regularly; Advance also frees the short voices that were
 * stopped. Open has to come first, and Dispose ends the voices before it closes the device.
 */
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Window;

/// <summary>The machine's speakers. Short clips stay unpacked; loops and long ones are streamed, so that a loop has no gap.</summary>
public sealed class Speakers : ISoundDevice
{
    private readonly Dictionary<SoundClip, Raylib_cs.Sound> shorts = [];
    /// <summary>
    /// Waves in work or waiting for their first start. StartShort takes a clip out when it takes
    /// over the wave, so Dispose frees only those left.
    /// </summary>
    private readonly Dictionary<SoundClip, Task<Wave>> loading = [];
    private readonly List<Stream> streams = [];
    private readonly List<Voice> voices = [];

    private Speakers()
    {
    }

    /// <summary>Opens the speakers; null, with a log line, when the machine has none.</summary>
    public static Speakers? Open()
    {
        // Long frames must not be heard in the music.
        Raylib.SetAudioStreamBufferSizeDefault(16384);
        if (OperatingSystem.IsLinux())
            QuietenSystem();
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (Raylib.IsAudioDeviceReady())
            return new Speakers();
        Host.Log.Warning("There is no sound device, so the game plays silently.");
        return null;
    }

    /// <summary>Without a sound card the system's library says so in fifty lines; one of ours is enough.</summary>
    private static unsafe void QuietenSystem()
    {
        try
        {
            SetErrorHandler(&SayNothing);
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException)
        {
            // Then nothing needs silencing.
        }
    }

    [UnmanagedCallersOnly]
    private static void SayNothing()
    {
    }

    [DllImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static extern unsafe int SetErrorHandler(delegate* unmanaged<void> handler);

    public void Prepare(SoundClip clip)
    {
        if (clip.Length <= SoundClip.LongestInMemory && !shorts.ContainsKey(clip) && !loading.ContainsKey(clip))
            loading.Add(clip, Task.Run(() => LoadWave(clip)));
    }

    public ISoundVoice? Start(SoundClip clip, bool loop) =>
        loop || clip.Length > SoundClip.LongestInMemory ? StartStream(clip, loop) : StartShort(clip);

    public void Advance()
    {
        foreach (var stream in streams)
            stream.Feed();
        // Backwards, so that removing a voice does not shift one that is still to be looked at.
        for (var i = voices.Count - 1; i >= 0; i--)
        {
            if (voices[i].TryRelease())
                voices.RemoveAt(i);
        }
    }

    public void Dispose()
    {
        foreach (var voice in voices)
            voice.Release();
        // Stop takes the stream out of the list, so the loop runs over a copy.
        foreach (var stream in streams.ToArray())
            stream.Stop();
        foreach (var sound in shorts.Values)
            Raylib.UnloadSound(sound);
        // Result waits for a clip that is still being unpacked; its wave was never handed on and
        // has to be freed here.
        foreach (var wave in loading.Values)
            Raylib.UnloadWave(wave.Result);
        Raylib.CloseAudioDevice();
    }

    private Voice? StartShort(SoundClip clip)
    {
        if (!shorts.TryGetValue(clip, out var sound))
        {
            // A prepared clip may still be in work, and Result then blocks until it is done; one
            // never prepared is unpacked right here, which holds up the caller.
            var wave = loading.Remove(clip, out var task) ? task.Result : LoadWave(clip);
            sound = Raylib.LoadSoundFromWave(wave);
            Raylib.UnloadWave(wave);
            // Kept even when invalid, so a clip that cannot be unpacked is tried once and gives
            // null from then on.
            shorts.Add(clip, sound);
        }
        if (!Raylib.IsSoundValid(sound))
            return null;
        // An alias shares the samples but has its own volume, pitch, pan and position, so one clip
        // can sound several times at once.
        var voice = new Voice(Raylib.LoadSoundAlias(sound));
        voices.Add(voice);
        return voice;
    }

    /// <summary>From memory, for on Windows the library finds no file below a folder such as "Łukasz".</summary>
    private static Wave LoadWave(SoundClip clip) => Raylib.LoadWaveFromMemory(".ogg", clip.Content);

    private Stream? StartStream(SoundClip clip, bool loop)
    {
        var music = Raylib.LoadMusicStreamFromMemory(".ogg", clip.Content);
        if (!Raylib.IsMusicValid(music))
            return null;
        // Music is a struct and the stream gets a copy, so this has to be set before.
        music.Looping = loop;
        Raylib.PlayMusicStream(music);
        var stream = new Stream(this, music);
        streams.Add(stream);
        return stream;
    }

    /// <summary>Raylib pans from 0, right, to 1, left.</summary>
    private static float Side(float pan) => .5f - pan / 2;

    private sealed class Voice : ISoundVoice
    {
        private readonly Raylib_cs.Sound sound;
        private bool started, stopped;

        public Voice(Raylib_cs.Sound sound) => this.sound = sound;

        public void Set(float volume, float pitch, float pan)
        {
            Raylib.SetSoundVolume(sound, volume);
            Raylib.SetSoundPitch(sound, Math.Max(pitch, .01f));
            Raylib.SetSoundPan(sound, Side(pan));
            // The first values are in place before anything is heard.
            if (started)
                return;
            started = true;
            Raylib.PlaySound(sound);
        }

        public void Pause(bool paused)
        {
            if (paused)
                Raylib.PauseSound(sound);
            else
                Raylib.ResumeSound(sound);
        }

        public void Stop()
        {
            // Only marked here; the next Advance unloads the alias and drops it from the list. A
            // voice that has played to its end stays listed until it is stopped.
            stopped = true;
            Raylib.StopSound(sound);
        }

        public bool TryRelease()
        {
            if (!stopped)
                return false;
            Release();
            return true;
        }

        public void Release() => Raylib.UnloadSoundAlias(sound);
    }

    private sealed class Stream(Speakers speakers, Music music) : ISoundVoice
    {
        public void Feed() => Raylib.UpdateMusicStream(music);

        public void Set(float volume, float pitch, float pan)
        {
            Raylib.SetMusicVolume(music, volume);
            Raylib.SetMusicPitch(music, Math.Max(pitch, .01f));
            Raylib.SetMusicPan(music, Side(pan));
        }

        public void Pause(bool paused)
        {
            if (paused)
                Raylib.PauseMusicStream(music);
            else
                Raylib.ResumeMusicStream(music);
        }

        public void Stop()
        {
            // Out of the list first, so that Advance no longer feeds music that has been unloaded.
            speakers.streams.Remove(this);
            Raylib.UnloadMusicStream(music);
        }
    }
}
