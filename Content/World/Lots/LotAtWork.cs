/*
 * Poses copies of soldiers on a built lot so that it looks busy in a still picture. Fill goes
 * through the stations and either starts a station's own animated set or places people by its
 * field, its places or its position, then adds a short queue. The local function Stand makes each
 * person, and a shared counter varies looks and moments.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Fills a lot with people in the middle of their training, for pictures taken where nobody really trains.</summary>
public static class LotAtWork
{
    private const int Group = 5, Waiting = 3;

    /// <param name="lot">As <see cref="LotTree"/> has built it, and already placed in a scene.</param>
    public static void Fill(SceneObject lot, LotDesign design)
    {
        var built = lot.ChildNamed("Built")!;
        var people = new SceneObject("People");
        lot.Add(people);
        var number = 0;
        for (var i = 0; i < design.Stations.Length; i++)
        {
            var (station, place) = (design.Stations[i], built.ChildNamed($"Station {i + 1}")!);
            if (place.GetBelow<Animator>(inactive: true).Live is { } set && place.GetBelow<StandIn>(inactive: true).Live is not null)
            {
                set.SetInteger(SetPiece.Characters, Group);
                // Stations start at different moments: .22, .39, .56, .73, then .9 wraps to .05.
                set.Play("Run", (.22f + i * .17f) % .85f);
                set.Advance(.01);
            }
            else if (station.Walk is { } walk)
            {
                // With five people, k - 2 spreads them over two fifths of the width to either
                // side, in two alternating rows.
                for (var k = 0; k < Group; k++)
                    Stand(walk.Centre + new Vector3((k - 2) * walk.Width * .2f, 0, (k % 2 - .5f) * walk.Depth * .6f), 150 + k * 70);
            }
            else if (station.Places.Length > 0)
            {
                foreach (var spot in station.Places)
                    Stand(spot.Position, spot.Yaw);
            }
            else
            {
                Stand(new(station.X, 0, station.Z), station.Yaw);
            }
        }
        var queue = built.ChildNamed("Queue")!.Transform;
        // The queue's places are converted to the lot's measures. Where the lot has a gait, those
        // waiting do not show it.
        for (var i = 0; i < Waiting; i++)
            Stand(lot.Transform.ToLocal(queue.ToWorld(new(0, 0, i * GroundPlan.Spacing))), -90, design.Gait is null);

        void Stand(Vector3 place, float yaw, bool isReady = true)
        {
            var person = Host.Resources.Get<SceneObject>($"People/Soldier {number % PeopleBook.Soldiers + 1}")!.Copy(people);
            person.Transform.LocalPosition = place;
            person.Transform.LocalEulerAngles = new(0, yaw, 0);
            var animator = person.Get<Animator>()!;
            // The counter rises here, after the soldier was picked, so the first person advances
            // by 1.1, not .4.
            animator.SetFloat(PersonAnimator.IdleBlend, number++ % 6);
            if (isReady && design.Gait is { } gait)
                animator.SetBool(gait, true);
            // Each in another moment of the same movement.
            animator.Advance(.4 + number * .7);
            animator.Advance(.3);
        }
    }
}
