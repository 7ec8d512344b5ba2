/*
 * Shows how a mission ended and lets the player collect its pay. SetMissionData copies the id,
 * amount and currency out of the mission, fills the texts and sets the animator; the two collect
 * handlers hand those copies to the war controller and close the toast. SetMissionData has to run
 * first, for until then there is no controller and a collect only closes.
 */
using System.Globalization;
using Engine;
using Halvik.Ui;

namespace Game;

/// <summary>How a mission ended. A won one pays here, a lost one can be tried again.</summary>
public class DominationToast : GameMenu
{
    private const string Won = "won", Lost = "lost";

    [Needed] public TextGraphic? missionName, missionDescription, missionLostName;
    public PressButton? tripleButton;

    private readonly LabelKeys keys = new("domination");
    private WarController? warController;
    private Animator? animator;
    private string missionId = "";
    private double rewardAmount;
    private WarMission.Reward rewardCurrency;

    public WarMission.Reward Prize => rewardCurrency;

    /// <summary>What the toast shows now.</summary>
    public event Action<string, WarMission.State>? ResultIsShown;

    public void SetMissionData(WarMission mission, WarController warController, WarMission.State missionState)
    {
        (missionId, rewardAmount, rewardCurrency) = (mission.ID, mission.RewardAmount, mission.RewardType);
        this.warController = warController;
        animator = animator.Live ?? Object.GetBelow<Animator>(inactive: true);
        // The key labels come first: this call can overwrite any label whose first text looked
        // like a key, so the name and the description have to be written after it.
        keys.Write(Object, GameManager);
        Write(missionName, Localise(missionId, "domination"));
        Write(missionLostName, Localise(missionId, "domination"));
        var prefix = rewardCurrency == WarMission.Reward.Hard ? hardCurrencyPrefix : currencyPrefix;
        Write(missionDescription, string.Format(CultureInfo.InvariantCulture, Localise("loc_domination_complete_popup"), prefix, UiManager.ShortValue(rewardAmount)));
        // Both flags are set at each call, so a toast that is used again loses its old result. A
        // state other than Completed or Failed clears both.
        animator.Live?.SetBool(Won, missionState == WarMission.State.Completed);
        animator.Live?.SetBool(Lost, missionState == WarMission.State.Failed);
        ResultIsShown?.Invoke(missionId, missionState);
    }

    public void OnCollectReward() => Collect(false);
    public void OnCollectTripleReward() => Collect(true);

    private void Collect(bool triple)
    {
        warController?.AcknowledgeMissionComplete(missionId, rewardCurrency, rewardAmount, triple);
        Close();
    }

    /// <summary>The toast makes room for the map.</summary>
    public void OnTryAgain() => GameManager.OpenPanel("WorldMap");
}
