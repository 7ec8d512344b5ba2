using Engine;
using Template;

namespace Game;

/// <summary>An order: what to do, how much of it is done, and the stars it brings.</summary>
public class SeasonalPassQuestCell : Component
{
    [Needed] public TextGraphic? titleText, descriptionText, costText, progressText, claimText;
    [Needed] public Picture? icon, progressSliderImage;
    [Needed] public PressButton? buyButton;
    [Needed] public SceneObject? pending, claimable, claimed;

    public ISeasonPassQuest questData { get; private set; } = null!;

    /// <summary>The player wants the stars of a finished order.</summary>
    public event Action<SeasonalPassQuestCell>? questClaimed;

    public void OnInstantiate(ISeasonPassQuest quest)
    {
        questData = quest;
        buyButton!.Clicked += () => questClaimed?.Invoke(this);
    }

    public void Show(bool isComplete, bool isClaimed)
    {
        pending!.Active = !isComplete;
        claimable!.Active = isComplete && !isClaimed;
        claimed!.Active = isClaimed;
    }
}
