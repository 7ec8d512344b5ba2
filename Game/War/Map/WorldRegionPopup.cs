/*
 * Presents one mission at a time and keeps it for the map. Setup stores the game manager and must
 * come before SetRegionData, which writes the texts, decides whether the attack button can be
 * pressed and then announces the mission. CurrentMission stays set afterwards, and it is what the
 * map starts when the player attacks.
 */
using System.Globalization;
using System.Text;
using Engine;
using Halvik.Ui;

namespace Game;

/// <summary>What a mission asks for and what it pays, with the button that starts it.</summary>
public class WorldRegionPopup : Component
{
    private const int MinutesThreshold = 10;

    [Needed] public TextGraphic? zoneName, troops, time, reward;
    [Needed] public CanvasGroup? attackButtonGroup;

    private readonly StringBuilder stringBuilder = new();
    private readonly LabelKeys keys = new("domination");
    private IdleGameManager? gameManager;

    /// <summary>Another mission is shown.</summary>
    public event Action<WarMission>? MissionIsShown;

    public WarMission? CurrentMission { get; private set; }

    public void Setup(IdleGameManager gameManager)
    {
        this.gameManager = gameManager;
        // The first call remembers which labels hold keys, so it has to come before their texts
        // are replaced. Later calls translate from that memory.
        keys.Write(Object, gameManager);
    }

    public void SetRegionData(WarMission mission, bool forceLockAttackButton)
    {
        var game = gameManager!;
        CurrentMission = mission;
        keys.Write(Object, game);
        zoneName!.text = game.Localise(mission.ID, "domination");
        troops!.text = UiManager.ShortValue(mission.RequiredTroops);
        // Longer units have no room for a "0s".
        var threshold = mission.Duration % 60 == 0 && !TimeUnits.Usual.AreLetters ? 0 : MinutesThreshold;
        // With units that are not letters, 300 seconds give the threshold 0 and 90 seconds give
        // 10. With letters it is 10 for both.
        UiManager.FormatTimeDynamic(stringBuilder, (float)mission.Duration, threshold);
        time!.text = stringBuilder.ToString();
        var prefix = mission.RewardType == WarMission.Reward.Hard ? game.GetWorldHardCurrencyPrefix(game.World) : game.GetWorldCurrencyPrefix(game.World);
        reward!.text = string.Format(CultureInfo.InvariantCulture, game.Localise("loc_domination_conquer_to_earn"), prefix, UiManager.ShortValue(mission.GetCurrentRewardAmount(game)));
        // The caller's lock comes on top of the mission's own state: the map sets it while any
        // mission is running.
        attackButtonGroup!.interactable = mission.CurrentState != WarMission.State.InProgress && game.WarController!.GetAreDependenciesMet(mission) && !forceLockAttackButton;
        MissionIsShown?.Invoke(mission);
    }
}
