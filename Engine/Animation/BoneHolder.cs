using System.Numerics;

namespace Engine;

/// <summary>Stays with a part of the figure above it, so that a pack, a mask or a rifle can hang below.</summary>
public sealed class BoneHolder : Component
{
    /// <summary>The child of the right hand's bone that held things hang below. It lies along the hand.</summary>
    public const string Grip = "Grip";

    public FigurePart part;

    private Figure? figure;

    /// <summary>The holder of that part below the figure's object, made at the first asking.</summary>
    public static SceneObject Of(Figure figure, FigurePart part)
    {
        foreach (var child in figure.Object.Children)
        {
            if (child.Get<BoneHolder>().Live is not { } known || known.part != part)
                continue;
            known.Follow();
            return child;
        }
        var holder = new SceneObject(part.ToString()) { new BoneHolder { part = part }.As(out var bone) };
        if (part == FigurePart.RightForearm)
            holder.Add(new SceneObject(Grip, new At(new Vector3(0, -Skeleton.Forearm, 0), Angles.Turn(90, 0), Vector3.One)));
        figure.Object.Add(holder);
        bone.Follow();
        return holder;
    }

    protected override void LateFrameHook()
    {
        // Whoever has put his rifle away keeps the holder, and there are hundreds of them.
        if (HoldsSomething)
            Follow();
    }

    private bool HoldsSomething
    {
        get
        {
            var below = Object.Children;
            return part == FigurePart.RightForearm && below.Count == 1 ? below[0].Children.Count > 0 : below.Count > 0;
        }
    }

    private void Follow()
    {
        figure = figure.Live ?? Object.Parent.Live?.Get<Figure>();
        if (figure == null || !Matrix4x4.Decompose(figure.Bone(part), out var scale, out var turn, out var place))
            return;
        Transform.Position = place;
        Transform.Rotation = turn;
        Transform.LocalScale = scale;
    }
}
