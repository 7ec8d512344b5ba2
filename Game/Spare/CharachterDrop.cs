/*
 * Runs an endless loop that fills a meter, has the CharacterSpawner on the same object spawn a
 * group, waits until it has finished, and begins again. Setup starts the loop; the delay and the
 * group size come from the game manager and are read again when a relevant upgrade changes. The
 * loop and Reset share the elapsed time.
 */
using System.Collections;
using Engine;
using Template;

namespace Game.Demo;

/// <summary>Brings recruits to small worlds without a bus: every so often some of them are simply there.</summary>
public class CharachterDrop : IdleController
{
    private const string Area = nameof(AreaId.BusStop);

    public ProgressMeter? progressMeter;
    public float waitDelay = 30;

    private CharacterSpawner characterSpawner = null!;
    private float time;

    protected override void CreateHook()
    {
        base.CreateHook();
        characterSpawner = Object.Get<CharacterSpawner>().Live ?? throw new InvalidOperationException($"'{Object.Path}' has no spawner. Place a CharacterSpawner on it.");
    }

    public override void Setup(IdleTemplateGameManager idleGameManager)
    {
        // The figures are read before the loop starts, since it compares against waitDelay from
        // its first pass. An earlier loop is stopped first: two at once would both add to time and
        // fill the meter at double speed.
        base.Setup(idleGameManager);
        RefreshData();
        StopRoutines();
        Run(Drop());
    }

    public override void RefreshData()
    {
        waitDelay = (float)GameManager!.GetTime(IdleUpgrade.InputRate, Area);
        characterSpawner.NumberToSpawn = GameManager.GetAreaProcessingCapacity(IdleUpgrade.InputCapacity1, AreaId.BusStop);
    }

    private IEnumerator Drop()
    {
        while (true)
        {
            ShowMeter(true);
            time += Host.Clock.DeltaF;
            // With a delay of 30, 15 seconds give 0.5. A delay of 0 would divide by zero, so the
            // meter then counts as full.
            if (progressMeter.Live is { } meter)
                meter.Progress = waitDelay > 0 ? Math.Clamp(time / waitDelay, 0, 1) : 1;
            if (time >= waitDelay)
            {
                ShowMeter(false);
                time = 0;
                characterSpawner.Spawn();
                // Time stands still while the group appears, so the next wait counts from the end
                // of spawning. The meter stays hidden until the loop comes round to
                // ShowMeter(true).
                while (characterSpawner.Spawning)
                    yield return null;
            }
            yield return null;
        }
    }

    protected override void EnableHook() => ShowMeter(true);

    protected override void DisableHook() => ShowMeter(false);

    private void ShowMeter(bool shown)
    {
        if (progressMeter.Live is { } meter)
            meter.Active = shown;
    }

    public override void Reset() => time = 0;

    public override void Restart()
    {
    }

    public override void OnUpgradeLevelChanged(IdleUpgrade upgrade, int level)
    {
    }

    public override void OnAreaUpgradeLevelChanged(IdleUpgrade upgrade, string areaId, int level)
    {
        // The "or" belongs to the pattern after "is", so the area has to match for both upgrades.
        if (areaId == Area && upgrade is IdleUpgrade.InputRate or IdleUpgrade.InputCapacity1)
            RefreshData();
    }

    public override void OnHardCurrencyItemLevelChanged(MetaDataStorageIdleHardCurrencyItem item, int level) => RefreshData();
}
