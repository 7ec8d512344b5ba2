namespace Engine;

/// <summary>Colliders, ray casts, triggers and simple bodies.</summary>
public sealed class PhysicsWorld
{
    internal void Step()
    {
    }

    internal void ReportTriggers()
    {
    }
}
