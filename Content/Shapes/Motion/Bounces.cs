/*
 * Registers short clips that do not loop as resources, each under a path made from its name. Sizes
 * and Turns add their keys to a clip and return it, so nesting them gives one clip both movements.
 * Each movement begins and ends at rest, which leaves the box as it was.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Short movements that call for attention. A box stands after each as it stood before.</summary>
public static class Bounces
{
    public static void Register()
    {
        Clip("default", .3f, clip => Sizes(clip, 1.15f));
        Clip("highlight", .2f, clip => Sizes(clip, 1.25f));
        Clip("alert", .5f, clip => Turns(Sizes(clip, 1.2f), 6, 3));
        Clip("attract", .8f, clip => clip.Scale("", (0, Vector3.One), (.15f, Size(1.12f)), (.3f, Vector3.One), (.45f, Size(1.12f)), (.6f, Vector3.One), (.8f, Vector3.One)));
        Clip("wiggle", .45f, clip => Turns(clip, 7, 3));
        Clip("sassywiggle", .7f, clip => Turns(Sizes(clip, 1.12f), 12, 4));
    }

    private static void Clip(string name, float seconds, Func<AnimationClip, AnimationClip> draw)
    {
        var path = "animation_bounce_" + name;
        Host.Resources.Register("Animation/" + path, () => draw(new AnimationClip(path, seconds, loops: false)));
    }

    /// <summary>
    /// Swells quickly and settles more slowly: the peak comes at 40% of the length, for "default"
    /// at 0.12 of 0.3 seconds.
    /// </summary>
    private static AnimationClip Sizes(AnimationClip clip, float largest) =>
        clip.Scale("", (0, Vector3.One), (clip.Length * .4f, Size(largest)), (clip.Length, Vector3.One));

    /// <summary>To and fro, less each time.</summary>
    private static AnimationClip Turns(AnimationClip clip, float degrees, int times)
    {
        // The first and last keys keep a turn of zero. With 7 degrees and 3 times there are seven
        // keys, and the five between them turn by 6, -5, 4, -3 and 2 degrees.
        var keys = new (float, Vector3)[times * 2 + 1];
        for (var i = 1; i < keys.Length - 1; i++)
            keys[i] = (clip.Length * i / (keys.Length - 1), new Vector3(0, 0, (i % 2 == 0 ? -degrees : degrees) * (1 - (float)i / keys.Length)));
        // The loop leaves out the last key, which would otherwise stay at time zero.
        keys[^1].Item1 = clip.Length;
        return clip.Turn("", keys);
    }

    private static Vector3 Size(float size) => new(size, size, 1);
}
