using Engine;

namespace Content;

/// <summary>Bounces to its size whenever it appears.</summary>
public class PopIn : Component
{
    private const double Lasts = .3;

    protected override void EnableHook()
    {
        Transform.LocalScale = new(.4f, .4f, 1);
        Tween.Scale(Transform, 1, Lasts).With(Ease.BackOut).InRealTime();
    }
}
