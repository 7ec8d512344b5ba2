/*
 * Checks how populators carry image, enable, material and animator nodes over to the objects they
 * drive, and how HalvikImage draws and hit-tests its sprite. Most tests open a panel whose builder
 * ties nodes of ImageData to a graphic or animator, then write to the nodes and read the object
 * back. Two rules recur: a value given to a node covers the designed one, and Unset brings the
 * designed one back. The tests of corners and pointers use no nodes and place a HalvikImage
 * straight into the active scene.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class ImageTests : PanelTest
{
    /// <summary>
    /// A 16 by 16 area on a blank page of 64 by 64, at four bytes a pixel. The tests share this one
    /// instance, so none may alter it; a test that needs borders makes its own sprite on the same
    /// page.
    /// </summary>
    private static readonly Sprite coin = new("coin", new SpritePage("page", new Texture("page", 64, 64, new byte[64 * 64 * 4])), new RectArea(0, 0, 16, 16));

    /// <summary>
    /// Runs once for a Picture and once for a HalvikImage. Both are made each time, but one alone
    /// is placed and handed to the populator, whose other field stays null.
    /// </summary>
    [Test]
    public void AnImageNodeCoversWhatWasDesignedUntilItIsUnset([Values] bool halvik)
    {
        var picture = new Picture { sprite = coin, fillAmount = .5f };
        var own = new HalvikImage { sprite = coin, fillAmount = .5f, alpha = .5f };
        var data = Open<ImageData>("images", data => new Box("Image")
        {
            halvik ? own : picture,
            new UiImagePopulator { imageData = data.image, image = halvik ? null : picture, halvikImage = halvik ? own : null },
        }).GetPanelData<ImageData>()!;
        // The step lets the populator begin. From here on nothing steps, so each write and each
        // Unset must reach the graphic at once.
        Host.Step(.02);
        Graphic shown = halvik ? own : picture;
        float Fill() => halvik ? own.fillAmount : picture.fillAmount;

        // The first write equals the type's default, and still counts.
        data.image.fillAmount.Value = 0;
        // The node says disabled where the graphic says enabled, so true here has to arrive as
        // false.
        data.image.disabled.Value = true;
        data.image.sprite.Value = null;
        var gold = data.image.material.Value = new Material("gold");
        Assert.That((Fill(), shown.enabled, halvik ? own.sprite : picture.sprite, shown.material), Is.EqualTo((0f, false, (Sprite?)null, gold)));

        data.image.fillAmount.Unset();
        data.image.disabled.Unset();
        data.image.sprite.Unset();
        data.image.material.Unset();
        Assert.That((Fill(), shown.enabled, halvik ? own.sprite : picture.sprite, shown.material), Is.EqualTo((.5f, true, coin, (Material?)null)));
        // The HalvikImage was designed with alpha .5, which its colour already shows. Taking that
        // faded colour as the base and fading it again would give .5 × .5 = .25.
        Assert.That(shown.colour.A, Is.EqualTo(halvik ? .5f : 1), "Written back, its own alpha must not fade it twice.");
    }

    /// <summary>
    /// Default means that the game has assigned nothing, which differs from Enabled although the
    /// badge is active in both. Unset must therefore return the state to Default and not merely
    /// switch the object on.
    /// </summary>
    [Test]
    public void AnEnableNodeSwitchesItsObjectAndTellsItsState()
    {
        var badge = new Box("Badge");
        var data = Open<ImageData>("badges", data => new Box("Root") { badge, new UiEnablePopulator { enableData = data.badge, enableGameObject = badge } })
            .GetPanelData<ImageData>()!;
        Host.Step(.02);
        Assert.That((badge.Active, data.badge.CurrentStateString), Is.EqualTo((true, "Default")));

        data.badge.enabledSelf.Value = false;
        Assert.That((badge.Active, data.badge.CurrentState), Is.EqualTo((false, UiDataStorageNodeEnable.State.Disabled)));
        data.badge.enabledSelf.Value = true;
        Assert.That((badge.Active, data.badge.CurrentState), Is.EqualTo((true, UiDataStorageNodeEnable.State.Enabled)));
        data.badge.enabledSelf.Unset();
        Assert.That((badge.Active, data.badge.CurrentState), Is.EqualTo((true, UiDataStorageNodeEnable.State.Default)));
    }

    /// <summary>
    /// The plate is 32 wide and the sprite 64, a ratio of 2, which is the density expected first.
    /// At 128 the ratio falls to .5, yet the expected density is 1, so it does not go below that.
    /// The multiplier of .5 is one over the spritePixelScale of 2. No step lies between the resize
    /// and the second reading, so the new size must count at once.
    /// </summary>
    [Test]
    public void CornersFitABoxThatIsTooSmallAndFollowTheMultiplier()
    {
        var framed = new Sprite("framed", coin.Page, new RectArea(0, 0, 64, 64)) { Border = new Sides(8, 8, 8, 8) };
        var image = new HalvikImage { sprite = framed, type = HalvikImage.Type.Sliced, autoPixelsPerUnit = true, spritePixelScale = 2 };
        Host.Scenes.Active.Place(new Box("Plate", Rect.Centre(32, 48)) { image }.As(out var plate));
        Assert.That((image.pixelsPerUnit, image.pixelsPerUnitMultiplier), Is.EqualTo((2f, .5f)));
        ((BoxTransform)plate.Transform).SetSize(new Vector2(128));
        Assert.That(image.pixelsPerUnit, Is.EqualTo(1), "With room enough, corners are as drawn.");
    }

    /// <summary>
    /// Simple, x = 20 of 100 falls on pixel column 3, which is solid, and x = 80 on column 12,
    /// which is clear. Sliced, the middle 8 columns stretch over the 92 units between the borders:
    /// x = 10 gives 4 + 6 / 92 × 8, about column 4.5 and solid, while x = 60 gives about column 8.9
    /// and is clear.
    /// </summary>
    [TestCase(HalvikImage.Type.Simple, 20, 50, true)]
    [TestCase(HalvikImage.Type.Simple, 80, 50, false)]
    [TestCase(HalvikImage.Type.Sliced, 10, 50, true)]
    [TestCase(HalvikImage.Type.Sliced, 60, 50, false)]
    public void PointersPassWhereThePictureIsClear(HalvikImage.Type type, float x, float y, bool hits)
    {
        // The left half is solid; sliced, the left border of 4 pixels keeps its width and the rest stretches.
        var pixels = new byte[16 * 16 * 4];
        // The fourth byte of a pixel is its alpha and i % 16 its column, so columns 0 to 7 become
        // opaque and 8 to 15 clear. Colour stays black, as the hit test is about alpha.
        for (var i = 0; i < 256; i++)
            pixels[i * 4 + 3] = i % 16 < 8 ? (byte)255 : (byte)0;
        var half = new Sprite("half", new SpritePage("half", new Texture("half", 16, 16, pixels)), new RectArea(0, 0, 16, 16)) { Border = new Sides(4, 4, 4, 4) };
        var image = new HalvikImage { sprite = half, type = type, alphaHitTestMinimumThreshold = .5f };
        Host.Scenes.Active.Place(new SceneObject("Screen") { new Canvas(), new Box("Half", Rect.BottomLeft(0, 0, 100, 100)) { image } });
        Steps(1);
        Assert.That(image.IsAt(new Vector2(x, y), null), Is.EqualTo(hits));
    }

    /// <summary>
    /// Several graphics may use one material, so a value meant for one of them has to go to a
    /// material of its own. The proof is that the picture's material has _Part while the shared one
    /// does not.
    /// </summary>
    [Test]
    public void SharedMaterialsStayAsTheyAreWhenOneGraphicIsTinted()
    {
        var shared = new Material("shared");
        var picture = new Picture { material = shared };
        var data = Open<ImageData>("tints", data => new Box("Image")
        {
            picture, new UiImagePopulator { image = picture, imageData = data.image }, new UIMaterialPopulator { graphics = picture, graphicsData = data.tint },
        }).GetPanelData<ImageData>()!;
        data.tint.floatShaderValue[0].Value = .5f;
        Steps(1);
        // A second populator drives the same picture. Its write must not put the shared material
        // back over the tinted one.
        data.image.fillAmount.Value = .5f;
        Assert.That((picture.material!.Number("_Part"), shared.Has("_Part")), Is.EqualTo((.5f, false)));
        Assert.That(picture.material.Has("_Tint"), Is.False, "What was never assigned stays the material's own.");
    }

    /// <summary>
    /// A name that finds nothing must neither clear the picture nor be remembered as failed. The
    /// second assignment repeats the same string, so a node that ignored equal values would never
    /// look again.
    /// </summary>
    [Test]
    public void AnUnknownNameLeavesTheDesignedPictureAndMayBeTriedAgain()
    {
        var picture = new Picture { sprite = coin };
        var data = Open<ImageData>("names", data => new Box("Image") { picture, new UiImagePopulator { image = picture, imageData = data.named } })
            .GetPanelData<ImageData>()!;
        data.named.Reference = "honours/first";
        Steps(5);
        Assert.That(picture.sprite, Is.SameAs(coin));

        // The picture is not registered by itself: the name leads to an object, and its
        // SpriteReference holds the sprite to show.
        Host.Resources.Register("honours/first", () => new SceneObject("honours/first") { new SpriteReference { sprite = Sprite.White } });
        data.named.Reference = "honours/first";
        Steps(5);
        Assert.That(picture.sprite, Is.SameAs(Sprite.White));
    }

    /// <summary>
    /// The clip lasts .1 seconds and does not loop, so it rests at its end while the steps go on.
    /// Counting one end shows that resting there is not reported again on later steps.
    /// </summary>
    [Test]
    public void AnAnimatorHearsEveryAssignmentAndReportsEachEndOnce()
    {
        var animator = new Animator { controller = new AnimatorController("door").Trigger("Open") };
        animator.controller.State("Closed", new AnimationClip("closed", .1f, loops: false));
        var data = Open<ImageData>("door", data => new Box("Door") { animator, new UiAnimatorPopulator { animator = animator, animatorData = data.animator } })
            .GetPanelData<ImageData>()!;
        var ends = 0;
        data.animator.stateComplete = () => ends++;
        data.animator.animatorSpeedValue.Value = 2;
        Assert.That(animator.speed, Is.EqualTo(2));
        Steps(10);
        Assert.That(ends, Is.EqualTo(1));
        data.animator.animatorSpeedValue.Unset();
        Assert.That(animator.speed, Is.EqualTo(1), "Unset, it must not stand still.");
        // This controller has no transition that would use up the trigger, so it is still set when
        // it is read back.
        data.animator.triggerValue.Value = "Open";
        Assert.That(animator.GetBool("Open"));
    }

    /// <summary>
    /// Two things could make an end be told twice: hiding and showing the object inside the
    /// callback, and a step so long that the next state begins and ends within it. Both are tried
    /// here.
    /// </summary>
    [Test]
    public void AnEndIsToldOnceWhateverFollowsIt()
    {
        var animator = new Animator { controller = new AnimatorController("door").Trigger("Open") };
        var closed = animator.controller.State("Closed", new AnimationClip("closed", .1f, loops: false));
        closed.To(animator.controller.State("Open", new AnimationClip("open", .1f, loops: false)), 0).When("Open");
        var node = Open<ImageData>("door", data => new Box("Door") { animator, new UiAnimatorPopulator { animator = animator, animatorData = data.animator } })
            .GetPanelData<ImageData>()!.animator;
        var ends = new List<string>();
        node.stateComplete = () =>
        {
            // Up to the fifth call the count is not above 5, so the object is switched off and on
            // again. From the sixth it stays on, so a repeated report fails the final comparison
            // instead of running for ever.
            ends.Add(animator.Moment().State);
            // Told again when it is shown again, it would never end.
            animator.Object.Active = ends.Count > 5;
            animator.Object.Active = true;
        };
        Steps(10);
        node.triggerValue.Value = "Open";
        // One step of .5 seconds outlasts the .1 second clip, so the change to Open and the end of
        // Open may fall into the same step. The end must still be told, and once.
        Steps(1, .5);
        Steps(10);
        Assert.That(ends, Is.EqualTo(new[] { "Closed", "Open" }));
    }

    private sealed class ImageData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeImage image = new();
        public readonly UiDataStorageNodeEnable badge = new();
        public readonly UiDataStorageNodeImageReference named = new();
        public readonly UiDataStorageNodeAnimator animator = new();
        /// <summary>
        /// Index 0 of floatShaderValue is the _Part that the tint test writes. _Tint is listed but
        /// never given a value, which is what the test needs to show that unassigned entries are
        /// not written.
        /// </summary>
        public readonly UiDataStorageNodeMaterial tint = new()
        {
            floatShaderValue = [new() { shaderName = "_Part" }],
            colourShaderValue = [new() { shaderName = "_Tint" }],
        };
    }
}
