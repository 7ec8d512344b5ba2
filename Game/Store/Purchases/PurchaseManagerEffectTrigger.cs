using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>Reports the pieces of another burst to the effect that it belongs to.</summary>
public class PurchaseManagerEffectTrigger : UiPrefabInstance
{
    public PurchaseManagerEffect? purchaseManagerEffect;

    protected override void CreateHook()
    {
        purchaseManagerEffect = purchaseManagerEffect.Live ?? Object.GetAbove<PurchaseManagerEffect>();
        if (Object.Get<SpriteBurst>().Live is { } burst)
            burst.PieceHasArrived += () => purchaseManagerEffect.Live?.OnParticleCollision();
    }
}
