using System.Collections;
using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>
/// What was bought flies to where it belongs. The first piece that arrives is the sign to credit it; a fallback gives the sign
/// when none does.
/// </summary>
public class PurchaseManagerEffect : UiPrefabInstance
{
    public SpriteBurst? particleSystem;

    /// <summary>Pulls the pieces to itself, and lies where they are wanted.</summary>
    public Box? forceField;
    public float fallbackDuration = 5;
    public float destroyDuration = 2;

    private Action? particleHit;
    private Action? ended;
    private Routine? fallback;
    private bool triggered;

    protected override void CreateHook()
    {
        particleSystem = particleSystem.Live ?? Object.GetBelow<SpriteBurst>();
        if (particleSystem.Live is { } burst)
            burst.PieceHasArrived += OnParticleCollision;
    }

    public void Activate(Canvas? canvas, BoxTransform targetTransform, Action? onParticleHit, Action? onDestroy)
    {
        var field = forceField!.BoxTransform;
        field.SetScreenPosition(canvas, targetTransform.GetScreenPosition(canvas));
        (particleHit, ended) = (onParticleHit, onDestroy);
        particleSystem!.target = field;
        particleSystem.Play(pieces);
        fallback = Run(FallBack());
    }

    public int pieces = 10;

    /// <summary>A piece has reached the target. Only the first one counts.</summary>
    internal void OnParticleCollision()
    {
        if (triggered)
            return;
        triggered = true;
        fallback?.Stop();
        Run(Trigger());
    }

    /// <summary>Gives the sign in the next frame, and ends when the last pieces have arrived, too.</summary>
    public IEnumerator Trigger()
    {
        yield return null;
        var hit = particleHit;
        particleHit = null;
        hit?.Invoke();
        yield return destroyDuration;
        var end = ended;
        ended = null;
        if (end is null)
            Object.Destroy();
        else
            end();
    }

    private IEnumerator FallBack()
    {
        yield return fallbackDuration;
        triggered = true;
        yield return Trigger();
    }
}
