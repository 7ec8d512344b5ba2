/*
 * Builds the controller that turns the barrier of a booth between closed, passing and express.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Lifts the barrier of a lane for one recruit, or keeps it up while the lane is an express lane.</summary>
public static class BoothAnimator
{
    public const string Open = "Open", Express = "RV";

    public static readonly AnimatorController Controller = Build();

    private static AnimatorController Build()
    {
        const string barrier = "Barrier";
        Vector3 up = new(0, 0, -78), swung = new(0, 0, -84);
        var booth = new AnimatorController("Gate booth").Trigger(Open).Bool(Express);
        var closed = booth.State("Closed", new AnimationClip("Closed", 1).Turn(barrier, (0, default)));
        // Swings past the top to -84, settles at -78, and dips to 3 before it rests. It starts and
        // ends at the closed angle, so the changes without blending do not jump.
        var passing = booth.State("Passing", new AnimationClip("Passing", 2.2f, loops: false).Turn(barrier, (0, default), (.28f, swung), (.42f, up), (1.6f, up), (2f, new(0, 0, 3)), (2.2f, default)));
        var express = booth.State("Express", new AnimationClip("Express", 1).Turn(barrier, (0, up)));
        closed.To(express, .35f).When(Express);
        closed.To(passing, 0).When(Open);
        passing.To(closed, 0).AtEnd();
        express.To(closed, .4f).Unless(Express);
        // Uses up an Open that comes while the barrier is up already; kept, it would lift the
        // barrier once more after the express lane closes.
        express.To(express, 0).When(Open);
        return booth;
    }
}
