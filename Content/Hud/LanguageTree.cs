/*
 * Builds the popup for choosing a language from a single cell, which is copied for the entries of
 * the language list. Build binds the cell's text and button to HudNodes, adds MarksLanguage and
 * places the copies in a grid. MarksLanguage then compares its cell's id with the current language
 * each late frame, so the mark moves without any event.
 */
using Engine;
using Halvik;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;
using Popup = Template.IdleTemplateGameManager.MenuState;

namespace Content;

/// <summary>One button for each language, written in it. All words on the screen follow at once.</summary>
public static class LanguageTree
{
    public static Box Build(HudNodes hud)
    {
        // The mark lies between plate and words: it covers the white plate when active, yet leaves
        // the name readable.
        var cell = new Box("Language", Rect.TopLeft(0, 0, 168, 72))
        {
            new Picture { sprite = "chip", colour = Colour.White }.As(out var plate), new HalvikButton { target = plate }.As(out var button),
            new Box("Chosen") { Plate("chip", Colours.Buy) }.As(out var mark),
            Text(hud.languageCellText, Rect.Fill(6, 4, 6, 8), 24, align: Align.Centre).Into(out var words),
        };
        hud.languageCellButton.pressedSound = UiSoundManager.ButtonSound.Tap;
        Press(hud.languageCellButton, cell, button);
        Cell(hud.languageCell, cell);
        // This follows Cell, since it needs the cell's UiCellPopulator, and precedes Copies, so
        // that the copies carry it too.
        cell.Add(new MarksLanguage { cell = cell.Get<UiCellPopulator>()!, mark = mark, words = words! });
        // Three columns of 168 with two gaps of 12 take 528 of the 576 points of width; the narrow
        // cells of 145 take 459 of 508.
        return PopupTree.Page(
            Popup.Language, PopupTree.Heading("loc_idle_settings_language"), Rect.Centre(576, 470), Rect.Centre(508, 470), hud.closeMenuButton,
            PopupTree.Lines(PopupTree.Top, 32, 32, new Box("Languages")
            {
                new GridGroup { spacing = new(12, 12) }.As(out var grid),
                new GridForWindow { grid = grid, wide = new(168, 76), tall = new(145, 76), wideColumns = 3, tallColumns = 3 },
                cell, Copies(hud.languageList, cell),
            }));
    }

    /// <summary>Colours the button of the language that is spoken.</summary>
    private sealed class MarksLanguage : Component
    {
        [Needed] public UiCellPopulator cell = null!;
        [Needed] public Box mark = null!;
        [Needed] public TextGraphic words = null!;

        protected override void LateFrameHook()
        {
            var isSpoken = cell.Id == Locale.Language;
            mark.Active = isSpoken;
            words.colour = isSpoken ? Colour.White : Colours.Ink;
        }
    }
}
