/*
 * Builds the radio panel and keeps it in step with the running Radio and AudioManager. Build lays
 * out the boxes and hands the parts that change to a RadioBoard as fields; StartHook finds the two
 * managers, copies their state into the switches and only then listens to them. From there a press
 * goes out through Choose or a mute switch, while FrameHook reads the Radio back for title, lamps
 * and needles. DrumSkin finds the same Radio by itself, and the lamps learn of its hits only
 * through Radio.Sounds.
 */
using System.Numerics;
using Engine;
using Halvik.AudioManagement;
using static Content.Shapes;

namespace Content.Managers;

/// <summary>The radio with its three stations, what is muted, and the drum.</summary>
public class RadioBoard : Component
{
    private const int Needles = 14;

    [Needed] public Label title = null!;
    [Needed] public Toggle[] stations = [];
    [Needed] public BoxTransform[] needles = [];
    [Needed] public Toggle music = null!, effects = null!, everything = null!;
    [Needed] public Picture[] lamps = [];

    private Radio? radio;
    private AudioManager? sounds;
    private int shown = -1;

    public static Box Build()
    {
        var set = new Box("Set", Rect.Top(164)) { new Picture { sprite = "card", colour = Colours.Stop }, new ToggleGroup().As(out var group) };
        var stations = new Toggle[Radio.Tracks.Count];
        for (var i = 0; i < stations.Length; i++)
            set.Add(Choice(Radio.Tracks[i].Station, Third(i, 102, 46, 18), group, out stations[i], Colours.Neutral, chosen: i == 0));
        var needles = new BoxTransform[Needles];
        var display = new Box("Display", Rect.Top(78, 14, 18)) { Plate("round-16", Colours.Dark), Title("", Rect.Fill(20, 0, 206, 0), out var title, 26, Colours.Gold, Align.Left) };
        for (var i = 0; i < Needles; i++)
        {
            // The share runs from 0 / 13 to 13 / 13, so the colours go the whole way from one to
            // the other. Without the f the division would be one of integers and give 0 for all
            // but the last needle.
            var needle = new Box("Needle", Rect.BottomRight(20 + i * 12, 14, 8, 6)) { Plate("white", Colour.Mix(Colours.Buy, Colours.Reward, i / (Needles - 1f))) };
            needles[i] = needle.BoxTransform;
            display.Add(needle);
        }
        set.Add(display);

        var lamps = new Picture[Radio.Drums];
        var drum = new Box("Drum place", Rect.Fill(0, 314, 0, 0)) { Text("Three drums, and all yours: hit them as fast as you can!", Rect.Fill(214, 6, 8, 70), 24).Wrapped(), DrumSkin.Build(Rect.Left(14, 180, 180)) };
        for (var i = 0; i < lamps.Length; i++)
            drum.Add(new Box("Lamp", Rect.BottomLeft(214 + i * 54, 22, 42, 42)) { Plate("circle", Colours.Ink), new Box("Light", Rect.Fill(4)) { (lamps[i] = Plate("circle", Colours.Dark)) } });
        return new Box("Radio", Rect.Fill(20, 18, 20, 24))
        {
            set,
            Mute("flag", "Music", 0, out var music), Mute("hammer", "Effects", 1, out var effects), Mute("speaker", "All", 2, out var everything),
            drum,
            new RadioBoard { title = title, stations = stations, needles = needles, music = music, effects = effects, everything = everything, lamps = lamps },
        };
    }

    protected override void StartHook()
    {
        radio = Host.Scenes.Find<Radio>();
        sounds = Host.Scenes.Find<AudioManager>();
        for (var i = 0; i < stations.Length; i++)
        {
            // A for loop has one i for all its turns. Without this copy each handler would see i
            // after the loop, 3 with three stations, which is no index into Radio.Tracks.
            var track = i;
            stations[i].isOn = track == radio!.Track;
            stations[i].Changed += on => Choose(track, on);
        }
        // The switches say what is heard and the manager what is muted, hence the "not" both here
        // and in the handlers. The handlers are added after the first values, so setting those
        // can't write back.
        music.isOn = !sounds!.MusicMuted;
        effects.isOn = !sounds.SfxMuted;
        everything.isOn = !sounds.AllMuted;
        music.Changed += on => sounds.MusicMuted = !on;
        effects.Changed += on => sounds.SfxMuted = !on;
        everything.Changed += on => sounds.AllMuted = !on;
    }

