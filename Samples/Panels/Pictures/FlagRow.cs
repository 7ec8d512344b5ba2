using Engine;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Brings its last flag to the front. The colours follow the places, not the flags.</summary>
public sealed class FlagRow : Component
{
    private const double Jumps = .25;

    [Needed] public UiDataStorageNodeButton toFront = null!;

    protected override void CreateHook() => toFront.pressedAction += Move;

    protected override void DestroyHook() => toFront.pressedAction -= Move;

    private void Move()
    {
        var flag = Object.Children[^1];
        flag.SiblingIndex = 0;
        flag.Transform.LocalScale = new(.4f, .4f, 1);
        Tween.Scale(flag.Transform, 1, Jumps).With(Ease.BackOut).InRealTime();
    }
}
