/*
 * Checks components that place or scale boxes: a populator that moves a box to a screen position
 * or after another box, a follower that eases towards its target, a full-screen cover, and a
 * scaler that depends on the physical size of the screen. The tests set the screen size first,
 * build a tree, run steps, and compare positions in screen coordinates. Show serves the populator
 * test; AssertClose allows for rounding in the transforms.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class TransformPopulatorTests : PanelTest
{
    [TestCase(1280, 720)]
    [TestCase(540, 960)]
    [TestCase(2000, 500)]
    public void WhatIsSentToAPlaceOnTheScreenArrivesThere(int width, int height)
    {
        Host.Drawing.ScreenSize = new Vector2(width, height);
        var place = new Vector2(width * .7f, height * .2f);
        // Corner anchor, uneven scale, rotation, a stretched parent and a canvas scaler come
        // together here, so the way from screen to local coordinates has to undo all of them.
        var coin = new Box("Coin", Rect.TopRight(30, 40, 50, 60).Around(.5f, .5f));
        coin.BoxTransform.LocalScale = new Vector3(.5f, 2, 1);
        coin.BoxTransform.EulerAngles = new Vector3(0, 0, 30);
        var counter = new Box("Counter", Rect.Centre(20, 20));
        var data = Show(nodes => new Box("Screen")
        {
            new Canvas(), new CanvasScaler(),
            new Box("Sky", Rect.Part(.1f, .1f, .8f, .9f)) { coin, counter },
        }, nodes =>
        {
            coin.Add(new UiTransformPopulator { transformData = nodes.coin, id = "coin", ignoreRotation = true });
            // The counter keeps its place because it ignores movement; its node serves as the
            // target the coin follows later.
            counter.Add(new UiTransformPopulator { transformData = nodes.counter, id = "counter", ignoreMovement = true, ignoreRotation = true });
        });
        // Read before a weight or position is set, so it is the designed place, as the populator
        // reported it to the node during the steps in Show.
        var designed = data.coin.FirstInstancePosition;
        data.coin.screenPositionWeight = 0;
        data.coin.screenPosition.Value = new Vector3(place, 0);
        Steps(3);
        AssertClose(coin.BoxTransform.GetScreenPosition(null), new Vector2(designed.X, designed.Y));
        // The weight blends between the designed place and the one sent: 0 keeps the first, .5
        // gives the midpoint, 1 gives the second.
        data.coin.screenPositionWeight = .5f;
        Steps(1);
        AssertClose(coin.BoxTransform.GetScreenPosition(null), (place + new Vector2(designed.X, designed.Y)) / 2);
        data.coin.screenPositionWeight = 1;
        Steps(1);
        AssertClose(coin.BoxTransform.GetScreenPosition(null), place);

        // The weight is still 1 here, so the coin goes all the way to the counter, plus the offset
        // of 5 upwards on the screen.
        data.coin.FollowOtherElement(data.counter, UiDataStorageNodeTransform.FollowMode.Position, new Vector3(0, 5, 0), null);
        Steps(2);
        AssertClose(coin.BoxTransform.GetScreenPosition(null), counter.BoxTransform.GetScreenPosition(null) + new Vector2(0, 5));

        coin.Active = false;
        // An inactive box still counts as an instance but no longer as an enabled one; destroying
        // it removes it. Both are expected at once, without a step.
        Assert.That((data.coin.InstanceCount, data.coin.FirstInstanceEnabled, data.coin.HasEnabledInstance), Is.EqualTo((1, false, false)));
        coin.DestroyNow();
        Assert.That(data.coin.InstanceCount, Is.Zero);
    }

    [Test]
    public void AFollowerLeavesAHundredthOfItsWayAfterASecond([Values(10, 60)] int frames)
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        var marker = new Box("Marker", Rect.BottomLeft(0, 0, 100, 100));
        var target = new Box("Target", Rect.BottomLeft(1000, 200, 200, 50));
        Host.Scenes.Active.Place(new Box("Screen")
        {
            new Canvas(), marker, target,
            new Box("Follower") { new RectTransformFollower { rectTransform = marker.BoxTransform, followTransform = target.BoxTransform } },
        });
        // One second in total, however it is divided. For both counts to end alike, a frame must
        // leave a share that depends on its length: about .63 of the way for a tenth of a second,
        // about .93 for a sixtieth.
        Steps(frames, 1.0 / frames);
        // Of 1000 to go, a hundredth is left, hence 990. The size follows by the same rule: from
        // 100 towards 200 it has reached 199.
        Assert.That(marker.BoxTransform.GetScreenRectangle(null).X, Is.EqualTo(990).Within(.5));
        Assert.That(marker.BoxTransform.GetScreenRectangle(null).Width, Is.EqualTo(199).Within(.1));
    }

    [TestCase(1280, 720, 1920, 1080)]
    [TestCase(540, 960, 1080, 1920)]
    public void AFullScreenElementCoversTheScreenWhereverItStands(int width, int height, int referenceWidth, int referenceHeight)
    {
        Host.Drawing.ScreenSize = new Vector2(width, height);
        // Small and inside an offset corner box, so that covering the screen requires getting past
        // the parent's place and size.
        var cover = new Box("Cover", Rect.Centre(10, 10));
        Host.Scenes.Active.Place(new Box("Screen")
        {
            new Canvas().As(out var canvas),
            new HalvikCanvasScaler { mode = HalvikCanvasScaler.Mode.Auto1080p }.As(out var scaler),
            new Box("Corner", Rect.TopLeft(5, 5, 50, 50)) { cover },
        });
        cover.Add(new FullScreenTransform { canvas = canvas });
        Steps(2);
        // The automatic mode turns its reference with the screen: 1920 × 1080 for the wide one,
        // 1080 × 1920 for the tall one.
        Assert.That(scaler.referenceSize, Is.EqualTo(new Vector2(referenceWidth, referenceHeight)));
        var area = cover.BoxTransform.GetScreenRectangle(null);
        AssertClose(area.Minimum, Vector2.Zero);
        AssertClose(area.Maximum, new Vector2(width, height));
    }

    [TestCase(12, .8f)]
    [TestCase(5, 1.1f)]
    [TestCase(2, 1.2f)]
    public void ASmallScreenGetsLargerElements(float inches, float factor)
    {
        var scaler = new PhoneScaler();
        // Makes the diagonal inches × 160 pixels long, for example 1920 for 12. Sizes beyond the
        // ends of the table keep the end values: 12 gets the .8 given for 10, 2 gets the 1.2 given
        // for 4, and 5 lies between.
        Host.Drawing.ScreenSize = Vector2.Normalize(new Vector2(16, 9)) * inches * 160;
        Host.Scenes.Active.Place(new Box("Screen") { new Canvas(), scaler });
        Assert.That(scaler.Factor(new Vector2(1280, 720)), Is.EqualTo(factor).Within(.001));
    }

    private sealed class PhoneScaler : OrvelCanvasScaler
    {
        protected override ScaleValues DefaultScaleValues => new(4, 1.2f, 10, .8f, 6);
        protected override Vector2 DefaultReferenceResolution => new(1280, 720);
    }

    /// <summary>
    /// Opens the panel with the tree from build, then lets bind add populators to boxes the test
    /// already holds, before the tree is handed over. The three steps give the populators time to
    /// report their places to the nodes.
    /// </summary>
    private MoveData Show(Func<MoveData, SceneObject> build, Action<MoveData> bind)
    {
        var panel = Open<MoveData>("moves", nodes =>
        {
            var tree = build(nodes);
            bind(nodes);
            return tree;
        });
        Steps(3);
        return panel.GetPanelData<MoveData>()!;
    }

    private static void AssertClose(Vector2 actual, Vector2 expected) => Assert.That(Vector2.Distance(actual, expected), Is.LessThan(.1f), $"{actual} instead of {expected}");

    private sealed class MoveData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeTransform coin = new(), counter = new();
    }
}
