using System.Collections;
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>The bus brakes, nods, opens its door and rocks with everybody who hops off. Before it leaves, it says so.</summary>
public sealed class BusLook : Component
{
    /// <summary>From here on the brakes can be heard.</summary>
    private const float Braking = 8;

    /// <summary>Between two who get off, and for one hop down from the step.</summary>
    private const double SecondsBetweenHops = .3, HopSeconds = .34;
    private const float Step = .55f;

    /// <summary>From where people get off to the door, and to the seats.</summary>
    private const float Door = .8f, Seats = 2.6f, Seated = -.8f;

    [Needed] public Bus? bus;
    [Needed] public CharacterSpawner? spawner;

    /// <summary>What rocks: the body above the wheels.</summary>
    [Needed] public Transform? body;

    private double rockedAt = double.NegativeInfinity, lastHop;
    private float rock;
    private bool brakes, nods;

    protected override void StartHook()
    {
        bus!.StateHasChanged += Begin;
        spawner!.SomebodyHasCome += HopOff;
    }

    protected override void DestroyHook()
    {
        if (bus.Live is { } left)
            left.StateHasChanged -= Begin;
        if (spawner.Live is { } door)
            door.SomebodyHasCome -= HopOff;
    }

    private void Begin(Bus.State state)
    {
        var place = bus!.busModel!.Position;
        switch (state)
        {
            case Bus.State.Arriving:
                brakes = false;
                break;
            case Bus.State.Unloading:
                Host.Audio.Play("bus-door", SoundGroups.Effects, .6, position: place);
                Rock(3, forwards: true);
                break;
            case Bus.State.Leaving:
                Host.Audio.Play("bus-horn", SoundGroups.Effects, .3, position: place);
                Rock(-2, forwards: true);
                break;
        }
    }

    private void Rock(float degrees, bool forwards)
    {
        (rock, nods, rockedAt) = (degrees, forwards, Host.Clock.Time);
    }

    protected override void LateFrameHook()
    {
        if (bus!.CurrentState == Bus.State.Arriving && !brakes && Vector3.Distance(bus.busModel!.Position, bus.stopPosition!.Position) < Braking)
        {
            brakes = true;
            Host.Audio.Play("bus-brakes", SoundGroups.Effects, .5, position: bus.stopPosition.Position);
        }
        var since = (float)(Host.Clock.Time - rockedAt);
        if (since > 1.5f && rock == 0)
            return;
        if (since > 1.5f)
            rock = 0;
        var turn = rock * MathF.Cos(since * 9) * MathF.Exp(-since * 3.2f);
        body!.LocalEulerAngles = nods ? new(turn, 0, 0) : new(0, 0, turn);
    }

    /// <summary>All of a group start at once; only what is drawn of them comes out of the door one after the other.</summary>
    private void HopOff(Character recruit)
    {
        lastHop = Math.Max(Host.Clock.Time, lastHop + SecondsBetweenHops);
        Run(Hop(recruit, lastHop - Host.Clock.Time));
    }

    private IEnumerator Hop(Character recruit, double wait)
    {
        var figure = recruit.toHide[0];
        var way = recruit.Transform;
        var stop = new Vector2(way.Position.X, way.Position.Z);
        // Until it is his turn he is seen inside the bus, that is, not at all. Hiding him would stop him.
        for (var time = 0.0; time < wait && figure.Live is not null; time += Host.Clock.Delta)
        {
            (figure.aside, figure.lift) = (stop - new Vector2(way.Position.X, way.Position.Z + Seats), Seated);
            yield return null;
        }
        if (figure.Live is null)
            yield break;
        // Everybody catches up with himself while he walks.
        figure.aside = stop - new Vector2(way.Position.X, way.Position.Z + Door);
        Rock(1.2f, forwards: false);
        for (var time = 0.0; time < HopSeconds && figure.Live is not null; time += Host.Clock.Delta)
        {
            var part = (float)(time / HopSeconds);
            figure.lift = Step * (1 - part) + .5f * MathF.Sin(part * MathF.PI);
            yield return null;
        }
        if (figure.Live is not null)
            figure.lift = 0;
    }
}
