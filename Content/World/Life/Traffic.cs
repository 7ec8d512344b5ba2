/*
 * Makes people engaging or leaving a building give way to moving vehicles. StartHook collects the
 * courses once, inactive ones included. Each frame takes back the flags set in the frame before,
 * stops early if nothing drives, and otherwise lets Look test those soldiers and note whom it
 * halts in the waiting list.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Where tanks and buggies drive, people look before they cross: they wait until the track before them is clear.</summary>
public sealed class Traffic : Component
{
    /// <summary>Beside, behind and before a vehicle, in its own measures.</summary>
    private const float Side = 1.5f, Behind = -2.4f, Before = 3.6f;

    /// <summary>How far people look.</summary>
    private const float Step = 1.1f, Near = 7;

    private readonly List<VehicleActivity> courses = [];
    private readonly List<Character> waiting = [];

    protected override void StartHook() => Object.GetAllBelow(courses, inactive: true);

    protected override void FrameHook()
    {
        // Taking the flags back first makes each wait last one frame unless Look renews it; people
        // no longer live are skipped.
        for (var i = 0; i < waiting.Count; i++)
        {
            if (waiting[i].Live is not null)
                waiting[i].GivesWay = false;
        }
        waiting.Clear();
        var drives = false;
        for (var i = 0; i < courses.Count && !drives; i++)
            drives = courses[i].CurrentSpeed > .1f;
        if (!drives)
            return;
        var soldiers = Character.soldiers;
        for (var i = 0; i < soldiers.Count; i++)
        {
            // Only they cross a lot.
            if (soldiers[i].CurrentState is Character.State.Engaging or Character.State.ExitingBuilding)
                Look(soldiers[i]);
        }
    }

    private void Look(Character person)
    {
        var place = person.Transform.Position;
        for (var i = 0; i < courses.Count; i++)
        {
            if (courses[i].CurrentSpeed <= .1f)
                continue;
            var vehicle = courses[i].vehicle!;
            var way = place - vehicle.Position;
            // Someone already in the way is not halted there, so he can walk out. At 2 to the
            // side, facing the track, a step of 1.1 leaves .9, under 1.5, so he waits.
            if (MathF.Abs(way.X) > Near || MathF.Abs(way.Z) > Near || IsInTheWay(vehicle, way) || !IsInTheWay(vehicle, way + person.Transform.Forward * Step))
                continue;
            person.GivesWay = true;
            waiting.Add(person);
            return;
        }
    }

    private static bool IsInTheWay(Transform vehicle, Vector3 from) =>
        MathF.Abs(Vector3.Dot(from, vehicle.Right)) < Side && Vector3.Dot(from, vehicle.Forward) is > Behind and < Before;
}
