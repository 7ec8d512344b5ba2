/*
 * Runs a small shop, derived from TemplateStoreManager, through purchase, selection and the choice
 * of the combined button's class. The inherited set-up calls Acquire while the scene initialises,
 * so the shop stands ready before a test body begins. The tests then set the currency themselves
 * and look products up by id. The expected numbers follow from the class prices and the product
 * list in the nested shop, so a change there shifts the test cases too.
 */
using Halvik;
using Template;
using Class = Template.TemplateStoreManager.ProductClass;
using Mode = Template.TemplateStoreManager.SelectMode;

namespace Tests.Game.Store;

/// <summary>How a game would use the shop for a currency that it gives away.</summary>
public class StoreShopTests : StoreTest
{
    private Shop shop = null!;

    protected override void Acquire(Initialiser initialiser) => shop = initialiser.AcquireManager<Shop>();

    private TemplateStoreManager.Product Of(string id) => shop.ProductList!.First(product => product.Id == id);

    /// <summary>
    /// The hat has no price of its own (0) and pays the class price: 250 - 100 = 150. The flag's
    /// class costs 0, so its own 50 counts: 60 - 50 = 10. With 99 or 49 one coin is missing and the
    /// money stays untouched.
    /// </summary>
    [TestCase("hat", 250, "", 150), TestCase("hat", 99, "Cannot afford product", 99), TestCase("flag", 60, "", 10), TestCase("flag", 49, "Cannot afford product", 49), TestCase("cap", 500, "Already purchased", 500)]
    public void ThePriceIsThatOfTheClassOrTheProductsOwn(string id, int money, string refusal, int left)
    {
        shop.Currency = money;
        // Read before the purchase, because the cap is owned from the start and must still be
        // owned after its refusal.
        var wasBought = Of(id).Purchased;
        if (refusal.Length > 0)
            Assert.That(Of(id).Purchase, Throws.InvalidOperationException.With.Message.EqualTo(refusal));
        else
            Of(id).Purchase();
        Assert.That((shop.Currency, Of(id).Purchased), Is.EqualTo((left, wasBought || refusal.Length == 0)));
    }

    [Test]
    public void OneOfAClassIsWornAndTheFirstBoughtOneByItself()
    {
        Assert.That(shop.GetSelectedProduct(Class.Basic)!.Id, Is.EqualTo("cap"));
        shop.Currency = 250;
        // Hat and helmet cost 100 each, while the owned cap is not counted, which makes 2. Once
        // the hat is paid, 150 are left and the helmet alone remains.
        Assert.That((shop.GetAffordableProductCount(Class.Basic), shop.GetAffordableProductCount(Class.Special)), Is.EqualTo((2, 1)));
        Of("hat").Purchase();
        Of("hat").Selected = true;
        Assert.That((Of("cap").Selected, shop.GetSelectedProduct(Class.Basic)!.Id, shop.GetAffordableProductCount(Class.Basic)), Is.EqualTo((false, "hat", 1)));

        // The class of the flag has the select mode None: the setter leaves it unselected without
        // an exception, whereas asking for the selected product of such a class throws.
        Of("flag").Selected = true;
        Assert.That(Of("flag").Selected, Is.False, "A flag is not worn.");
        Assert.That(() => shop.GetSelectedProduct(Class.Special), Throws.ArgumentException);
        Assert.That(() => Of("hat").Purchased = false, Throws.InvalidOperationException);
    }

    /// <summary>
    /// With 100 a Basic product can be paid but no Premium one at 200. With 300 both can, and the
    /// dearer wins. With 20 neither can, and the answer is Premium again.
    /// </summary>
    [TestCase(100, Class.Basic), TestCase(20, Class.Premium), TestCase(300, Class.Premium)]
    public void TheSharedButtonLeadsToTheDearestClassThatCanBePaid(int money, Class expected)
    {
        shop.Currency = money;
        Assert.That(shop.CombinedProductClass, Is.EqualTo(expected));
    }

    private sealed class Shop : TemplateStoreManager
    {
        public override int DefaultCurrency => 10;
        public override int RewardCurrency => 5;
        public override string CombinedMenuSubtitle => "";
        public override int GetProductClassCost(Class productClass) => productClass switch { Class.Basic => 100, Class.Premium => 200, _ => 0 };
        public override string GetProductClassTitle(Class productClass) => $"{productClass}";
        public override string GetProductClassSubtitle(Class productClass) => "";
        public override string GetProductClassMenuSubtitle(Class productClass) => "";
        public override bool IsProductClassAvailable(Class productClass) => productClass != Class.Environment;
        public override bool UseCombinedButtonForProductClass(Class productClass) => productClass is Class.Basic or Class.Premium;
        public override Mode GetProductClassSelectMode(Class productClass) => productClass == Class.Special ? Mode.None : Mode.Single;
        public override PageMode GetProductClassPageMode(Class productClass) => PageMode.Nine;
        public override SceneObject? GetPurchaseEffectObject(Class productClass) => null;
        public override bool ShowPurchaseEffect(Class productClass) => false;

        protected override List<Product> Activate() =>
        [
            new(this, "hat", "Hat", null, null, Class.Basic, false, 0), new(this, "cap", "Cap", null, null, Class.Basic, true, 0), new(this, "helmet", "Helmet", null, null, Class.Basic, false, 0),
            new(this, "crown", "Crown", null, null, Class.Premium, false, 0), new(this, "flag", "Flag", null, null, Class.Special, false, 50), new(this, "island", "Island", null, null, Class.Environment, false, 1),
        ];
    }
}
