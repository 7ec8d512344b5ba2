/*
 * Presses the buttons of the store and its popups in a running game and compares prices, selectors
 * and scene objects with what the market has charged. OpenTheGame starts each test on the same
 * date with all menus closed; Sale then switches a single sale on or off and lets the game take
 * notice. Purchases need frames to pass before their result can be read, which is what the calls
 * to Steps between a press and an assertion are for. Market.Buy.Next decides how the next purchase
 * ends, and without it the tests count on success.
 */
using Game.Services;
using Halvik.Ui;
using Template;
using Tests.Game.Base;
using Caption = Content.Caption;
using MainScreen = Template.IdleTemplateGameManager.MainMenuPanel;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Mode = Template.IdleTemplateGameManager.IapPanelMode;
using Panel = Template.IdleTemplateGameManager.IapPanel;

namespace Tests.Game.Store;

/// <summary>The store and the popups that sell, in the real game.</summary>
public class StorePanelTests : LineTest
{
    /// <summary>
    /// Looked up on each use, so nothing from an earlier game is kept. Single throws unless exactly
    /// one such panel exists.
    /// </summary>
    private static MainScreen Screen => Host.Scenes.Find<TemplateUiManager>()!.GetManagedObjects<MainScreen>().Single();
    private static Panel Store => Host.Scenes.Find<TemplateUiManager>()!.GetManagedObjects<Panel>().Single();
    private static UiDataPanelIdleIap Nodes => Store.PanelData;
    private static AppMarket Market => Outside.Here.Store;

    [SetUp]
    public void OpenTheGame()
    {
        // A Thursday without any sale.
        Host.Clock.Wall = new DateTime(2026, 6, 4, 12, 0, 0, DateTimeKind.Utc);
        StartGame();
        Screen.CloseAll();
    }

    private void Sale(string code, bool runs = true, int moreDays = 0)
    {
        var sale = Base.SaleMetaData!.GetDataStorage<MetaDataStorageSaleEntry>().Find(one => one.code == code)!;
        if (runs)
            sale.RunToday();
        else
            sale.disabled = true;
        // The end is kept in seconds, so moreDays of 5 adds five times SecondsPerDay. The change
        // only reaches the game through UpdateSale on the next line.
        sale.endDate += moreDays * MetaDataStorageSaleEntry.SecondsPerDay;
        Base.UpdateSale();
        Steps(2);
    }

    [Test]
    public void ASaleChangesPricesAndWhatIsChargedWhileTheStoreIsOpen()
    {
        Base.ShowIapStorePanel();
        // Opened together with the store, so that a sale starting or ending can be seen to change
        // the price in both places.
        Base.ShowNoAdvertsIAP();
        Steps(5);
        Assert.That(Nodes.noAdsPrice.AssignedText, Is.EqualTo("4.99 €"));
        Sale("summer");
        Assert.That((Nodes.noAdsPrice.AssignedText, Screen.PanelData.noadvertsCost.text.Value, Store.SalePanelData.timerEnable.enabledSelf.Value, Store.SalePanelData.bannerPrefab.prefab.Assigned), Is.EqualTo(("2.99 €", "2.99 €", true, true)));
        Sale("summer", runs: false);
        Assert.That((Nodes.noAdsPrice.AssignedText, Screen.PanelData.noadvertsCost.text.Value, Store.SalePanelData.bannerPrefab.prefab.Assigned), Is.EqualTo(("4.99 €", "4.99 €", false)));

        Sale("spring");
        // The usual button must charge the sale's own product while the game records the ordinary
        // feature. The part after the last dot of the id shows which product was really paid.
        Nodes.drillSergeantButton.OnPressed(null);
        Steps(10);
        Assert.That(Market.Paid.Select(id => id.Split('.')[^1]), Is.EqualTo(new[] { "sale_doublemoney" }));
        Assert.That((Base.HasDoubleMoney, Nodes.drillSergeantSelector.CurrentBooleanState, Base.ManagerCharacterEnabled(IdleTemplateGameManager.ManagerCharacter.DoubleMoney)), Is.EqualTo((true, false, true)), "It counts as the usual product, at once.");
    }

