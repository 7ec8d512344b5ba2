using Engine;

namespace Content;

/// <summary>
/// The only one who plays music: what the topmost screen asks for. One piece fades into the next, rests after two rounds,
/// and makes way for fanfares.
/// </summary>
public sealed class Music : Component
{
    private const float Fades = 1, Ducked = .4f, DucksIn = .1f, ReturnsIn = .8f, ShortestRestSeconds = 20, LongestRestSeconds = 40;
    private const int Rounds = 2;

    /// <summary>Sounds that say: something great has happened.</summary>
    private static readonly HashSet<string> stars =
    [
        "ui-upgrade", "ui-milestone", "ui-coins", "ui-gems", "ui-reward", "ui-wheel-win", "ui-win", "ui-lose", "ui-promotion",
        "stinger-welcome", "stinger-war", "stinger-regiment", "stinger-season",
    ];

    private readonly List<MusicWish> wishes = [];
    private string wanted = "";
    private Sound? playing, leaving, star;
    private float loudness, leavingLoudness, duck = 1, heard, rest;

    public static Music Here => Host.Own<Holder>().Music;

    /// <summary>The piece that plays or rests; empty where a screen wants silence.</summary>
    public string Piece => wanted;

    internal void Ask(MusicWish wish)
    {
        // Of several on one layer, the latest counts.
        var at = wishes.FindLastIndex(one => one.Layer <= wish.Layer) + 1;
        wishes.Insert(at, wish);
    }

    internal void Forget(MusicWish wish) => wishes.Remove(wish);

    protected override void CreateHook() => Host.Audio.HasStarted += MakeWay;

    protected override void DestroyHook() => Host.Audio.HasStarted -= MakeWay;

    protected override void FrameHook()
    {
        var seconds = (float)Host.Clock.UnscaledDelta;
        var now = wishes.Count > 0 ? wishes[^1].clip : "";
        if (now != wanted)
        {
            wanted = now;
            rest = 0;
            Leave();
        }
        duck = star is { IsOver: false } ? Math.Max(duck - seconds * (1 - Ducked) / DucksIn, Ducked) : Math.Min(duck + seconds * (1 - Ducked) / ReturnsIn, 1);
        Fade(leaving, ref leavingLoudness, -seconds);
        if (leavingLoudness == 0)
            leaving = null;
        if (playing is null)
        {
            if (wanted.Length > 0 && (rest -= seconds) <= 0)
                Begin();
            return;
        }
        Fade(playing, ref loudness, seconds);
        heard += seconds;
        if (heard < playing.Clip.Length * Rounds - Fades)
            return;
        rest = Chance.Look(ShortestRestSeconds, LongestRestSeconds);
        Leave();
    }

    private void Begin()
    {
        playing = Host.Audio.Play(wanted, SoundGroups.Music, volume: 0, loop: true);
        // A missing piece is missing for good; nobody looks for its file in every frame.
        rest = playing is null ? float.MaxValue : 0;
        (loudness, heard) = (0, 0);
    }

    private void Leave()
    {
        leaving?.Stop();
        (leaving, leavingLoudness, playing) = (playing, loudness, null);
    }

    private void Fade(Sound? sound, ref float volume, float by)
    {
        volume = Math.Clamp(volume + by / Fades, 0, 1);
        if (sound is null)
            return;
        sound.Volume = volume * duck;
        if (volume == 0 && by < 0)
            sound.Stop();
    }

    private void MakeWay(Sound sound)
    {
        if (stars.Contains(sound.Clip.Name) && (star is not { IsOver: false } || sound.Clip.Length > star.Clip.Length - star.Time))
            star = sound;
    }

    private sealed class Holder
    {
        public Music Music { get; } = Make();

        private static Music Make()
        {
            Host.Scenes.Persistent.Place(new SceneObject("Music") { new Music().As(out var music) });
            return music;
        }
    }
}
