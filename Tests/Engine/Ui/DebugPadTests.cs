/*
 * Checks a pad whose buttons are asked for anew between Begin and End in every frame and answer a
 * click through their return value. Tap sends a press and a release through Frame, which writes
 * the answers into the test's locals.
 */
using System.Numerics;

namespace Tests.Engine.Ui;

public class DebugPadTests : HostTest
{
    [Test]
    public void AnswersEachClickOnceAndHidesWhatIsNoLongerAskedFor()
    {
        var pad = new DebugPad();
        Screens.Place(Screens.Events(), new Box("Pad") { pad });
        var (clicks, isFast) = (0, false);
        Frame(askAgain: true);

        Tap(new Vector2(50, 700));
        Tap(new Vector2(150, 700));
        Assert.That((clicks, isFast), Is.EqualTo((1, true)));

        Frame(askAgain: false);
        Assert.That(pad.Object.Children.Count(child => child.Active), Is.EqualTo(1));

        void Tap(Vector2 place)
        {
            Host.Input.Press(0, place);
            Frame(askAgain: true);
            Host.Input.Release(0, place);
            Frame(askAgain: true);
            // A further frame without input would raise clicks to 2 if the click were answered
            // twice.
            Frame(askAgain: true);
        }

        void Frame(bool askAgain)
        {
            pad.Begin();
            if (pad.Button(Rect.TopLeft(0, 0, 100, 40), "Count"))
                clicks++;
            if (askAgain)
                isFast = pad.Toggle(Rect.TopLeft(100, 0, 100, 40), "Fast", isFast);
            pad.End();
            Steps(1);
        }
    }
}
