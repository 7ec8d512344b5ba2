namespace Engine;

/// <summary>
/// Switches pointer events on. One works at a time: the first that was enabled; others wait, or vanish without a trace.
/// A <see cref="PointerModule"/> beside it does the work; without one it makes its own.
/// </summary>
public class EventSystem : Component
{
    private SceneObject? selected;

    /// <summary>The one that works now.</summary>
    public static EventSystem? Current => Host.Events.Current;

    /// <summary>The text field or control that keys go to.</summary>
    public SceneObject? Selected
    {
        get => selected.Live;
        set
        {
            if (selected == value)
                return;
            var before = selected;
            selected = value;
            if (before != null)
                Host.Events.Tell(before, PointerNews.Deselect, null);
            // The deselected one may have chosen somebody else.
            if (value != null && selected == value)
                Host.Events.Tell(value, PointerNews.Select, null);
        }
    }

    public PointerModule Module => Object.Get<PointerModule>().Live ?? Object.Add<PointerModule>();

    protected override void EnableHook() => Host.Events.Systems.Add(this);

    protected override void DisableHook()
    {
        Object.Get<PointerModule>()?.CancelAll();
        Host.Events.Systems.Remove(this);
    }
}
