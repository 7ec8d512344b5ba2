using Halvik;
using Template;

namespace Game;

/// <summary>Raids against other bases: how strong the player is, whom he may raid today, and when he may be raided himself.</summary>
public partial class PVPManager
{
    private const string PowerKey = "pvp_player_power", TrophiesKey = "pvp_player_trophies", ShieldKey = "pvp_user_shield_time", RefreshKey = "pvp_last_refresh";
    private const string HasRaidedKey = "pvp_player_has_raided", HasRaidedSinceKey = "pvp_player_has_raided_since_last_attack", PlayersKey = "pvp_players", ResultKey = "pvp_unsettled_result";

    private IdleGameManager gameManager = null!;
    private MetaDataStorageIdlePVPSettings pvpSettings = null!;

    /// <summary>Other rivals, or another state of one, or the player was beaten.</summary>
    public event Action? OnStatusChanged;

    /// <summary>So many special troops are there now.</summary>
    public event Action<int>? OnPowerChanged;

    private SaveGameManager Save => gameManager.SaveGameManager;

    public void Setup(IdleGameManager gameManager)
    {
        this.gameManager = gameManager;
        pvpSettings = gameManager.MetaDataStorage.GetSingleDataStorage<MetaDataStorageIdlePVPSettings>()!;
        LoadPlayers();
    }

    // ---- The player ----

    public int PlayerPower
    {
        get => Math.Max(0, Save.GetInt(PowerKey));
        set
        {
            Save.SetInt(PowerKey, value);
            OnPowerChanged?.Invoke(value);
        }
    }

    /// <summary>Fights in every raid and is never lost.</summary>
    public int PlayerPowerBonus => gameManager.GetCapacity(IdleUpgrade.RaidHQPowerBonus);

    public int PlayerTrophies
    {
        get => Math.Max(0, Save.GetInt(TrophiesKey, pvpSettings.startUserTrophy));
        set => Save.SetInt(TrophiesKey, Math.Max(value, pvpSettings.minUserTrophy));
    }

    /// <summary>When the player was last beaten, on the steady clock; 0 if that no longer counts.</summary>
    public double ShieldTime
    {
        get => Save.GetDouble(ShieldKey);
        set => Save.SetDouble(ShieldKey, value);
    }

    public bool hasPlayerStartedRaid
    {
        get => Save.GetBoolean(HasRaidedKey);
        set => Save.SetBoolean(HasRaidedKey, value);
    }

    public bool hasPlayerStartedRaidSinceLastAttacked
    {
        get => Save.GetBoolean(HasRaidedSinceKey);
        set => Save.SetBoolean(HasRaidedSinceKey, value);
    }

    /// <summary>Who never raided is left alone.</summary>
    public bool CheckPlayerCanBeAttacked(float timeOffline) => PlayerPower + PlayerPowerBonus > 0
        && (hasPlayerStartedRaidSinceLastAttacked && timeOffline > pvpSettings.offlineAttackTime || hasPlayerStartedRaid && timeOffline > pvpSettings.attackGracePeriod);

    public void PlayerDefeated()
    {
        ShieldTime = ShieldBegins;
        OnStatusChanged?.Invoke();
    }

    /// <summary>0 would mean that there is no shield.</summary>
    private static double ShieldBegins => Math.Max(SteadyTime.Now, 1);
}
