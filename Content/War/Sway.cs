using Game;

namespace Content;

/// <summary>Waves to and fro, as a pennant does, each in its own time.</summary>
public sealed class Sway : TweenRotate
{
    public Sway()
    {
        (startEulers, endEulers) = (new(0, 0, -14), new(0, 0, 14));
        (playMode, Duration, randomStartFactor) = (PlayMode.PingPongLoop, .45f, true);
    }
}
