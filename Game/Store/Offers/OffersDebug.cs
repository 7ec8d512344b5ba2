#if DEVELOPMENT
using Engine;
using Game;
using Halvik;
using Kind = Template.MetaDataStorageRewardedVideo.Type;

namespace Template;

/// <summary>Brings from the debug menu what a tester would wait for: offers, sales and a full piggy bank. Time or a player would do the same.</summary>
internal sealed class OffersDebug(IdleGameManager game)
{
    private readonly IdleGameManager game = game;

    [DebugManager.Option("Offers for videos", order: 1)]
    public IEnumerable<object> Offers => Enum.GetValues<Kind>().Select(kind => new OfferLine(game, kind));

    [DebugManager.Option("Special offer", order: 2)]
    public string SpecialOffer => !game.HasSpecialOffer ? "none is left" : $"{game.CurrentSpecialOffer.id}: {(game.StartedSpecialOffer ? "runs" : "waits")}";

    /// <summary>Ends the running offer and starts the next one.</summary>
    [DebugManager.Option("Next special offer", order: 3)]
    public void BringSpecialOffer()
    {
        if (game.HasSpecialOffer && game.StartedSpecialOffer)
            game.CompleteSpecialOffer();
        if (game.HasSpecialOffer)
            game.SpecialOfferEndTime = game.RealEpochSeconds - game.CurrentSpecialOffer.delay - 1;
    }

    [DebugManager.Option("Sales", order: 4)]
    public IEnumerable<object> Sales => game.SaleMetaData.Live?.GetDataStorage<MetaDataStorageSaleEntry>().ConvertAll(sale => new SaleLine(game, sale)) ?? [];

    [DebugManager.Option("Fill the piggy bank", order: 5)]
    public void FillPiggy()
    {
        if (game.Initialiser.PiggyBankManager.Live is { } bank)
            game.DebugPiggyBank = bank.PiggyBankData.piggyBankCap;
    }

    [DebugManager.Option("Simulated adverts, from the next start on", order: 6)]
    public bool SimulatedAdverts { get => game.DebugSimulatedAdverts; set => game.DebugSimulatedAdverts = value; }

    private sealed class OfferLine(IdleGameManager game, Kind kind)
    {
        [DebugManager.Option("")] public string Line => $"{kind}";

        [DebugManager.Option("Now", order: 1)]
        public void Bring() => game.AdsController.Live?.OfferNow(kind);
    }

    private sealed class SaleLine(IdleGameManager game, MetaDataStorageSaleEntry sale)
    {
        [DebugManager.Option("")] public string Line => $"{sale.code}: {sale.iapId}, {(game.SaleActive(sale.iapId) && game.ActiveSaleCode(sale.iapId, out var code) && code == sale.code ? "runs" : "off")}";

        [DebugManager.Option("On", order: 1)]
        public void Begin()
        {
            sale.RunToday();
            game.UpdateSale();
        }

        [DebugManager.Option("Off", order: 2)]
        public void End()
        {
            sale.disabled = true;
            game.UpdateSale();
        }
    }
}
#endif
