using Engine;
using Template;

namespace Game;

/// <summary>Brings a crowd of recruits, lets them off and leaves a while later.</summary>
public abstract class RecruitCarrier : RVVehicle
{
    private const float StaySeconds = 10;

    [Needed] public CharacterSpawner characterSpawner = null!;

    private float time;
    private float? overrideAmount;

    /// <summary>How many a video brings. The wheel sends a number of its own.</summary>
    public int Load => (int)(gameManager.GetRewardedVideoData(MetaDataStorageRewardedVideo.Type.RecruitsCargo).multiplier + gameManager.GetHardCurrencyOffset("rv_boatcapacity"));

    /// <summary>Reading it also sets the spawner.</summary>
    public override double Amount
    {
        get => characterSpawner.NumberToSpawn = (int)(overrideAmount ?? Load);
    }

    public override void Go(float? overrideValue = null)
    {
        overrideAmount = overrideValue;
        base.Go(overrideValue);
    }

    protected override void Arrived()
    {
        time = 0;
        enabled = true;
        characterSpawner.NumberToSpawn = (int)Amount;
        characterSpawner.Spawn();
    }

    protected override void Left()
    {
    }

    protected override void FrameHook()
    {
        if (characterSpawner.Spawning)
            return;
        if (time >= StaySeconds)
        {
            Leave();
            enabled = false;
        }
        time += Host.Clock.DeltaF;
    }
}
