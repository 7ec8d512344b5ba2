/*
 * Represents one item of the shop and carries out its purchase. Whether it is bought or worn is
 * not kept in the object but read from the manager's save under a key made from the id, so the id
 * must stay the same between versions of a game. Price, availability and selection mode are asked
 * of the manager, which decides them by class.
 */
using Engine;
using Halvik;

namespace Template;

public abstract partial class TemplateStoreManager
{
    /// <summary>Something with a picture that can be bought once, and perhaps worn.</summary>
    public class Product
    {
        public Product(TemplateStoreManager manager, string id, string name, Sprite? icon, Sprite? previewIcon, ProductClass productClass, bool prePurchased, int cost)
        {
            (Manager, Id, Name, Icon, PreviewIcon, Class, IndividualCost) = (manager, id, name, icon, previewIcon, productClass, cost);
            // Only true is passed on, since the setter throws on false. The manager must be
            // assigned before this, because the save is reached through it.
            if (prePurchased)
                Purchased = true;
        }

        public TemplateStoreManager Manager { get; }
        public string Id { get; }
        public string Name { get; }
        public Sprite? Icon { get; }
        public Sprite? PreviewIcon { get; }
        public ProductClass Class { get; }

        /// <summary>Counts where the class has no price.</summary>
        public int IndividualCost { get; }

        public bool Selectable => Manager.GetProductClassSelectMode(Class) != SelectMode.None;
        public bool Available => Manager.IsProductClassAvailable(Class);
        public bool Affordable => Manager.Currency >= Cost;

        public bool Purchased
        {
            get => Save.GetBoolean(PurchasedKeyPrefix + Id);
            set
            {
                if (!value)
                    throw new InvalidOperationException("Cannot unpurchase products");
                Save.SetBoolean(PurchasedKeyPrefix + Id, true);
                Save.Save();
            }
        }

        /// <summary>In a class for one at a time, the others are taken off.</summary>
        public bool Selected
        {
            // While the class allows no selection this is false, whatever the save holds.
            get => Selectable && Save.GetBoolean(SelectedKeyPrefix + Id);
            set
            {
                using var hold = Save.HoldWrites();
                // Taking off is always allowed, putting on only where the class can be selected.
                if (!value || Selectable)
                    Save.SetBoolean(SelectedKeyPrefix + Id, value);
                if (value && Manager.GetProductClassSelectMode(Class) == SelectMode.Single)
                {
                    // Each nested call passes false and so skips this block, which ends the
                    // recursion after one level. A product list that is still null counts as
                    // empty.
                    foreach (var other in Manager.ProductList?.Where(other => other != this && other.Class == Class && other.Selected) ?? [])
                        other.Selected = false;
                }
                Save.Save();
            }
        }

        private SaveGameManager Save => Manager.Save;
        /// <summary>
        /// A class price of 500 beats an individual cost of 200; with a class price of 0 the cost
        /// is 200.
        /// </summary>
        private int Cost => Manager.GetProductClassCost(Class) is not 0 and var shared ? shared : IndividualCost;

        /// <summary>
        /// The checks come before any change, so a refused purchase leaves money and goods as they
        /// were. Having exactly the price is enough.
        /// </summary>
        public void Purchase()
        {
            if (Purchased)
                throw new InvalidOperationException("Already purchased");
            if (!Available)
                throw new InvalidOperationException("Product is not available");
            if (!Affordable)
                throw new InvalidOperationException("Cannot afford product");
            // The map counts products not yet bought, so it is dropped here and built again when
            // next read.
            Manager.cachedProductsRemainingMap = null;
            // Together, or a kill in between would take the money for nothing.
            using (Save.HoldWrites())
            {
                Manager.Currency -= Cost;
                Purchased = true;
            }
            Manager.Initialiser!.GetManager<TemplateAnalyticsManager>().Live?.LogPurchase(this, Manager.Currency, Manager.ProductsRemainingMap);
        }
    }
}
