/*
 * Checks which piece of music plays when several MusicWish objects ask for one, and how pieces
 * fade, rest and make way for fanfares. OpenTheBase places the base wish and lets two seconds
 * pass, so a test starts with music-base playing. The tests then add canvases through Open, move
 * time with Pass and read the outcome from Piece or the list of playing sounds.
 */
using Content;

namespace Tests.Content.Music;

public class MusicTests : HostTest
{
    /// <summary>
    /// Null while no music plays. During a fade two pieces play, and the later one in the list
    /// counts.
    /// </summary>
    private static Sound? Piece => Host.Audio.Playing.LastOrDefault(sound => sound.Group.Name == SoundGroups.Music);

    [SetUp]
    public void OpenTheBase()
    {
        Host.Scenes.Active.Place(new SceneObject("Base") { new MusicWish { clip = MusicWish.Base } });
        Pass(2);
    }

    [Test]
    public void TheTopmostScreenDecidesAndOnePieceFadesIntoTheNext()
    {
        Assert.That((Piece!.Clip.Name, Piece.Volume), Is.EqualTo(("music-base", 1)));
        var store = Open("Store", 5, MusicWish.Season);
        Pass(.5);
        Assert.That(Host.Audio.Playing.Select(sound => (sound.Clip.Name, Math.Round(sound.Volume, 1))), Is.EquivalentTo(new[] { ("music-base", .5), ("music-season", .5) }));
        // Layer 3 lies below the store's 5, so the war piece must wait until the store is
        // inactive.
        var below = Open("Map", 3, MusicWish.War);
        Pass(1);
        Assert.That(Host.Audio.Playing.Select(sound => sound.Clip.Name), Is.EqualTo(new[] { "music-season" }));
        store.Active = false;
        Pass(1.2);
        Assert.That(Piece!.Clip.Name, Is.EqualTo("music-war"));
        below.DestroyNow();
        Open("Splash", 9, "");
        Pass(1.2);
        Assert.That(Piece, Is.Null);
    }

    [Test]
    public void APieceRestsAfterTwoRounds()
    {
        // With the two seconds of the set-up this ends about one second after the second round.
        // Silence must still hold 19 seconds later and be over after 22 more.
        Pass(Piece!.Clip.Length * 2 - 1);
        Assert.That(Piece, Is.Null);
        Pass(19);
        Assert.That(Piece, Is.Null);
        Pass(22);
        Assert.That(Piece!.Clip.Name, Is.EqualTo("music-base"));
    }

    [Test]
    public void MusicMakesWayForFanfares()
    {
        Host.Audio.Play("ui-click");
        Pass(.2);
        Assert.That(Piece!.Volume, Is.EqualTo(1));
        Host.Audio.Play("ui-reward");
        Pass(.2);
        Assert.That(Piece.Volume, Is.EqualTo(.4).Within(.01));
        Pass(Host.Audio.Clip("ui-reward")!.Length + 1);
        Assert.That(Piece.Volume, Is.EqualTo(1));
    }

    private static SceneObject Open(string name, int layer, string clip) =>
        Host.Scenes.Active.Place(new Box(name) { new Canvas { order = layer }, new MusicWish { clip = clip } });

    private static void Pass(double seconds) => Steps((int)Math.Round(seconds * 50), .02);
}
