namespace Template;

/// <summary>What can be raised level by level. Saves hold the names.</summary>
public enum IdleUpgrade
{
    /// <summary>Seconds between two buses.</summary>
    InputRate,
    /// <summary>Seats in the bus.</summary>
    InputCapacity1,
    /// <summary>How long a gate checks each recruit.</summary>
    Input3Rate,
    Input3Capacity1,
    /// <summary>How many gates are open.</summary>
    Input3Modifier,
    /// <summary>What a trained soldier pays.</summary>
    Product,
    /// <summary>How long an area trains a soldier.</summary>
    ProcessingRate,
    /// <summary>Stations of an area.</summary>
    ProcessingCapacity1,
    /// <summary>Waiting places of an area.</summary>
    ProcessingCapacity2,
    CharacterClassValue,
    CharacterClassRate,
    DominationBoatModifier,
    DominationBoatCapacity1,
    /// <summary>The factor on an area's pay that costs gems.</summary>
    PremiumProductMultiplier,
    RaidHQCapacity,
    RaidHQPowerBonus,
    InputCapacity2,
    OutputRate,
    OutputCapacity1,
    OutputCapacity2,
    DeliveryRate,
    DeliveryCapacity1,
    DeliveryCapacity2,
}

/// <summary>What gem items and daily rewards can change beside the upgrades themselves.</summary>
public enum IdleModifier
{
    InputRateCost,
    InputCapacity1Cost,
    InputCapacity2Cost,
    Input3RateCost,
    Input3Capacity1Cost,
    Input3ModifierCost,
    ProductValue,
    ProductCost,
    ProcessingRateCost,
    ProcessingCapacity1Cost,
    ProcessingCapacity2Cost,
    OutputRateCost,
    OutputCapacity1Cost,
    OutputCapacity2Cost,
    DeliveryRateCost,
    DeliveryCapacity1Cost,
    DeliveryCapacity2Cost,
    RaidHQCapacityCost,
    RaidHQPowerBonusCost,
}
