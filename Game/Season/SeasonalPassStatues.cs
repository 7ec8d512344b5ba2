/*
 * Shows the statues of the unlocked season types and a popup that tells the permanent gold buff.
 * Initialise comes first, since the other instance methods rely on the GameManager it stores.
 * UnlockStatue writes the type to the save and, if a live component exists, starts FocusOnStatue
 * there, which waits, pans, refreshes and raises the events. A tap reaches the same ShowPopup
 * through OnSelect.
 */
using System.Collections;
using System.Globalization;
using Engine;
using Halvik;
using Template;

namespace Game;

/// <summary>A statue for good from each season whose last reward was claimed. A tap tells what they bring together.</summary>
public class SeasonalPassStatues : Component
{
    private const string UnlockedSetKey = "SeasonalPassStatues_Unlocked", BuffKey = "PermanentGoldBuffsKey";
    private const double PopupSeconds = 5;
    private const float PanSeconds = 1;

    public Statue[] statueList = [];

    private Routine? popupCoroutine;

    public class Statue : IRecord
    {
        public SeasonPassEventType id;
        public SceneObject? @object;
        public BoxCollider? collider;
    }

    public IdleGameManager? GameManager { get; private set; }

    /// <summary>Somebody asked a statue. The text is gone when the statue is none.</summary>
    public event Action<Statue?, string>? PopupIsShown;

    /// <summary>The last reward of a season was claimed: its statue drops onto its base.</summary>
    public event Action<Statue>? HasArrived;

    public void Initialise(IdleGameManager idleGameManager)
    {
        GameManager = idleGameManager;
        Refresh();
    }

    private static List<SeasonPassEventType> UnlockedList(SaveGameManager save) => save.GetList<SeasonPassEventType>(UnlockedSetKey) ?? [];

    public void Refresh()
    {
        var unlocked = UnlockedList(GameManager!.SaveGameManager);
        foreach (var statue in statueList)
            statue.@object!.Active = unlocked.Contains(statue.id);
    }

    /// <summary>The statue is the player's, also where no world stands to show it.</summary>
    public static void UnlockStatue(IdleGameManager game, SeasonPassEventType type)
    {
        var unlocked = UnlockedList(game.SaveGameManager);
        // A type that is already in the list ends here, so a repeated unlock neither saves nor
        // pans again.
        if (unlocked.Contains(type))
            return;
        unlocked.Add(type);
        // Saved before the component is looked for, so without one the statue still appears at the
        // next Refresh.
        game.SaveGameManager.SetList(UnlockedSetKey, unlocked);
        if (game.SeasonalPassStatues.Live is not { } statues)
            return;
        statues.Run(statues.FocusOnStatue(type));
    }

    private IEnumerator FocusOnStatue(SeasonPassEventType id)
    {
        // Asks again each frame, so the pan starts only when the screen is free.
        while (!ScreenIsFree.For(GameManager!))
            yield return null;
        if (Array.Find(statueList, statue => statue.id == id) is not { } found)
            yield break;
        GameManager!.CameraController.Live?.PanToTarget(found.collider!.Transform, PanSeconds);
        yield return PanSeconds;
        // Only now does the statue become active, after the second given to the pan. Refresh reads
        // the save, which is why UnlockStatue has to write first.
        Refresh();
        HasArrived?.Invoke(found);
        ShowPopup(found);
    }

    public void OnSelect(Collider collider)
    {
        if (Array.Find(statueList, statue => statue.collider == collider) is { } tapped && tapped.@object!.Active)
            ShowPopup(tapped);
    }

    public void ShowPopup(Statue statue)
    {
        PopupIsShown?.Invoke(statue, FormatPopupText(GameManager!.Localise($"season_pass_statue_{statue.id}", "idle")));
        // Without this stop the older timer would end the newer popup: taps at 0 and 3 seconds
        // would hide it at 5 instead of 8.
        popupCoroutine?.Stop();
        popupCoroutine = Run(HideLater());
    }

    private IEnumerator HideLater()
    {
        yield return Wait.Real(PopupSeconds);
        PopupIsShown?.Invoke(null, "");
    }

    /// <summary>
    /// The buff is a factor: 1.25 becomes (1.25 - 1) * 100 = 25, which fills {0} in the localised
    /// text. Rounding drops fractions of a percent.
    /// </summary>
    public string FormatPopupText(string text) => string.Format(CultureInfo.InvariantCulture, text, Math.Round((Formulas.Buff(GameManager!.SaveGameManager, BuffKey) - 1) * 100));
}
