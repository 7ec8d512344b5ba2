using Engine;
using Game;

namespace Content;

/// <summary>
/// The animator of everybody in the base. Game logic drives it by these names, in this order, and listens to the events
/// of its clips. Exercises loop until "Idle". "Speed Multiplier" says how much quicker than in ten seconds a training must be
/// done; what loops follows it only half the way, for nobody could watch push-ups at three times their speed.
/// </summary>
public static class PersonAnimator
{
    public const string Speed = "Speed", IdleBlend = "IdleBlend", SpeedMultiplier = "Speed Multiplier", Walk = "Walk";
    public const string Idle = "Idle", Step = "Step", March = "March", Movement = "MMA_Movement";
    public const string PushUps = "PushUps", StarJumps = "StarJumps", SitUps = "SitUps", Shoot = "Shoot", Throw = "Throw", Salute = "Salute", Wave = "Wave";
    public const string Cheer = "Cheer", Hammer = "Hammer", Saw = "Saw", Guide = "Guide", Talk = "Talk";
    public const string Masked = "Masked", Packed = "Packed", Armed = "Armed";

    /// <summary>One burst of somebody who aims, or stands with a rifle ready.</summary>
    public const string Fire = "Fire";

    /// <summary>Of the ring, from 1.</summary>
    public const int Moves = 3;

    /// <summary>The state of whoever does nothing.</summary>
    public const string Standing = "Stand";

    private const float Calmly = .4f;

    public static readonly AnimatorController Controller = Build();

    private static AnimatorController Build()
    {
        var person = new AnimatorController("Person")
            .Float(Speed).Float(IdleBlend).Float(SpeedMultiplier, 1).Bool(Walk)
            .Trigger(Idle, Step, March).Integer(Movement)
            .Trigger(PushUps, StarJumps, SitUps, Shoot, Throw, Salute, Wave)
            .Bool(Masked).Bool(Packed)
            .Trigger(Cheer, Hammer, Saw, Guide, Talk)
            .Trigger(Fire).Bool(Armed);

        var stand = person.State(Standing, Clips.Stand, Clips.Look, Clips.HandsBehind, Clips.HandsOnHips, Clips.Stretch, Clips.CheckWatch).BlendBy(IdleBlend);
        // Whoever puts a weapon away or has just thrown stays until he stands again.
        stand.With(new PauseNavmeshAgentStateBehaviour(false));
        var walk = person.State("Walk", Clips.Walk).Stride(Clips.WalkStride);

        // Uses up a trigger that comes too late, or it would end the next exercise.
        stand.To(stand, .2f).When(Idle);
        Burden(Masked, "masked", Clips.Cower, Clips.Creep);
        Burden(Packed, "with a pack", Clips.Pant, Clips.Trudge);
        var (ready, patrol) = Burden(Armed, "armed", Clips.Ready, Clips.Patrol, 2.15f);
        // One place up in the queue is a short walk, which the agent's own pace tells.
        stand.To(walk, .12f).When(Step);
        stand.To(walk, .12f).When(Walk);
        walk.To(stand, .18f).Unless(Walk);

        // On the spot until all are in step, and off.
        Exercise(March, Clips.March).To(Leave(person.State(Clips.MarchOn.Name, Clips.MarchOn)), .15f).After(2.5f);
        Exercise(PushUps, Clips.PushUp);
        Exercise(StarJumps, Clips.StarJump);
        Exercise(SitUps, Clips.SitUp);
        Exercise(Wave, Clips.Wave);
        Exercise(Cheer, Clips.Cheer);
        Exercise(Hammer, Clips.Hammer, HeldThings.Hammer);
        Exercise(Saw, Clips.Saw, HeldThings.Saw);
        Exercise(Guide, Clips.Guide);
        Exercise(Talk, Clips.Talk);

        var salute = person.State("Salute", Clips.Salute);
        person.FromAny(salute).When(Salute);
        salute.To(stand, .2f).AtEnd();

        // It ends by itself: a throw cut short would leave the grenade in his hand.
        var hurl = person.State("Throw", Clips.Throw).SpeedBy(SpeedMultiplier).With(new PauseNavmeshAgentStateBehaviour(true));
        stand.To(hurl, .2f).When(Throw);
        hurl.To(stand, .25f).AtEnd();

        var up = person.State("Weapon up", Clips.WeaponUp);
        var aim = person.State("Aim", Clips.HoldAim);
        var fire = person.State("Fire", Clips.Fire).SpeedBy(SpeedMultiplier, Calmly);
        var down = person.State("Weapon down", Clips.WeaponDown).With(new PauseNavmeshAgentStateBehaviour(true));
        person.FromAny(up).When(Shoot);
        up.To(aim, .1f).AtEnd();
        aim.To(fire, .05f).When(Fire);
        aim.To(down, .1f).When(Idle);
        aim.To(down, .1f).When(Walk);
        ready.To(fire, .2f).When(Fire);
        fire.To(patrol, .2f).When(Armed).When(Walk);
        fire.To(ready, .25f).When(Armed).AtEnd();
        fire.To(down, .1f).When(Idle);
        fire.To(aim, .05f).AtEnd();
        down.To(walk, .15f).After(.75f).When(Walk);
        down.To(stand, .2f).AtEnd();

        var guard = person.State("Guard", Clips.Guard);
        guard.To(stand, .3f).When(Idle);
        guard.To(walk, .2f).When(Walk);
        AnimationClip[] moves = [Clips.Punch, Clips.Kick, Clips.Duck];
        for (var i = 0; i < moves.Length; i++)
        {
            var move = person.State(moves[i].Name, moves[i]);
            stand.To(move, .2f).Is(Movement, i + 1);
            guard.To(move, .12f).Is(Movement, i + 1);
            move.To(walk, .2f).When(Walk);
            move.To(guard, .15f).AtEnd();
        }
        return person;

        AnimatorState Exercise(string trigger, AnimationClip clip, HeldThing? thing = null, float until = 1)
        {
            var exercise = person.State(clip.Name, clip).SpeedBy(SpeedMultiplier, Calmly);
            if (thing is not null)
                exercise.With(new Carries(thing, until));
            person.FromAny(exercise, .3f).When(trigger);
            return Leave(exercise);
        }

        AnimatorState Leave(AnimatorState exercise)
        {
            exercise.To(stand, .3f).When(Idle);
            exercise.To(walk, .25f).When(Walk);
            return exercise;
        }

        // Two states of their own: the mask stays on while its owner waits.
        (AnimatorState Waiting, AnimatorState Walking) Burden(string condition, string name, AnimationClip waiting, AnimationClip walking, float stride = 1.9f)
        {
            var wait = person.State($"Stand {name}", waiting);
            var go = person.State($"Walk {name}", walking).Stride(stride);
            stand.To(wait, .2f).When(condition);
            walk.To(go, .2f).When(condition);
            wait.To(stand, .2f).Unless(condition);
            wait.To(go, .15f).When(Walk);
            go.To(walk, .2f).When(Walk).Unless(condition);
            go.To(wait, .2f).Unless(Walk);
            return (wait, go);
        }
    }
}
