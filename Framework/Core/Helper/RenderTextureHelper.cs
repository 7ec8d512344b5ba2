/*
 * Writes a texture to an image file, with an optional change of size. SaveTextureToFile first gets
 * hold of readable pixels: a TargetTexture is read back, at once or later, while another texture
 * is used as it is. The nested Save and Write then resize, encode and store the picture and report
 * the outcome. Pictures made on the way belong to this code and are disposed here; the caller's
 * source is left alone.
 */
using Engine;

namespace Halvik.Helper;

/// <summary>Saves pictures, also those that only the graphics card knows.</summary>
public static class RenderTextureHelper
{
    public enum SaveTextureFileFormat
    {
        EXR = 0,
        JPG = 1,
        PNG = 2,
        TGA = 3,
    }

    /// <summary>Without a size the picture keeps its own. What has been written, or that nothing was, comes to <paramref name="done"/>.</summary>
    public static void SaveTextureToFile(
        Texture? source, string filePath, int width = -1, int height = -1, SaveTextureFileFormat fileFormat = SaveTextureFileFormat.PNG,
        int jpgQuality = 95, bool asynchronous = true, Action<bool>? done = null)
    {
        // A missing source takes this branch too and ends with false for the callback. The
        // asynchronous flag matters just for a TargetTexture; here the file is written before the
        // method returns.
        if (source is not TargetTexture target)
        {
            Save(source, isOurs: false);
        }
        else if (asynchronous)
        {
            // The method returns before the file exists, so a caller that needs the file has to
            // wait for the callback.
            target.ReadBackAsync().HasEnded += request => Save(request.Picture, isOurs: true);
        }
        else
        {
            Save(target.ReadBack(), isOurs: true);
        }

        void Save(Texture? picture, bool isOurs)
        {
            // A picture without pixels in main memory counts as not written, and no file is
            // touched.
            var isWritten = picture?.Pixels is not null && Write(picture);
            // The read-back copy is gone before the callback runs.
            if (isOurs)
                picture?.Dispose();
            done?.Invoke(isWritten);
        }

        bool Write(Texture picture)
        {
            // One negative measure is enough to keep the picture's own size: 512 by -1 does not
            // scale to a width of 512.
            var sized = width < 0 || height < 0 || width == picture.Width && height == picture.Height ? picture : Resized(picture, width, height);
            try
            {
                File.WriteAllBytes(filePath, Encode(sized, fileFormat, jpgQuality));
                return true;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ArgumentException)
            {
                Host.Log.Warning($"The picture could not be saved as '{filePath}': {exception.Message}");
                return false;
            }
            finally
            {
                // Resized returns a new texture, while an unchanged size passes the same one
                // through. That one must survive here, since Save or the caller still owns it.
                if (sized != picture)
                    sized.Dispose();
            }
        }
    }

    private static byte[] Encode(Texture picture, SaveTextureFileFormat format, int jpgQuality)
    {
        switch (format)
        {
            case SaveTextureFileFormat.EXR: return ExrWriter.Write(picture);
            case SaveTextureFileFormat.JPG: return JpegWriter.Write(picture, jpgQuality);
            case SaveTextureFileFormat.TGA: return TgaWriter.Write(picture);
            // PNG ends here, as does a value outside the enum.
            default:
                using (var file = new MemoryStream())
                {
                    PngWriter.Write(picture, file);
                    return file.ToArray();
                }
        }
    }

    /// <summary>Each new pixel is the mean of those it covers, or lies between its neighbours where the picture grows.</summary>
    private static Texture Resized(Texture picture, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        float stepX = (float)picture.Width / width, stepY = (float)picture.Height / height;
        // Samples for each new pixel, at least one. From 100 to 40 pixels the step is 2.5 and 3
        // samples are taken; from 100 to 200 the step is 0.5 and one is enough.
        int acrossEach = Math.Max(1, (int)MathF.Ceiling(stepX)), downEach = Math.Max(1, (int)MathF.Ceiling(stepY));
        // Rows can run in parallel because each writes its own stretch of the array.
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++)
            {
                var sum = new Colour(0, 0, 0, 0);
                for (var j = 0; j < downEach; j++)
                {
                    for (var i = 0; i < acrossEach; i++)
                    {
                        // Samples are spread evenly over the new pixel, and the half taken off
                        // turns a distance from the edge into a position between pixel centres.
                        // From 100 to 50 pixels, x = 0 samples at 0 and 1, exactly the two pixels
                        // it covers.
                        var colour = Between(picture, (x + (i + .5f) / acrossEach) * stepX - .5f, (y + (j + .5f) / downEach) * stepY - .5f);
                        // Clear pixels have no say in the colour.
                        sum = new Colour(sum.R + colour.R * colour.A, sum.G + colour.G * colour.A, sum.B + colour.B * colour.A, sum.A + colour.A);
                    }
                }
                // Colour is divided by the summed alpha, alpha by the number of samples. One
                // opaque red and one clear sample give pure red at half alpha. The test for zero
                // avoids dividing by it.
                var whole = sum.A == 0 ? Colour.Clear : new Colour(sum.R / sum.A, sum.G / sum.A, sum.B / sum.A, sum.A / (acrossEach * downEach));
                BitConverter.TryWriteBytes(pixels.AsSpan((y * width + x) * 4), whole.ToBytes());
            }
        });
        return new Texture(picture.Name, width, height, pixels);
    }

    /// <summary>
    /// Blends the four pixels around a position. Floor, unlike a cast, rounds -0.25 down to -1,
    /// which keeps the weight within 0 to 1 at .75. Pixel is therefore also asked for places just
    /// outside the picture.
    /// </summary>
    private static Colour Between(Texture picture, float x, float y)
    {
        int left = (int)MathF.Floor(x), top = (int)MathF.Floor(y);
        return Colour.Mix(
            Colour.Mix(picture.Pixel(left, top), picture.Pixel(left + 1, top), x - left),
            Colour.Mix(picture.Pixel(left, top + 1), picture.Pixel(left + 1, top + 1), x - left), y - top);
    }
}
