/*
 * Plays a seeded random session of buying, refusing, deferring, refunding and restarting, and
 * after each step compares what the player holds with the market's ledger. The test method drives
 * the loop: Act makes one move, Pass runs frames and answers dialogs, and Check compares gems and
 * features. All choices are drawn from one Random, so the seed and step in a failure message lead
 * back to the same run. Adding, removing or reordering a draw changes everything that follows it.
 */
using Content.Store;
using Game.Services;
using Halvik.Helper;
using Template;
using Tests.Game.Economy;
using Currency = Template.BaseTemplateGameManager.CurrencyType;

namespace Tests.Game.Store;

/// <summary>
/// Whatever a player buys, refuses, promises or gives back, and whenever the game is killed: all that the store was paid for has
/// arrived, and once. The store's own ledger is the model.
/// </summary>
public class PaidOnceTests : EconomyTest
{
    /// <summary>
    /// Serves both as the worth of iap44 in the table below and as the content Act puts into the
    /// bank before buying it, so the ledger's sum and the payout must agree.
    /// </summary>
    private const int InThePiggy = 700;

    /// <summary>
    /// Check multiplies each amount by the times its product was paid. Act buys from the first two
    /// entries by index, so the plain packs must stay in front.
    /// </summary>
    private static readonly (string Suffix, int Gems)[] gems = [("gems1", 100), ("gems2", 550), ("offer_starter", 1200), ("offer_mma", 100), ("offer_gems", 800), ("iap44", InThePiggy)];

    private static AppMarket Market => Outside.Here.Store;
    private static string Id(string suffix) => ApplicationConfiguration.BuildIdentifier + "." + suffix;

    [Test]
    public void WhatIsPaidForArrivesOnce([Values(3, 7)] int seed)
    {
        var luck = new Random(seed);
        Tune = static data =>
        {
            foreach (var offer in data.GetDataStorage<MetaDataStorageIdleSpecialOffer>())
                (offer.delay, offer.duration) = (5, 4000);
        };
        StartGame();
        Pass(30);
        var begin = Base.HardCurrency;
        for (var step = 0; step < 70; step++)
        {
            // Killed at any of the next writes, or just between two.
            var (writes, disk) = (luck.Next(1, 6), "");
            // Copies the disk at the save that brings the counter to zero. With writes at 3, the
            // third save is copied, and later ones go negative and leave the copy alone.
            Action<bool> count = _ =>
            {
                if (--writes == 0)
                    disk = CopyDisk();
            };
            Base.SaveGameManager.HasSaved += count;
            Act(luck);
            Pass(luck.Next(8));
            Base.SaveGameManager.HasSaved -= count;
            if (luck.Next(3) == 0)
            {
                // One step in three restarts, from the copy taken at a save, or from the present
                // disk when fewer saves came than were counted for.
                StartFrom(disk.Length > 0 ? disk : CopyDisk(), luck.Next(2) * 90_000);
                Pass(30);
            }
            Pass(60);
            Check(begin, $"seed {seed}, step {step}");
        }
        // Guards against a run that passes because hardly anything was bought: at least three of
        // the six products must have been paid.
        Assert.That(gems.Count(pack => Market.TimesPaid(Id(pack.Suffix)) > 0), Is.GreaterThan(2), "The luck of this seed shows nothing.");
    }

    protected override void Register()
    {
        Host.Device.Identifier = ApplicationConfiguration.BuildIdentifier;
        base.Register();
        PurchaseTree.Register();
    }

