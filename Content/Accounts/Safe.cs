/*
 * Draws a safe whose door and tick show whether an account is linked. Build makes one at a given
 * place, and Show sets it at once, as LoginFeedback does for the panel. Celebrate builds a second,
 * larger one on a canvas of its own and runs Shut on it, which plays the closing step by step and
 * then destroys that canvas.
 */
using System.Collections;
using System.Numerics;
using Engine;
using static Content.Shapes;

namespace Content.Accounts;

/// <summary>Where a player's progress lies. Its door stands open until something is linked.</summary>
public class Safe : Component
{
    /// <summary>
    /// In seconds, one after the other: .25 + .3 + .2 + .7 + .25, so a celebration takes about 1.7.
    /// </summary>
    private const double Waits = .25, Shuts = .3, Stamps = .2, RestSeconds = .7, Leaves = .25;
    /// <summary>
    /// The door is scaled about its hinge, at 13/64 of its width. A negative scale mirrors it to
    /// the hinge's other side, at 55 percent of its width.
    /// </summary>
    private const float OpenAt = -.55f, Hinge = 13 / 64f;

    [Needed] public Transform door = null!, mark = null!;

    /// <summary>
    /// Neither door nor tick is set to a state here, so call Show before the safe is seen.
    /// </summary>
    public static Box Build(Rect place, out Safe safe)
    {
        var door = new Box("Door", Rect.Fill().Around(Hinge, .5f)) { new Picture { sprite = "safe-door", takesPointers = false } };
        var mark = Icon("check", Rect.Part(.5f, -.06f, 1.06f, .5f));
        return new Box("Safe", place) { new Picture { sprite = "safe-open", takesPointers = false }, door, mark, new Safe { door = door.Transform, mark = mark.Transform }.As(out safe) };
    }

    public void Show(bool isShut)
    {
        door.LocalScale = new Vector3(isShut ? 1 : OpenAt, 1, 1);
        mark.Object.Active = isShut;
    }

    /// <summary>Shuts a large safe in the middle of the screen, stamps a tick on it, and leaves no trace.</summary>
    public static void Celebrate()
    {
        // One order above the account's canvas, so it covers the panel, yet it takes no presses
        // and the player can go on.
        var stage = new Box("Linked")
        {
            new Canvas { order = LoginTree.Order + 1 }, new WindowScaler(), new CanvasGroup { blocksPointers = false, interactable = false }.As(out var group),
            new Box("Dim") { new Picture { colour = Colours.Ink.WithAlpha(.62f), takesPointers = false } },
            new Box("Shine", Rect.Centre(560, 560)) { new Picture { sprite = "glow", colour = Colours.Prize.WithAlpha(.8f), takesPointers = false } },
            Build(Rect.Centre(280, 280), out var safe),
        };
        safe.Show(false);
        Host.Scenes.Persistent.Place(stage);
        safe.Run(safe.Shut(stage, group));
    }

    private IEnumerator Shut(Box stage, CanvasGroup group)
    {
        group.alpha = 0;
        // Not waited for, so the fade runs alongside the scaling below, which lasts just as long.
        Tween.Alpha(group, 1, Waits).InRealTime();
        Transform.LocalScale = new Vector3(.6f, .6f, 1);
        yield return Tween.Scale(Transform, 1, Waits).With(Ease.BackOut).InRealTime();
        // On its way from -.55 to 1 the width passes through 0, which looks like a door swinging
        // round its hinge.
        yield return Tween.Scale(door, Vector3.One, Shuts).InRealTime();
        Host.Audio.Play("ui-claim", SoundGroups.Interface);
        mark.Object.Active = true;
        mark.LocalScale = new Vector3(2.4f, 2.4f, 1);
        yield return Tween.Scale(mark, 1, Stamps).With(Ease.BackOut).InRealTime();
        // Counts unscaled time, like the tweens, so a paused game doesn't hold it up.
        for (var until = Host.Clock.UnscaledTime + RestSeconds; Host.Clock.UnscaledTime < until;)
            yield return null;
        yield return Tween.Alpha(group, 0, Leaves).InRealTime();
        stage.Destroy();
    }
}
