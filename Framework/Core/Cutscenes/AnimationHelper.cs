using Engine;
using Halvik.Maths;

namespace Halvik;

/// <summary>Looks at moments of a clip without playing it. It moves the clip's object, so take a copy that nobody sees.</summary>
public static class AnimationHelper
{
    /// <summary>The way of a clip's object as a curve. Its forward direction is the way's direction.</summary>
    public static HermiteSpline3 ConvertAnimationToHermiteSpline(ClipPlayer animation, string clipName, int numSamples)
    {
        var state = animation[clipName] ?? throw new ArgumentException($"'{animation.Path}' has no clip '{clipName}'.", nameof(clipName));
        state.Speed = 0;
        animation.Play(clipName);
        var nodes = new List<HermiteSpline3.Node>(numSamples + 1);
        float normalisedTime = 0, time = 0;
        for (var i = 0; i <= numSamples; i++)
        {
            state.Time = time;
            animation.Sample();
            nodes.Add(new(animation.Transform.Position, animation.Transform.Forward, normalisedTime));
            normalisedTime += 1f / numSamples;
            time += state.Clip.Length / numSamples;
        }
        return new HermiteSpline3(nodes);
    }

    public static void SampleAnimationNormalizedTime(
        ClipPlayer animation, ClipPlayer.PlayedClip animationState, float normalizedSampleTime, bool stopAnimationAfterSample = true) =>
        SampleAnimationTime(animation, animationState, normalizedSampleTime * animationState.Clip.Length, stopAnimationAfterSample);

    public static void SampleAnimationTime(ClipPlayer animation, ClipPlayer.PlayedClip animationState, float sampleTime, bool stopAnimationAfterSample = true)
    {
        animation.Play(animationState.Clip.Name);
        animationState.Time = sampleTime;
        animation.Sample();
        if (stopAnimationAfterSample)
            animation.Stop();
    }
}
