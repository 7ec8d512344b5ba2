/*
 * Answers how fast, how much and for what pay the base works, and books the pay for trained
 * soldiers. The questions pass to Formulas, GemItems and the level tables, which exist only after
 * SetupData; overloads without world and zone use the current ones. ProcessProduct raises the
 * balance, adds to the sums for the next earnings report and then raises ProductHasProcessed. The
 * virtual GetGame methods return neutral values until a derived game overrides them.
 */
using Game;

namespace Template;

/// <summary>How fast, how many and how dear: what the world and the menus ask in every frame.</summary>
public abstract partial class IdleTemplateGameManager
{
    public float CycleTime => Globals.cycleTime;

    // ---- Times and rates ----

    public double GetTime(IdleUpgrade rateIdleUpgrade) => formulas.Time(rateIdleUpgrade, World, Zone);
    public double GetTime(IdleUpgrade rateIdleUpgrade, int world, int zone) => formulas.Time(rateIdleUpgrade, world, zone);
    public double GetTime(IdleUpgrade rateIdleUpgrade, string extraId) => formulas.Time(rateIdleUpgrade, extraId, World, Zone);
    public double GetTime(IdleUpgrade rateIdleUpgrade, string extraId, int world, int zone) => formulas.Time(rateIdleUpgrade, extraId, world, zone);
    /// <summary>
    /// Formulas looks areas up by string, so the AreaId is turned into its name first.
    /// </summary>
    public double GetRate(IdleUpgrade rateIdleUpgrade, AreaId areaId) => formulas.Rate(rateIdleUpgrade, AreaNames.Of(areaId), World, Zone);
    public double GetRate(IdleUpgrade rateIdleUpgrade, AreaId areaId, int world, int zone) => formulas.Rate(rateIdleUpgrade, AreaNames.Of(areaId), world, zone);

    // ---- Capacities ----

    public int GetCapacity(IdleUpgrade capacityIdleUpgrade) => formulas.Capacity(capacityIdleUpgrade, World, Zone);
    public int GetCapacity(IdleUpgrade capacityIdleUpgrade, int world, int zone) => formulas.Capacity(capacityIdleUpgrade, world, zone);
    public int GetCapacity(IdleUpgrade capacityIdleUpgrade, string extraId) => formulas.Capacity(capacityIdleUpgrade, extraId, World, Zone);
    public int GetCapacity(IdleUpgrade capacityIdleUpgrade, string extraId, int world, int zone) => formulas.Capacity(capacityIdleUpgrade, extraId, world, zone);

    /// <summary>
    /// The tighter of two limits wins: capacities of 5 and 3 give 3.
    /// </summary>
    public int GetCapacity(IdleUpgrade capacity1IdleUpgrade, IdleUpgrade capacity2IdleUpgrade, string extraId, int world, int zone) =>
        Math.Min(GetCapacity(capacity1IdleUpgrade, extraId, world, zone), GetCapacity(capacity2IdleUpgrade, extraId, world, zone));

    public int GetAreaProcessingCapacity(IdleUpgrade idleUpgrade, AreaId areaId) => formulas.AreaCapacity(idleUpgrade, areaId);

    // ---- Money ----

    public double GetProductValue(string areaId) => formulas.ProductValue(areaId, Zone);
    /// <summary>
    /// Takes a zone but no world, so the caller can ask about another zone though not about another
    /// world.
    /// </summary>
    public double GetProductValue(string areaId, int zone) => formulas.ProductValue(areaId, zone);
    public double GetProductValueWithoutDaily(string areaId) => formulas.LastingProductValue(areaId, Zone);
    public double GetProductValueWithoutDaily(string areaId, int zone) => formulas.LastingProductValue(areaId, zone);

    public double GetVolume(IdleUpgrade rateIdleUpgrade, AreaId areaId, IdleUpgrade capacity1IdleUpgrade, IdleUpgrade capacity2IdleUpgrade, int world, int zone) =>
        formulas.Volume(rateIdleUpgrade, areaId, capacity1IdleUpgrade, capacity2IdleUpgrade, world, zone);

