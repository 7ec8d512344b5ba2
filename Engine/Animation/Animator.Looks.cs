/*
 * Turns the phases that time has reached into visible movement, in two ways. After time has
 * passed, WriteValues adds each layer's clips to the mixer by weight and then writes them
 * together. WritePose works on demand and lays the layers' figure poses over the pose handed in.
 * Both take a state's pair of clips from Blend.
 */
namespace Engine;

// What an animator shows: the pose of a figure, and the things below that its clips move.
public sealed partial class Animator
{
    private void WriteValues()
    {
        for (var layer = 0; layer < runCount; layer++)
        {
            ref readonly var run = ref RunOf(layer);
            var weight = controller!.Layers[layer].Weight;
            var next = run.IsFading ? run.FadePart : 0;
            // With a layer weight of .8 and a FadePart of .25, Now gets .6 and Next .2.
            WriteValues(run.Now, weight * (1 - next));
            WriteValues(run.Next, weight * next);
        }
        mixer!.Write();
    }

    private void WriteValues(in StateRun playing, float weight)
    {
        if (playing.State is not { } state || weight <= 0 || state.Clips.Count == 0)
            return;
        var blend = Blend(state);
        var first = (int)blend;
        mixer!.Add(state.Clips[first], playing.Phase, weight * (1 - (blend - first)));
        if (blend > first)
            mixer.Add(state.Clips[first + 1], playing.Phase, weight * (blend - first));
    }

    public void WritePose(ref FigurePose pose)
    {
        // Seconds still owed by the list must reach the phases first, or the pose would lag
        // behind.
        Start();
        Settle();
        for (var layer = 0; layer < runCount; layer++)
        {
            ref readonly var run = ref RunOf(layer);
            if (!PoseOf(run.Now, out var here))
            {
                // Only the incoming state has a pose, so it fades in over what lies beneath.
                if (run.IsFading && PoseOf(run.Next, out here))
                    pose = FigurePose.Mix(pose, here, run.FadePart * controller!.Layers[layer].Weight);
                continue;
            }
            if (run.IsFading && PoseOf(run.Next, out var next))
                here = FigurePose.Mix(here, next, run.FadePart);
            var weight = layer == 0 ? 1 : controller!.Layers[layer].Weight;
            pose = weight >= 1 ? here : FigurePose.Mix(pose, here, weight);
        }
    }

    private bool PoseOf(in StateRun playing, out FigurePose pose)
    {
        pose = default;
        if (playing.State is not { } state || playing.Lead is not { HasPose: true })
            return false;
        var blend = Blend(state);
        var first = (int)blend;
        state.Clips[first].PoseAt(playing.Phase, out pose);
        if (blend > first)
        {
            state.Clips[first + 1].PoseAt(playing.Phase, out var second);
            pose = FigurePose.Mix(pose, second, blend - first);
        }
        return true;
    }

    /// <summary>
    /// 1.25 gives clip 1 three quarters and clip 2 one quarter; at the last clip the result is
    /// whole, so callers never read past the end. They rule out states without clips, for which
    /// Math.Clamp would throw.
    /// </summary>
    private float Blend(AnimatorState state) => state.BlendParameter < 0 ? 0 : Math.Clamp(values[state.BlendParameter], 0, state.Clips.Count - 1);
}
