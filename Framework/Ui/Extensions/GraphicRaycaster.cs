using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>A panel's ray caster. Its panel knows it, so that the panel's input can be blocked.</summary>
public class GraphicRaycaster : CanvasRayCaster
{
    [Needed] public UiPanel? uiPanel;

    private readonly Pointer probe = new();

    /// <summary>May change whatever any of them has seen.</summary>
    public static Action<List<PointerHit>>? filterRaycastArrayDelegate { get => Host.Own<Filter>().Change; set => Host.Own<Filter>().Change = value; }

    protected override void CreateHook() => uiPanel.Live?.OnRaycasterAdded(this);
    protected override void DestroyHook() => uiPanel.Live?.OnRaycasterRemoved(this);

    /// <summary>What it sees at a screen position, from the top down.</summary>
    public void Raycast(Vector2 position, List<PointerHit> results)
    {
        probe.Position = position;
        Host.Events.CastOne(this, probe, results);
    }

    public override void Cast(Pointer pointer, List<PointerHit> hits)
    {
        base.Cast(pointer, hits);
        filterRaycastArrayDelegate?.Invoke(hits);
    }

    private sealed class Filter
    {
        public Action<List<PointerHit>>? Change { get; set; }
    }
}
