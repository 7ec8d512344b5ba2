using Engine;
using Game.Services;

namespace Content;

/// <summary>
/// The back key belongs to the sheet on top. It leaves as the key comes up again, or what lies below would take the rest of the press for its own.
/// </summary>
public class BackKey : Component
{
    [Needed, NotStored] public Overlay overlay = null!;

    private bool isMine;

    protected override void FrameHook()
    {
        if (Host.Input.WentDown(InputKey.Escape))
            isMine = Host.Input.TypingIn is null && Outside.Here.Overlays.LastOrDefault(one => one.CoversGame) == overlay;
        if (isMine && Host.Input.WentUp(InputKey.Escape))
            overlay.Leave();
    }
}
