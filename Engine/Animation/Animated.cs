/*
 * Lets clips drive positions, colours, single numbers and switches through one shape, the four
 * floats of a Vector4. An AnimatedValue says how to read and write them on a part of type T; a
 * Track joins it to a path and its curves. Callers use the untyped Track: FindTarget gives the
 * target, At the numbers for a time, and Write puts them there.
 */
using System.Numerics;

namespace Engine;

/// <summary>Up to four numbers of a part that clips may drive, with the way to read and to write them.</summary>
public sealed class AnimatedValue<T>(Func<T, Vector4> read, Action<T, Vector4> write) where T : class
{
    internal readonly Func<T, Vector4> Read = read;
    internal readonly Action<T, Vector4> Write = write;

    /// <summary>
    /// A single number travels in X; the other three are 0 when read and ignored when written.
    /// </summary>
    public AnimatedValue(Func<T, float> read, Action<T, float> write) : this(part => new Vector4(read(part), 0, 0, 0), (part, value) => write(part, value.X))
    {
    }
}

/// <summary>The values that clips drive most.</summary>
public static class Animated
{
    public static readonly AnimatedValue<Transform> Position = new(t => new Vector4(t.LocalPosition, 0), (t, value) => t.LocalPosition = value.AsVector3());
    /// <summary>
    /// Each angle has a curve of its own that knows nothing of a circle: keys at 350 and 10 turn
    /// back through 180, while 350 and 370 go the short way.
    /// </summary>
    public static readonly AnimatedValue<Transform> Rotation = new(t => new Vector4(t.LocalEulerAngles, 0), (t, value) => t.LocalEulerAngles = value.AsVector3());
    public static readonly AnimatedValue<Transform> Scale = new(t => new Vector4(t.LocalScale, 0), (t, value) => t.LocalScale = value.AsVector3());

    /// <summary>Of a box of the interface.</summary>
    public static readonly AnimatedValue<BoxTransform> Size = new(t => t.SizeDelta.AsVector4(), (t, value) => t.SizeDelta = value.AsVector2());
    public static readonly AnimatedValue<BoxTransform> AnchoredPosition = new(t => t.AnchoredPosition.AsVector4(), (t, value) => t.AnchoredPosition = value.AsVector2());
    public static readonly AnimatedValue<Graphic> Colour = new(g => g.colour.ToVector(), (g, value) => g.colour = new Colour(value.X, value.Y, value.Z, value.W));
    public static readonly AnimatedValue<CanvasGroup> Alpha = new(g => g.alpha, (g, value) => g.alpha = value);
    public static readonly AnimatedValue<Picture> Fill = new(p => p.fillAmount, (p, value) => p.fillAmount = value);

    /// <summary>
    /// Any number can arrive here, so .5 is the border: .49 switches the object off, .5 switches it
    /// on.
    /// </summary>
    public static readonly AnimatedValue<SceneObject> Active = new(o => o.Active ? 1 : 0, (o, value) => o.Active = value >= .5f);
}

/// <summary>One value of one part, driven over a clip's time.</summary>
internal abstract class Track(string path, Curve[] curves)
{
    public readonly string Path = path;

    public abstract object Value { get; }

    public abstract object? FindTarget(SceneObject place);

    public abstract Vector4 Read(object target);

    public abstract void Write(object target, Vector4 value);

    /// <summary>
    /// Numbers without a curve stay 0: three curves leave W at 0, which matters for a colour, where
    /// W is written too. A fifth curve would be out of the vector's range.
    /// </summary>
    public Vector4 At(float time)
    {
        Vector4 value = default;
        for (var i = 0; i < curves.Length; i++)
            value[i] = curves[i].At(time);
        return value;
    }
}

internal sealed class Track<T>(string path, AnimatedValue<T> value, Curve[] curves) : Track(path, curves) where T : class
{
    public override object Value => value;

    /// <summary>
    /// A SceneObject is the place itself and not a component on it, so Get would be the wrong
    /// question for Active.
    /// </summary>
    public override object? FindTarget(SceneObject place) => typeof(T) == typeof(SceneObject) ? place : place.Get<T>();

    /// <summary>
    /// The target must come from this track's FindTarget, with null sorted out before; an object of
    /// another type fails at the cast, here and in Write.
    /// </summary>
    public override Vector4 Read(object target) => value.Read((T)target);

    public override void Write(object target, Vector4 numbers) => value.Write((T)target, numbers);
}