    [Test]
    public void PricesAreWrittenAsThePlayersLanguageDoes()
    {
        Base.StartSpecialOffer();
        Base.SetLanguage("de");
        Assert.That((Nodes.noAdsPrice.AssignedText, Screen.PanelData.specialOfferCostText.text.Value), Is.EqualTo(("4,99 €", "4,99 €")));
    }

    [Test]
    public void WhatIsCheaperWearsARibbonAndTheStoreSaysWhenTheSaleEnds()
    {
        Base.ShowIapStorePanel();
        // Each of these sales makes one product cheaper, so there must be exactly one ribbon, on
        // the card whose button carries that product's data.
        foreach (var (code, product) in new[] { ("summer", Nodes.noAdsButton), ("weekend", Nodes.managerButton), ("autumn", Nodes.mmaButton) })
        {
            Sale(code);
            Steps(3);
            Assert.That(Host.Scenes.Find<UiPrefabSaleTimer>().Live, Is.Not.Null);
            Assert.That(Ribbons().Single().GetAllBelow<UiButtonPopulator>().Single().buttonData, Is.SameAs(product), code);
            Sale(code, runs: false);
        }
        Steps(3);
        Assert.That((Host.Scenes.Find<UiPrefabSaleTimer>().Live, Ribbons().Count()), Is.EqualTo(((UiPrefabSaleTimer?)null, 0)));

        static IEnumerable<SceneObject> Ribbons()
        {
            foreach (var words in Host.Scenes.FindAll<Caption>().Where(static words => words.key == "loc_iap_sale"))
            {
                // Climbs from the sale caption to the root and yields the ancestor named "Card". A
                // sale caption outside any card, such as one beside the store's title, yields
                // nothing.
                for (var part = words.Object.Parent; part.Live is { } box; part = box.Parent)
                {
                    if (box.Name == "Card")
                        yield return box;
                }
            }
        }
    }

    [Test]
    public void ALongSaleCountsDownItsLastDaysAlsoInAGameThatStaysOpen()
    {
        // With five more days the sale is active but its countdown stays hidden. Three days later
        // it must appear, without Sale or UpdateSale being called again.
        Sale("summer", moreDays: 5);
        Assert.That((Base.HasActiveSale, Store.SalePanelData.timerEnable.enabledSelf.Value), Is.EqualTo((true, false)));
        Host.Clock.Pass(3 * MetaDataStorageSaleEntry.SecondsPerDay);
        Steps(3, 1);
        Assert.That(Store.SalePanelData.timerEnable.enabledSelf.Value);
    }

    /// <summary>Whoever plays on sees it end in between. After a week asleep it seems never to have ended.</summary>
    [Test]
    public void TheSameSaleAWeekLaterHasAnEndOfItsOwn([Values] bool asleep, [Values] bool inTheStore)
    {
        Host.Clock.Pass(MetaDataStorageSaleEntry.SecondsPerDay);
        Base.ShowIapStorePanel();
        Steps(3, 1);
        Store.Visible = inTheStore;
        // Seven days lead back to the same weekday. A game that is awake runs frames on every one
        // of them and can see the sale end; one asleep meets the whole week as a single jump.
        for (var day = 0; day < 7; day++)
        {
            Host.Clock.Pass(MetaDataStorageSaleEntry.SecondsPerDay);
            if (!asleep)
                Steps(3, 1);
        }
        Base.ShowIapStorePanel();
        Steps(3, 1);

        Assert.That(Base.ActiveSaleEndTime(out var end));
        // The timer must show the end of the sale that runs now. An end left over from the week
        // before would differ from it and lie in the past.
        Assert.That((Host.Scenes.Find<UiPrefabSaleTimer>()!.EndTime, end > Base.RealEpochSeconds), Is.EqualTo((end, true)));
    }

