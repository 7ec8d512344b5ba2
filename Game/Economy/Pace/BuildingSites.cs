using Game;

namespace Template;

/// <summary>Finishes areas some time after they were bought, as long as nobody builds them in a world.</summary>
internal sealed class BuildingSites(IdleGameManager game)
{
    private readonly List<(AreaId Area, double Ready)> sites = [];

    /// <summary>Seconds until the last one is finished.</summary>
    public double Remaining => sites.Count > 0 ? Math.Max(sites.Max(site => site.Ready) - game.RealEpochSeconds, 0) : 0;

    public bool IsBuilding => sites.Count > 0;

    /// <summary>The free first area stands from the start, but nothing can follow it before its flag says so.</summary>
    public void Begin()
    {
        sites.Clear();
        foreach (var area in game.GetAreaValues())
        {
            if (area.cost <= 0)
                Finish(area.areaId);
        }
    }

    public void Open(AreaId area) => sites.Add((area, game.RealEpochSeconds + game.GetAreaBuildTime(area)));

    /// <summary>True when a site has been finished since the last look.</summary>
    public bool Look()
    {
        var hasFinished = false;
        for (var i = sites.Count - 1; i >= 0; i--)
        {
            if (sites[i].Ready > game.RealEpochSeconds)
                continue;
            Finish(sites[i].Area);
            sites.RemoveAt(i);
            hasFinished = true;
        }
        return hasFinished;
    }

    private void Finish(AreaId area) => game.SaveGameManager.SetBoolean(IdleGameManager.GetAreaBuiltKey(AreaNames.Of(area), game.World), true);
}
