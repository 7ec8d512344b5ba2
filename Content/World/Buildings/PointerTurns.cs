using Engine;
using Game;

namespace Content;

/// <summary>Pointers by urgency.</summary>
public enum PointerRank
{
    Lesson,
    Office,
    Invitation,
}

/// <summary>Of all that would point at something, only the most urgent shows. Invitations wait for the end of a lesson.</summary>
internal sealed class PointerTurns
{
    private int frame;
    private PointerRank first, next;

    /// <summary>Whoever wants to point asks in each frame, and hears whether he may.</summary>
    public bool Take(PointerRank rank)
    {
        if (frame != Host.Clock.Frame)
            (frame, first, next) = (Host.Clock.Frame, next, TutorialController.active ? PointerRank.Office : PointerRank.Invitation);
        if (rank < next)
            next = rank;
        return rank <= first;
    }
}
