using Engine;

namespace Content;

/// <summary>
/// An actor of a set piece, who takes a trainee's place while it runs. Its object is the spot that the hidden trainee follows.
/// The clip says when it is on stage; the animator's "characters" says how many of the actors play at all.
/// </summary>
public sealed class StandIn : Component
{
    public static readonly AnimatedValue<StandIn> OnStage = new(static _ => 0, static (actor, value) => actor.Show(value > .5f));

    /// <summary>0 for empty hands, 1 for the first of the things.</summary>
    public static readonly AnimatedValue<StandIn> Holds = new(static _ => 0, static (actor, value) => actor.figure!.held = (int)value is var thing and > 0 ? actor.things[thing - 1] : null);

    /// <summary>Shows what belongs to the actor, as long as he plays.</summary>
    public static readonly AnimatedValue<StandIn> HasExtra = new(static _ => 0, static (actor, value) => actor.extra!.Active = value > .5f && actor.Plays);

    [Needed] public Animator? set;
    [Needed] public Figure? figure;

    /// <summary>From 0.</summary>
    public int number;
    public Mesh[] things = [];

    /// <summary>Such as a parachute.</summary>
    public SceneObject? extra;

    private bool Plays => number < set!.GetInteger(SetPiece.Characters);

    public void LookLike(Figure other) => (figure!.kind, figure.dress, figure.skin, figure.scale) = (other.kind, other.dress, other.skin, other.scale);

    private void Show(bool isOnStage) => figure!.visible = isOnStage && Plays;
}
