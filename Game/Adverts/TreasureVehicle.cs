using Engine;
using Template;

namespace Game;

/// <summary>Brings coins and waits to be tapped.</summary>
public abstract class TreasureVehicle : RVVehicle
{
    private const float LeastPart = .5f;

    [Needed] public SceneObject tapCollider = null!;

    /// <summary>The load, as a time of offline pay.</summary>
    private int seconds;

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
        seconds = DrawLoad(gameManager.GetRewardedVideoData(Kind));
        Amount = 0;
        Reckon();
        tapCollider.Active = true;
        var offers = gameManager.AdsController!;
        offers.Show(Kind, offers.powerupButtons, float.PositiveInfinity, false, false);
    }

    /// <summary>What the load is worth by now, for it may have waited while the base grew. It never loses value.</summary>
    public void Reckon() => Amount = Math.Max(Amount, Math.Truncate(gameManager.GetOfflineReward(seconds) * gameManager.GetHardCurrencyMultiplier(Bonus)));

    protected override void Left()
    {
    }

    public override void Leave()
    {
        base.Leave();
        tapCollider.Active = false;
    }
}
