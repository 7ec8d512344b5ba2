namespace Engine;

/// <summary>A figure in a set piece: the clips of the animator above it say how it moves. It passes softly from one motion to the next.</summary>
public sealed class Actor : Component, IPoseSource
{
    private const double FadeSeconds = .2;

    private AnimationClip? motion, before;
    private double phase, phaseBefore, changedAt;

    public void Show(AnimationClip clip, double atPhase)
    {
        if (!ReferenceEquals(clip, motion))
            (before, phaseBefore, changedAt) = (motion, phase, Host.Clock.Time);
        motion = clip;
        phase = atPhase;
    }

    public void WritePose(ref FigurePose pose)
    {
        if (motion == null)
            return;
        motion.PoseAt(phase, out pose);
        var part = (Host.Clock.Time - changedAt) / FadeSeconds;
        if (before == null || part >= 1)
            return;
        before.PoseAt(phaseBefore, out var old);
        pose = FigurePose.Mix(old, pose, (float)part);
    }
}
