using Engine;
using Halvik;
using Template;

namespace Game;

/// <summary>The rivals. New ones come with each day; who was beaten hides behind a shield until he is strong again.</summary>
public partial class PVPManager
{
    /// <summary>As many as the map has islets for.</summary>
    public const int Places = 32;

    public class PVPPlayer : IRecord
    {
        public string playerTag = "";
        public int power, targetPower, trophy;
        public double shieldTime, currencyWin, currencyLoss;
        public int trophyWin, trophyLoss;
        public bool skull;
    }

    /// <summary>Those for whom this version has no place on the map. They stay in the save until the day ends.</summary>
    private readonly Dictionary<int, PVPPlayer> strays = [];

    /// <summary>By their places on the map.</summary>
    public Dictionary<int, PVPPlayer> Players { get; private set; } = [];

    private DateTime LastRefresh
    {
        get => Save.GetLong(RefreshKey) is var ticks && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks ? new DateTime(ticks, DateTimeKind.Utc) : default;
        set => Save.SetLong(RefreshKey, value.Ticks);
    }

    public void LoadPlayers()
    {
        Players = Save.GetDictionary<int, PVPPlayer>(PlayersKey) ?? [];
        strays.Clear();
        foreach (var (place, rival) in Players.ToArray())
        {
            if (place is < 0 or >= Places || rival is null)
            {
                Host.Log.Warning($"The save has a rival at the place {place}, which does not exist. He is left out.");
                Players.Remove(place);
                if (rival is not null)
                    strays[place] = rival;
                continue;
            }
            (rival.power, rival.targetPower, rival.trophy) = (Math.Max(rival.power, 0), Math.Max(rival.targetPower, 0), Math.Max(rival.trophy, 0));
            (rival.currencyWin, rival.currencyLoss, rival.shieldTime) = (Sound(rival.currencyWin), Sound(rival.currencyLoss), Sound(rival.shieldTime));
        }

        static double Sound(double value) => double.IsFinite(value) && value > 0 ? value : 0;
    }

    public void SavePlayers() => Save.SetDictionary(PlayersKey, strays.Count == 0 ? Players : Players.Concat(strays).ToDictionary());

    /// <summary>Whoever shows the rivals asks for it first. A second call at the same moment changes nothing.</summary>
    public void Update()
    {
        var now = SteadyTime.Now;
        var hasChanged = StartDay();
        foreach (var rival in Players.Values)
            hasChanged |= rival.shieldTime > 0 && Recover(rival, now);
        if (hasChanged)
        {
            SavePlayers();
            OnStatusChanged?.Invoke();
        }
        if (ShieldTime > 0 && now - ShieldTime > pvpSettings.attackGracePeriod)
            ShieldTime = 0;
    }

    internal void DebugStartDay()
    {
        LastRefresh = default;
        Update();
    }

    private bool StartDay()
    {
        var today = Host.Clock.Wall;
        if (LastRefresh.Date == today.Date)
            return false;
        LastRefresh = today;
        Players.Clear();
        strays.Clear();
        var names = gameManager.MetaDataStorage.GetDataStorage<MetaDataStorageIdleRaidPlayerNames>();
        for (var i = 0; i < Math.Min(pvpSettings.numberOfEnemies, Places); i++)
            AddPlayer(names);
        return true;
    }

    private bool Recover(PVPPlayer rival, double now)
    {
        var power = rival.power;
        if (rival.shieldTime > ShieldBegins)
        {
            // The machine was started anew, and its clock with it.
            (rival.shieldTime, rival.power) = (ShieldBegins, 0);
            return true;
        }
        var passed = now - rival.shieldTime;
        if (passed > pvpSettings.enemyShieldPeriod)
        {
            (rival.shieldTime, rival.power) = (0, rival.targetPower);
            return true;
        }
        rival.power = Round(Math.Clamp((float)(passed / pvpSettings.enemyShieldPeriod), 0, 1) * rival.targetPower);
        return rival.power != power;
    }

    // ---- New ones ----

    /// <summary>With all places taken he drives somebody out, a shielded one if there is any.</summary>
    public PVPPlayer AddPlayer(List<MetaDataStorageIdleRaidPlayerNames> names)
    {
        var free = Enumerable.Range(0, Places).Where(place => !Players.ContainsKey(place)).ToArray();
        if (free.Length == 0)
            free = [.. Players.Where(other => !GetCanAttackPlayer(other.Value)).Select(other => other.Key)];
        var place = free.Length > 0 ? free[Chance.Range(0, free.Length)] : Chance.Range(0, Places);
        return Players[place] = GeneratePlayer(names, false);
    }

    public PVPPlayer GeneratePlayer(List<MetaDataStorageIdleRaidPlayerNames> names, bool skull)
    {
        var power = GeneratePower(out var modifier);
        var luck = Chance.Range(-pvpSettings.lowerTrophyRange, pvpSettings.upperTrophyRange);
        var trophies = PlayerTrophies;
        return new PVPPlayer
        {
            playerTag = DrawName(names),
            power = power, targetPower = power,
            trophy = Math.Max(Round(luck * trophies + trophies), pvpSettings.startFakePlayerTrophy),
            currencyWin = pvpSettings.winValueBase + pvpSettings.winValueBase * modifier, currencyLoss = pvpSettings.lossValueBase + pvpSettings.lossValueBase * modifier,
            trophyWin = Round(pvpSettings.baseTrophyWin + luck * pvpSettings.baseTrophyWin), trophyLoss = Round(pvpSettings.baseTrophyLoss + luck * pvpSettings.baseTrophyLoss),
            skull = skull,
        };
    }

    /// <summary>No two on the map share a name, unless there are too few.</summary>
    private string DrawName(List<MetaDataStorageIdleRaidPlayerNames> names)
    {
        var free = names.FindAll(one => Players.Values.All(rival => rival.playerTag != one.name));
        if (free.Count == 0)
            free = names;
        return free.Count > 0 ? free[Chance.Range(0, free.Count)].name : gameManager.Localise("loc_idle_battle_enemy");
    }

    /// <summary>Rivals grow with the largest team that the player's house allows, not with the one that he has.</summary>
    public int GeneratePower(out float modifier)
    {
        modifier = Chance.Range(-pvpSettings.lowePowerRange, pvpSettings.upperPowerRange);
        float full = gameManager.GetCapacity(IdleUpgrade.RaidHQCapacity) + PlayerPowerBonus;
        return Math.Max(0, Round(full + modifier * full));
    }

    private static int Round(float value) => (int)MathF.Round(value, MidpointRounding.ToEven);

    // ---- Beaten ones ----

    public void PVPPlayerDefeated(PVPPlayer player)
    {
        player.shieldTime = ShieldBegins;
        player.power = 0;
        player.targetPower = GeneratePower(out _);
        player.trophy = Math.Max(player.trophy - player.trophyLoss, pvpSettings.minFakePlayerTropy);
        SavePlayers();
        OnStatusChanged?.Invoke();
    }

    public bool GetCanAttackPlayer(PVPPlayer player) => player.shieldTime == 0 || SteadyTime.Now - player.shieldTime > pvpSettings.enemyShieldPeriod;

    public int TimeRemainingShielding(PVPPlayer player) => (int)player.shieldTime + (int)pvpSettings.enemyShieldPeriod - (int)SteadyTime.Now;
}
