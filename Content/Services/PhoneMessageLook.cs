/*
 * Builds a toy phone from plain plates and brings it to life with two small components. Build
 * writes the message's code on the phone's screen and lays an unseen press area over the whole, so
 * that a tap reaches the message. PhoneArrival, on the same seat, slides the phone in and shakes
 * it, while Blinking squashes the eyes at its own pace. Both go by unscaled time, so a halted game
 * clock does not hold them up.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Game.Services;
using Template;
using static Content.Shapes;

namespace Content;

/// <summary>A toy phone that slides in from the edge, shakes, and shows the code on its screen. A tap anywhere on it types the code.</summary>
internal static class PhoneMessageLook
{
    private static readonly Colour glass = Colour.Hex("#CBEBFA");
    private static readonly Colour[] keyColours = [Colours.Reward, Colours.Neutral, Colours.Buy];

    public static SceneObject Build(PhoneMessage message, Box screen)
    {
        // Without a data manager the text is the bare placeholder, and the line above the digits
        // stays empty. Otherwise the placeholder goes, and with it the spaces and colons left at
        // the end: "Your code: {code}" becomes "Your code".
        var text = Host.Scenes.Find<TemplateDataManager>().Live?.ConvertLocalisationText("loc_login_codemessage") ?? "{code}";
        // The code is split by a space in the middle to be easier to read: 123456 becomes 123 456,
        // and with an odd length the first half is the shorter, as in 12 345.
        screen.Add(new Seat("Phone", Rect.BottomRight(28, 24, 236, 372), Rect.BottomRight(16, 16, 212, 340))
        {
            new Box("Aerial", Rect.TopRight(38, -46, 26, 84)) { Plate("pill", Colours.Ink), new Box("Inside", Rect.Fill(5)) { Plate("pill", Colours.Slate) } },
            new Box("Body") { Plate("popup", Colours.Stop) },
            new Box("Screen", Rect.Fill(20, 24, 20, 150))
            {
                new Picture { sprite = "card", colour = glass, takesPointers = false },
                new Box("Eyes", Rect.TopCentre(92, 36, 12)) { Eye(Rect.Left(0, 36, 36)), Eye(Rect.Right(0, 36, 36)), new Blinking() },
                // What the player reads first are the digits, larger than the words around them.
                Text(text.Replace("{code}", "").TrimEnd(' ', ':', '：'), Rect.Top(28, 52, 10), 20, Colours.Ink, Align.Centre, Weight.Medium).Shrinking(),
                Text(message.Code.Insert(message.Code.Length / 2, " "), Rect.Top(48, 78, 12), 36, Colours.Ink, Align.Centre).Shrinking(),
                // A circle of which only the lower half shows.
                new Box("Smile", Rect.BottomCentre(56, 27, 9))
                {
                    new BoxMask(), new Box("Mouth", Rect.TopCentre(54, 54, -28)) { Plate("circle", Colours.Ink) }, new Box("Tongue", Rect.TopCentre(22, 22, 9)) { Plate("circle", Colours.Stop) },
                },
            },
            Keys(),
            new Picture { colour = Colour.White.WithAlpha(0) }.As(out var area), new PressButton { target = area }.As(out var press),
            new PhoneArrival(),
        });
        // The pressed picture has no opacity and comes after the phone's other parts, so it takes
        // taps on the keys as well; those are only painted.
        press.Clicked += message.Tap;
        return screen;
    }

    /// <summary>It looks to where the code is wanted.</summary>
    private static Box Eye(Rect place) => new("Eye", place)
    {
        Plate("circle", Colours.Ink), new Box("White", Rect.Fill(4)) { Plate("circle", Colour.White) }, new Box("Pupil", Rect.Centre(14, 14, -6, -2)) { Plate("circle", Colours.Ink) },
    };

    private static Box Keys()
    {
        var keys = new Box("Keys", Rect.Bottom(112, 28, 26));
        for (var i = 0; i < 9; i++)
        {
            // Row by row from the top: i = 5 gives column 2 and row 1, so key 6 ends the middle
            // row.
            var (column, row) = (i % 3, i / 3);
            // Rows count from above but the shares of the height from below, hence the 1 - . Row 0
            // spans 2/3 to 1.
            keys.Add(new Box($"Key {i + 1}", Rect.Part(column / 3f, 1 - (row + 1) / 3f, (column + 1) / 3f, 1 - row / 3f, 3))
            {
                // Colours run along the diagonals, so keys side by side differ: 2 and 4 share one,
                // 3, 5 and 7 another.
                Plate("chip", keyColours[(column + row) % keyColours.Length]), Text($"{i + 1}", Rect.Fill(2), 18, Colours.Ink, Align.Centre),
            });
        }
        return keys;
    }

    private sealed class Blinking : Component
    {
        private const double SecondsBetweenBlinks = 2.4, BlinkSeconds = .13;

        /// <summary>
        /// The first .13 of each 2.4 seconds flattens the eyes to 12 percent of their height.
        /// </summary>
        protected override void FrameHook() => Transform.LocalScale = new(1, Host.Clock.UnscaledTime % SecondsBetweenBlinks < BlinkSeconds ? .12f : 1, 1);
    }

    /// <summary>Comes in from the edge, and then rings without a sound of its own: it shakes three times.</summary>
    private sealed class PhoneArrival : Component
    {
        private const double SlideSeconds = .35, ShakeSeconds = .3, RestSeconds = .35;
        private const int Shakes = 3;
        private const float Away = 320, Degrees = 5;

        protected override void EnableHook()
        {
            Host.Audio.Play("ui-notice", SoundGroups.Interface);
            Run(Arrive());
        }

        private IEnumerator Arrive()
        {
            var box = (BoxTransform)Transform;
            // A frame later the window's shape has given it its place.
            yield return null;
            // Read after the wait and before the shift below, as this is where the slide has to
            // end.
            var place = box.AnchoredPosition;
            box.AnchoredPosition = place + new Vector2(Away, 0);
            yield return Tween.AnchoredPosition(box, place, SlideSeconds).With(Ease.BackOut).InRealTime();
            for (var shake = 0; shake < Shakes; shake++)
            {
                for (var begun = Host.Clock.UnscaledTime; Host.Clock.UnscaledTime - begun < ShakeSeconds;)
                {
                    var part = (Host.Clock.UnscaledTime - begun) / ShakeSeconds;
                    // Three full swings in each shake, fading out as part nears 1. At the first
                    // peak, part = 1/12, the turn is about 4.6 of the 5 degrees.
                    Transform.LocalRotation = Angles.Turn(0, 0, (float)(Math.Sin(part * Math.PI * 6) * (1 - part)) * Degrees);
                    yield return null;
                }
                // The last frame seldom falls on the very end of the shake, so what is left of the
                // turn is taken out here.
                Transform.LocalRotation = Quaternion.Identity;
                var rested = Host.Clock.UnscaledTime + RestSeconds;
                while (Host.Clock.UnscaledTime < rested)
                    yield return null;
            }
        }
    }
}