    [TestCase(1280, 720)]
    [TestCase(540, 960)]
    public void TheRibbonOfALongSaleHangsBesideTheStoresName(int width, int height)
    {
        const float near = 20;
        Host.Drawing.ScreenSize = new(width, height);
        Sale("summer", moreDays: 5);
        Base.ShowIapStorePanel();
        PlayFor(1);
        // The title has another width in each language, so a ribbon at a fixed place would fail in
        // one of them.
        foreach (var language in (string[])["en", "ru", "zh"])
        {
            Base.SetLanguage(language);
            Steps(2);
            var name = Shown("loc_iap_store_title").Single().OnScreen();
            var ribbons = Shown("loc_iap_sale").Select(static words => ((BoxTransform)words.Object.Parent!.Transform).OnScreen());
            // Measures from the right edge of the title to the left edge of the ribbon. With a
            // title ending at 300, exactly one ribbon must begin between 300 and 320, both
            // excluded; ribbons on product cards are expected to lie elsewhere.
            Assert.That(ribbons.Count(ribbon => ribbon.X - name.Maximum.X is > 0 and < near), Is.EqualTo(1), language);
        }

        // Captions that are inactive or fully transparent don't count, so a hidden panel can't
        // satisfy the test.
        static IEnumerable<Caption> Shown(string key) =>
            Host.Scenes.FindAll<Caption>().Where(words => words.key == key && words.Object.ActiveInHierarchy && CanvasGroup.AlphaOf(words.Object) > 0);
    }

    [Test]
    public void OfTwoSalesOnlyOneRunsAndTheOtherTakesOverAtItsEnd()
    {
        Base.ShowIapStorePanel();
        Sale("summer");
        Assert.That(Prices, Is.EqualTo(("2.99 €", "9.99 €")));
        // Both sales are switched on now, and the prices must be those of spring alone: adverts
        // return to 4.99 while double money drops to 5.99.
        Sale("spring");
        Assert.That((Prices, Base.SoldAs(Base.IapManager.NoAdsIap)), Is.EqualTo((("4.99 €", "5.99 €"), Base.IapManager.NoAdsIap)), "What it charges follows, too.");
        // Summer was never switched off, so its prices and banner must return without another call
        // for it.
        Sale("spring", runs: false);
        Assert.That((Prices, Store.SalePanelData.bannerPrefab.prefab.Assigned), Is.EqualTo((("2.99 €", "9.99 €"), true)));
    }

    private static (string? NoAdverts, string? DoubleMoney) Prices => (Nodes.noAdsPrice.AssignedText, Nodes.drillSergeantCost.AssignedText);

    /// <summary>Whoever turns from one product to another, or from a dialog to the store, buys what he sees.</summary>
    [Test]
    public void NothingThatWasOpenBeforeActsLater()
    {
        // Two products are shown one after the other on the same buy button. Only the second may
        // be sold; if handlers added up, mma would be paid as well.
        Screen.ShowNonConsumable(Base.NonConsumableList.Find(product => product.id == NonConsumable.MMA)!);
        Steps(2);
        Screen.ShowNonConsumable(Base.NonConsumableList.Find(product => product.id == NonConsumable.Customization)!);
        Steps(2);
        Screen.PanelData.nonConsumableBuyButton.OnPressed(null);
        Steps(20);
        Assert.That(Market.Paid.Select(id => id.Split('.')[^1]), Is.EqualTo(new[] { "customise" }));

        var heard = new List<string>();
        // The retry dialog is never answered: the store opens over it and an error takes its
        // place. The shared dialog button must then run the error's callback alone.
        Base.ShowIapRetry(() => heard.Add("again"), () => heard.Add("left"));
        Base.ShowIapStorePanel();
        Base.ShowIapError("", "", "", () => heard.Add("understood"));
        Nodes.dialogButton.OnPressed(null);
        Assert.That(heard, Is.EqualTo(new[] { "understood" }));
    }

