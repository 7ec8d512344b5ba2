using Engine;

namespace Halvik.Ui;

/// <summary>A picture that runs from one colour to another.</summary>
public class GradientImage : Picture
{
    public Colour primaryTint = Colour.White, secondaryTint = Colour.White;
    public Orientation orientation;

    private Material? clonedMaterial;

    public enum Orientation
    {
        Vertical = 0,
        Horizontal = 1,
    }

    public override Material? MaterialInUse => base.MaterialInUse ?? (clonedMaterial ??= DefaultMaterials.Gradient?.Copy());

    /// <summary>Call it after changing a colour.</summary>
    public void UpdateProperties()
    {
        MarkVertices();
        MarkMaterial();
    }

    protected override void PrepareMaterial()
    {
        base.PrepareMaterial();
        if (MaterialInUse is not { } material)
            return;
        material.Set("_Orientation", (float)orientation);
        material.Set("_Color", primaryTint);
        material.Set("_SecondaryColor", secondaryTint);
    }
}

/// <summary>A picture without colour. All of them share one material, so nobody may write to it.</summary>
public class GreyscaleImage : Picture
{
    public override Material? MaterialInUse => base.MaterialInUse ?? DefaultMaterials.Greyscale;
}

/// <summary>The materials that pictures get if nobody gives them another one.</summary>
public static class DefaultMaterials
{
    public const string GreyscaleName = "material_ui_defaultgreyscale", GradientName = "material_ui_defaultgradient";

    internal static Material? Greyscale => Host.Own<Loaded>().Greyscale;
    internal static Material? Gradient => Host.Own<Loaded>().Gradient;

    /// <summary>Both need no draw call of their own.</summary>
    public static void Register()
    {
        Host.Resources.Register(GreyscaleName, static () => ElementMaterials.Greyscale);
        Host.Resources.Register(GradientName, static () => ElementMaterials.Gradient(Colour.White, Colour.White));
    }

    private sealed class Loaded
    {
        public readonly Material? Greyscale = Host.Resources.Get<Material>(GreyscaleName), Gradient = Host.Resources.Get<Material>(GradientName);
    }
}
