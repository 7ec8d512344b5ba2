using Engine;

namespace Halvik.Ui;

/// <summary>Opens and closes over time, and pushes its neighbours along.</summary>
public class ResizableLayoutElement : ScaledLayoutElement
{
    /// <summary>Parts of the whole way in a second.</summary>
    public float moveSpeed = 3;

    private Func<float>? deltaTimeFunction;
    private float expansion, targetExpansion;

    public event Action<float>? ElementHasResized;
    public event Action<float>? ElementIsResizing;

    public bool Active { get; private set; } = true;
    public bool Expanded => targetExpansion == 1;

    public override float flexibleWidth { get => Opened(base.flexibleWidth); set => base.flexibleWidth = value; }
    public override float flexibleHeight { get => Opened(base.flexibleHeight); set => base.flexibleHeight = value; }

    /// <summary>Opens from nothing, also when it was just closing.</summary>
    public void Expand()
    {
        targetExpansion = 1;
        if (expansion == 1)
            return;
        expansion = 0;
        Active = true;
    }

    /// <summary>Closes from where it is.</summary>
    public void Contract()
    {
        targetExpansion = 0;
        Active |= expansion != 0;
    }

    /// <summary>Moves by another clock; none means game time.</summary>
    public void SetDeltaTimeFunction(Func<float>? function) => deltaTimeFunction = function;

    protected override float Scaled(float size) => Opened(base.Scaled(size));

    protected override void FrameHook()
    {
        if (!Active)
            return;
        var step = moveSpeed * (deltaTimeFunction?.Invoke() ?? (float)Host.Clock.Delta);
        var way = targetExpansion - expansion;
        // Without a speed it could never arrive.
        if (MathF.Abs(way) <= step || !(moveSpeed > 0))
            expansion = targetExpansion;
        else
            expansion += MathF.CopySign(step, way);
        MarkLayout();
        if (expansion == targetExpansion)
        {
            Active = false;
            ElementHasResized?.Invoke(targetExpansion);
        }
        else
            ElementIsResizing?.Invoke(expansion);
    }

    private float Opened(float size) => size < 0 ? -1 : size * expansion;
}
