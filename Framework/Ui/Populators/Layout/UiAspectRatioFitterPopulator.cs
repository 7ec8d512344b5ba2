/*
 * Carries the mode and the ratio from a node to an aspect fitter. Setup pairs both with the
 * fitter's own and refuses if the fitter or the node is missing. Refresh writes them without
 * looking again, so it needs a Setup that succeeded.
 */
using Engine;

namespace Halvik.Ui;

public class UiAspectRatioFitterPopulator : UiPopulator
{
    [Needed] public AspectFitter? aspectRatioFitter;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeAspectRatioFitter? aspectRatioFitterData;

    private EnumerationValue<AspectMode> aspectMode = null!;
    private FloatValue aspectRatio = null!;

    public override UiDataStorageNode? Node => aspectRatioFitterData;

    public override void Register(UiDataStorageNode node) => aspectRatioFitterData = (UiDataStorageNodeAspectRatioFitter)node;

    public override void Refresh()
    {
        aspectRatioFitter!.mode = aspectMode.Value;
        aspectRatioFitter.aspect = aspectRatio.Value;
    }

    protected override bool Setup()
    {
        if (aspectRatioFitter == null || aspectRatioFitterData == null)
            return false;
        aspectMode = new EnumerationValue<AspectMode>(aspectRatioFitterData.aspectMode, aspectRatioFitter.mode);
        aspectRatio = new FloatValue(aspectRatioFitterData.aspectRatio, aspectRatioFitter.aspect);
        return true;
    }
}
