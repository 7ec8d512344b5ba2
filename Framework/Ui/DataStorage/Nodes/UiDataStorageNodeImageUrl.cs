/*
 * Fetches a picture by its address and shows it as the node's texture. Setting Url stops what is
 * under way and then runs Load, either directly or, when cacheFolder is assigned, once the cache
 * manager has called Start with a file. Load tries the cached file first and the web after it, and
 * ends in Show or Fail. The node owns the downloaded texture: Show swaps it and has the previous
 * one disposed of through Free. Reading and decoding run in tasks while the routine waits.
 */
using System.Collections;
using Engine;
using Halvik.Cache;
using Halvik.Helper;

namespace Halvik.Ui;

/// <summary>
/// A picture from the web, kept in a cache folder if one is named. While it is under way, and when it fails, the designed picture shows.
/// </summary>
public class UiDataStorageNodeImageUrl : UiDataStorageNodeRawImage
{
    /// <summary>Bytes that a picture may have, and pixels on a side: a few bytes can unpack to gigabytes.</summary>
    private const int LargestFile = 8 << 20, LargestSide = 4096;

    /// <summary>
    /// Read at the moment Url is set, so it has to be assigned before; a later change counts from
    /// the next address on.
    /// </summary>
    public StringValue cacheFolder = new();

    [Stored] private StringValue imageUrl = new();

    /// <summary>
    /// Stands for the wait for a cache path; from Start on, routine stands for the load instead.
    /// </summary>
    private IHandle? handle;
    private Routine? routine;
    private Texture? downloaded;

    public virtual string Url
    {
        set
        {
            // An address under way or already shown is not loaded again. Fail and Unset clear
            // imageUrl, which lets the same address through.
            if (imageUrl.Assigned && imageUrl.Value == value)
                return;
            // The earlier load has to end first, or it could show its picture over the new one. A
            // texture already shown stays until Show replaces or unsets it.
            Cancel();
            imageUrl.Value = value;
            if (!Uri.TryCreate(value, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
                Fail("it is no web address");
            else if (cacheFolder.Assigned)
                handle = Manager!.CacheManager.GetPath(cacheFolder.Value, value, Start);
            else
                routine = Manager!.Run(Load(value, null));
        }
    }

    public void Unset()
    {
        Cancel();
        Show(null);
        imageUrl.Unset();
    }

    public override void OnShutdown()
    {
        Cancel();
        Show(null);
        base.OnShutdown();
    }

    private void Start(CacheManager.IFilePath file)
    {
        handle = null;
        routine = Manager!.Run(Load(imageUrl.Value, file));
    }

    private void Cancel()
    {
        handle.Live?.Cancel();
        handle = null;
        // Stopped on its way, it gives back its place in the cache.
        routine?.Stop();
        routine = null;
    }

    private IEnumerator Load(string address, CacheManager.IFilePath? file)
    {
        WebCall? call = null;
        try
        {
            Task<Texture?> picture;
            if (file is { Exists: true })
            {
                var path = file.Path.pathString;
                picture = Task.Run(() => Decode(address, () => File.ReadAllBytes(path)));
                yield return Wait.Until(() => picture.IsCompleted);
                // The task has completed by now, so Result does not block the frame.
                if (picture.Result is { } kept)
                {
                    Show(kept);
                    yield break;
                }
                // A damaged file is fetched anew.
            }

            call = new WebCall(address) { LargestAnswer = LargestFile }.Send();
            yield return call;
            if (!call.Succeeded)
            {
                Fail(call.Error);
                yield break;
            }
            var answer = call.Answer;
            picture = Task.Run(() => Decode(address, () => answer));
            yield return Wait.Until(() => picture.IsCompleted);
            if (picture.Result is not { } fetched)
            {
                Fail("the answer is no picture that can be read");
                yield break;
            }
            // Only an answer that could be decoded reaches the cache. The variable is cleared
            // before WriteAndDispose, or the finally block would dispose of the file a second
            // time.
            if (file is not null)
            {
                var written = file;
                file = null;
                written.WriteAndDispose(answer);
            }
            Show(fetched);
        }
        finally
        {
            call?.Cancel();
            file?.Dispose();
        }
    }

    /// <summary>
    /// Null means unreadable and lets Load choose the next step; other exceptions come out where
    /// Load reads picture.Result.
    /// </summary>
    private static Texture? Decode(string name, Func<byte[]> read)
    {
        try
        {
            return PictureReader.ReadTexture(read(), name, LargestSide);
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private void Fail(string reason)
    {
        // Logged before the address is unset, because the message reads it.
        Host.Log.Warning($"The picture at '{imageUrl.Value}' for '{identifier}' could not be loaded: {reason}.");
        Show(null);
        // Unset, so that the same address may be tried again.
        imageUrl.Unset();
    }

    private void Show(Texture? next)
    {
        var previous = downloaded;
        downloaded = next;
        if (next is null)
            texture.Unset();
        else
            texture.Value = next;
        // Freed only after the texture value has moved on to the next picture or been unset.
        if (previous is not null)
            Free(previous, Manager);
    }

    /// <summary>Populators let go of it in the next frame.</summary>
    private static void Free(Texture unused, UiManager? manager)
    {
        // Only a live manager on an active object is asked to run the wait; otherwise the texture
        // is disposed of at once.
        if (manager.Live is { } living && living.Object.ActiveInHierarchy)
            living.Run(Later());
        else
            unused.Dispose();

        IEnumerator Later()
        {
            try
            {
                yield return null;
                yield return null;
            }
            finally
            {
                unused.Dispose();
            }
        }
    }
}
