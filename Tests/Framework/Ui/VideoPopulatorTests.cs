/*
 * Checks how a film address in a data node becomes a file that video players show. A local server
 * counts the requests while two players share one node; the first test follows the download into
 * the cache and then the change between cached address, clip and plain address. The second closes
 * the panel while a film is still being fetched.
 */
using Game.Services;
using Halvik.Cache;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class VideoPopulatorTests : PanelTest
{
    private sealed class FilmData : UiDataStorageNodePanel
    {
        public UiDataStorageNodeVideoPlayer film = new();
    }

    [Test]
    public void AFilmIsFetchedOnceForAllWhoShowItAndKept([Values] bool oneIsOff)
    {
        var asked = 0;
        using var server = new LocalServer(_ =>
        {
            // Requests may be answered on another thread than the test's, hence the interlocked
            // count.
            Interlocked.Increment(ref asked);
            return new DoorAnswer(200, "film"u8.ToArray());
        });
        VideoPlayer left = null!, right = null!;
        var data = Open<FilmData>("Cinema", data => new Box("Cinema")
        {
            new Canvas(),
            new Box("Left") { new VideoPlayer { playsAtStart = false }.As(out left), new UiVideoPlayerPopulator { videoPlayer = left, videoPlayerData = data.film } },
            new Box("Right") { new VideoPlayer { playsAtStart = false, source = "no address" }.As(out right), new UiVideoPlayerPopulator { videoPlayer = right, videoPlayerData = data.film } },
        }).GetPanelData<FilmData>()!;
        Steps(2);
        var film = new CacheUrl(server.Address + "/film.mp4");
        // Switched off before the address is set: a player on an inactive box has to receive the
        // path as well.
        left.Object.Active = !oneIsOff;

        data.film.cacheUrl.Value = film;
        StepUntil(() => left.source == film.Path && right.source == film.Path);
        Assert.That((asked, film.Complete, film.Incomplete), Is.EqualTo((1, true, false)));

        // The empty address comes between so that the second one is a real change. A new CacheUrl
        // with the same address finds the kept file at once, without a step or a second request.
        data.film.cacheUrl.Value = new CacheUrl();
        data.film.cacheUrl.Value = new CacheUrl(server.Address + "/film.mp4");
        Assert.That((asked, left.source), Is.EqualTo((1, film.Path)));
        data.film.videoClip.Value = new VideoClip("Base", "base.mp4");
        Assert.That(left.source, Is.EqualTo("base.mp4"));
        // The source written last decides. Taking the plain address away leaves the player empty;
        // it doesn't fall back to the clip set before.
        data.film.url.Value = "base.mp4";
        data.film.url.Unset();
        Assert.That(left.source, Is.Empty);
    }

    [Test]
    public void ADownloadEndsWithItsPanel()
    {
        using var server = new LocalServer(static _ => new DoorAnswer(0, []));
        VideoPlayer player = null!;
        var panel = Open<FilmData>("Cinema", data => new Box("Cinema")
        {
            new Canvas(), new Box("Film") { new VideoPlayer { playsAtStart = false }.As(out player), new UiVideoPlayerPopulator { videoPlayer = player, videoPlayerData = data.film } },
        });
        Steps(2);
        var film = new CacheUrl(server.Address + "/film.mp4");
        panel.GetPanelData<FilmData>()!.film.cacheUrl.Value = film;
        Steps(5);
        panel.Close();
        Steps(5);

        // Neither outcome may be reported once the panel is gone, though the steps after closing
        // would give a running download time to do so.
        Assert.That(film.Complete || film.Incomplete, Is.False);
    }
}
