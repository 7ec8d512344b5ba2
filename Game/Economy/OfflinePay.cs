using Engine;

namespace Template;

/// <summary>
/// What the base earns in a time without its player: whole trainings of every open area, at a lower pay.
/// Crates, missions and packs of coins are priced in the same way.
/// </summary>
internal sealed class OfflinePay(IdleTemplateGameManager game, LevelTables tables)
{
    private const double Share = .4;

    public double For(int duration, bool withDaily = true)
    {
        var sum = 0.0;
        var (world, zone) = (game.World, game.Zone);
        foreach (var name in tables.Areas.Keys)
        {
            if (!game.GetAreaUnlocked(name))
                continue;
            var time = game.GetTime(IdleUpgrade.ProcessingRate, name, world, zone);
            var cycles = Numbers.ToInt(MathF.Floor(duration / (float)time));
            sum += cycles * (withDaily ? game.GetProductValue(name, zone) : game.GetProductValueWithoutDaily(name, zone));
        }
        return sum * Share;
    }
}