    public double GetYield(AreaId areaId, int zone) => formulas.Yield(areaId, zone);
    public double Yield => formulas.Yield();
    public double GetInputVolume(double duration) => formulas.InputVolume(duration);

    /// <summary>Pays for soldiers that have been trained. Their class changes how long they train, not what they pay.</summary>
    public void ProcessProduct(AreaId areaId, Character? character, int count, object? reference, int zone)
    {
        // The value of one soldier; the count is applied below.
        var value = GetProductValue(AreaNames.Of(areaId), zone);
        // Paid before the event, so listeners run after the balance was raised. A value of 20 and
        // a count of 3 add 60.
        Currency = value * count + Currency;
        // Only noted here; LogAccumulatedProduct sends it later, which spares one analytics event
        // per soldier.
        AccumulateProduct(count, value * count);
        // Passes the value of one soldier, not the total: 3 and 20 in the example, not 3 and 60.
        // The reference goes through untouched, so a listener can tell who was paid for.
        ProductHasProcessed?.Invoke(count, value, reference);
    }

    /// <summary>
    /// Adds to the report sums without paying anything. Whoever calls this raises Currency
    /// separately, as ProcessProduct does.
    /// </summary>
    public void AccumulateProduct(int count, double amount)
    {
        accumulatedProduct += count;
        accumulatedCurrency += amount;
    }

    public void CompleteCycle()
    {
    }

    // ---- Factors ----

    public double GetWorldRateMuliplier(IdleUpgrade idleUpgrade, int world) => formulas.WorldRateFactor(idleUpgrade, world);
    public double GetWorldValueMuliplier(IdleUpgrade idleUpgrade, int world) => formulas.WorldValueFactor(idleUpgrade, world);
    public double GetZoneRateMuliplier(IdleUpgrade idleUpgrade, int zone) => formulas.ZoneRateFactor(idleUpgrade, zone);
    public double GetZoneValueMuliplier(IdleUpgrade idleUpgrade, int zone) => formulas.ZoneValueFactor(idleUpgrade, zone);
    /// <summary>
    /// Calls a static method with the given record, so this and the value form below do not need
    /// the helpers from SetupData.
    /// </summary>
    public double GetModifierRateMuliplier(IdleUpgrade idleUpgrade, MetaDataStorageIdleModifier modifier) => Formulas.RateFactor(idleUpgrade, modifier);
    public double GetModifierValueMuliplier(IdleUpgrade idleUpgrade, MetaDataStorageIdleModifier modifier) => Formulas.ValueFactor(idleUpgrade, modifier);
    public double GetAreaValueModifier(IdleUpgrade idleUpgrade, string areaId) => formulas.AreaFactor(idleUpgrade, areaId);
    public double GetAreaValueModifier(IdleUpgrade idleUpgrade, AreaId areaId) => formulas.AreaFactor(idleUpgrade, AreaNames.Of(areaId));

    /// <summary>
    /// Only Product has a value modifier. Other upgrades throw, and so do the two value multipliers
    /// further down that go through here.
    /// </summary>
    public IdleModifier GetValueModifier(IdleUpgrade idleUpgrade) => idleUpgrade == IdleUpgrade.Product
        ? IdleModifier.ProductValue
        : throw new NotImplementedException($"{idleUpgrade} has no value that could be raised.");

    /// <summary>
    /// An override point for the game; 1 leaves a product unchanged. GetGameCostMuliplier is
    /// overridden in IdleGameManager in the same manner.
    /// </summary>
    public virtual double GetGameRateMuliplier(IdleUpgrade idleUpgrade, int world, int zone) => 1;
    public virtual double GetGameValueMuliplier(IdleUpgrade idleUpgrade, int world, int zone) => 1;
    /// <summary>
    /// The neutral result is 0, not 1 as for the factors above, which fits a whole number that is
    /// added.
    /// </summary>
    public virtual int GetGameCapacityModifier(IdleUpgrade idleUpgrade, int world, int zone) => 0;

