namespace Engine;

/// <summary>Short-lived things in the air: particles, trails, lines.</summary>
public sealed class Effects
{
}
