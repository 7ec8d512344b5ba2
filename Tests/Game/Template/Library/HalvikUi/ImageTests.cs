/*
 * Checks that UI data nodes drive the components bound to them through populators, and give them
 * back when unset. Each test opens a panel whose data holds the nodes, steps once, then writes and
 * unsets values and reads the component directly afterwards, with no further step between. The
 * image test runs for both Picture and HalvikImage.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests;

public class ImageTests : PanelTest
{
    /// <summary>
    /// The sprite is a 16 by 16 piece of a blank 64 by 64 page with four bytes for each pixel.
    /// </summary>
    private static readonly Sprite Coin = new("coin", new SpritePage("page", new Texture("page", 64, 64, new byte[64 * 64 * 4])), new RectArea(0, 0, 16, 16));

    [Test]
    public void AnImageNodeCoversWhatWasDesignedUntilItIsUnset([Values] bool halvik)
    {
        var picture = new Picture { sprite = Coin, fillAmount = .5f };
        var own = new HalvikImage { sprite = Coin, fillAmount = .5f, alpha = .5f };
        // The designed values are set before the panel opens, so they are what Unset has to bring
        // back later. The populator gets one of the two image kinds, and the other stays null.
        var data = Open<ImageData>("images", data => new Box("Image")
        {
            halvik ? own : picture,
            new UiImagePopulator { imageData = data.image, image = halvik ? null : picture, halvikImage = halvik ? own : null },
        }).GetPanelData<ImageData>()!;
        Host.Step(.02);
        Graphic shown = halvik ? own : picture;
        float Fill() => halvik ? own.fillAmount : picture.fillAmount;

        // The first write equals the type's default, and still counts.
        data.image.fillAmount.Value = 0;
        data.image.disabled.Value = true;
        data.image.sprite.Value = null;
        Assert.That((Fill(), shown.enabled, halvik ? own.sprite : picture.sprite), Is.EqualTo((0f, false, (Sprite?)null)));

        data.image.fillAmount.Unset();
        data.image.disabled.Unset();
        data.image.sprite.Unset();
        Assert.That((Fill(), shown.enabled, halvik ? own.sprite : picture.sprite), Is.EqualTo((.5f, true, Coin)));
        // The HalvikImage has an alpha of .5, which already shows in its colour. Were that colour
        // stored and multiplied by the alpha again on the way back, .25 would come out.
        Assert.That(shown.colour.A, Is.EqualTo(halvik ? .5f : 1), "Written back, its own alpha must not fade it twice.");
    }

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
        // The object is active both here and after writing true, so the state is what tells an
        // assigned value from an unset one.
        data.badge.enabledSelf.Unset();
        Assert.That((badge.Active, data.badge.CurrentState), Is.EqualTo((true, UiDataStorageNodeEnable.State.Default)));
    }

    private sealed class ImageData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeImage image = new();
        public readonly UiDataStorageNodeEnable badge = new();
    }
}
