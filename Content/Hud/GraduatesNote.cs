using System.Globalization;
using Engine;
using Game;
using Game.Services;
using Halvik.Ui;
using Template;

namespace Content;

/// <summary>
/// Says below the counter what those have earned who have just left the base, and that they are why it falls. Whoever was in a menu or
/// saw a film when they left hears of it afterwards.
/// </summary>
public sealed class GraduatesNote : Component
{
    private const double ComesIn = .35, Stays = 5, Leaves = .25;

    [Needed] public Box note = null!;
    [Needed] public Label coins = null!, soldiers = null!;

    private int left;
    private double earned, seenFor;

    public void Tell(int number, double sum) => (left, earned) = (left + number, earned + sum);

    protected override void LateFrameHook()
    {
        // The menu that it waits for also closes when the game ends.
        if (left == 0 && !note.Active || !Play.Here.HasBegun || !IsSeen)
            return;
        if (!note.Active)
            Show();
        var before = seenFor;
        seenFor += Host.Clock.UnscaledDelta;
        if (before < Stays && seenFor >= Stays)
            Tween.Scale(note.Transform, 0, Leaves).With(Ease.BackIn).InRealTime().Then(Hide);
    }

    private bool IsSeen => CanvasGroup.AlphaOf(Object) == 1 && !Outside.Here.Overlays.Any(static one => one.CoversGame);

    private void Show()
    {
        // Without a plus: most of it was paid after each training.
        coins.text = UiManager.ShortValue(earned);
        soldiers.text = string.Format(CultureInfo.InvariantCulture, Host.Scenes.Find<IdleGameManager>()!.Localise("loc_idle_graduates"), left);
        (left, earned, seenFor, note.Active) = (0, 0, 0, true);
        note.Transform.LocalScale = new(.3f, .3f, 1);
        Tween.Scale(note.Transform, 1, ComesIn).With(Ease.BackOut).InRealTime();
    }

    private void Hide() => note.Active = false;
}