    /// <summary>
    /// C# lets only the declaring class raise an event, so other classes, derived ones included,
    /// announce a changed modifier through this method.
    /// </summary>
    public void GameModifierChanged() => GameModifierHasChanged?.Invoke();

    // ---- Gem items ----

    public double GetHardCurrencyMultiplier(IdleUpgrade idleUpgrade) => gemItems.Multiplier(idleUpgrade);
    public double GetHardCurrencyMultiplier(IdleModifier idleModifier) => gemItems.Multiplier(idleModifier);
    public double GetHardCurrencyMultiplier(string identifier) => gemItems.Multiplier(identifier);
    public int GetHardCurrencyOffset(IdleUpgrade idleUpgrade) => gemItems.Offset(idleUpgrade);
    public double GetHardCurrencyOffset(string identifier) => gemItems.Offset(identifier);
    public double GetHardCurrencyItemMultiplier(MetaDataStorageIdleHardCurrencyItem item) => gemItems.Multiplier(item);
    public double GetHardCurrencyItemOffset(MetaDataStorageIdleHardCurrencyItem item) => gemItems.Offset(item);
    public double GetHardCurrencyRateMultiplier(IdleUpgrade idleUpgrade) => GetHardCurrencyMultiplier(idleUpgrade);
    public int GetHardCurrencyCapacityOffset(IdleUpgrade idleUpgrade) => GetHardCurrencyOffset(idleUpgrade);
    /// <summary>
    /// Asks by modifier rather than by upgrade, so it can give another figure than
    /// GetHardCurrencyMultiplier(idleUpgrade). It throws for anything but Product.
    /// </summary>
    public double GetHardCurrencyValueMultiplier(IdleUpgrade idleUpgrade) => GetHardCurrencyMultiplier(GetValueModifier(idleUpgrade));
    public double GetDailyRewardRateMultiplier(IdleUpgrade idleUpgrade) => GetDailyRewardMultiplier(idleUpgrade);
    public int GetDailyRewardCapacityOffset(IdleUpgrade idleUpgrade) => GetDailyRewardOffset(idleUpgrade);
    /// <summary>
    /// Goes through GetValueModifier as well, so it too accepts only Product.
    /// </summary>
    public double GetDailyRewardValueMultiplier(IdleUpgrade idleUpgrade) => GetDailyRewardMultiplier(GetValueModifier(idleUpgrade));

    // ---- Character classes ----

    public double GetCharacterClassRateMultiplier(string classId) => tables.Class(classId).processingRateMultiplier;
    public double GetCharacterClassValueMultiplier(string classId) => tables.Class(classId).productValueMultiplier;

    /// <summary>
    /// The class id serves as the extraId of the level, read for the current World and Zone. That
    /// overload is limited by the level table only, and the level is then turned into a factor by
    /// the table. Other upgrades are refused with an ArgumentException.
    /// </summary>
    public double GetCharacterClassUpgradeMultiplier(IdleUpgrade idleUpgrade, string classId) =>
        idleUpgrade is IdleUpgrade.CharacterClassValue or IdleUpgrade.CharacterClassRate
            ? tables.Rate(idleUpgrade, GetUpgradeLevel(idleUpgrade, classId))
            : throw new ArgumentException($"{idleUpgrade} is not a character class upgrade.");

    /// <summary>
    /// An unknown class counts as locked instead of failing: the lookup returns false and the
    /// record is not read. A known one is open once the area named in its unlockDependency is
    /// unlocked.
    /// </summary>
    public bool GetCharacterClassUnlocked(string classId) =>
        tables.Classes.TryGetValue(classId, out var characterClass) && GetAreaUnlocked(characterClass.unlockDependency);

    /// <summary>
    /// Keeps the order of the class table and builds a new list on every call; it is empty, not
    /// null, when no class is open.
    /// </summary>
    public List<string> GetCharacterClassUnlockedIds() => GetCharacterClassIds().FindAll(GetCharacterClassUnlocked);
}
