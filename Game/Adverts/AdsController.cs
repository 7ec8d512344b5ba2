using Engine;
using Template;

namespace Game;

/// <summary>Offers boosts for videos in the world. It offers nothing yet.</summary>
public class AdsController : Component
{
    public void Setup(IdleTemplateGameManager gameManager)
    {
    }

    public void SetupCrate(RVCrate? crate)
    {
    }

    public void Reset()
    {
    }

    public void OnQueueBusy(AreaId areaId, int queueing, int spaces)
    {
    }

    public void OnRVVehicleTap(RVVehicle vehicle)
    {
    }

    public void ForcePowerUp(MetaDataStorageRewardedVideo.Type type, float value)
    {
    }
}
