/*
 * Plays the game in a process of its own, kills it at random moments and lets the next process
 * check what survived. The outer test starts and kills; PlaysUntilItIsKilled runs inside the child
 * and hands over to PlayerWithoutLuck. Both sides share the data folder with its diary, to which
 * the player adds a line for each second played. The save also carries the player's own books,
 * such as Earned and Spent. After each start Check compares them with the game's balances, then
 * play goes on until the next kill.
 */
using System.Diagnostics;
using System.Globalization;
using Content;
using Game;
using Game.Services;
using Halvik;
using Halvik.Helper;
using Template;

namespace Tests.Game.Save;

/// <summary>
/// A player buys, earns and changes settings without pause until the power goes. After each kill at most the last minute is
/// missing, coins and levels belong to the same moment, each paid pack has arrived once, and so has each absence's pay.
/// </summary>
public class KilledInPlayTests : HostTest
{
    [Test]
    public void AKilledGameCostsAMinuteAtMost() => Play(kills: 2);

    [Test, Explicit("Runs for some minutes.")]
    public void AGameKilledOverAndOverLosesNothingElse() => Play(kills: 60);

    private void Play(int kills)
    {
        // Unseeded, so the kills fall at other moments in each run.
        var luck = new Random();
        var diary = Path.Combine(DataFolder, PlayerWithoutLuck.DiaryName);
        for (var kill = 0; kill < kills; kill++)
        {
            var (length, played) = (Length(), luck.Next(1500));
            using var game = new GameToKill(nameof(PlaysUntilItIsKilled), DataFolder);
            // The diary grows only after the child has started, checked the previous run and
            // played a second. The kill then follows up to a second and a half later.
            game.WaitUntil(() => Length() > length);
            Thread.Sleep(played);
        }
        // One more start after the last kill, because damage shows only in the check of the
        // following run.
        using var last = new GameToKill(nameof(PlaysUntilItIsKilled), DataFolder);
        var end = Length();
        last.WaitUntil(() => Length() > end);

        long Length() => File.Exists(diary) ? new FileInfo(diary).Length : 0;
    }

    [Test, Explicit("The others start this one in a process of its own and kill it.")]
    public void PlaysUntilItIsKilled()
    {
        // Without a folder this is no child process, and there is nothing to play.
        if (GameToKill.Folder is not { } folder)
            return;
        Host.End();
        Host.Begin(new HostOptions { DataFolder = folder });
        Host.Device.Region = "US";
        Host.Device.Identifier = ApplicationConfiguration.BuildIdentifier;
        new PlayerWithoutLuck(folder).Play();
    }

    private sealed class PlayerWithoutLuck(string folder)
    {
        public const string DiaryName = "diary";

        private const int Absence = 3600, Minute = 60;
        /// <summary>
        /// Each product's suffix with the gems it brings, used both to buy and to work out the
        /// expected balance.
        /// </summary>
        private static readonly (string Suffix, int Gems)[] packs = [("gems1", 100), ("gems2", 550)];

        private readonly string diary = Path.Combine(folder, DiaryName);
        private readonly Random luck = new();
        private IdleGameManager game = null!;
        private GarrowenAchievementsManager awards = null!;
        /// <summary>
        /// Rises when an autosave is due and falls when it has been written, so above 0 means that
        /// the disk is still busy.
        /// </summary>
        private int savesUnderWay;

        private SaveGameManager Save => game.SaveGameManager;
        private static AppMarket Market => Outside.Here.Store;

