using static Engine.Rect;
using Places = (Engine.Rect Wide, Engine.Rect Tall);

namespace Content;

/// <summary>
/// Where each thing of the main screen stands, in wide and in narrow windows. All have room at once, and nobody moves when another comes:
/// whoever adds something looks for a free place here.
/// </summary>
public static class ScreenPlan
{
    // Ways to the menus, along the lower edge. In narrow windows a banner has its room below them.
    public static readonly Places Missions = (BottomLeft(16, 16, 104, 104), BottomLeft(12, 68, 96, 96));
    public static readonly Places RaidOrPromotion = (BottomLeft(128, 16, 104, 104), BottomLeft(117, 68, 96, 96));
    public static readonly Places Store = (BottomRight(240, 16, 104, 104), BottomRight(222, 68, 96, 96));
    public static readonly Places Awards = (BottomRight(128, 16, 104, 104), BottomRight(117, 68, 96, 96));
    public static readonly Places Upgrades = (BottomRight(16, 16, 104, 104), BottomRight(12, 68, 96, 96));

    // What each day brings, at the right.
    public static readonly Places Spin = (TopRight(16, 68, 76, 76), TopRight(12, 140, 72, 72));
    public static readonly Places Daily = (TopRight(16, 154, 76, 76), TopRight(12, 222, 72, 72));
    public static readonly Places PiggyBank = (TopRight(16, 240, 76, 76), TopRight(12, 304, 72, 72));
    public static readonly Places Wardrobe = (TopRight(16, 326, 76, 76), TopRight(12, 386, 72, 72));
    public static readonly Places SpecialOffer = (TopRight(16, 412, 76, 76), TopRight(12, 468, 72, 72));
    public static readonly Places News = (TopRight(16, 498, 76, 76), TopRight(12, 550, 72, 72));

    // At the left, the season, and six offers below each other.
    public static readonly Places Season = (TopLeft(16, 68, 168, 76), TopLeft(12, 68, 72, 72));
    public static readonly Places Offers = (TopLeft(16, 154, 64, 432), TopLeft(16, 150, 64, 432));

    // Small and grey: what is bought once, and lasts.
    public static readonly Places LongerPay = (TopLeft(358, 2, 56, 50), TopRight(20, 634, 56, 56));
    public static readonly Places Manager = (TopRight(386, 2, 56, 50), TopLeft(20, 592, 56, 56));
    public static readonly Places DoubleMoney = (TopRight(324, 2, 56, 50), TopLeft(20, 656, 56, 56));
    public static readonly Places NoAdverts = (TopRight(262, 2, 56, 50), TopLeft(20, 720, 56, 56));

    // Boosts, each beside what started it.
    public static readonly Places SeasonBoost = (TopLeft(196, 68, 96, 40), TopLeft(90, 84, 96, 40));
    public static readonly Places VideoBoosts = (TopLeft(94, 154, 96, 240), TopLeft(94, 222, 96, 240));
    public static readonly Places CrateBoosts = (TopRight(104, 154, 96, 80), TopRight(92, 222, 96, 80));

    // The strip with a notch for the coins, and what is told below it.
    public static readonly Places Notch = (TopCentre(300, 80), TopCentre(212, 80));
    public static readonly Places Gems = (TopLeft(16, 0, 166, 56), TopLeft(6, 0, 154, 56));
    public static readonly Places Trophies = (TopLeft(212, 8, 128, 40), TopRight(12, 8, 120, 40));
    public static readonly Places Recruits = (TopRight(84, 8, 164, 40), TopCentre(150, 36, 86));
    public static readonly Places Settings = (TopRight(12, 2, 56, 50), TopRight(16, 68, 64, 60));
    public static readonly Places Mission = (TopCentre(300, 70, 88), TopCentre(300, 70, 144));
    public static readonly Places Graduates = (TopRight(140, 60, 340, 44), TopCentre(104, 36, 86, 137));
    public static readonly Places NotSaved = (TopCentre(600, 42, 168), TopCentre(352, 60, 470));

    // The sergeant speaks from behind the tiles. The longer his text, the higher the bubble.
    public static readonly Places Sergeant = (BottomLeft(236, -12, 176, 186), BottomLeft(82, 148, 150, 160));
    public static readonly Places Bubble = (BottomLeft(408, 76, 500, 100), BottomLeft(214, 184, 238, 120));
}
