/*
 * Lets the children of its object hop in turn, on the real clock. StartHook notes where each
 * stands, FrameHook lifts it from there, and DisableHook puts it back.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Recruits hop one after the other while they wait.</summary>
public class MarchInPlace : Component
{
    private const float HopSeconds = .35f, SecondsApart = .12f, RoundSeconds = 2.4f, Height = 14;

    private readonly List<(BoxTransform Box, Vector2 Ground)> recruits = [];

    protected override void StartHook()
    {
        foreach (var child in Object.Children)
            recruits.Add((((Box)child).BoxTransform, ((Box)child).BoxTransform.AnchoredPosition));
    }

    protected override void DisableHook()
    {
        foreach (var (box, ground) in recruits)
            box.AnchoredPosition = ground;
    }

    protected override void FrameHook()
    {
        for (var i = 0; i < recruits.Count; i++)
        {
            // Recruit 2 at .415 s: (.415 - .24 + 2.4) % 2.4 = .175, so part is .5 and the hop is
            // at its top, 14. From part 1 on it stands until the round ends.
            var part = (float)((Host.Clock.Real - i * SecondsApart + RoundSeconds) % RoundSeconds) / HopSeconds;
            recruits[i].Box.AnchoredPosition = recruits[i].Ground + new Vector2(0, part < 1 ? MathF.Sin(part * MathF.PI) * Height : 0);
        }
    }
}
