using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Window;

/// <summary>How pixels reach the picture. The library's own drawing expects its state back: call <see cref="End"/>.</summary>
internal static class Pipeline
{
    private const int Zero = 0, One = 1, SourceAlpha = 0x0302, OneMinusSourceAlpha = 0x0303, TargetAlpha = 0x0304, OneMinusTargetAlpha = 0x0305, Add = 0x8006;

    public static int DrawCalls { get => Host.Own<Count>().Calls; set => Host.Own<Count>().Calls = value; }

    /// <summary>Own drawing begins: what the library has gathered goes out first.</summary>
    public static void Begin()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        // The world is left-handed, so the faces turned to us are the library's back faces.
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(0);
        Rlgl.DisableColorBlend();
    }

    public static void End()
    {
        for (var slot = 3; slot >= 0; slot--)
        {
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.DisableTexture();
        }
        Rlgl.DisableShader();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.SetCullFace(1);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    /// <summary>
    /// Lets the card begin with what it has been told so far. Where the processor does its work, the other cores then colour
    /// one part of the picture while this one prepares the next.
    /// </summary>
    public static void BeginWork()
    {
        if (OperatingSystem.IsLinux())
            Flush();
    }

    // The library has no word for it.
    [DllImport("libGL.so.1", EntryPoint = "glFlush")]
    private static extern void Flush();

    public static void Opaque()
    {
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthMask();
    }

    /// <summary>Takes what the target's alpha allows and leaves none, so nothing darkens twice.</summary>
    public static void UseUpTargetAlpha() => Blend(TargetAlpha, OneMinusTargetAlpha, Zero, Zero);

    /// <summary>For colours already multiplied by their alpha. The target's own alpha stays.</summary>
    public static void Multiplied() => Blend(One, OneMinusSourceAlpha, Zero, One);

    /// <summary>The same for a picture that is shown on something else later and must know where it is clear.</summary>
    public static void MultipliedWithAlpha() => Blend(One, OneMinusSourceAlpha, One, OneMinusSourceAlpha);

    /// <summary>Turns the target's alpha round, and leaves no colour where nothing was drawn. Cover the whole with an alpha of 1.</summary>
    public static void TurnAlpha() => Blend(Zero, OneMinusTargetAlpha, OneMinusTargetAlpha, Zero);

    public static void Alpha() => Blend(SourceAlpha, OneMinusSourceAlpha, Zero, One);

    /// <summary>The same on a clear ground, which is less clear afterwards.</summary>
    public static void AlphaWithAlpha() => Blend(SourceAlpha, OneMinusSourceAlpha, One, OneMinusSourceAlpha);

    public static void Additive() => Blend(SourceAlpha, One, Zero, One);

    private static void Blend(int source, int target, int sourceAlpha, int targetAlpha)
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactorsSeparate(source, target, sourceAlpha, targetAlpha, Add, Add);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
        Rlgl.DisableDepthMask();
    }

    private sealed class Count
    {
        public int Calls { get; set; }
    }
}
