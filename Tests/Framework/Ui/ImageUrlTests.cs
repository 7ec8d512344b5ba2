/*
 * Checks loading pictures from web addresses into image nodes, with a local server in place of the
 * web and the real cache folder behind it. Serve starts the server before each test and Close
 * stops it afterwards; in between, the fields decide what the server answers and how long it
 * waits. Tests give a node an address, step until its texture arrives, and look at the request
 * count and the cached file to tell a download from a cache read.
 */
using System.Buffers.Binary;
using Game.Services;
using Halvik.Cache;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class ImageUrlTests : PanelTest
{
    private LocalServer server = null!;
    private byte[] answer = [];
    private int status, asked;
    /// <summary>
    /// A request is held until this completes. The server's handler must run off the test's thread,
    /// as it blocks on the gate that the test itself opens.
    /// </summary>
    private TaskCompletionSource gate = null!;

    [SetUp]
    public void Serve()
    {
        (answer, status, asked, gate) = (Png(2, 3), 200, 0, new TaskCompletionSource());
        // Open from the start, so requests pass straight through. A test that wants to hold one
        // puts in a new gate before it sets an address.
        gate.SetResult();
        server = new LocalServer(_ =>
        {
            // Counted before the wait, so a test can see that a request has arrived while it is
            // still being held.
            asked++;
            gate.Task.Wait();
            return new DoorAnswer(status, answer);
        });
    }

    [TearDown]
    public void Close() => server.Dispose();

    [Test]
    public void APictureIsFetchedOnceAndThenReadFromTheCache()
    {
        var data = OpenGallery();
        data.first.Url = server.Address + "/coin.png";
        StepUntil(() => data.first.texture.Assigned);
        var shown = data.first.texture.Value!;
        Assert.That((shown.Width, shown.Height, shown.Pixel(1, 2)), Is.EqualTo((2, 3, Colour.Hex("#FF0000"))));
        // The texture can be there before the file is. Waiting for the file makes sure that the
        // second node finds it.
        StepUntil(() => File.Exists(Cached("coin.png")));

        data.second.Url = server.Address + "/coin.png";
        StepUntil(() => data.second.texture.Assigned);
        Assert.That(asked, Is.EqualTo(1));

        // The nodes show the same address but own separate textures: unsetting the first disposes
        // its texture and must leave the second's usable.
        data.first.Unset();
        StepUntil(() => shown.Disposed);
        Assert.That(data.second.texture.Value!.Disposed, Is.False);
    }

    /// <summary>
    /// The 404 carries a valid picture and the 200 carries a web page, so the status and the
    /// content each have to be checked. Repeating the same address afterwards shows that a failure
    /// is not remembered.
    /// </summary>
    [TestCase(404, false)]
    [TestCase(200, true)]
    public void WhatIsNoPictureIsNeitherShownNorKept(int code, bool isPage)
    {
        var data = OpenGallery();
        status = code;
        if (isPage)
            answer = "<html>Not here</html>"u8.ToArray();
        data.first.Url = server.Address + "/coin.png";
        StepUntil(() => asked == 1 && IsFree("coin.png"));
        Assert.That((data.first.texture.Assigned, File.Exists(Cached("coin.png"))), Is.EqualTo((false, false)));

        (status, answer) = (200, Png(2, 3));
        data.first.Url = server.Address + "/coin.png";
        StepUntil(() => data.first.texture.Assigned);
    }

    /// <summary>
    /// Both nodes want the same file, so the second waits for the first. The first is unset while
    /// its request is held, and must give up its place without ever showing the picture.
    /// </summary>
    [Test]
    public void AStoppedLoadLetsTheNextInLineGoAhead()
    {
        var data = OpenGallery();
        gate = new TaskCompletionSource();
        data.first.Url = server.Address + "/coin.png";
        data.second.Url = server.Address + "/coin.png";
        StepUntil(() => asked == 1);
        data.first.Unset();
        gate.SetResult();

        StepUntil(() => data.second.texture.Assigned);
        Assert.That(data.first.texture.Assigned, Is.False);
    }

    [TestCase("file:///etc/passwd")]
    [TestCase("coin.png")]
    [TestCase("")]
    public void OnlyWebAddressesAreLoaded(string address)
    {
        var data = OpenGallery();
        data.first.Url = address;
        Steps(3);
        Assert.That(data.first.texture.Assigned, Is.False);
    }

    /// <summary>
    /// The forged size of 16000 by 16000 would take 1,024,000,000 bytes at four bytes a pixel, from
    /// a file of a few dozen.
    /// </summary>
    [Test]
    public void ASmallFileThatUnpacksToAHugePictureIsRefused() =>
        Assert.That(() => PngReader.ReadTexture(Bomb(), "bomb", 4096), Throws.TypeOf<InvalidDataException>());

    private GalleryData OpenGallery()
    {
        var data = Open<GalleryData>("gallery", _ => new Box("Root")).GetPanelData<GalleryData>()!;
        data.first.cacheFolder.Value = data.second.cacheFolder.Value = "pictures";
        return data;
    }

    private string Cached(string name) => CacheManager.GetPath("pictures", server.Address + "/" + name).pathString;

    /// <summary>
    /// Tells whether the cache hands the file over at once, which it cannot while a load still
    /// holds it. A request that has to wait is cancelled, so that polling does not leave a queue of
    /// waiters behind.
    /// </summary>
    private bool IsFree(string name)
    {
        var free = false;
        Manager.CacheManager.GetPath("pictures", server.Address + "/" + name, file =>
        {
            free = true;
            file.Dispose();
        }).Live?.Cancel();
        return free;
    }

    /// <summary>A red picture.</summary>
    private static byte[] Png(int width, int height)
    {
        var file = new MemoryStream();
        var pixels = Enumerable.Repeat(new byte[] { 255, 0, 0, 255 }, width * height).SelectMany(pixel => pixel);
        PngWriter.Write(new Texture("picture", width, height, [.. pixels]), file);
        return file.ToArray();
    }

    /// <summary>A small file that claims to hold a huge picture.</summary>
    private static byte[] Bomb()
    {
        var file = Png(2, 3);
        // In a PNG the signature takes 8 bytes and the header's length and type 4 each, so the
        // width stands at byte 16 and the height at byte 20, both big-endian.
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(16), 16000);
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(20), 16000);
        return file;
    }

    private sealed class GalleryData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeImageUrl first = new(), second = new();
    }
}
