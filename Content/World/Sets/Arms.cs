using System.Numerics;
using Engine;

namespace Content;

/// <summary>Beside a person's animator: what its hands fire flashes and bangs, what they throw flies off and explodes.</summary>
public sealed class Arms : Component
{
    [Needed] public GroundEffects? effects;
    [Needed] public Grenades? grenades;

    private Figure figure = null!;

    protected override void CreateHook() => figure = Object.Get<Figure>()!;

    private void OnFire()
    {
        if (figure.held == HeldThings.Grenade.Mesh)
        {
            Throw();
            return;
        }
        var muzzle = Vector3.Transform(new Vector3(0, 0, .95f), figure.Bone(FigurePart.Grip));
        effects!.Shot(muzzle, Transform.Forward);
        effects.Play("rifle", muzzle, .3);
    }

    private void Throw()
    {
        var hand = figure.Bone(FigurePart.Grip).Translation;
        grenades!.Throw(hand, Transform.Forward);
        effects!.Play("throw", hand, .3);
    }
}
