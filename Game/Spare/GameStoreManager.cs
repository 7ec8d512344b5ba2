/*
 * Fills in the abstract side of a template store without offering any goods. Activate is the one
 * member that returns normally; the properties and the product class queries throw
 * NotImplementedException as soon as they are read or called. Code that lists prices, titles or
 * pages must therefore not be pointed at this manager.
 */
using Engine;
using Template;

namespace Game;

/// <summary>This game has no such shop, and nobody opens one.</summary>
public class GameStoreManager : TemplateStoreManager
{
    public override string CombinedMenuSubtitle => throw new NotImplementedException();
    public override int DefaultCurrency => throw new NotImplementedException();
    public override int RewardCurrency => throw new NotImplementedException();

    public override int GetProductClassCost(ProductClass productClass) => throw new NotImplementedException();
    public override string GetProductClassTitle(ProductClass productClass) => throw new NotImplementedException();
    public override string GetProductClassSubtitle(ProductClass productClass) => throw new NotImplementedException();
    public override string GetProductClassMenuSubtitle(ProductClass productClass) => throw new NotImplementedException();
    public override bool IsProductClassAvailable(ProductClass productClass) => throw new NotImplementedException();
    public override bool UseCombinedButtonForProductClass(ProductClass productClass) => throw new NotImplementedException();
    public override SelectMode GetProductClassSelectMode(ProductClass productClass) => throw new NotImplementedException();
    public override PageMode GetProductClassPageMode(ProductClass productClass) => throw new NotImplementedException();
    public override SceneObject? GetPurchaseEffectObject(ProductClass productClass) => throw new NotImplementedException();
    public override bool ShowPurchaseEffect(ProductClass productClass) => throw new NotImplementedException();

    /// <summary>
    /// Null stands for no product list at all, which differs from an empty list. Unlike its
    /// neighbours it does not throw, so activation itself gets past this point.
    /// </summary>
    protected override List<Product>? Activate() => null;
}
