/*
 * Declares the kinds that the game managers and their callers share: how adverts end and why they
 * are shown, the consent pages, the currencies and the debug menus.
 */
namespace Template;

public abstract partial class BaseTemplateGameManager
{
    /// <summary>
    /// None is zero, so a value that was never set means that no reason stands against adverts.
    /// </summary>
    public enum AdvertUnavailableReason
    {
        None = 0,
        Purchased = 1,
        Experiment = 2,
        Unsupported = 3,
        Unavailable = 4,
    }

    public enum AdvertServedStatus
    {
        Default = 0,
        Cancelled = 1,
        Error = 2,
    }

    /// <summary>Why an advert is shown.</summary>
    public enum AdvertServedReason
    {
        StartGame = 0,
        Continue = 1,
        Skip = 2,
        ExtraLife = 3,
        Unpaused = 4,
        StopGame = 5,
        Bonus = 6,
        Store = 7,
        NextTurn = 8,
        Upgrade = 9,
        LifeLost = 10,
        RecoverLife = 11,
        Boost = 12,
        Fever = 13,
        CloseMenu = 14,
        Opportunity = 15,
        LevelUp = 16,
        Offline = 17,
        Ornament = 18,
        Skin = 19,
        Collect = 20,
        Campaign = 21,
        Spin = 22,
        Choice = 23,
        Reward = 24,
        Credit = 25,
        Hint = 26,
        RaceAgain = 27,
    }

    /// <summary>The pages of the consent panel.</summary>
    public enum GdprMode
    {
        None = 0,
        Welcome = 1,
        Confirm = 2,
        Settings = 3,
        Information = 4,
        Access = 5,
        /// <summary>
        /// The start opens the consent panel on this page when consent applies and the player has
        /// not completed it yet.
        /// </summary>
        BasicWelcome = 6,
        BasicConfirm = 7,
        CcpaSettings = 8,
        Tracking = 9,
        UserMessagingPlatform = 10,
    }

    /// <summary>
    /// A restored pack becomes Hard when its record has a value above zero; otherwise it becomes
    /// Soft, worth the offline pay for its seconds.
    /// </summary>
    public enum CurrencyType
    {
        Hard = 0,
        Soft = 1,
    }

    /// <summary>Features that are sold. The template has none; each game declares its own.</summary>
    public enum PurchaseFeature;

    /// <summary>
    /// Disabled is zero and therefore what an unset value means.
    /// </summary>
    public enum DebugMenuMode
    {
        Disabled = 0,
        DebugManager = 1,
        Console = 2,
        Stats = 3,
    }
}
