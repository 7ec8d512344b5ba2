using Engine;

namespace Content;

/// <summary>The game's own scenes by name. A new one gets a line here, and <c>./play --scene NAME</c> opens it.</summary>
public static class SceneBook
{
    public const string GameName = "Bootcamp Bay";

    /// <summary>What <c>./play</c> opens by itself.</summary>
    public const string First = StartBook.Scene;

    public static void Register()
    {
        EntrySheet.Look = EntryLook.Build;
        StartBook.Register();
        Store.PurchaseTree.Register();
        WorldBook.Register();
        HudTree.Register();
        Store.StoreTree.Register();
        MenuBook.Register();
        ConsentPanel.Register();
        Accounts.LoginTree.Register();
    }
}
