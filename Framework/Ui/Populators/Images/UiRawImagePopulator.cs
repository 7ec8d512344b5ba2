/*
 * Writes the node's texture to a picture at each Refresh, as long as the picture still exists.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Shows a texture on a picture.</summary>
public class UiRawImagePopulator : UiPopulator
{
    [Needed] public Picture? rawImage;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeRawImage? imageData;

    private TextureValue texture = null!;

    public override UiDataStorageNode? Node => imageData;

    public override void Register(UiDataStorageNode node) => imageData = (UiDataStorageNodeRawImage)node;

    public override void Refresh()
    {
        if (rawImage.Live is { } image)
            image.texture = texture.Value;
    }

    protected override bool Setup()
    {
        if (rawImage == null || imageData == null)
            return false;
        // The picture's own texture is read here, before Refresh can replace it.
        texture = new TextureValue(imageData.texture, rawImage.texture);
        return true;
    }
}
