using Engine;
using Game;

namespace Content;

/// <summary>Who may point first.</summary>
public enum PointerRank
{
    Lesson,
    Office,
    Invitation,
}

/// <summary>The player has one pair of eyes: of all that would point at something, only the most urgent one is seen. Invitations wait for the end of a lesson.</summary>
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
