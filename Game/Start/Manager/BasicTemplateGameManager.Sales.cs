namespace Template;

/// <summary>Products that are cheaper for some days.</summary>
public abstract partial class BasicTemplateGameManager
{
    public event Action SaleHasChanged { add { } remove { } }

    public bool SaleActive(string id) => false;
}
