using Engine;
using Halvik;
using Template;

namespace Game;

/// <summary>
/// Drives one part of the world by what the economy says. It does nothing before <see cref="Setup"/>; the game manager
/// sets it up once the world has loaded, resets it before a change of world and restarts it after one.
/// </summary>
public abstract class IdleController : Component
{
    public IdleTemplateGameManager? GameManager { get; set; }

    public SaveGameManager SaveGameManager => GameManager!.SaveGameManager;

    protected override void CreateHook() => enabled = false;

    public virtual void Setup(IdleTemplateGameManager idleGameManager)
    {
        // Heard once, however often somebody sets it up.
        Shutdown();
        GameManager = idleGameManager;
        idleGameManager.UpgradeHasChangedLevel += OnUpgradeLevelChanged;
        idleGameManager.AreaUpgradeHasChangedLevel += OnAreaUpgradeLevelChanged;
        idleGameManager.HardCurrencyItemHasChangedLevel += OnHardCurrencyItemLevelChanged;
        enabled = true;
    }

    public virtual void Shutdown()
    {
        if (GameManager.Live is not { } manager)
            return;
        manager.UpgradeHasChangedLevel -= OnUpgradeLevelChanged;
        manager.AreaUpgradeHasChangedLevel -= OnAreaUpgradeLevelChanged;
        manager.HardCurrencyItemHasChangedLevel -= OnHardCurrencyItemLevelChanged;
    }

    protected override void DestroyHook()
    {
        if (GameManager.Live is not null)
            Shutdown();
    }

    /// <summary>The world is about to change.</summary>
    public abstract void Reset();

    /// <summary>Another world stands.</summary>
    public abstract void Restart();

    /// <summary>Reads again what the economy says.</summary>
    public abstract void RefreshData();

    public abstract void OnUpgradeLevelChanged(IdleUpgrade upgrade, int level);
    public abstract void OnAreaUpgradeLevelChanged(IdleUpgrade upgrade, string areaId, int level);
    public abstract void OnHardCurrencyItemLevelChanged(MetaDataStorageIdleHardCurrencyItem item, int level);
}
