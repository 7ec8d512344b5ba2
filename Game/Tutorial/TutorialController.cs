using Engine;
using Template;

namespace Game;

/// <summary>Leads new players. There are no lessons yet, so none ever runs.</summary>
public class TutorialController : Component
{
    private static Lesson Own => Host.Own<Lesson>();

    /// <summary>A lesson is being given: offers wait, and so does everything that would distract.</summary>
    public static bool active { get => Own.Runs; set => Own.Runs = value; }

    public bool IsFirstPhase => false;

    public void Setup(IdleTemplateGameManager gameManager)
    {
    }

    /// <summary>A lesson may have waited for just this.</summary>
    public static void UpgradeWasBought(IdleTemplateGameManager gameManager, UpgradeCell cell)
    {
    }

    private sealed class Lesson
    {
        public bool Runs { get; set; }
    }
}
