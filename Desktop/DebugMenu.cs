#if DEVELOPMENT
using Content;
using Engine;
using Halvik;

namespace Desktop;

/// <summary>What F1 shows: how the frame does, and the clocks to turn. Only development builds have it.</summary>
internal sealed class DebugMenu : Component
{
    private const float Width = 760, LineHeight = 34, Top = 196;

    private static readonly double[] speeds = [0, 1, 3, 10];

    private static readonly (string Name, Func<double> Seconds)[] absences =
        [("10 min", () => 600), ("2 h", () => 7200), ("12 h", () => 43200), ("next morning", () => (Host.Clock.Local.Date.AddHours(32) - Host.Clock.Local).TotalSeconds)];

    [Needed] public DebugPad pad = null!;

    /// <summary>For scenes that have none.</summary>
    [Needed] public EventSystem events = null!;

    /// <summary>Ends this game and begins another with the scene of that name.</summary>
    [Needed] public Action<string> open = null!;

    private bool isOpen;
    private double seconds, told;
    private int frames;
    private string state = "";
    private int firstLine;

    public static SceneObject Build(Action<string> open) => new Box("Debug menu")
    {
        new Canvas { order = 1000 }, new CanvasScaler(), new CanvasRayCaster(), new DebugPad().As(out var pad),
        new EventSystem { enabled = false }.As(out var events), new DebugMenu { pad = pad, events = events, open = open },
    };

    protected override void FrameHook()
    {
        if (Host.Input.WentDown(InputKey.F1))
        {
            isOpen = !isOpen;
            events.enabled = isOpen && (events.enabled || Host.Events.Current == null);
        }
        pad.Begin();
        if (isOpen)
            Show();
        pad.End();
    }

    private void Show()
    {
        seconds += Host.Clock.UnscaledDelta;
        frames++;
        if (seconds - told > .5 || state.Length == 0)
        {
            state = $"{seconds / frames * 1000:0.0} ms a frame, {Host.Drawing.Device?.DrawCalls} draw calls, {Environment.WorkingSet >> 20} MB, {Host.Scenes.FindAll<Component>().Count()} parts";
            (seconds, told, frames) = (0, 0, 0);
        }
        pad.Area(Rect.TopLeft(10, 10, Width, 176));
        pad.Label(Rect.TopLeft(16, 14, 548, 30), state);
        pad.Label(Rect.TopLeft(16, 52, 110, 36), "Game time");
        for (var i = 0; i < speeds.Length; i++)
        {
            if (pad.Toggle(Rect.TopLeft(130 + i * 84, 52, 78, 36), $"x {speeds[i]}", Host.Clock.Scale == speeds[i]))
                Host.Clock.Scale = speeds[i];
        }
        pad.Label(Rect.TopLeft(16, 96, 110, 36), "Come back");
        for (var i = 0; i < absences.Length; i++)
        {
            if (pad.Button(Rect.TopLeft(130 + i * 108, 96, 102, 36), absences[i].Name))
                Host.Sleep(absences[i].Seconds());
        }
        if (pad.Button(Rect.TopLeft(16, 140, 198, 36), "All scenes"))
            open(TilesScene.Name);
        ShowRegistered();
    }

    /// <summary>What the game's own parts registered, as a list that the wheel scrolls.</summary>
    private void ShowRegistered()
    {
        var lines = new List<Line>();
        foreach (var manager in Host.Scenes.FindAll<DebugManager>())
        {
            foreach (var (one, name) in manager.Registered)
            {
                lines.Add(new Line(name, null, null));
                foreach (var option in DebugOption.Of(one))
                {
                    // A button stands beside the figure before it.
                    if (option.Is == DebugOption.Kind.Button && lines[^1] is { Option.Is: DebugOption.Kind.Figure, Button: null } figure)
                        lines[^1] = figure with { Button = option };
                    else
                        lines.Add(new Line("", option, null));
                }
            }
        }
        if (lines.Count == 0)
            return;
        var room = Math.Max((int)((((Box)Object).BoxTransform.Size.Y - Top - 20) / LineHeight), 1);
        firstLine = Math.Clamp(firstLine - Math.Sign(Host.Input.Wheel) * 3, 0, Math.Max(lines.Count - room, 0));
        pad.Area(Rect.TopLeft(10, Top - 4, Width, Math.Min(room, lines.Count) * LineHeight + 8));
        for (var i = 0; i < room && firstLine + i < lines.Count; i++)
        {
            var shown = lines[firstLine + i];
            var y = Top + i * LineHeight;
            if (shown.Option is null)
                pad.Label(Rect.TopLeft(16, y, Width - 12, LineHeight - 4), shown.Heading);
            else
                Show(shown.Option, y);
            if (shown.Button is { } button && pad.Button(Rect.TopLeft(Width - 146, y, 150, LineHeight - 4), button.Name))
                Press(button);
        }
    }

    private void Press(DebugOption button)
    {
        isOpen &= !button.ClosesMenu;
        button.Press();
    }

    private readonly record struct Line(string Heading, DebugOption? Option, DebugOption? Button);

    private void Show(DebugOption option, float y)
    {
        const float name = 130, button = 34;
        switch (option.Is)
        {
            case DebugOption.Kind.Button:
                if (pad.Button(Rect.TopLeft(16 + name, y, 162, LineHeight - 4), option.Name))
                    Press(option);
                return;
            case DebugOption.Kind.Switch:
                if (pad.Toggle(Rect.TopLeft(16 + name, y, 162, LineHeight - 4), option.Name, option.IsOn) != option.IsOn)
                    option.Press();
                return;
            case DebugOption.Kind.Range or DebugOption.Kind.Choice:
                pad.Label(Rect.TopLeft(24, y, name, LineHeight - 4), option.Name);
                if (pad.Button(Rect.TopLeft(16 + name, y, button, LineHeight - 4), "<"))
                    option.Step(-1);
                if (pad.Button(Rect.TopLeft(20 + name + button, y, button, LineHeight - 4), ">"))
                    option.Step(1);
                pad.Label(Rect.TopLeft(30 + name + 2 * button, y, Width - name - 100, LineHeight - 4), option.Text);
                return;
            default:
                pad.Label(Rect.TopLeft(24, y, name, LineHeight - 4), option.Name);
                pad.Label(Rect.TopLeft(option.Name.Length > 0 ? 16 + name : 40, y, Width - name - 20, LineHeight - 4), option.Text);
                return;
        }
    }
}
#endif
