/*
 * Checks that a cached file is lent to one user at a time, with the others waiting in line, and
 * that names for files and downloads cannot leave their folder. GetPath takes a callback: it is
 * called at once if the file is free, otherwise when those before it are done. Disposing of the
 * file, or writing and disposing, passes it on to the next in line. The last test puts a finished
 * download in the place of an older file.
 */
using Halvik.Cache;

namespace Tests.Framework.Core.Cache;

public class CacheTests : ServiceTest
{
    private const string Address = "https://bay.example/pictures/boat";

    [Test]
    public void AFileHasOneUserAtATime()
    {
        var cache = Start<CacheManager>();
        var users = new List<(string Name, CacheManager.IFilePath File)>();

        // Null means that the callback has already run and there is nothing to cancel; whoever has
        // to wait gets a ticket instead.
        Assert.That(cache.GetPath("pictures", Address, file => users.Add(("first", file))), Is.Null);
        var second = cache.GetPath("pictures", Address, file => users.Add(("second", file)))!;
        cache.GetPath("pictures", Address, file => users.Add(("third", file)));
        cache.GetPath("pictures", Address, file => users.Add(("fourth", file)));
        // The second user leaves the line, so the third is next. Cancelling again has no effect
        // and returns false.
        Assert.That((second.Cancel(), second.Cancel()), Is.EqualTo((true, false)));

        users[0].File.WriteAndDispose([1, 2, 3]);
        // Writing may take several frames, and the next user must not see the file before it
        // exists. A plain Dispose, as below, passes it on at once.
        StepUntil(() => users.Count == 2);
        Assert.That((users[1].Name, users[1].File.Exists), Is.EqualTo(("third", true)));
        users[1].File.Dispose();

        Assert.That(users.Select(user => user.Name), Is.EqualTo(new[] { "first", "third", "fourth" }));
        Assert.Throws<InvalidOperationException>(users[1].File.Dispose);
    }

    [Test]
    public void AUserWhoFailsHandsTheFileOn()
    {
        var cache = Start<CacheManager>();
        CacheManager.IFilePath? first = null;
        var reached = false;
        cache.GetPath("pictures", Address, file => first = file);
        // This callback throws while it holds the file. The error has to become a fault, and the
        // third user must not wait forever.
        cache.GetPath("pictures", Address, _ => throw new InvalidOperationException("no picture"));
        cache.GetPath("pictures", Address, _ => reached = true);

        first!.Dispose();

        Assert.That(reached);
        Assert.That(TakeFaults().Single().Exception.Message, Is.EqualTo("no picture"));
    }

    [Test]
    public void TheEndOfTheGameWakesNobodyInLine()
    {
        var cache = Start<CacheManager>();
        var woken = 0;
        // Three writes are begun, each with a user waiting behind it. The end of the game arrives
        // before a frame has passed and must not call those waiting.
        for (var i = 0; i < 3; i++)
        {
            var address = Address + i;
            cache.GetPath("pictures", address, file => file.WriteAndDispose(new byte[100000]));
            cache.GetPath("pictures", address, _ => woken++);
        }

        Host.End();

        Assert.That(woken, Is.Zero);
    }

    [Test]
    public void AddressesHaveFilesOfTheirOwn()
    {
        // This is the MD5 digest of abc in capital hexadecimal digits, with the extension added.
        Assert.That(CacheManager.GetFilename("abc", "png"), Is.EqualTo("900150983CD24FB0D6963F7D28E17F72.png"));
        // An encoding that replaces both letters with the same character would give two addresses
        // one file.
        Assert.That(CacheManager.GetFilename(Address + "ä"), Is.Not.EqualTo(CacheManager.GetFilename(Address + "ö")));
    }

    /// <summary>
    /// The line break at the end is a case of its own, since $ in a .NET pattern also matches just
    /// before it.
    /// </summary>
    [TestCase("..", null), TestCase("a/b", null), TestCase("", null), TestCase("pictures", "../x"), TestCase("pictures\n", null)]
    public void NamesCannotLeadOutOfTheCache(string folder, string? extension) =>
        Assert.Throws<ArgumentException>(() => CacheManager.GetPath(folder, Address, extension));

    [TestCase("a-b"), TestCase("boat\n"), TestCase(".."), TestCase("")]
    public void DownloadsHavePlainNames(string name) =>
        Assert.Throws<ArgumentException>(() => _ = new CacheUrl(Address, "pictures", name));

    [Test]
    public void AFinishedDownloadReplacesTheOlderFile()
    {
        // The query behind the question mark must not become part of the extension, which is .mp4.
        var download = new CacheUrl("https://bay.example/film.mp4?x=1");
        Directory.CreateDirectory(Path.GetDirectoryName(download.Path)!);
        File.WriteAllText(download.Path, "old");
        // The download lies under a path of its own until MarkComplete puts it over the old file.
        File.WriteAllText(download.DownloadPath, "new");

        Assert.That(download.MarkComplete(), Is.True);

        Assert.That(File.ReadAllText(download.Path), Is.EqualTo("new"));
        Assert.That((download.Extension, download.Incomplete, CacheUrl.Valid(new CacheUrl(""))), Is.EqualTo((".mp4", false, false)));
    }
}
