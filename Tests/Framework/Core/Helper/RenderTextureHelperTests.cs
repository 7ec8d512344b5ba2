/*
 * Checks that RenderTextureHelper.SaveTextureToFile scales and writes a texture and reports the
 * outcome through its done callback. Each test gathers the answers of its calls in one list, so a
 * missing or doubled answer shows as well as a wrong one.
 */
using Halvik.Helper;
using static Halvik.Helper.RenderTextureHelper.SaveTextureFileFormat;

namespace Tests.Framework.Core.Helper;

public class RenderTextureHelperTests : HostTest
{
    [Test]
    public void APictureIsSavedInTheSizeAskedFor()
    {
        // i % 4 is the column: the left two are red and the right two blue, in both rows.
        using var picture = new Texture("Half red", 4, 2, [.. Enumerable.Range(0, 8).SelectMany(i => i % 4 < 2 ? new byte[] { 255, 0, 0, 255 } : [0, 0, 255, 255])]);
        var file = Path.Combine(DataFolder, "photo.png");
        var ends = new List<bool>();

        RenderTextureHelper.SaveTextureToFile(picture, file, 2, 1, done: ends.Add);
        var saved = PngReader.Read(File.ReadAllBytes(file), "saved");
        // Halved to 2 by 1, the left pixel is red and the right one blue. Channels + 2 is the blue
        // byte of the second pixel, with or without alpha in the file.
        Assert.That((saved.Width, saved.Height, saved.Pixels[0], saved.Pixels[saved.Channels + 2]), Is.EqualTo((2, 1, 255, 255)));

        // The format's name is appended to the path, as in "photo.pngEXR", so no file overwrites
        // another.
        foreach (var format in new[] { EXR, JPG, TGA })
            RenderTextureHelper.SaveTextureToFile(picture, file + format, fileFormat: format, done: ends.Add);
        Assert.That(ends, Is.EqualTo(new[] { true, true, true, true }));
    }

    [Test]
    public void WhatCannotBeSavedIsToldOnce()
    {
        using var picture = new Texture("Dot", 1, 1, new byte[4]);
        var ends = new List<bool>();

        RenderTextureHelper.SaveTextureToFile(null, Path.Combine(DataFolder, "none.png"), done: ends.Add);
        // The folder "no" has not been created, so the write fails and must answer false.
        RenderTextureHelper.SaveTextureToFile(picture, Path.Combine(DataFolder, "no", "folder.png"), done: ends.Add);
        using var target = new TargetTexture("Unseen", 4, 4);
        RenderTextureHelper.SaveTextureToFile(target, Path.Combine(DataFolder, "unseen.png"), done: ends.Add);
        // Leaves time for an answer that comes late, and for a second one that should not come.
        Steps(5);

        Assert.That(ends, Is.EqualTo(new[] { false, false, false }));
    }
}
