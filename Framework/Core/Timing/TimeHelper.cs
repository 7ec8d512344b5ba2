using Engine;

namespace Halvik.Helper;

public static class TimeHelper
{
    private const float MaximumDeltaTime = 0.06666667f;

    /// <summary>The real time of the last frame, capped so that one long frame makes no animation jump.</summary>
    public static float CappedUnscaledDeltaTime => MathfHelper.Min((float)Host.Clock.UnscaledDelta, MaximumDeltaTime);
}
