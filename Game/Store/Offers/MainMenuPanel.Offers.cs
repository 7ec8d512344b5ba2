namespace Template;

public abstract partial class IdleTemplateGameManager
{
    /// <summary>What the store sells on the main screen: offers that run out, lasting goods, the piggy bank, and the badge of a sale.</summary>
    public partial class MainMenuPanel
    {
        private readonly SpecialOfferPopup specialOffer;
        private readonly ProductPopup products;
        private readonly SaleBadge saleBadge;
        private readonly PiggyBankPopup piggyBank;

        // ---- Offers that run out ----

        public void OnSpecialOffer(MetaDataStorageIdleSpecialOffer offer) => specialOffer.Begin(offer);
        public void OnSpecialOfferExperimentChanged(MetaDataStorageIdleSpecialOffer offer) => specialOffer.ShowPrice(offer);

        // ---- Lasting goods ----

        /// <summary>Puts its button on the screen, once in a run.</summary>
        public void LoadNonConsumable(MetaDataStorageIdleNonConsumable nonConsumable) => products.Load(nonConsumable);

        /// <summary>Takes the place of whatever popup is open.</summary>
        public void ShowNonConsumable(MetaDataStorageIdleNonConsumable nonConsumable) => products.Show(nonConsumable);

        private void SetupOffers()
        {
            gameManager.SpecialOfferHasStarted += OnSpecialOffer;
            gameManager.SpecialOfferExperimentHasChanged += OnSpecialOfferExperimentChanged;
            gameManager.ProductHasBeenPurchased += OnProductPurchased;
            gameManager.SaleHasChanged += RenewPrices;
            gameManager.LanguageHasChanged += RenewPrices;
            gameManager.UpdateNonConsumables();
        }

        private void ShutdownOffers()
        {
            gameManager.SpecialOfferHasStarted -= OnSpecialOffer;
            gameManager.SpecialOfferExperimentHasChanged -= OnSpecialOfferExperimentChanged;
            gameManager.ProductHasBeenPurchased -= OnProductPurchased;
            gameManager.SaleHasChanged -= RenewPrices;
            gameManager.LanguageHasChanged -= RenewPrices;
            specialOffer.Shutdown();
        }

        private void OnProductPurchased(string iap)
        {
            products.HasBeenBought(iap);
            if (gameManager.SupportsPiggyBank)
                piggyBank.HasBeenBought(iap);
        }

        /// <summary>They follow each sale, and are written as the player's language does.</summary>
        private void RenewPrices()
        {
            offers.RenewPrices();
            specialOffer.RenewPrice();
            products.RenewPrice();
        }

        // ---- Sales ----

        public void UpdateSale() => saleBadge.Show();
        public void UpdateSale(string iap) => UpdateSale();

        private void SetupSale()
        {
            UpdateSale();
            gameManager.SaleHasChanged += UpdateSale;
        }

        private void ShutdownSale() => gameManager.SaleHasChanged -= UpdateSale;

        // ---- Piggy bank ----

        public void OpenPiggyBank() => piggyBank.Open();
        internal void RefreshPiggyBank() => piggyBank.Refresh();
        private void SetupPiggyBank() => piggyBank.Setup();
    }

    public void RefreshPiggyBankUI()
    {
        if (SupportsPiggyBank)
            mainMenuPanel?.RefreshPiggyBank();
    }
}