    protected override void FrameHook()
    {
        if (radio.Live is not { } player)
            return;
        // Track is -1 until the radio has begun to play, and that is no index into Tracks. The
        // title is written only when the track differs from the one shown.
        if (player.Track != shown && player.Track >= 0)
            title.text = Radio.Tracks[shown = player.Track].Title;
        // Lamp i belongs to the i-th voice the Radio has met, not to the i-th hit. Sounds is false
        // for voices not met yet, so their lamps stay dark.
        for (var i = 0; i < lamps.Length; i++)
            lamps[i].colour = player.Sounds(i) ? Colours.Reward : Colours.Dark;
        // A float grows coarse as it gets large, and the needles would begin to jerk after a long
        // run. The remainder is taken while the time is still a double.
        var time = (float)(Host.Clock.Time % 1000);
        var isHeard = music.isOn && everything.isOn;
        for (var i = 0; i < needles.Length; i++)
        {
            // Several beats that never quite meet.
            var swing = MathF.Abs(MathF.Sin(time * (2.1f + i % 5 * .37f) + i * 1.3f) * MathF.Cos(time * 1.7f + i * .6f));
            // The swing lies between 0 and 1, so a needle is 6 to 48 high, and 6 when the music or
            // everything is switched off.
            needles[i].SizeDelta = new Vector2(8, isHeard ? 6 + 42 * swing : 6);
        }
    }

    /// <summary>
    /// The station that goes off reports a change too; only the one that goes on may choose a
    /// track.
    /// </summary>
    private void Choose(int track, bool on)
    {
        if (on)
            radio.Live?.Play(track);
    }

    private static Box Mute(string icon, string name, int side, out Toggle toggle) => new("Sound of " + name, Third(side, 178, 122, 0))
    {
        Plate("round-16", Colour.White), Icon(icon, Rect.TopLeft(12, 10, 36, 36)), Text(name, Rect.Top(36, 10, 54) with { SizeDelta = new(-66, 36), Position = new(21, -10) }, 22),
        Switch(Rect.BottomCentre(96, 52, 12), out toggle),
    };

    /// <summary>One of three places beside each other.</summary>
    private static Rect Third(int side, float down, float height, float margin)
    {
        const float gap = 10;
        // Each place is a third of the parent's width, made narrower and moved towards the middle.
        // With a margin of 18 the places move by 12, 0 and -12 and lose 10 + 12 = 22 of width: the
        // first ends 1 past its third, the second begins 11 past it, so the gap stays 10. The
        // outer edges keep 18 + 5 = 23 free.
        return new Rect(new(side / 3f, 1), new((side + 1) / 3f, 1), new(.5f, 1), new(margin * (1 - side) * 2 / 3, -down), new(-gap - margin * 2 / 3, height));
    }
}

/// <summary>Sounds when it is touched, not when it is let go.</summary>
public class DrumSkin : Component, IPointerDown
{
    private const float Sunk = .93f;
    private const double SpringsBack = .22;

    private Radio? radio;

    public static Box Build(Rect place) => new("Drum", place.Around(.5f, .5f))
    {
        new Picture { sprite = "circle", colour = Colours.Ink },
        new Box("Rim", Rect.Fill(5)) { Plate("circle", Colours.Stop) }, new Box("Edge", Rect.Fill(18)) { Plate("circle", Colours.Ink) },
        new Box("Skin", Rect.Fill(22)) { Plate("circle", Colours.Cream) }, Icon("star", Rect.Centre(70, 70)),
        new DrumSkin(),
    };

    public void OnPointerDown(Pointer pointer) => Hit();

    protected override void StartHook() => radio = Host.Scenes.Find<Radio>();

    protected override void FrameHook()
    {
        if (Host.Input.WentDown(InputKey.D))
            Hit();
    }

    private void Hit()
    {
        // The skin gives way only if a drum really sounds: Hit is false before the mixer has
        // loaded and when no voice is free.
        if (radio.Live is not { } player || !player.Hit())
            return;
        // Each hit starts again from the sunk size, even while the last one still springs back.
        // Real time lets it spring back while the game's own time stands still.
        Transform.LocalScale = new Vector3(Sunk, Sunk, 1);
        Tween.Scale(Transform, 1, SpringsBack).With(Ease.BackOut).InRealTime();
    }
}
