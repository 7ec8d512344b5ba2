/*
 * Adds to the label a material that can be swapped and a text copied from another label.
 * MarkLayout raises OnLayoutDirty, and a label that mirrors this one answers by copying its text
 * again. Creation and destruction both read mirrorText to subscribe and unsubscribe, so set it
 * before creation and keep it until the end.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>The usual text of panels. It can follow another one, or be drawn with another material.</summary>
public class HalvikTextMeshPro : Label
{
    public HalvikTextMeshPro? mirrorText;

    private Material? overrideMaterial;

    public event Action? OnLayoutDirty;

    public Material? OriginalMaterial => base.MaterialInUse;
    public override Material? MaterialInUse => overrideMaterial ?? base.MaterialInUse;

    public void SetOverrideMaterial(Material? other)
    {
        if (overrideMaterial == other)
            return;
        overrideMaterial = other;
        MarkMaterial();
    }

    public float GetPreferredHeight(float marginWidth) => HeightFor(marginWidth);

    public override void MarkLayout()
    {
        base.MarkLayout();
        OnLayoutDirty?.Invoke();
    }

    protected override void CreateHook()
    {
        base.CreateHook();
        if (mirrorText.Live is not { } source)
            return;
        // Copies once at the start, because the event only tells of later changes.
        Mirror();
        source.OnLayoutDirty += Mirror;
    }

    protected override void DestroyHook()
    {
        if (mirrorText.Live is { } source)
            source.OnLayoutDirty -= Mirror;
        base.DestroyHook();
    }

    private void Mirror() => text = mirrorText!.text;
}
