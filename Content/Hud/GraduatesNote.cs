using System.Globalization;
using Engine;
using Game;
using Halvik.Ui;

namespace Content;

/// <summary>Says below the counter what those have earned who have just left the base, and that they are why it falls.</summary>
public sealed class GraduatesNote : Component
{
    private const double ComesIn = .35, Stays = 3.5, Leaves = .25;

    [Needed] public Box note = null!;
    [Needed] public Label coins = null!, soldiers = null!;

    public void Show(int number, double earned)
    {
        // Without a plus: most of it was paid after each training.
        coins.text = UiManager.ShortValue(earned);
        soldiers.text = string.Format(CultureInfo.InvariantCulture, Host.Scenes.Find<IdleGameManager>()!.Localise("loc_idle_graduates"), number);
        note.Active = true;
        note.Transform.LocalScale = new(.3f, .3f, 1);
        Tween.Scale(note.Transform, 1, ComesIn).With(Ease.BackOut).InRealTime()
            .Then(() => Tween.Scale(note.Transform, 0, Leaves).With(Ease.BackIn).After(Stays).InRealTime().Then(() => note.Active = false));
    }
}