        public void Play()
        {
            // The last whole line: how long was played, and when that was.
            var (played, left) = (0, Host.Clock.Wall);
            // A kill can tear the last line. Splitting "7 100\n8 1" leaves the torn "8 1" at the
            // end, and splitting "7 100\n" leaves empty text there, so the last but one is whole
            // in both cases.
            if (File.Exists(diary) && File.ReadAllText(diary).Split('\n') is { Length: > 1 } lines && lines[^2].Split(' ') is [var seconds, var moment])
                (played, left) = (int.Parse(seconds), new DateTime(long.Parse(moment), DateTimeKind.Utc));
            if (played == 0)
                left = new(2026, 1, 10, 12, 0, 0, DateTimeKind.Utc);
            // Each start comes an hour after the last diary line, and a new boot identifier makes
            // it look like a device that was switched on again.
            Host.Clock.Wall = left.AddSeconds(Absence);
            Host.Clock.Boot = Guid.NewGuid().ToString();

            PaceGame.Register();
            global::Content.Store.PurchaseTree.Register();
            game = PaceGame.Start();
            awards = new(game, game.achievementsMap);
            // Registered before Check, which saves and then passes time that waits for this count.
            Save.AutosaveIsDue += () => savesUnderWay++;
            Save.HasSaved += _ => savesUnderWay--;
            if (played > 0)
                Check(played, left);
            // Counting goes on from the save, not from the diary, so seconds lost in a kill are
            // played again under the same numbers.
            for (var second = Save.GetInt("Played") + 1; ; second++)
            {
                DoSomething();
                Pass(1);
                Save.SetInt("Played", second);
                // The diary is written after the save's value was set. A kill between the two can
                // leave the save one second ahead, which the upper bound in Check allows.
                File.AppendAllText(diary, string.Create(CultureInfo.InvariantCulture, $"{second} {Host.Clock.Wall.Ticks}\n"));
            }
        }

        private void Check(int played, DateTime left)
        {
            Assert.That(Save.GetInt("Played"), Is.InRange(played - Minute - 1, played + 1), "More than a minute is missing.");
            Assert.That(game.SoundEnabled, Is.EqualTo(Save.GetInt("Switched") % 2 == 0));

            var away = game.DebugOffline;
            // The absence is counted from the last save: an hour, plus up to a minute that was not
            // saved, plus ten seconds of leeway.
            Assert.That(away, Is.InRange(Absence - 1, Absence + Minute + 10), "Some time was paid twice, or not at all.");
            // What the balance has beyond the books must be the pay for the absence. It is taken
            // before Earned is changed, because Coins includes Earned.
            var paid = game.Currency - Coins;
            // Rewards come with parts of a coin, which don't add up to the last digit.
            Assert.That(paid, Is.EqualTo(game.GetOfflineReward(Math.Min(away, game.MaximumOfflineTime))).Within(Math.Max(game.Currency * 1e-12, 1)), "Coins and levels are of different moments.");
            Change("Earned", paid);
            // The game may have written its pay already. Nobody is killed before both agree.
            Save.Save();

            // What was paid in the last moment comes now.
            Pass(5);
            Assert.That(game.HardCurrency, Is.EqualTo(Gems), "A pack was lost, or credited twice.");
            var season = game.SeasonalPassManager;
            // Adds up what the claimed marks of season and awards are worth. Pay and mark must
            // have reached the save together.
            var claimed = season.Tiers.Where((tier, i) => tier.RewardTypeFree == SeasonPassRewardType.HardCurrency && season.IsRewardClaimed(i, false)).Sum(tier => tier.AmountFree)
                + game.achievementsMap.Values.Where(award => Save.GetInt("achievementStatus_" + award.achievementID) == (int)AchievementsManager.AchievementStatus.ClaimedReward).Sum(award => award.rewardHardCurrency);
            Assert.That(Save.GetDouble("WonGems"), Is.EqualTo(claimed), "A reward was paid without its mark, or marked without its pay.");
        }

        private double Coins => game.GetStartingCurrency(0) + Save.GetDouble("Earned") - Save.GetDouble("Spent");

        /// <summary>
        /// Packs are counted by the store's own record, not by the save, so a pack that was paid
        /// but never credited shows up as a difference.
        /// </summary>
        private double Gems => game.GetStartingHardCurrency(0) + Save.GetDouble("WonGems") - Save.GetDouble("SpentGems") + packs.Sum(pack => Market.TimesPaid(Id(pack.Suffix)) * pack.Gems);

