using Game;

namespace Template;

/// <summary>
/// How many soldiers the base trains each second: bus, gates, stations and waiting places limit them one after another.
/// A model, for nobody walks in here, but every number in it is the game's own answer.
/// </summary>
internal sealed class SoldierFlow(IdleGameManager game)
{
    /// <summary>From one station to the next, beside the training itself.</summary>
    private const double walkSeconds = 5;
    private const double mostTries = 3;

    private readonly List<AreaId> built = [];

    /// <summary>Areas that train, in their order.</summary>
    public IReadOnlyList<AreaId> Built => built;

    /// <summary>Coins each second once soldiers stand everywhere.</summary>
    public double Income { get; private set; }

    /// <summary>The same once the open sites are finished.</summary>
    public double IncomeWithSites { get; private set; }

    /// <summary>Soldiers that the gates let in each second.</summary>
    public double Arrivals { get; private set; }

    /// <summary>Looks at the whole base anew: after a purchase, or a site that has been finished.</summary>
    public void Refresh()
    {
        Arrivals = GetArrivals();
        built.Clear();
        foreach (var (name, area) in game.areaModifyMap)
        {
            if (!game.IsSpecialOfferArea(name) && game.GetAreaUnlocked(name))
                built.Add(area.areaId);
        }
        IncomeWithSites = GetIncome(Arrivals);
        var hasSites = built.RemoveAll(area => !game.GetAreaBuilt(AreaNames.Of(area))) > 0;
        Income = hasSites ? GetIncome(Arrivals) : IncomeWithSites;
    }

    public double GetIncome(double arrivals)
    {
        var income = 0.0;
        foreach (var area in built)
            income += GetIncome(area, arrivals);
        return income;
    }

    public double GetIncome(AreaId area, double arrivals) => GetTrained(area, arrivals) * GetPay(area);

    /// <summary>What a soldier brings: his pay, and a share of it once more when he leaves.</summary>
    public double GetPay(AreaId area) => game.GetProductValue(AreaNames.Of(area)) * (1 + game.Globals.graduationEarnMultiplier);

    public double GetArrivals()
    {
        const string busStop = nameof(AreaId.BusStop);
        var seats = game.GetCapacity(IdleUpgrade.InputCapacity1, busStop);
        var gates = game.GetUpgradeLevel(IdleUpgrade.Input3Modifier) + 1;
        var passing = 0.0;
        for (var gate = 0; gate < gates; gate++)
            passing += 1 / (game.GetTime(IdleUpgrade.Input3Rate, AreaNames.Of(game.GetGateModifier(gate).id)) + 1);
        var round = game.GetTime(IdleUpgrade.InputRate, busStop) + 1 + 2 * (Math.Ceiling(seats / 4.0) - 1) + game.Globals.busExitTime / 2;
        return Math.Min(Math.Min(seats, 8 * gates + passing * seats / 2), passing * round) / round;
    }

    /// <summary>Soldiers that an area trains each second. Who finds it full tries again later.</summary>
    public double GetTrained(AreaId area, double arrivals)
    {
        var stations = game.GetAreaProcessingCapacity(IdleUpgrade.ProcessingCapacity1, area);
        var places = stations + game.GetAreaProcessingCapacity(IdleUpgrade.ProcessingCapacity2, area);
        var seconds = game.GetTime(IdleUpgrade.ProcessingRate, AreaNames.Of(area)) + walkSeconds;
        var load = arrivals * seconds;
        double share = 1, sum = 1;
        for (var people = 1; people <= places; people++)
        {
            share *= load / Math.Min(people, stations);
            sum += share;
        }
        var tries = Math.Min(1 + (built.Count - 1) / 4.0, mostTries);
        return Math.Min(arrivals * (1 - Math.Pow(share / sum, tries)), stations / seconds);
    }
}