    [Test]
    public void ASpecialOfferSellsOnceAndAFailedTryKeepsItOpen()
    {
        Base.StartSpecialOffer();
        Steps(2);
        Assert.That((Screen.PanelData.specialOfferSelectorToggle.CurrentBooleanState, Nodes.specialOfferSelector.CurrentBooleanState), Is.EqualTo((true, true)));
        Screen.PanelData.specialOfferButton.OnPressed(null);
        Steps(2);
        Market.Buy.Next(Outcome.Cancel);
        Screen.PanelData.specialOfferBuyButton.OnPressed(null);
        Steps(20);
        Assert.That((Screen.CurrentMenuState, Nodes.modeSelector.HasState(Mode.Dialog), Base.IapVisible), Is.EqualTo((MenuState.SpecialOffer, true, false)), "The dialog stands alone.");
        Steps(100);
        // Finds the button that is drawn for the dialog, so that the next line can ask what a
        // press at its centre would really hit. Calling OnPressed wouldn't notice something lying
        // on top.
        var understood = Host.Scenes.FindAll<UiButtonPopulator>().Single(button => button.buttonData == Nodes.dialogButton);
        Assert.That(Host.Events.WouldPress(understood.OnScreen().Centre), Is.SameAs(understood.Object), "Nothing lies over it.");

        var gems = Base.HardCurrency;
        // The failure dialog is still open here on purpose. The second try must succeed from the
        // same popup, pay the 1200 gems of the starter offer and clear the old dialog away.
        Screen.PanelData.specialOfferBuyButton.OnPressed(null);
        Steps(20);
        Assert.That((Base.HardCurrency - gems, Screen.CurrentMenuState, Screen.PanelData.specialOfferSelectorToggle.CurrentBooleanState, Nodes.modeSelector.StateEmpty), Is.EqualTo((1200.0, MenuState.None, false, true)), "No word of the failure remains.");
    }

    [Test]
    public void APromisedFeatureCannotBeBoughtASecondTimeThroughAnotherDoor()
    {
        Market.Buy.Next(Outcome.Succeed, AppMarket.Later);
        Nodes.mmaButton.OnPressed(null);
        Steps(20);
        Assert.That(Market.Promised.Count(), Is.EqualTo(1));
        var dojo = Base.SpecialOfferAreaList.Single();
        // The offer is another product than the one promised, but it opens the same area. The
        // purchase must be refused before the market is asked, so the count below stays at one.
        Assert.That(Base.PurchaseSpecialOffer(dojo, null), Is.False);
        Steps(5);
        Assert.That(Market.Promised.Concat(Market.Paid).Count(), Is.EqualTo(1));

        // Once the promise is paid, the area opens, the store's own button switches over and the
        // offer leaves the list, so neither way to buy it remains.
        Market.Settle(Market.Promised.Single());
        Steps(5);
        Assert.That((Base.GetAreaUnlocked(AreaId.Area_MMA), Nodes.mmaSelector.CurrentBooleanState, Base.SpecialOfferList.Contains(dojo)), Is.EqualTo((true, false, false)));
    }

    /// <summary>It is a product for every season, so only the season that runs gets it.</summary>
    [Test]
    public void TheGoldPassOpensWhenItIsPaid()
    {
        var season = Base.SeasonalPassManager;
        Base.ShowIapStorePanel();
        Market.Buy.Next(Outcome.Succeed, AppMarket.Later);
        Buy();
        Assert.That((season.PremiumPassUnlocked, Market.Promised.Count()), Is.EqualTo((false, 1)));
        // Tried again while the first payment is only promised, when the pass is still locked and
        // nothing but the open promise can stop it.
        Buy();
        Assert.That(Market.Promised.Concat(Market.Paid).Count(), Is.EqualTo(1), "Nobody pays twice.");
        Market.Settle(Market.Promised.Single());
        Steps(10);
        Assert.That((season.PremiumPassUnlocked, Store.SeasonPassData.selector.CurrentBooleanState), Is.EqualTo((true, false)));

        void Buy()
        {
            Store.SeasonPassData.buyButton.OnPressed(null);
            // Up to two dialogs may follow the press, one that asks and one that reports. Each
            // round waits ten frames, looks the panel up again and presses only if a dialog is
            // open.
            for (var dialog = 0; dialog < 2; dialog++)
            {
                Steps(10);
                var panel = Host.Scenes.Find<TemplateUiManager>()!.GetPanelByName("uiscene_purchase_default").GetPanelData<UiDataPanelPurchase>()!;
                if (panel.dialog.selector.CurrentState != PurchaseManager.DialogMode.None)
                    panel.dialog.confirmButton.OnPressed(null);
            }
            Steps(10);
        }
    }

