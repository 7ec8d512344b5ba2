using Engine;
using Template;

namespace Game;

/// <summary>Brings coins and waits to be tapped.</summary>
public abstract class TreasureVehicle : RVVehicle
{
    private const float LeastPart = .25f;

    [Needed] public SceneObject tapCollider = null!;

    protected abstract MetaDataStorageRewardedVideo.Type Kind { get; }

    /// <summary>The gem upgrade that makes its load larger.</summary>
    protected abstract string Bonus { get; }

    public override void Setup(IdleTemplateGameManager gm)
    {
        base.Setup(gm);
        tapCollider.Active = false;
    }

    /// <summary>Seconds of pay, at least a part of the sheet's.</summary>
    internal static int DrawLoad(MetaDataStorageRewardedVideo video) => (int)MathF.Round(Chance.Range(LeastPart, 1) * video.multiplier);

    public abstract void TriggerCollectVFX();

    protected override void Arrived()
    {
        Amount = Math.Truncate(gameManager.GetOfflineReward(DrawLoad(gameManager.GetRewardedVideoData(Kind))) * gameManager.GetHardCurrencyMultiplier(Bonus));
        tapCollider.Active = true;
        var offers = gameManager.AdsController!;
        offers.Show(Kind, offers.powerupButtons, float.PositiveInfinity, false, false);
    }

    protected override void Left()
    {
    }

    public override void Leave()
    {
        base.Leave();
        tapCollider.Active = false;
    }
}
