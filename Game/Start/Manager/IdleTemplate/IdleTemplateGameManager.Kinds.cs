namespace Template;

public abstract partial class IdleTemplateGameManager
{
    /// <summary>The popup that is open. Each is named like its page in the panel.</summary>
    public enum MenuState
    {
        None,
        Settings,
        OfflineRewards1,
        OfflineRewards2,
        Worlds,
        Zones,
        Manager,
        Generic1,
        Generic2,
        Discord,
        NoAds,
        Review,
        SpecialOffer,
        NonConsumable,
        DoubleMoney,
        Campaign,
        Popup,
        Language,
        SaveGame,
        Spin1,
        Spin2,
        Spin3,
        Prestige,
        Battle,
        BeingRaided,
        RecruitSpecOps,
        Shielded,
        Survey,
        PiggyBank,
        SeasonPass,
    }

    /// <summary>Groups of buttons on the main screen.</summary>
    [Flags]
    public enum MenuLayout
    {
        UpgradeMenu1 = 1,
        UpgradeMenu2 = 2,
        Ornaments = 4,
        Worlds = 8,
        Manager = 16,
        Generic1 = 32,
        Generic2 = 64,
        Generic3 = 128,
        Zones = 256,
    }

    /// <summary>Rows of the settings.</summary>
    [Flags]
    public enum SettingsLayout
    {
        Haptic = 1,
        Sound = 2,
        RestorePurchase = 4,
        Gdpr = 8,
        Privacy = 16,
        SocialMedia = 32,
        Discord = 64,
        Language = 128,
        Tracking = 256,
    }

    [Flags]
    public enum SocialMediaSettingsLayout
    {
        Facebook = 2,
        Twitter = 4,
        Instagram = 8,
    }

    /// <summary>What the store's panel shows.</summary>
    [Flags]
    public enum IapPanelMode
    {
        Store = 1,
        Dialog = 2,
    }

    /// <summary>Whether the pay for time away also speaks of the manager.</summary>
    public enum OfflineState
    {
        Normal,
        ManagerAdvert,
        Manager,
    }
}
