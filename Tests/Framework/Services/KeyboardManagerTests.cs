/*
 * Checks that the keyboard manager holds one open question, refuses a second, and lets an answer's
 * callback open the next.
 */
using Halvik;

namespace Tests.Framework.Services;

public class KeyboardManagerTests : ServiceTest
{
    [Test]
    public void OneQuestionIsAskedAtATime()
    {
        var keyboard = Start<KeyboardManager>();
        var told = new List<string>();
        Assert.That(keyboard.OpenKeyboard(new EntryQuestion("Ann"), text =>
        {
            told.Add(text);
            keyboard.OpenKeyboard(new EntryQuestion("next"), told.Add, () => told.Add("cancelled"));
        }, null));
        Steps(2);

        // Refusal runs the cancel callback within the call, which is why "refused" comes before
        // "Bob".
        Assert.That(keyboard.OpenKeyboard(new EntryQuestion(), told.Add, () => told.Add("refused")), Is.False);
        EntrySheet.Open!.Text = "Bob";
        EntrySheet.Open!.Finish();
        Steps(2);
        EntrySheet.Open!.Cancel();
        Steps(2);

        Assert.That(told, Is.EqualTo(new[] { "refused", "Bob", "cancelled" }));
        // With no question left open, the manager must have given up its update registration.
        Assert.That(keyboard.IsRegisteredForUpdate(UpdateType.Update), Is.False);
    }
}
