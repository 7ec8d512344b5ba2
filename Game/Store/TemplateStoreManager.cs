using Halvik;

namespace Template;

/// <summary>A shop for things that are bought with a currency of the game's own.</summary>
public abstract class TemplateStoreManager : Manager
{
    public enum ProductClass { Basic, Premium, Special, Environment }

    public class Product(string id, ProductClass productClass)
    {
        public string Id => id;
        public ProductClass Class => productClass;
    }
}
