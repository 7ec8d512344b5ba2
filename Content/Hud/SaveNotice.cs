/*
 * Listens to the HasSaved event of the SaveGameManager and shows the note on false, hides it on
 * true.
 */
using Engine;
using Halvik;
using static Content.Shapes;

namespace Content;

/// <summary>Says on the screen that the game cannot be saved, as on a full disk, until a save succeeds.</summary>
public sealed class SaveNotice : Component
{
    [Needed] public SceneObject note = null!;

    private SaveGameManager? save;

    /// <summary>
    /// The component stands on the seat, outside the note, so hiding the note does not switch it
    /// off.
    /// </summary>
    public static Box Build() => new Seat("Not saved", ScreenPlan.NotSaved)
    {
        new CanvasGroup { blocksPointers = false },
        new Box("Note", active: false) { Plate("counter", Colours.Stop), Text("loc_idle_hud_not_saved", Rect.Fill(14, 4, 14, 6), 20, Colour.White, Align.Centre).Wrapped().Shrinking() }.As(out var note),
        new SaveNotice { note = note },
    };

    protected override void StartHook()
    {
        // Without a manager in the scenes nothing is subscribed and the note stays hidden.
        save = Host.Scenes.Find<SaveGameManager>();
        if (save.Live is { } known)
            known.HasSaved += Tell;
    }

    protected override void DestroyHook()
    {
        // Unsubscribes from the instance found at the start, or the manager would go on calling a
        // destroyed notice.
        if (save.Live is { } known)
            known.HasSaved -= Tell;
    }

    private void Tell(bool hasSaved) => note.Active = !hasSaved;
}
