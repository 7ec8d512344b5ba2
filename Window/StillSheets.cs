using Engine;
using Raylib_cs;

namespace Window;

/// <summary>
/// The lower sheets of the interface as one picture, as long as nothing in them changes. Behind a menu that covers everything,
/// a frame then costs little more than what moves on top.
/// </summary>
internal sealed class StillSheets : IDisposable
{
    /// <summary>In frames. A sheet that rests so long will probably go on; a running counter never does.</summary>
    private const int RestsFor = 8;

    /// <summary>Covers are kept sooner.</summary>
    private const int CoverRestsFor = 1;

    private readonly ShaderProgram copy = new("still sheets", Shaders.WholeVertex, Fragment);
    private readonly WholePicture whole = new();
    private readonly List<State> last = [], kept = [];
    private readonly List<int> calm = [];
    private Surface? surface;

    private const string Fragment = """
        #version 330
        uniform sampler2D picture;
        out vec4 shown;
        void main()
        {
            shown = texelFetch(picture, ivec2(gl_FragCoord.xy), 0);
        }
        """;

    /// <summary>What a sheet shows: its own elements, and the pictures that others have drawn for it.</summary>
    private readonly record struct State(UiSheet? Sheet, int Version, int Pictures);

    public delegate void DrawSheets(IReadOnlyList<UiSheet> sheets, int first, int end);

    /// <summary>Shows what rests and says which sheet follows.</summary>
    public int Show(IReadOnlyList<UiSheet> sheets, DrawSheets draw)
    {
        var rests = Look(sheets);
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        if (surface is not null && (surface.Width != width || surface.Height != height))
            Forget();
        if (!Serves())
            kept.Clear();
        if (rests > kept.Count)
            Keep(sheets, rests, draw, width, height);
        if (kept.Count == 0)
            return 0;
        copy.Use();
        copy.Set("picture", 0, surface!.Colour);
        Rlgl.DisableDepthTest();
        Rlgl.DisableScissorTest();
        whole.Draw();
        Rlgl.DisableBackfaceCulling();
        return kept.Count;
    }

    private void Keep(IReadOnlyList<UiSheet> sheets, int count, DrawSheets draw, int width, int height)
    {
        surface ??= new Surface(width, height, PixelFormat.UncompressedR8G8B8A8, depth: false, smooth: false);
        surface.Begin();
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        draw(sheets, 0, count);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, width, height);
        kept.Clear();
        for (var i = 0; i < count; i++)
            kept.Add(last[i]);
    }

    private bool Serves()
    {
        if (kept.Count == 0 || kept.Count > last.Count)
            return false;
        for (var i = 0; i < kept.Count; i++)
        {
            if (kept[i] != last[i])
                return false;
        }
        return true;
    }

    /// <summary>How many sheets, from the lowest on, have rested for a while.</summary>
    private int Look(IReadOnlyList<UiSheet> sheets)
    {
        if (sheets.Count < last.Count)
        {
            last.RemoveRange(sheets.Count, last.Count - sheets.Count);
            calm.RemoveRange(sheets.Count, calm.Count - sheets.Count);
        }
        var rests = 0;
        for (var i = 0; i < sheets.Count; i++)
        {
            var canRest = TryRead(sheets[i], out var now);
            if (i == last.Count)
            {
                last.Add(now);
                calm.Add(0);
            }
            calm[i] = canRest && last[i] == now ? calm[i] + 1 : 0;
            last[i] = now;
            if (rests == i && calm[i] >= (sheets[i].IsCover ? CoverRestsFor : RestsFor))
                rests++;
        }
        return rests;
    }

    private static bool TryRead(UiSheet sheet, out State state)
    {
        state = default;
        // One that shows nothing may change as it likes.
        if (sheet.Batches.Length == 0)
            return true;
        var pictures = 0;
        foreach (ref readonly var batch in sheet.Batches)
        {
            // A shader may count the time by itself.
            if (batch.Material?.Shader is not null)
                return false;
            if (batch.Texture is { } texture)
                pictures += texture is TargetTexture target ? CardTexture.TargetOf(target).Drawings : texture.Version;
        }
        state = new State(sheet, sheet.Version, pictures);
        return true;
    }

    private void Forget()
    {
        surface?.Dispose();
        surface = null;
        kept.Clear();
    }

    public void Dispose()
    {
        Forget();
        copy.Dispose();
        whole.Dispose();
    }
}
