using Engine;

namespace Content;

/// <summary>
/// The animator of everybody in the base. Game logic drives it by these names, in this order, and listens to the events
/// of its clips. Exercises loop until "Idle"; they are made for a run of 30 seconds, which "Speed Multiplier" stretches.
/// </summary>
public static class PersonAnimator
{
    public const string Speed = "Speed", IdleBlend = "IdleBlend", SpeedMultiplier = "Speed Multiplier", Walk = "Walk";
    public const string Idle = "Idle", Step = "Step", March = "March", Movement = "MMA_Movement";
    public const string PushUps = "PushUps", StarJumps = "StarJumps", SitUps = "SitUps", Shoot = "Shoot", Throw = "Throw", Salute = "Salute", Wave = "Wave";
    public const string Cheer = "Cheer", Hammer = "Hammer", Saw = "Saw", Guide = "Guide", Talk = "Talk";
    public const string Masked = "Masked", Packed = "Packed";

    public static readonly AnimatorController Controller = Build();

    private static AnimatorController Build()
    {
        var person = new AnimatorController("Person")
            .Float(Speed).Float(IdleBlend).Float(SpeedMultiplier, 1).Bool(Walk)
            .Trigger(Idle, Step, March).Integer(Movement)
            .Trigger(PushUps, StarJumps, SitUps, Shoot, Throw, Salute, Wave)
            .Bool(Masked).Bool(Packed)
            .Trigger(Cheer, Hammer, Saw, Guide, Talk);

        var stand = person.State("Stand", Clips.Stand, Clips.Look, Clips.HandsBehind, Clips.HandsOnHips, Clips.Stretch, Clips.CheckWatch).BlendBy(IdleBlend);
        var walk = person.State("Walk", Clips.Walk).Stride(Clips.WalkStride);
        var creep = person.State("Creep", Clips.Creep).Stride(1.9f);
        var trudge = person.State("Trudge", Clips.Trudge).Stride(1.9f);

        // A word to be idle that finds nothing to end must not end the next exercise.
        stand.To(stand, .2f).When(Idle);
        foreach (var (gait, load) in new[] { (creep, Masked), (trudge, Packed) })
        {
            stand.To(gait, .15f).When(Walk).When(load);
            walk.To(gait, .2f).When(load);
            gait.To(walk, .2f).When(Walk).Unless(load);
            gait.To(stand, .2f).Unless(Walk);
        }
        // One place up in the queue is a short walk, which the agent's own pace tells.
        stand.To(walk, .12f).When(Step);
        stand.To(walk, .12f).When(Walk);
        walk.To(stand, .18f).Unless(Walk);

        Exercise(March, Clips.March);
        Exercise(PushUps, Clips.PushUp);
        Exercise(StarJumps, Clips.StarJump);
        Exercise(SitUps, Clips.SitUp);
        Exercise(Throw, Clips.Throw);
        Exercise(Wave, Clips.Wave);
        Exercise(Cheer, Clips.Cheer);
        Exercise(Hammer, Clips.Hammer);
        Exercise(Saw, Clips.Saw);
        Exercise(Guide, Clips.Guide);
        Exercise(Talk, Clips.Talk);

        var salute = person.State("Salute", Clips.Salute);
        person.FromAny(salute).When(Salute);
        salute.To(stand, .2f).AtEnd();

        var up = person.State("Weapon up", Clips.WeaponUp);
        var fire = person.State("Fire", Clips.Fire).SpeedBy(SpeedMultiplier);
        var down = person.State("Weapon down", Clips.WeaponDown);
        person.FromAny(up).When(Shoot);
        up.To(fire, .1f).AtEnd();
        fire.To(down, .1f).When(Idle);
        down.To(stand, .2f).AtEnd();

        var guard = person.State("Guard", Clips.Guard);
        guard.To(stand, .3f).When(Idle);
        AnimationClip[] moves = [Clips.Punch, Clips.Kick, Clips.Duck];
        for (var i = 0; i < moves.Length; i++)
        {
            var move = person.State(moves[i].Name, moves[i]);
            stand.To(move, .2f).Is(Movement, i + 1);
            guard.To(move, .12f).Is(Movement, i + 1);
            move.To(guard, .15f).AtEnd();
        }
        return person;

        void Exercise(string trigger, AnimationClip clip)
        {
            var exercise = person.State(clip.Name, clip).SpeedBy(SpeedMultiplier);
            person.FromAny(exercise, .3f).When(trigger);
            exercise.To(stand, .3f).When(Idle);
            exercise.To(walk, .25f).When(Walk);
        }
    }
}
