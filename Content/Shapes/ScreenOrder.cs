namespace Content;

/// <summary>What lies over what, from back to front. The splash comes above all of these, dialogs and messages above the splash.</summary>
public static class ScreenOrder
{
    public const int BehindTiles = 90, Tiles = 100, Menus = 200, Store = 250, Strip = 300, Lessons = 310, Popups = 320, Rewards = 360, StoreDialog = 380;
}
