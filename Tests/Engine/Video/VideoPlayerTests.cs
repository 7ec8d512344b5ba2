/*
 * Plays a film through a small script that takes the place of the real program. PATH is pointed at
 * the test's data folder for the length of each test, so a player finds only what Install has put
 * there. The tests step the host until the player reports an end or an error.
 */
namespace Tests.Engine.Video;

/// <summary>A few lines of shell stand in for ffmpeg, so that nobody needs it to run the tests.</summary>
[Platform("Linux"), System.Runtime.Versioning.SupportedOSPlatform("linux")]
public class VideoPlayerTests : HostTest
{
    private string path = "";

    /// <summary>
    /// The old PATH is kept first, since the variable belongs to the whole process and ShowFfmpeg
    /// must put it back. Scripts have to name /bin/cat in full because of this.
    /// </summary>
    [SetUp]
    public void HideFfmpeg()
    {
        path = Environment.GetEnvironmentVariable("PATH")!;
        Environment.SetEnvironmentVariable("PATH", DataFolder);
        File.WriteAllText(Film, "a film");
    }

    [TearDown]
    public void ShowFfmpeg() => Environment.SetEnvironmentVariable("PATH", path);

    private string Film => Path.Combine(DataFolder, "film.mp4");

    [Test]
    public void ShowsPictureAfterPictureAndReportsTheEnd()
    {
        // Swallows the film, then writes three pictures, each a header for 1 by 1 pixel and four
        // bytes of colour. The last is CCCC, which the texture must still hold after the end.
        Install("/bin/cat > /dev/null; for p in AAAA BBBB CCCC; do printf 'P7\\nWIDTH 1\\nHEIGHT 1\\nENDHDR\\n%s' $p; done");
        var player = new VideoPlayer { source = Film };
        var (prepared, ended) = (0, 0);
        player.IsPrepared += () => prepared++;
        player.HasReachedEnd += () => ended++;
        Host.Scenes.Active.Place(new SceneObject("Cinema") { player });

        StepUntil(() => ended > 0, 1 / 30.0);

        Assert.That((prepared, ended, player.IsPlaying), Is.EqualTo((1, 1, false)));
        Assert.That(player.Texture!.Pixels, Is.EqualTo("CCCC"u8.ToArray()));
    }

    /// <summary>
    /// Null installs nothing, so the program cannot be found; the other script writes no picture,
    /// only a complaint to its error output.
    /// </summary>
    [TestCase(null, "ffmpeg is missing")]
    [TestCase("/bin/cat > /dev/null; echo 'unknown format' >&2", "unknown format")]
    public void WithoutAPictureTheGameGoesOnAndSaysWhy(string? ffmpeg, string reason)
    {
        if (ffmpeg is not null)
            Install(ffmpeg);
        var player = new VideoPlayer { source = Film };
        Host.Scenes.Active.Place(new SceneObject("Cinema") { player });

        StepUntil(() => player.Error.Length > 0, 1 / 30.0);

        Assert.That(player.Error, Does.Contain(reason));
        Assert.That((player.IsPlaying, player.Texture), Is.EqualTo((false, (Texture?)null)));
    }

    [Test]
    public void AFilmThatBeganWhileItsPlaceWasOffEndsWithIt()
    {
        Install("/bin/cat > /dev/null");
        var player = new VideoPlayer { source = Film, playsAtStart = false };
        var cinema = Host.Scenes.Active.Place(new SceneObject("Cinema") { player });
        // Play comes after the object is turned off, so destroying it must end a film that was
        // never active.
        cinema.Active = false;
        player.Play();
        cinema.DestroyNow();

        Assert.That(player.IsPlaying, Is.False);
    }

    private void Install(string script)
    {
        var program = Path.Combine(DataFolder, "ffmpeg");
        File.WriteAllText(program, "#!/bin/sh\n" + script + "\n");
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
    }
}
