/*
 * Checks that UI elements shift for a notched phone by an amount that depends on its orientation,
 * and go back when that no longer applies. The first test hands the controller display types and
 * orientations itself, in random order, so each place has to be reached from whatever was applied
 * before. The second sets only the device's orientation and safe area and lets frames pass, so the
 * controller has to find the notch without being told.
 */
using System.Numerics;
using Halvik.Ui.UiAdjust;

namespace Tests.Framework.Ui;

public class AdjustTests : HostTest
{
    [Test]
    public void HoweverThePhoneIsTurnedElementsEndAtTheSamePlaces()
    {
        // The title lists this entry twice, yet it may count only once: -10 becomes -70, not -130.
        var down = new UiAdjustVector3.AdjustInfoVector3 { screenOrientation = ScreenOrientation.Portrait, adjustDelta = new(0, -60, 0) };
        Host.Scenes.Active.Place(new Box("Phone")
        {
            new Canvas(), new CanvasScaler { matchHeight = .5f }.As(out var scaler),
            new UiAdjustCanvasScalerWidthHeightMatch { adjustInfos = [new() { screenOrientation = ScreenOrientation.LandscapeLeft, adjustDelta = 1 }] },
            new UiAdjustSceneController { hasForcedScreenOrientation = true }.As(out var controller),
            new Box("Title", Rect.Top(40, 10)) { new UiAdjustAnchoredPosition { adjustInfos = [down, down] } }.As(out var title),
            new Box("Bar", Rect.Fill(5)) { new UiAdjustUiAnchor { adjustInfos = [new() { screenOrientation = ScreenOrientation.LandscapeRight, adjustDelta = new(10, -10, -40, 0) }] } }.As(out var bar),
            new Box("Faulty") { new UiAdjustAnimation { adjustInfos = [new() { screenOrientation = ScreenOrientation.Portrait, adjustDelta = new AnimationClip("In", 1) }] } },
            new Box("Panel", Rect.Top(70)) { new UiAdjustRectHeight { adjustInfos = [new() { screenOrientation = ScreenOrientation.Portrait, adjustDelta = 20 }] } }.As(out var panel),
        });
        Steps(1);
        // The fixed seed makes a failure repeatable. Nothing is reset between turns, so a delta
        // added to the current place instead of the starting one would pile up and be caught.
        var luck = new Random(1);
        for (var i = 0; i < 200; i++)
        {
            // Next leaves out its upper bound, so display types 0 and 1 and orientations 1 to 4
            // come up.
            var (type, way) = ((UiAdjustDisplayType)luck.Next(2), (ScreenOrientation)luck.Next(1, 5));
            controller.AdjustUiPositions(type, way);

            var notch = type == UiAdjustDisplayType.iPhoneX;
            Assert.That(title.BoxTransform.AnchoredPosition.Y, Is.EqualTo(notch && way == ScreenOrientation.Portrait ? -70 : -10));
            Assert.That(panel.BoxTransform.SizeDelta.Y, Is.EqualTo(notch && way == ScreenOrientation.Portrait ? 90 : 70));
            Assert.That(scaler.matchHeight, Is.EqualTo(notch && way == ScreenOrientation.LandscapeLeft ? 1 : .5f));
            // The delta's second and third numbers move this corner: -5 - 10 = -15 across and -5 -
            // 40 = -45 in height.
            Assert.That(bar.BoxTransform.OffsetMaximum, Is.EqualTo(notch && way == ScreenOrientation.LandscapeRight ? new Vector2(-15, -45) : new Vector2(-5, -5)));
        }
        Assert.That(TakeFaults(), Is.Not.Empty, "one lacks what it adjusts, and the others moved all the same");
    }

    [Test]
    public void ANotchIsFoundByItself()
    {
        Host.Scenes.Active.Place(new Box("Phone")
        {
            new Canvas(), new UiAdjustSceneController(),
            new Box("Title", Rect.Top(40, 10)) { new UiAdjustAnchoredPosition { adjustInfos = [new() { screenOrientation = ScreenOrientation.Portrait, adjustDelta = new(0, -60, 0) }] } }.As(out var title),
        });
        Host.Device.Orientation = ScreenOrientation.LandscapeRight;
        // The safe area ends 50 short of the screen's height, the only sign of a notch given here.
        // The title has no entry for LandscapeRight, so it has to stay at -10 until the phone is
        // turned.
        Host.Device.SafeArea = (Vector2.Zero, Host.Device.ScreenSize - new Vector2(0, 50));
        Steps(2);
        Assert.That(title.BoxTransform.AnchoredPosition.Y, Is.EqualTo(-10));

        Host.Device.Orientation = ScreenOrientation.Portrait;
        Steps(2);
        Assert.That(title.BoxTransform.AnchoredPosition.Y, Is.EqualTo(-70));
    }
}
