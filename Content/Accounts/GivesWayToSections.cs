using Engine;

namespace Content.Accounts;

/// <summary>The first page of the panel fades while one of its sections comes in, and returns with its end.</summary>
public class GivesWayToSections : Component
{
    [Needed] public CanvasGroup first = null!;
    [Needed] public CanvasGroup[] sections = [];

    protected override void LateFrameHook()
    {
        var covered = 0f;
        foreach (var section in sections)
        {
            if (section.Object.Active)
                covered = Math.Max(covered, section.alpha);
        }
        first.alpha = 1 - covered;
    }
}
