using Engine;

namespace Content;

/// <summary>A counter's icon, where rewards of its kind arrive.</summary>
public class RewardGoal : Component
{
    private const double Swells = .1;

    public string kind = "";

    /// <summary>The counter that lies on top, if any is shown.</summary>
    public static RewardGoal? For(string kind) => Host.Scenes.FindAll<RewardGoal>().FindLast(goal => goal.kind == kind);

    public void Receive() =>
        Tween.Scale(Transform, 1.25f, Swells).With(Ease.QuadOut).InRealTime().Then(() => Tween.Scale(Transform, 1, Swells).With(Ease.QuadIn).InRealTime());
}
