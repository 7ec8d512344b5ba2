using Engine;

namespace Content.Store;

/// <summary>Many pieces at once.</summary>
public sealed class Shower : SpriteBurst, IParticles
{
    void IParticles.Play() => Play(24);
}
