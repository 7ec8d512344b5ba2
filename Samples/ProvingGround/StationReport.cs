using Engine;
using Halvik.Pattern;

namespace Content.ProvingGround;

/// <summary>Tells the group of all reports when one station works and is solved.</summary>
public abstract class StationReport : BaseNotificationController
{
    public Station Station { get; set; } = null!;

    public void Look()
    {
        if (Station.Live is { IsReady: true, IsSolved: true })
            isInitialised = true;
    }

    public override void Reset()
    {
        base.Reset();
        isInitialised = false;
        Station.IsSolved = false;
        Station.GetReady();
    }

    protected override void OnInitialisationComplete() => Host.Audio.Play("ui-notice");
}

/// <summary>A group knows its members by their types, so each kind of station has a kind of report.</summary>
public sealed class StationReport<TStation> : StationReport where TStation : Station;