    private void Act(Random luck)
    {
        string[] outcomes = [AppMarket.Later, ""];
        var outcome = luck.Next(6) switch { 0 => Outcome.Cancel, 1 => Outcome.Fail, _ => Outcome.Succeed };
        // Four draws in six succeed, and a third of those are only promised. The second draw
        // happens on success alone, because && stops early.
        Market.Buy.Next(outcome, outcome == Outcome.Succeed && luck.Next(3) == 0 ? AppMarket.Later : "");
        var calls = Market.Buy.Calls.Count;
        switch (luck.Next(11))
        {
            case 0 or 1:
                var (suffix, amount) = gems[luck.Next(2)];
                Base.PurchaseCurrency(Id(suffix), false, Currency.Hard, amount, null, "");
                break;
            case 2 when !Base.HasManager:
                Base.PurchaseManagerIap(null);
                break;
            case 3 when !Base.HasDoubleMoney:
                Base.PurchaseDoubleMoney(null);
                break;
            case 4 when Base.NonConsumableList.Find(product => product.id == NonConsumable.MMA).Live is { } dojo && Base.CanShowNonConsumable(dojo, IdleTemplateGameManager.DisplayArea.Store):
                Base.PurchaseNonConsumable(dojo, null);
                break;
            // An offer that unlocks an area is left out once the MMA area is open; one without an
            // area may be bought again.
            case 5 or 6 when Base.HasSpecialOffer && Base.StartedSpecialOffer && !(Base.CurrentSpecialOffer.UnlockArea is not null && Base.GetAreaUnlocked(AreaId.Area_MMA)):
                Base.PurchaseSpecialOffer(Base.CurrentSpecialOffer, null);
                break;
            case 7:
                Base.Initialiser.PiggyBankManager!.PiggyBank = InThePiggy;
                Base.Initialiser.PiggyBankManager.PurchasePiggyBank();
                break;
            case 8 when Market.Promised.FirstOrDefault() is { } promised:
                if (luck.Next(3) == 0)
                    Market.Drop(promised);
                else
                    Market.Settle(promised);
                break;
            // After a refund Check expects features to follow Market.Paid, while gems still follow
            // TimesPaid.
            case 9 when Market.Paid.FirstOrDefault() is { } paid:
                Market.Refund(paid);
                break;
            case 10:
                // A sale begins or ends, perhaps while something is being paid for.
                var sales = Base.SaleMetaData!.GetDataStorage<MetaDataStorageSaleEntry>();
                // Switching off every sale first leaves at most the one started below, and the
                // game takes up the changed table through UpdateSale.
                foreach (var sale in sales)
                    sale.disabled = true;
                if (luck.Next(2) == 0)
                    sales[luck.Next(sales.Count)].RunToday();
                Base.UpdateSale();
                break;
        }
        // The calls are compared only after two frames, so a request that goes out during them
        // still counts as asked.
        Pass(2);
        // What was not asked for must not decide about the next purchase.
        if (Market.Buy.Calls.Count == calls)
            Market.Buy.Ask("nothing", static _ => { });
    }

    private void Check(double begin, string when)
    {
        // Only the growth since begin counts: gems1 paid twice and gems2 once must give 200 + 550
        // = 750.
        Assert.That(Base.HardCurrency - begin, Is.EqualTo(gems.Sum(pack => (double)Market.TimesPaid(Id(pack.Suffix)) * pack.Gems)), $"{when}: gems. {string.Join(", ", gems.Select(pack => $"{pack.Suffix} {Market.TimesPaid(Id(pack.Suffix))}"))}");
        Assert.That((Base.HasManager, Base.HasDoubleMoney, Base.GetAreaUnlocked(AreaId.Area_MMA)),
            Is.EqualTo((Owns("manager", "sale_manager"), Owns("doublemoney", "sale_doublemoney"), Owns("mma", "sale_mma", "offer_mma"))), $"{when}: features.");
        Assert.That(!Base.HasManager || Base.ManagerCharacterEnabled(IdleTemplateGameManager.ManagerCharacter.Manager), $"{when}: the manager never came.");
        // Promised products count as well, so mma paid and offer_mma promised make two and fail,
        // although the feature is owned only once.
        foreach (var doors in (string[][])[["manager", "sale_manager"], ["doublemoney", "sale_doublemoney"], ["mma", "sale_mma", "offer_mma"]])
            Assert.That(Market.Paid.Concat(Market.Promised).Count(product => doors.Select(Id).Contains(product)), Is.LessThan(2), $"{when}: {doors[0]} is paid for twice.");
    }

    private static bool Owns(params string[] doors) => Market.Paid.Any(product => doors.Select(Id).Contains(product));

    /// <summary>The player closes every dialog that comes.</summary>
    private void Pass(int frames)
    {
        for (var frame = 0; frame < frames; frame++)
        {
            Host.Step(1 / 10.0);
            // The world would ask in every frame.
            Base.CheckSpecialOffer();
            if (Host.Scenes.Find<TemplateUiManager>()!.GetManagedObjects<PurchaseManager.Panel>().FirstOrDefault()?.GetPanelData<UiDataPanelPurchase>().Live is { } panel && panel.dialog.selector.CurrentState != PurchaseManager.DialogMode.None)
                panel.dialog.confirmButton.OnPressed(null);
        }
    }
}
