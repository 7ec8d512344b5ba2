using System.Numerics;
using Game;

namespace Tests.Game.Tutorial;

/// <summary>A player with one finger. He presses what the hand points at and taps what the arrow points at, sooner or later.</summary>
internal sealed class Pupil(IdleGameManager game)
{
    private Vector2? held;
    private double waited;

    /// <summary>Seconds of thinking before each press.</summary>
    public double Thinks { get; init; } = .6;

    /// <summary>Where he presses besides, whatever he is told.</summary>
    public Func<Vector2>? Fidgets { get; init; }

    public int Presses { get; private set; }

    private TutorialController Lessons => game.TutorialController!;

    /// <summary>In pixels; none while there is nothing to press.</summary>
    public Vector2? Goal
    {
        get
        {
            if (!TutorialController.active)
                return null;
            if (Lessons.uiBlocker.Live is { Hole: { } hole } blocker && blocker.Object.ActiveInHierarchy)
                return hole.Centre * Canvas.Of(blocker.Object)!.Root.ScaleFactor;
            if (!Lessons.arrow!.Active)
                return null;
            var place = Host.Drawing.Main!.ToScreen(Lessons.arrow.Transform.Position + Vector3.UnitY);
            return new(place.X, place.Y);
        }
    }

    /// <summary>Once a frame.</summary>
    public void Act(double seconds)
    {
        if (held is not null)
        {
            LetGo();
            return;
        }
        if (Fidgets is { } fidgets && Chance.Range(0f, 1f) < .2f)
        {
            Press(fidgets());
            return;
        }
        waited = Goal is null ? 0 : waited + seconds;
        if (waited < Thinks)
            return;
        waited = 0;
        Presses++;
        Press(Goal!.Value);
    }

    public void LetGo()
    {
        if (held is { } place)
            Host.Input.Release(0, place);
        held = null;
    }

    private void Press(Vector2 at)
    {
        Host.Input.Press(0, at);
        held = at;
    }
}
