using Engine;

namespace Halvik;

/// <summary>Seconds since the device started, sleep included. Changing the device's date does not touch it.</summary>
public static class SteadyTime
{
    public static double Now => Host.Clock.Steady;
}
