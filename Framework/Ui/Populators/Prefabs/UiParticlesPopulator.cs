/*
 * Hands a node's colour to a sprite burst on every refresh. Setup takes the burst's own colour as
 * default before Refresh first overwrites it, and returns false without a burst or node, as
 * Refresh checks neither.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Paints the pieces of a burst.</summary>
public class UiParticlesPopulator : UiPopulator
{
    [Needed] public SpriteBurst? particles;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeParticles? particlesData;

    private ColourValue colourValue = null!;

    public override UiDataStorageNode? Node => particlesData;

    public override void Register(UiDataStorageNode node) => particlesData = (UiDataStorageNodeParticles)node;

    public override void Refresh() => particles!.colour = colourValue.Value;

    protected override bool Setup()
    {
        if (particles == null || particlesData == null)
            return false;
        colourValue = new ColourValue(particlesData.colour, particles.colour);
        return true;
    }
}
