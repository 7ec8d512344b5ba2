/*
 * Builds the sheet for an EntrySheet and carries what is typed back to it. Build puts the box tree
 * together and fills the look's field and buttons on the way; StartHook then wires the buttons and
 * selects the field. Each frame copies the field's text to the sheet, and OK or Enter ends it
 * through Finish, while Cancel goes straight to the sheet.
 */
using Engine;
using static Content.Shapes;

namespace Content;

/// <summary>The sheet that asks for a text, where a phone would show its keyboard.</summary>
public class EntryLook : Component
{
    [Needed] public TextField field = null!;
    [Needed] public PressButton done = null!;
    [Needed] public PressButton cancel = null!;

    private EntrySheet sheet = null!;

    /// <summary>Above everything else, since it may be asked for from any menu.</summary>
    private const int Order = 1000;

    public static SceneObject Build(EntrySheet sheet)
    {
        var question = sheet.Question;
        // A secure question is entered as a password, whatever content it names itself.
        var content = question.Secure ? TextContent.Password : question.Content;
        // Must exist before the tree, whose out arguments write the field and both buttons into
        // it. The tree is evaluated from top to bottom, so look.cancel is set by the time
        // PressedByEscape takes it.
        var look = new EntryLook { sheet = sheet };
        var box = new Box("Entry sheet")
        {
            new Canvas { order = Order }, new WindowScaler(), new CanvasRayCaster(),
            new Picture { colour = Colours.Ink.WithAlpha(.62f) },
            new Box("Frame", Rect.TopCentre(508, 216, 60))
            {
                new Picture { sprite = "popup", colour = Colours.Cream },
                Field(question.Hint, Rect.Top(60, down: 28, margin: 28), out look.field, content, question.CharacterLimit),
                Translated("loc_shared_cancel", Button("Cancel", Colours.Neutral, Rect.BottomLeft(28, 32, 218, 76), out look.cancel)),
                Translated("loc_shared_ok", Button("OK", Colours.Buy, Rect.BottomRight(28, 32, 218, 76), out look.done)),
            },
            look, new PressedByEscape { button = look.cancel, whileTyping = true },
        };
        look.field.severalLines = question.SeveralLines;
        look.field.text = question.Text;
        return box;
    }

    /// <summary>The sheet may be asked for where no text tables are; then the English word stays.</summary>
    private static Box Translated(string key, Box button)
    {
        var label = button.GetBelow<Label>(inactive: true)!;
        label.Object.Add(new Caption { label = label, key = key });
        return button;
    }

    protected override void StartHook()
    {
        done.Clicked += Finish;
        cancel.Clicked += sheet.Cancel;
        field.Select();
    }

    protected override void FrameHook()
    {
        sheet.Text = field.text;
        // In a field of several lines Enter does not finish the sheet; there only the OK button
        // does.
        if (Host.Input.WentDown(InputKey.Enter) && !field.severalLines)
            Finish();
    }

    private void Finish()
    {
        // A click may arrive after the frame's last copy, so the text is taken once more before
        // the sheet ends.
        sheet.Text = field.text;
        sheet.Finish();
    }
}