        private static string Id(string suffix) => ApplicationConfiguration.BuildIdentifier + "." + suffix;

        private void DoSomething()
        {
            const string area = "Area_Excercise";
            switch (luck.Next(7))
            {
                case 0:
                    // Holding writes keeps pay and book entry in one save. Written apart, a kill
                    // between them would look like lost or invented coins.
                    using (Save.HoldWrites())
                    {
                        game.Currency += 1000;
                        Change("Earned", 1000);
                    }
                    break;
                // If the upgrade can't be afforded, no case applies and this second passes without
                // an action.
                case 1 or 2 when game.CanUpgrade(IdleUpgrade.Product, area):
                    using (Save.HoldWrites())
                    {
                        // The cost is read before the upgrade, since afterwards it would be that
                        // of the next level.
                        Change("Spent", game.GetUpgradeCost(IdleUpgrade.Product, area));
                        game.Upgrade(IdleUpgrade.Product, area);
                    }
                    break;
                case 3 when game.CanUpgrade(IdleUpgrade.PremiumProductMultiplier, area):
                    using (Save.HoldWrites())
                    {
                        Change("SpentGems", game.GetUpgradeCost(IdleUpgrade.PremiumProductMultiplier, area));
                        game.UpgradePremium(area);
                    }
                    break;
                case 4:
                    using (Save.HoldWrites())
                    {
                        game.SoundEnabled = !game.SoundEnabled;
                        Save.SetInt("Switched", Save.GetInt("Switched") + 1);
                    }
                    break;
                case 5:
                    var (suffix, gems) = packs[luck.Next(packs.Length)];
                    // Nothing is booked here, because the store counts what was paid. The dialog
                    // this opens is confirmed in Pass.
                    game.PurchaseCurrency(Id(suffix), false, BaseTemplateGameManager.CurrencyType.Hard, gems, null, "");
                    break;
                case 6:
                    Claim();
                    break;
            }
        }

        /// <summary>The next reward of the season, and whatever award is reached.</summary>
        private void Claim()
        {
            using var hold = Save.HoldWrites();
            // The balances are noted first, and whatever the claims add is booked as the
            // difference, so no single reward has to be known.
            var (coins, gems, season) = (game.Currency, game.HardCurrency, game.SeasonalPassManager);
            season.ChangeCurrentPointsValue(20, false);
            for (var i = 0; i < season.CurrentTierValue; i++)
                season.ClaimReward(i, false);
            awards.TrackStatSoldierGraduated(10);
            // Goes through a snapshot, since claiming may change the list of current awards.
            foreach (var slot in awards.CurrentAchievements.ToArray())
                awards.ClaimAchievementReward(slot.id, default);
            Change("Earned", game.Currency - coins);
            Change("WonGems", game.HardCurrency - gems);
        }

        private void Change(string key, double by) => Save.SetDouble(key, Save.GetDouble(key) + by);

        /// <summary>The disk is as quick as ever, so time stands still while it writes.</summary>
        private void Pass(double seconds)
        {
            // Twenty frames make a second, so Pass(5) takes 100 steps.
            for (var frame = 0; frame < seconds * 20; frame++)
            {
                Host.Step(1 / 20.0);
                if (Host.Scenes.Find<TemplateUiManager>()!.GetPanelByName("uiscene_purchase_default").GetPanelData<UiDataPanelPurchase>().Live is { } panel
                    && panel.dialog.selector.CurrentState != PurchaseManager.DialogMode.None)
                    panel.dialog.confirmButton.OnPressed(null);
                // Steps of length 0 let the game finish writing without ageing it. After ten real
                // seconds the wait is given up, so a save that never ends can't hang the player.
                for (var patience = Stopwatch.StartNew(); savesUnderWay > 0 && patience.Elapsed.TotalSeconds < 10;)
                    Host.Step(0);
            }
        }
    }
}
