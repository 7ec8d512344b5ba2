/*
 * Ties the two generic selector bases to the game's own enumerations, so that each node accepts
 * the values of just one kind. The plain base serves kinds of which one state holds at a time, the
 * bitmask base those whose values may be combined. Two selectors nest their own enumeration and
 * pass it to their base; the others borrow theirs from the game manager or the spin's data.
 */
using Halvik.Ui;

namespace Template;

// Selectors over the game's own kinds of screens, rows and prizes.

public class UiDataStorageNodeSelectorIdleMenuState : UiDataStorageNodeSelectorEnumeration<IdleTemplateGameManager.MenuState>;

public class UiDataStorageNodeSelectorIdleMenu : UiDataStorageNodeSelectorBitmaskEnumeration<IdleTemplateGameManager.MenuLayout>;

public class UiDataStorageNodeSelectorIdleSettings : UiDataStorageNodeSelectorBitmaskEnumeration<IdleTemplateGameManager.SettingsLayout>;

public class UiDataStorageNodeSelectorIdleSocialMediaSettings : UiDataStorageNodeSelectorBitmaskEnumeration<IdleTemplateGameManager.SocialMediaSettingsLayout>;

public class UiDataStorageNodeSelectorIdleIapPanelMode : UiDataStorageNodeSelectorBitmaskEnumeration<IdleTemplateGameManager.IapPanelMode>;

public class UiDataStorageNodeSelectorIdleOfflineState : UiDataStorageNodeSelectorEnumeration<IdleTemplateGameManager.OfflineState>;

public class UiDataStorageNodeSelectorIdleSpinType : UiDataStorageNodeSelectorEnumeration<MetaDataStorageIdleSpin.Type>;

public class UiDataStorageNodeSelectorIdleUnlock : UiDataStorageNodeSelectorEnumeration<UiDataStorageNodeSelectorIdleUnlock.State>
{
    public enum State
    {
        Locked,
        Purchase,
        Unlocked,
    }
}

public class UiDataStorageNodeSelectorNavigationBarBitmask : UiDataStorageNodeSelectorBitmaskEnumeration<UiDataStorageNodeSelectorNavigationBarBitmask.ButtonId>
{
    [Flags]
    public enum ButtonId
    {
        None = 0,
        NoAds = 1,
        Leaderboards = 4,
        Like = 8,
        Upload = 16,
        Rate = 32,
        StoreBasic = 64,
        StorePremium = 128,
        StoreEnvironment = 256,
        Reward = 512,
        Settings = 1024,
        StoreCombined = 2048,
        StoreSpecial = 4096,
        /// <summary>
        /// Each bit from 1 to 4096, which is 8192 - 1. The named buttons add up to 8189; the bit of
        /// 2 has no name but is set here. A button with the value 8192 would need 16383.
        /// </summary>
        All = 8191,
    }
}
