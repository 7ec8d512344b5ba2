using System.Numerics;
using Engine;

namespace Content;

/// <summary>Every half minute a bus comes, lets people off and drives on.</summary>
public sealed class BusService : Component
{
    private const float DriveSeconds = 7, Seats = 12;

    [Needed] public Crowd? crowd;

    protected override void StartHook() => Run(Serve());

    private System.Collections.IEnumerator Serve()
    {
        SceneObject? bus;
        while ((bus = Host.Scenes.FindNamed("Bus")) == null)
            yield return null;
        var plan = crowd!.Plan;
        Vector3 start = plan["Road/Start"].Position, stop = plan["Road/Stop"].Position, end = plan["Road/End"].Position;
        var places = plan.Row("Getting off").ToArray();
        bus.Transform.Position = Vector3.Lerp(start, stop, .45f);
        while (true)
        {
            yield return Tween.Position(bus.Transform, stop, DriveSeconds).With(Ease.QuadOut);
            yield return .8;
            for (var seat = 0; seat < Seats && crowd.HasSomebodyOutside; seat++)
            {
                crowd.Welcome(places[seat % places.Length]);
                yield return .45;
            }
            yield return 1.5;
            yield return Tween.Position(bus.Transform, end, DriveSeconds).With(Ease.QuadIn);
            bus.Transform.Position = start;
            yield return 9.0;
        }
    }
}
