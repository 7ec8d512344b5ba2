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
        TakeSize();
        return base.SizesAlong(axis);
    }

    // Outside a layout nobody asks how large it is.
    protected override void LateFrameHook() => TakeSize();

    private void TakeSize()
    {
        // What the populator wrote is the size at full scale; the scaled one is only shown.
        if (targetFontSize > 0)
            size = (int)(Scale * targetFontSize);
    }
}

/// <summary>The same for the usual texts, which may also choose their size themselves. A target of 0 takes what was designed.</summary>
public class ScaledTextMeshPro : HalvikTextMeshPro
{
    public BoxTransform? referenceTransform;
    public ReferenceScaling mode;
    public float targetSize = 1;
    public float targetFontSize, targetFontMinimumSize, targetFontMaximumSize;

    public float Scale => ReferenceScale.Of(referenceTransform, mode, targetSize);

    public override LayoutSizes SizesAlong(int axis)
    {
        TakeSize();
        return base.SizesAlong(axis);
    }

    protected override void LateFrameHook() => TakeSize();

    protected override void CreateHook()
    {
        base.CreateHook();
        if (targetFontSize == 0)
            targetFontSize = size;
        if (automaticSize is not { } designed)
            return;
        if (targetFontMinimumSize == 0)
            targetFontMinimumSize = designed.Smallest;
        if (targetFontMaximumSize == 0)
            targetFontMaximumSize = designed.Largest;
    }

    private void TakeSize()
    {
        if (automaticSize is { } bounds)
        {
            var scaled = (MathF.Round(targetFontMinimumSize * Scale), MathF.Round(targetFontMaximumSize * Scale));
            if (bounds != scaled)
                automaticSize = scaled;
        }
        else if (targetFontSize > 0)
        {
            size = targetFontSize * Scale;
        }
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

    /// <summary>The weights alone.</summary>
    public IEnumerable<Weight> fonts => fontsBySize.Select(font => font.font);

    /// <summary>How much larger a size is than the one that a font was made for.</summary>
    public static int FontSizeComparer(int fontSize, SizedFont font) => fontSize - font.nativeSize;

    /// <summary>The smallest font made for at least that size, else the largest.</summary>
    public SizedFont GetBestFontForSize(int fontSize)
    {
        foreach (var font in fontsBySize)
        {
            if (FontSizeComparer(fontSize, font) <= 0)
                return font;
        }
        return largestFont;
    }
}