    [Test]
    public void WhatTheStoreHasNoPriceForCannotBeBought()
    {
        // The prices are taken away before any panel opens, so each one meets a product without a
        // price when it fills its buttons.
        foreach (var product in Market.Products.All.Where(product => product.Id.EndsWith("gems1") || product.Id.EndsWith(".mma") || product.Id.EndsWith("iap44")))
            product.Metadata = new();
        Base.ShowIapStorePanel();
        Screen.ShowNonConsumable(Base.NonConsumableList.Find(product => product.id == NonConsumable.MMA)!);
        Screen.OpenPiggyBank();
        Assert.That((Nodes.iapList[0].button.pressEnabled.Value, Nodes.mmaButton.pressEnabled.Value, Screen.PanelData.nonConsumableBuyButton.pressEnabled.Value, Screen.PanelData.piggyBankButtonPurchase.pressEnabled.Value),
            Is.EqualTo((false, false, false, false)));
        // The second pack and the advert product kept their prices. They must stay enabled, or a
        // store that disabled everything would pass too.
        Assert.That(Nodes.iapList[1].button.pressEnabled.Value && Nodes.noAdsButton.pressEnabled.Value);
    }

    [Test]
    public void TheStoreSpeaksTheLanguageOfTheMoment()
    {
        Base.StartSpecialOffer();
        Steps(2);
        Assert.That(Nodes.specialOfferTitle.AssignedText, Is.EqualTo("Starter Pack"));
        Base.SetLanguage("de");
        Steps(2);
        // Hidden labels are searched as well, so an English title left on a closed panel is also
        // found.
        Assert.That((Nodes.specialOfferTitle.AssignedText, Host.Scenes.FindAll<Label>(inactive: true).Exists(label => label.text == "Starter Pack")), Is.EqualTo(("Startpaket", false)));
    }

    [Test]
    public void TheStoreCoversTheWorldAndGivesItBack()
    {
        var covers = new List<bool>();
        Base.UiHasCoveredScreen += covers.Add;
        // The camera's layers are kept to be compared after closing. While the store covers the
        // screen they must be zero, so the world isn't drawn behind it.
        var seen = Base.MainCam!.layers;
        Base.ShowIapStorePanel();
        Base.ShowIapStorePanel();
        Assert.That((Base.IapVisible, Base.MainCam.layers), Is.EqualTo((true, 0u)));
        // The retry callback writes into the same list as the cover event. The expected true,
        // false thus proves two things: opening the store twice reports once, and leaving the
        // dialog by its close button doesn't retry.
        Base.ShowIapRetry(() => covers.Add(true), null);
        Nodes.dialogCloseButton.OnPressed(null);
        Steps(1);
        Nodes.closeButton.OnPressed(null);
        Assert.That((Base.IapVisible, Base.MainCam.layers, Nodes.modeSelector.StateEmpty), Is.EqualTo((false, seen, true)));
        Assert.That(covers, Is.EqualTo(new[] { true, false }));
    }

    [Test]
    public void TheSurveyPaysOnceForTheRightAnswer()
    {
        var settings = Base.RuntimeConfiguration!;
        (settings.surveyUrl, settings.surveyKey) = ("https://survey.example/page", "");
        Assert.That(Base.SupportsSurvey, Is.False, "A key must have its length.");
        settings.surveyKey = new string('k', 32);
        // The action has to be registered before the links below are opened, or none of them would
        // reach the survey.
        Base.Initialiser.RegisterDeepLinkAction(Base.OnSurveyLink);
        var gems = Base.HardCurrency;
        // Four links are wrong before the right one comes: no token, a false token, another path,
        // and the token in lower case, so its case matters. The reward is compared over all five,
        // so any wrong link that paid would make the sum too large.
        foreach (var link in (string[])["survey/complete", "survey/complete?token=00", "other/complete?token=" + Base.SurveyToken, "survey/complete?token=" + Base.SurveyToken.ToLowerInvariant(), "survey/complete?token=" + Base.SurveyToken])
        {
            Host.Device.OpenWith(settings.DeepLinkScheme + "://" + link);
            Steps(2);
            Screen.CloseAll();
        }
        Assert.That(Base.HardCurrency - gems, Is.EqualTo(Base.Globals.surveyHardCurrencyReward));
    }
}
