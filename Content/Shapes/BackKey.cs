using Engine;

namespace Content;

/// <summary>
/// Escape leaves what lies in front. It does so as the key comes up again, or what lies below would take the rest of the press for its own.
/// </summary>
public abstract class BackKey : Component
{
    /// <summary>For the sheet that asks for a text. Elsewhere Escape only ends the typing.</summary>
    public bool whileTyping;

    private bool isMine, somebodyTypes;

    protected abstract bool IsInFront { get; }

    protected abstract void Leave();

    protected override void FrameHook()
    {
        if (Host.Input.WentDown(InputKey.Escape))
            isMine = (whileTyping || !somebodyTypes) && IsInFront;
        if (!isMine || !Host.Input.WentUp(InputKey.Escape))
            return;
        isMine = false;
        Leave();
    }

    // As it was before the key went down, which ends the typing.
    protected override void LateFrameHook() => somebodyTypes = Host.Input.TypingIn is not null;
}
