using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>The side of a reference box that a size grows with.</summary>
public enum ReferenceScaling
{
    Unscaled = 0,
    Width = 1,
    Height = 2,
}

/// <summary>A text whose letters grow with a reference box.</summary>
public class ScaledText : PlainLabel
{
    public BoxTransform? referenceTransform;
    public ReferenceScaling mode;
    public float targetSize = 1;
    public int targetFontSize;

    public float Scale => ReferenceScale.Of(referenceTransform, mode, targetSize);

    public override LayoutSizes SizesAlong(int axis)
    {
        // What the populator wrote is the size at full scale; the scaled one is only shown.
        if (targetFontSize > 0)
            size = (int)(Scale * targetFontSize);
        return base.SizesAlong(axis);
    }
}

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

public class ScaledTextMeshPro : HalvikTextMeshPro
{
    public BoxTransform? referenceTransform;
    public ReferenceScaling mode;
    public float targetSize = 1;
    public float targetFontSize;

    public float Scale => ReferenceScale.Of(referenceTransform, mode, targetSize);

    public override LayoutSizes SizesAlong(int axis)
    {
        if (targetFontSize > 0)
            size = targetFontSize * Scale;
        return base.SizesAlong(axis);
    }
}

internal static class ReferenceScale
{
    public static float Of(BoxTransform? reference, ReferenceScaling mode, float targetSize)
    {
        if (reference.Live is not { } box || mode == ReferenceScaling.Unscaled || targetSize == 0)
            return 1;
        return (mode == ReferenceScaling.Width ? box.Width : box.Height) / targetSize;
    }
}

/// <summary>Fonts by the size they were made for, the smallest first.</summary>
public class FontGroup : HostScriptableObject
{
    public SizedFont[] fontsBySize = [];

    public SizedFont smallestFont => fontsBySize[0];
    public SizedFont largestFont => fontsBySize[^1];

    public class SizedFont : IRecord
    {
        public Weight font;
        public int nativeSize;
    }

    /// <summary>The smallest font made for at least that size, else the largest.</summary>
    public SizedFont GetBestFontForSize(int fontSize)
    {
        foreach (var font in fontsBySize)
        {
            if (font.nativeSize >= fontSize)
                return font;
        }
        return largestFont;
    }
}

/// <summary>A text that takes the largest size at which all of it shows.</summary>
public class TextElement : PlainLabel
{
    public FontGroup? bestFitFontGroup;
    public int resizeMinimumSize = 10;
    public int resizeMaximumSize = 40;

    private (Weight Font, float Size)? initial;

    public override string text
    {
        get => base.text;
        set
        {
            if (value == base.text)
                return;
            base.text = value;
            Fit();
        }
    }

    /// <summary>Layout always sees the designer's font and size, never the fitted ones.</summary>
    public override LayoutSizes SizesAlong(int axis)
    {
        if (initial is not { } designed)
            return base.SizesAlong(axis);
        var wanted = Measure(text, new TextSettings(designed.Size, designed.Font, letterSpacing, lineSpacing, Rich: rich));
        return base.SizesAlong(axis) with { Preferred = axis == 0 ? wanted.X : wanted.Y };
    }

    protected override void EnableHook()
    {
        base.EnableHook();
        initial ??= (weight, size);
        Fit();
    }

    protected override void BoxHook()
    {
        base.BoxHook();
        Fit();
    }

    private void Fit()
    {
        if (initial is null || bestFitFontGroup.Live is not { } group || !ActiveAndEnabled)
            return;
        var room = Area.Size;
        var before = (int)size;
        if (room.X <= 0 || room.Y <= 0)
        {
            weight = group.GetBestFontForSize(before).font;
            return;
        }
        var font = group.largestFont;
        foreach (var candidate in group.fontsBySize)
        {
            font = candidate;
            if (!Fits(candidate.font, candidate.nativeSize, room))
                break;
        }
        var fitted = LargestSize(font.font, room);
        weight = fitted > 0 ? font.font : group.GetBestFontForSize(before).font;
        size = fitted > 0 ? fitted : before;
    }

    private int LargestSize(Weight font, Vector2 room)
    {
        var (minimum, maximum) = (resizeMinimumSize, resizeMaximumSize);
        while (minimum <= maximum)
        {
            var middle = (minimum + maximum) / 2;
            if (Fits(font, middle, room))
                minimum = middle + 1;
            else
                maximum = middle - 1;
        }
        return maximum;
    }

    private bool Fits(Weight font, int fontSize, Vector2 room) =>
        LettersWithin(text, new TextSettings(fontSize, font, letterSpacing, lineSpacing, wraps, rich), room) >= LetterCount;
}
