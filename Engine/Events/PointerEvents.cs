using System.Numerics;

namespace Engine;

/// <summary>Pointers and interface elements: who lies where, and who hears what.</summary>
public sealed class PointerEvents
{
    private readonly Stack<List<Component>> freeLists = new();
    private readonly Pointer probe = new();
    private readonly List<PointerHit> probeHits = [];

    internal readonly List<RayCaster> Casters = [];
    internal readonly List<EventSystem> Systems = [];

    public EventSystem? Current => Systems.Count > 0 ? Systems[0] : null;

    /// <summary>Told of every event as it is sent: object, news, pointer. For overlays that show them.</summary>
    public event Action<SceneObject, PointerNews, Pointer?>? HasSent;

    /// <summary>Everything under the pointer, from the top down.</summary>
    public void Cast(Pointer pointer, List<PointerHit> hits)
    {
        hits.Clear();
        for (var i = 0; i < Casters.Count; i++)
            Cast(Casters[i], pointer, hits);
        Sort(hits);
    }

    /// <summary>The same as one ray caster alone sees it, also a disabled one.</summary>
    public void CastOne(RayCaster caster, Pointer pointer, List<PointerHit> hits)
    {
        hits.Clear();
        Cast(caster, pointer, hits);
        Sort(hits);
    }

    public PointerHit TopHit(Vector2 screenPoint)
    {
        probe.Position = screenPoint;
        Cast(probe, probeHits);
        var top = probeHits.Count > 0 ? probeHits[0] : default;
        // Until somebody asks again, they would keep all that was destroyed meanwhile.
        probeHits.Clear();
        return top;
    }

    /// <summary>Plates that stand in the world are a part of it: they take presses, but no wheel.</summary>
    public bool IsInterfaceAt(Vector2 screenPoint) =>
        Casters.Count > 0 && TopHit(screenPoint).Object is { } hit && Canvas.Of(hit).Live is not { Root.mode: CanvasMode.World };

    /// <summary>Whether the mouse or the first finger is over the interface.</summary>
    public bool IsOverInterface() => IsOverInterface(0);

    /// <summary>Whether this finger is over the interface, or was when it left the screen in this frame.</summary>
    public bool IsOverInterface(int finger) => Current is { } system && system.Module.Find(finger) is { Hit.Object: not null };

    /// <summary>Which object would take a press at this point. Nothing is sent, so nothing can be bought by asking.</summary>
    public SceneObject? WouldPress(Vector2 screenPoint)
    {
        var hit = TopHit(screenPoint).Object;
        return HandlerAbove(hit, PointerNews.Down) ?? HandlerAbove(hit, PointerNews.Click);
    }

    /// <summary>The nearest object, itself included, with an enabled part that hears this.</summary>
    public SceneObject? HandlerAbove(SceneObject? thing, PointerNews news)
    {
        for (var at = thing; at is not null; at = at.Parent)
        {
            if (Handles(at, news))
                return at;
        }
        return null;
    }

    public static bool Handles(SceneObject thing, PointerNews news)
    {
        foreach (var part in thing.ComponentList)
        {
            if (Hears(part, news) && part.ActiveAndEnabled)
                return true;
        }
        return false;
    }

    /// <summary>
    /// Tells all handling parts of an object, in authored order. Who comes, goes or throws meanwhile doesn't disturb the others.
    /// </summary>
    public void Tell(SceneObject thing, PointerNews news, Pointer? pointer)
    {
        var parts = freeLists.TryPop(out var free) ? free : [];
        foreach (var part in thing.ComponentList)
        {
            if (Hears(part, news) && part.ActiveAndEnabled)
                parts.Add(part);
        }
        if (parts.Count > 0)
            HasSent?.Invoke(thing, news, pointer);
        foreach (var part in parts)
        {
            if (part.Destroyed)
                continue;
            try
            {
                Call(part, news, pointer!);
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, part, "pointer event " + news);
            }
        }
        parts.Clear();
        freeLists.Push(parts);
    }

    internal void Run()
    {
        Host.Ui.FitToScreen();
        if (Current is not { } system)
            return;
        var module = system.Module;
        try
        {
            module.Process();
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, module, "pointer events");
        }
    }

    private static void Cast(RayCaster caster, Pointer pointer, List<PointerHit> hits)
    {
        try
        {
            caster.Cast(pointer, hits);
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, caster, "ray cast");
        }
    }

    private static void Sort(List<PointerHit> hits)
    {
        // Few and nearly in order already: each step up costs no allocation.
        for (var i = 1; i < hits.Count; i++)
        {
            for (var k = i; k > 0 && IsAbove(hits[k], hits[k - 1]); k--)
                (hits[k], hits[k - 1]) = (hits[k - 1], hits[k]);
        }

        static bool IsAbove(PointerHit a, PointerHit b) =>
            a.CanvasRank != b.CanvasRank ? a.CanvasRank > b.CanvasRank : a.DrawRank > b.DrawRank;
    }

    private static bool Hears(Component part, PointerNews news) => news switch
    {
        PointerNews.Enter => part is IPointerEnter,
        PointerNews.Exit => part is IPointerExit,
        PointerNews.Down => part is IPointerDown,
        PointerNews.Up => part is IPointerUp,
        PointerNews.Click => part is IPointerClick,
        PointerNews.BeginDrag or PointerNews.Drag or PointerNews.EndDrag => part is IPointerDrag,
        PointerNews.Wheel => part is IPointerWheel,
        _ => part is ISelectable,
    };

    private static void Call(Component part, PointerNews news, Pointer pointer)
    {
        switch (news)
        {
            case PointerNews.Enter: ((IPointerEnter)part).OnPointerEnter(pointer); break;
            case PointerNews.Exit: ((IPointerExit)part).OnPointerExit(pointer); break;
            case PointerNews.Down: ((IPointerDown)part).OnPointerDown(pointer); break;
            case PointerNews.Up: ((IPointerUp)part).OnPointerUp(pointer); break;
            case PointerNews.Click: ((IPointerClick)part).OnPointerClick(pointer); break;
            case PointerNews.BeginDrag: ((IPointerDrag)part).OnBeginDrag(pointer); break;
            case PointerNews.Drag: ((IPointerDrag)part).OnDrag(pointer); break;
            case PointerNews.EndDrag: ((IPointerDrag)part).OnEndDrag(pointer); break;
            case PointerNews.Wheel: ((IPointerWheel)part).OnWheel(pointer); break;
            case PointerNews.Select: ((ISelectable)part).OnSelect(); break;
            case PointerNews.Deselect: ((ISelectable)part).OnDeselect(); break;
        }
    }
}
