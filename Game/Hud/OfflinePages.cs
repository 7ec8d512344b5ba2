using Halvik.Localisation;
using Halvik.Ui;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using OfflineState = Template.IdleTemplateGameManager.OfflineState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;
using Reward = Template.IdleTemplateGameManager.DeferredCurrencyChange;

namespace Template;

/// <summary>
/// Welcomes the player with what the base earned meanwhile. The first page offers more for a video, the second one pays what
/// came of that. The reward lies in the save from the start on; whichever way the player takes, it is paid out once.
/// </summary>
internal sealed class OfflinePages(Panel menu)
{
    private const int SuggestsRemindersAfter = 3600, HintsAtManagerAfter = 7200;

    /// <summary>Between the two pages no popup is open, and the reward waits for the end of the video. The screen isn't free meanwhile.</summary>
    private IDisposable? pause;

    private Panel Menu => menu;
    private UiDataPanelIdleMainMenu Nodes => menu.PanelData;
    private IdleTemplateGameManager Game => menu.GameManager;

    public void Show(int duration, Reward reward, int realDuration, int maximumDuration)
    {
        if (pause is not null || menu.CurrentMenuState is MenuState.Manager or MenuState.OfflineRewards1 or MenuState.OfflineRewards2 or MenuState.SaveGame or MenuState.Survey or MenuState.Battle)
        {
            reward.Release();
            return;
        }
        new Return(this, duration, reward, realDuration, maximumDuration).Open();
    }

    /// <summary>The largest unit alone, such as "3h ". What has just become a larger unit still counts in the smaller one.</summary>
    public static string TimeText(int seconds)
    {
        const int Minute = 60, Hour = 3600, Day = 86400;
        var units = TimeUnits.Usual;
        return seconds switch
        {
            >= Day and < Day + Hour => $"24{units.Hour}",
            >= Day => $"{seconds / Day}{units.Day}",
            >= Hour and < Hour + Minute => $"60{units.Minute}",
            >= Hour => $"{seconds / Hour}{units.Hour}",
            Minute => $"60{units.Second}",
            > Minute => $"{seconds / Minute}{units.Minute}",
            _ => $"{seconds}{units.Second}",
        };
    }

    /// <summary>One homecoming.</summary>
    private sealed class Return(OfflinePages pages, int duration, Reward reward, int realDuration, int maximumDuration)
    {
        private readonly Panel panel = pages.Menu;
        private PopupStay stay = null!;
        private Reward? unpaid;

        private UiDataPanelIdleMainMenu Nodes => pages.Nodes;
        private IdleTemplateGameManager Game => pages.Game;

        public void Open()
        {
            Section(1, () =>
            {
                panel.CurrentMenuState = MenuState.OfflineRewards1;
                stay = new PopupStay(panel);
                unpaid = reward;
                stay.AtEnd(Pay);
                Nodes.offlineSelector.CurrentState = !Game.ManagerAvailable ? OfflineState.Normal : Game.HasManager ? OfflineState.Manager : OfflineState.ManagerAdvert;
                Nodes.offlineReward.rewardText.SetNumber(0);
                Nodes.offlineReward.rewardText.SetTargetNumber(reward.LinkedAmount);
                stay.Press(Nodes.offlineReward.multiplierButton, Multiply);
                stay.Press(Nodes.offlineReward.collectButton, Collect);
                Nodes.offlineMultiplierText.SetNumber(Game.OfflineAdvertMultiplier);
                stay.Follow(Nodes.offlineReward.multiplierButton, Game.OfflineEarningsAdvertAvailable,
                    listener => Game.OfflineEarningsAvailabilityHasChanged += listener, listener => Game.OfflineEarningsAvailabilityHasChanged -= listener);
            });
            Section(2, () =>
            {
                Nodes.timeOfflineText.text.Value = new LocalisationString(TimeText(duration));
                Nodes.realTimeOfflineText.text.Value = new LocalisationString(TimeText(realDuration));
                Nodes.managerOver2HoursSelector.CurrentBooleanState = realDuration > HintsAtManagerAfter && !Game.HasManager;
                Game.RegisterOfflineEarningsAdvertButton();
            });
            Section(3, () =>
            {
                Nodes.offlineHoursProgress.Progress = 0;
                panel.UpdateCampaign(1);
                panel.BindCampaign(stay);
            });
            Section(4, OfferManager);
        }

        private void OfferManager()
        {
            if (!Game.ManagerAvailable)
                return;
            panel.SetupManagerValues();
            stay.Press(Nodes.offlinePrefabButton, panel.ShowManager);
            panel.WhenShown(stay, () => panel.UpdateManagerProgress(0, (float)Math.Min(duration, Game.MaximumOfflineTime) / Game.MaximumManagedOfflineTime));
        }

        private void Collect()
        {
            stay.End();
            panel.DisplayEffect(Nodes.offlineReward.collectEffect, Nodes.offlineReward.collectEffectDelay, () =>
            {
                Close(MenuState.OfflineRewards1);
                Game.OfflineRewardsClaimed(realDuration);
            });
        }

        private void Multiply()
        {
            // Taken along into the video, so that closing the page does not pay it.
            (pages.pause, unpaid) = (Game.SetBusy(), null);
            try
            {
                Close(MenuState.OfflineRewards1);
                Game.OfflineRewardAdvert(reward, Confirm);
            }
            catch
            {
                // A video that can't even begin has failed, too.
                Confirm(false, reward);
                throw;
            }
        }

        /// <summary>The video has ended in whatever way, and this is what is paid now.</summary>
        private void Confirm(bool success, Reward final)
        {
            pages.pause?.Dispose();
            (pages.pause, unpaid) = (null, final);
            panel.CurrentMenuState = MenuState.OfflineRewards2;
            stay = new PopupStay(panel);
            stay.AtEnd(Pay);
            Nodes.offlineReward.rewardText.SetTargetNumber(final.LinkedAmount);
            stay.Press(Nodes.offlineReward.collectButton, () =>
            {
                stay.End();
                panel.DisplayEffect(Nodes.offlineReward.collectEffect, Nodes.offlineReward.collectEffectDelay, () =>
                {
                    Leave(MenuState.OfflineRewards2);
                    Game.OfflineRewardsClaimed(realDuration);
                });
            });
        }

        private void Close(MenuState page)
        {
            Leave(page);
            if (realDuration > maximumDuration + SuggestsRemindersAfter)
                Game.RequestEnableNotifications("offline_suggestion_title", "offline_suggestion_body", "enable_button");
        }

        /// <summary>Another popup may have taken its place while coins flew.</summary>
        private void Leave(MenuState page)
        {
            if (panel.CurrentMenuState == page)
                panel.CloseAll();
        }

        private void Pay()
        {
            var due = unpaid;
            unpaid = null;
            due?.Release();
        }

        private static void Section(int number, Action fill)
        {
            try
            {
                fill();
            }
            catch (Exception exception)
            {
                throw new InvalidOperationException($"Section {number}: {exception}", exception);
            }
        }
    }
}
