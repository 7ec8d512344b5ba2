using Engine;

namespace Halvik.Ui;

/// <summary>For plain texts.</summary>
public abstract class UiHostTextPopulatorCommon<TNodeText> : UiTextPopulatorCommon<TNodeText, PlainLabel> where TNodeText : UiDataStorageNodeTextCommon
{
    protected override UiDataStorageNode.DataValue<Weight> Font => textData!.font;
    protected override UiDataStorageNode.EnumerationValue<UiDataStorageNode.TextStyle> Style => textData!.fontStyle;
    protected override float DesignedSize => text.Live is ScaledText { targetFontSize: > 0 } scaled ? scaled.targetFontSize : base.DesignedSize;

    protected override void ShowSize(int size)
    {
        // Layout scales these: writing the size here, too, would never let it rest.
        if (text.Live is ScaledText scaled)
            scaled.targetFontSize = size;
        else
            base.ShowSize(size);
    }
}
