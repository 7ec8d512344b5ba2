/*
 * Checks how Purchases keeps amounts in the save and tells of their changes, for plain currencies
 * and for those of a world. Purchases and Save come from the base class. Listen subscribes to the
 * general event before each test and collects its news as text, while one test registers listeners
 * for a single currency.
 */
using Template;

namespace Tests.Game.Store;

public class CurrencyTests : StoreTest
{
    private readonly List<string> told = [];

    [SetUp]
    public void Listen()
    {
        // NUnit by default uses one instance of the class for all its tests, so the list would
        // still hold the news of the test before.
        told.Clear();
        Purchases.CurrencyHasChanged += (id, previous, current) => told.Add($"{id} {previous} {current}");
    }

    [Test]
    public void AmountsLieInTheSaveUnderTheirNames()
    {
        // Asking for an amount that is not stored yet returns the given default and also saves it,
        // as the first check of the save shows.
        Assert.That(Purchases.GetCurrency(Purse.Hard, 5), Is.EqualTo(5));
        Purchases.SetCurrency(Purse.Soft, 7, false);
        Purchases.SetWorldCurrency(3, Purse.Soft, 8, false);

        Assert.That(Save.GetDouble("PurchaseManager_Currency_Purse.Hard"), Is.EqualTo(5), "The first answer is kept.");
        Assert.That(Save.GetDouble("PurchaseManager_Currency_Purse.Soft"), Is.EqualTo(7));
        Assert.That(Save.GetDouble("PurchaseManager_Currency_World:3:Purse.Soft"), Is.EqualTo(8));
    }

    [Test]
    public void OnlyChangesAreNews()
    {
        // The amount is already 0, so there is nothing to tell and null comes back instead of a
        // handle.
        Assert.That(Purchases.SetCurrency(Purse.Soft, 0, true), Is.Null);
        Purchases.SetCurrencyRelative(Purse.Soft, TemplateAnalyticsManager.ResourceItemType.Gift, "hat", 3, false);
        Purchases.SetCurrencyRelative(Purse.Soft, TemplateAnalyticsManager.ResourceItemType.Gift, "hat", 0, false);
        // With true the news is held back: the amount is 5 at once, but listeners hear of it only
        // when the handle is disposed. The change by 0 before it tells nothing.
        var later = Purchases.SetCurrency(Purse.Soft, 5, true);

        Assert.That(told, Is.EqualTo(new[] { "Purse.Soft 0 3" }));
        Assert.That(Purchases.GetCurrency(Purse.Soft, 0), Is.EqualTo(5), "The money is there before its news.");
        later!.Dispose();
        Assert.That(told, Is.EqualTo(new[] { "Purse.Soft 0 3", "Purse.Soft 3 5" }));
    }

    [Test]
    public void ListenersHearOnlyOfTheirCurrency()
    {
        var heard = new List<string>();
        // Held in variables because unregistering needs the same delegate that was registered.
        Action<double, double> soft = (previous, current) => heard.Add($"soft {previous} {current}");
        Action<int, double, double> anywhere = (world, previous, current) => heard.Add($"world {world} {previous} {current}");
        Purchases.RegisterCurrencyChangedAction(Purse.Soft, soft);
        Purchases.RegisterWorldCurrencyChangedAction(Purse.Soft, anywhere);
        // One action can serve only one currency. Unregistering names just the action, so a second
        // registration would leave open which one is meant.
        Assert.That(() => Purchases.RegisterCurrencyChangedAction(Purse.Hard, soft), Throws.ArgumentException);
        Assert.That(() => Purchases.RegisterCurrencyChangedAction(Purse.Hard, null!), Throws.ArgumentException.With.Message.StartsWith("Action cannot be null"));

        Purchases.SetCurrency(Purse.Soft, 1, false);
        Purchases.SetCurrency(Purse.Hard, 2, false);
        Purchases.SetWorldCurrency(4, Purse.Soft, 3, false);
        Purchases.SetWorldCurrency(4, Purse.Hard, 4, false);
        Purchases.UnregisterCurrencyChangedAction(soft);
        // Unregistering an action that is no longer registered does nothing.
        Purchases.UnregisterCurrencyChangedAction(soft);
        Purchases.SetCurrency(Purse.Soft, 5, false);

        Assert.That(heard, Is.EqualTo(new[] { "soft 0 1", "world 4 0 3" }));
    }

    /// <summary>
    /// Type and member must both fit, case included, with nothing after the member. A number is
    /// accepted in place of a name.
    /// </summary>
    [TestCase("Purse.Hard", true), TestCase("Purse.1", true), TestCase("Purse.hard", false), TestCase("Purse.Hard.Soft", false), TestCase("Other.Hard", false)]
    public void IdsAreReadBackAsTheyWereWritten(string id, bool known) =>
        Assert.That(EnumIds<Purse>.TryParse(id, out _), Is.EqualTo(known));
}
