using Engine;

namespace Content;

/// <summary>Says below the counter why it has just fallen.</summary>
public sealed class GraduatesNote : Component
{
    private const double ComesIn = .35, Stays = 3.5, Leaves = .25;

    [Needed] public Box note = null!;
    [Needed] public Label number = null!;

    public void Show(int soldiers)
    {
        number.text = $"-{soldiers}";
        note.Active = true;
        note.Transform.LocalScale = new(.3f, .3f, 1);
        Tween.Scale(note.Transform, 1, ComesIn).With(Ease.BackOut).InRealTime()
            .Then(() => Tween.Scale(note.Transform, 0, Leaves).With(Ease.BackIn).After(Stays).InRealTime().Then(() => note.Active = false));
    }
}
