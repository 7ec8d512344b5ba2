/*
 * Runs one endless coroutine that moves the bus along the road and hands each passenger to
 * Crowd.Welcome, which sends them to the gates. Crowd adds this component after it has made its
 * gates, which Welcome needs. A full round takes about 33 seconds, the lorry's trip included.
 */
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
        // Waits frame by frame until the bus is in the scene.
        while ((bus = Host.Scenes.FindNamed("Bus")) == null)
            yield return null;
        var plan = crowd!.Plan;
        Vector3 start = plan["Road/Start"].Position, stop = plan["Road/Stop"].Position, end = plan["Road/End"].Position;
        // Nobody gets off right before somebody who is already walking to the gates.
        var places = plan.Row("Getting off").Reverse().ToArray();
        // The first trip begins almost halfway, so the bus is soon in view.
        bus.Transform.Position = Vector3.Lerp(start, stop, .45f);
        // One lorry is copied once, then hidden and shown again each round.
        var lorry = Host.Resources.Get<SceneObject>("Machines/Truck")!.Copy(Object);
        lorry.Transform.EulerAngles = new(0, -90, 0);
        lorry.Active = false;
        lorry.Add(new Wheels());
        lorry.Add(new EngineSound { clip = "tank-loop", fastest = 12 });
        Vector3 aside = new(0, 0, -1.7f);
        while (true)
        {
            yield return Tween.Position(bus.Transform, stop, DriveSeconds).With(Ease.QuadOut);
            Host.Audio.Play("bus-brakes", SoundGroups.Effects, .5, position: stop);
            yield return .5;
            Host.Audio.Play("bus-door", SoundGroups.Effects, .6, position: stop);
            yield return .3;
            // The check comes before every Welcome, because that takes somebody from a stack,
            // which throws when empty. Places are reused in turn if there are fewer than seats.
            for (var seat = 0; seat < Seats && crowd.HasSomebodyOutside; seat++)
            {
                crowd.Welcome(places[seat % places.Length]);
                yield return .45;
            }
            yield return 1.5;
            Host.Audio.Play("bus-horn", SoundGroups.Effects, .3, position: stop);
            yield return Tween.Position(bus.Transform, end, DriveSeconds).With(Ease.QuadIn);
            bus.Transform.Position = start;
            // The road is free for a lorry the other way.
            lorry.Transform.Position = end + aside;
            lorry.Active = true;
            yield return Tween.Position(lorry.Transform, start + aside, 11);
            lorry.Active = false;
        }
    }
}
