using Game;

namespace Template;

/// <summary>
/// How many soldiers the base trains each second: bus, gates, stations and waiting places limit them one after another.
/// A model, for nobody walks in here, but every number in it is the game's own answer.
/// </summary>
internal sealed class SoldierFlow(IdleGameManager game)
{
    /// <summary>From one station to the next, beside the training itself.</summary>
    private const double WalkSeconds = 5;
    private const double MostTries = 3;

    private readonly List<Area> areas = [];

    /// <summary>An area that trains. A soldier brings his pay, and a share of it once more when he leaves.</summary>
    public readonly record struct Area(AreaId Id, int Stations, int Places, double Seconds, double Pay);

    /// <summary>In their order.</summary>
    public IReadOnlyList<Area> Areas => areas;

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
        areas.Clear();
        foreach (var (name, area) in game.areaModifyMap)
        {
            if (!game.IsSpecialOfferArea(name) && game.GetAreaUnlocked(name))
                areas.Add(Look(area.areaId));
        }
        IncomeWithSites = GetIncome(Arrivals);
        areas.RemoveAll(area => !game.GetAreaBuilt(AreaNames.Of(area.Id)));
        Income = GetIncome(Arrivals);
    }

    public Area Look(AreaId area)
    {
        var stations = game.GetAreaProcessingCapacity(IdleUpgrade.ProcessingCapacity1, area);
        var name = AreaNames.Of(area);
        return new Area(area, stations, stations + game.GetAreaProcessingCapacity(IdleUpgrade.ProcessingCapacity2, area),
            game.GetTime(IdleUpgrade.ProcessingRate, name) + WalkSeconds, game.GetProductValue(name) * (1 + game.Globals.graduationEarnMultiplier));
    }

    public double GetIncome(double arrivals)
    {
        var income = 0.0;
        foreach (var area in areas)
            income += GetIncome(area, arrivals);
        return income;
    }

    public double GetIncome(Area area, double arrivals) => GetTrained(area, arrivals) * area.Pay;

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
    public double GetTrained(Area area, double arrivals)
    {
        var load = arrivals * area.Seconds;
        double share = 1, sum = 1;
        for (var people = 1; people <= area.Places; people++)
        {
            share *= load / Math.Min(people, area.Stations);
            sum += share;
        }
        var tries = Math.Min(1 + (areas.Count - 1) / 4.0, MostTries);
        return Math.Min(arrivals * (1 - Math.Pow(share / sum, tries)), area.Stations / area.Seconds);
    }
}
