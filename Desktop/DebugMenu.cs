#if DEVELOPMENT
using Content;
using Engine;

namespace Desktop;

/// <summary>What F1 shows: how the frame does, and the clocks to turn. Only development builds have it.</summary>
internal sealed class DebugMenu : Component
{
    private static readonly double[] speeds = [0, 1, 3, 10];

    [Needed] public DebugPad pad = null!;

    /// <summary>For scenes that have none.</summary>
    [Needed] public EventSystem events = null!;

    /// <summary>Ends this game and begins another with the scene of that name.</summary>
    [Needed] public Action<string> open = null!;

    private bool isOpen;
    private double seconds, told;
    private int frames;
    private string state = "";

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
        pad.Area(Rect.TopLeft(10, 10, 560, 176));
        pad.Label(Rect.TopLeft(16, 14, 548, 30), state);
        pad.Label(Rect.TopLeft(16, 52, 110, 36), "Game time");
        for (var i = 0; i < speeds.Length; i++)
        {
            if (pad.Toggle(Rect.TopLeft(130 + i * 84, 52, 78, 36), $"x {speeds[i]}", Host.Clock.Scale == speeds[i]))
                Host.Clock.Scale = speeds[i];
        }
        pad.Label(Rect.TopLeft(16, 96, 110, 36), "Come back");
        if (pad.Button(Rect.TopLeft(130, 96, 162, 36), "after an hour"))
            Host.Sleep(3600);
        if (pad.Button(Rect.TopLeft(298, 96, 162, 36), "after a day"))
            Host.Sleep(86400);
        if (pad.Button(Rect.TopLeft(16, 140, 198, 36), "All scenes"))
            open(TilesScene.Name);
    }
}
#endif
