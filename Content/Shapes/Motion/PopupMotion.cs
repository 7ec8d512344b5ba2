using Engine;

namespace Content;

/// <summary>The screen dims, and a frame bounces in. As long as it stands there, the tiles behind it are gone.</summary>
public class PopupMotion : ScreenMotion
{
    private const double Dims = .15, Bounces = .25, Leaves = .12;
    private const float Smallest = .8f;

    /// <summary>What bounces. Without it everything just fades in.</summary>
    public Box? frame;

    /// <summary>Another popup lies over this one, or is gone again: one at a time is enough to look at.</summary>
    public void Cover(bool covered) => Tween.Alpha(Group, covered ? 0 : 1, Leaves).InRealTime();

    protected override void CreateHook()
    {
        base.CreateHook();
        if (frame.Live is not null)
            Object.Add(new Nightfall { ground = Group });
    }

    protected override void Arrive()
    {
        Group.alpha = 0;
        Tween.Alpha(Group, 1, Dims).InRealTime();
        if (frame.Live is not { } bouncing)
            return;
        bouncing.Transform.LocalScale = new(Smallest, Smallest, 1);
        Tween.Scale(bouncing.Transform, 1, Bounces).With(Ease.BackOut).InRealTime();
    }

    protected override Tween Depart() => Tween.Alpha(Group, 0, Leaves).InRealTime();
}
