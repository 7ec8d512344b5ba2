/*
 * Paints the interface sheet by sheet over whatever is already drawn. A public Draw picks the
 * sheets and a size, the private one sets the card's state between Begin and End, and in between
 * each sheet that has batches goes through Draw(UiSheet). That one chooses a shader program, sends
 * the sheet to the card if its version differs from the one last sent, and draws its batches in
 * order. The UiBuffer with the card's copy hangs on the sheet itself, not on the painter. Pages
 * are read in the background, but the first program that names one waits for it.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Raylib_cs;
using Camera = Engine.Camera;

namespace Window;

/// <summary>Draws the interface over the world: sends each sheet when it has changed, then draws its few batches.</summary>
public sealed unsafe class UiPainter : IDisposable
{
    // Slots of the graphics card; the first holds the texture that changes from batch to batch.
    private const int PictureSlot = 0, ShapesSlot = 1, LettersSlot = 2, AsianLettersSlot = 3, FirstFreeSlot = 4;

    private readonly ShaderProgram ordinary = new("interface", UiShader.Vertex, UiShader.Ordinary);
    private readonly ShaderProgram plain = new("plain faces", UiShader.Vertex, UiShader.Plain), faces = new("large faces", UiShader.Vertex, UiShader.Faces);
    /// <summary>
    /// Made with the first sheet that holds a large picture, an Asian letter or a texture, and kept
    /// from then on.
    /// </summary>
    private ShaderProgram? complete;
    private readonly Task<UiPage> shapes, letters;
    private Task<UiPage>? asianLetters;
    /// <summary>
    /// Set anew by each Draw before anything is drawn, because Use hands it to every program and
    /// the vertex shader divides positions by it.
    /// </summary>
    private Vector2 screen;

    internal UiPainter(EarlyPages pages)
    {
        (shapes, letters) = (pages.Shapes, pages.Letters);
        drawSheets = DrawSheets;
    }

    /// <summary>The pages of nearly every screen. Ask for them before the window opens: reading takes as long as that.</summary>
    internal sealed record EarlyPages(Task<UiPage> Shapes, Task<UiPage> Letters)
    {
        public static EarlyPages Read() => new(UiPage.Read("shapes"), UiPage.Read("letters"));
    }

    private readonly StillSheets still = new();

    /// <summary>Kept, since a frame makes nothing.</summary>
    private readonly StillSheets.DrawSheets drawSheets;

    /// <summary>Sheets sent to the graphics card since the start.</summary>
    public int Uploads { get; private set; }

    /// <summary>Over the window.</summary>
    /// <param name="keepsStill">Nothing lies below that changes, so that what stands still is drawn once.</param>
    public void Draw(bool keepsStill = false) => Draw(Host.Ui.Sheets, Host.Drawing.ScreenSize, keepsAlpha: false, keepsStill);

    /// <summary>What belongs to a camera that draws into a texture.</summary>
    public void Draw(Camera camera, TargetTexture into) => Draw(Host.Ui.SheetsFor(camera), into.Size, into.HasClearGround);

    private void Draw(IReadOnlyList<UiSheet> sheets, Vector2 size, bool keepsAlpha, bool keepsStill = false)
    {
        // An interface without batches leaves before it touches the card's state.
        var anything = false;
        for (var i = 0; i < sheets.Count; i++)
            anything |= sheets[i].Batches.Length > 0;
        if (!anything)
            return;
        screen = size;
        Begin(keepsAlpha);
        // Show answers with the index of the first sheet that is still to be drawn here; 0 draws
        // them all.
        DrawSheets(sheets, keepsStill ? still.Show(sheets, drawSheets) : 0, sheets.Count);
        End();
    }

    private void DrawSheets(IReadOnlyList<UiSheet> sheets, int first, int end)
    {
        for (var i = first; i < end; i++)
        {
            if (sheets[i].Batches.Length > 0)
                Draw(sheets[i]);
        }
    }

    private static void Begin(bool keepsAlpha)
    {
        // What the library has gathered so far lies below.
        Rlgl.DrawRenderBatchActive();
        // Elements may be hidden by depths but write none, so among themselves the later batch
        // covers the earlier.
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        if (keepsAlpha)
            Pipeline.MultipliedWithAlpha();
        else
            Pipeline.Multiplied();
    }

    private static void End()
    {
        // The last batch may have left its clip on, which would cut whatever is drawn next.
        Rlgl.DisableScissorTest();
        Pipeline.End();
    }

    private void Use(ShaderProgram used)
    {
        used.Use();
        // Values belong to one program, so they are set again after each change of program.
        used.Set("screen", screen);
        Bind(used, "shapes", ShapesSlot, shapes);
        Bind(used, "letters", LettersSlot, letters);
        Bind(used, "asianLetters", AsianLettersSlot, asianLetters);
    }

    private static void Bind(ShaderProgram used, string name, int slot, Task<UiPage>? page)
    {
        // Plain names no page and Faces no letters. The page is looked at only if the program
        // names it, so those never wait for one they don't need. Asian letters that nobody has
        // asked for yet are bound as texture 0.
        if (used.Has(name))
            used.Set(name, slot, page?.Result.OnCard ?? 0);
    }

    private void Draw(UiSheet sheet)
    {
        // Reading starts with the first sheet that needs these letters, and Use below waits for it
        // within the same frame.
        if (sheet.Has(VertexKind.AsianLetter))
            asianLetters ??= UiPage.Read("letters-asian");
        var program = ordinary;
        if (sheet.Has(VertexKind.LargePicture) || sheet.Has(VertexKind.AsianLetter) || sheet.Has(VertexKind.Texture))
            program = complete ??= new ShaderProgram("whole interface", UiShader.Vertex, UiShader.Complete);
        Use(program);
        // The world has left its depths behind.
        if (sheet.Depths.IsEmpty)
            Rlgl.DisableDepthTest();
        else
            Rlgl.EnableDepthTest();

        // A sheet without a buffer, or whose buffer is gone from the card, gets a new one. Its
        // version is -1, which differs from that of a sheet counting from 0, so it is filled at
        // once.
        if (sheet.OnCard is not UiBuffer { IsThere: true } buffer)
            sheet.OnCard = buffer = new UiBuffer();
        if (buffer.Version != sheet.Version)
        {
            buffer.Send(sheet);
            Uploads++;
        }
        foreach (ref readonly var batch in sheet.Batches)
        {
            if (batch.Clip is { } clip)
            {
                // Less than a pixel shows nothing: a width of .6 would be cut to 0 below.
                if (clip.Width < 1 || clip.Height < 1)
                    continue;
                Rlgl.EnableScissorTest();
                // The card counts the clip from the lower left corner, as the vertex shader does
                // with positions. Fractions are cut off, so 10.7 becomes 10.
                Rlgl.Scissor((int)clip.X, (int)clip.Y, (int)clip.Width, (int)clip.Height);
            }
            else
            {
                Rlgl.DisableScissorTest();
            }
            var used = program;
            try
            {
                // A material with a shader brings its own program, one without takes plain or
                // faces, and a batch without a material keeps the program of its sheet.
                if (batch.Material?.Shader is { } shader)
                    used = Prepare(batch.Material, shader);
                else if (batch.Material is not null)
                    Use(used = ReferenceEquals(batch.Material, ElementMaterials.Plain) ? plain : faces);
            }
            catch (InvalidOperationException exception)
            {
                // A shader that the card refuses hides its own elements only.
                Host.Faults.Report(exception, "Interface", "drawing");
                continue;
            }
            if (batch.Texture is { } texture)
            {
                used.Set("picture", PictureSlot, CardTexture.Of(texture));
                // Tells the fragment shader how to read the picture: 0 is an ordinary texture, and
                // anything above is turned upside down. Of those, 1 counts as opaque, 2 has its
                // alpha reversed, and 3 is taken as it is. A clear ground is asked for first, so
                // it wins over cutting out.
                if (used.Has("drawn"))
                    used.Set("drawn", texture is TargetTexture target ? target.HasClearGround ? 3f : target.CutsOut ? 2f : 1f : 0f);
            }
            buffer.Draw(batch);
            // The next batch without a material relies on the sheet's program being in use.
            if (used != program)
                Use(program);
        }
    }

    /// <summary>A shader of an element's own may leave out the vertex part; its values are set by their names.</summary>
    private ShaderProgram Prepare(Engine.Material material, Engine.Shader shader)
    {
        // Built at the first use and kept on the shader, so later batches and frames find it
        // there.
        if (shader.OnCard is not ShaderProgram own)
            shader.OnCard = own = new ShaderProgram(shader.Name, shader.Vertex.Length == 0 ? UiShader.Vertex : shader.Vertex, shader.Fragment);
        Use(own);
        foreach (var (name, value) in material.Values)
            own.Set(name, value);
        // The slots before this one hold the batch's picture and the three pages; two textures of
        // a material take 4 and 5.
        var slot = FirstFreeSlot;
        foreach (var (name, texture) in material.Textures)
            own.Set(name, slot++, CardTexture.Of(texture));
        return own;
    }

    public void Dispose()
    {
        // Result waits for a page that is still being read, so that its memory is freed as well.
        foreach (var page in (ReadOnlySpan<Task<UiPage>?>)[shapes, letters, asianLetters])
            page?.Result.Dispose();
        ordinary.Dispose();
        plain.Dispose();
        faces.Dispose();
        complete?.Dispose();
        still.Dispose();
    }
}

/// <summary>A sheet's vertices and indices on the graphics card.</summary>
internal sealed unsafe class UiBuffer : CardResource
{
    private const int Float = 0x1406, Byte = 0x1401;
    private static readonly int stride = Unsafe.SizeOf<UiVertex>();
    private uint array, vertices, indices, depths;
    /// <summary>
    /// Room is counted in vertices and indices, not bytes. The last is the vertex at which the
    /// array's attributes start at present.
    /// </summary>
    private int vertexRoom, indexRoom, firstVertex;

    public int Version { get; private set; } = -1;

    public void Send(UiSheet sheet)
    {
        Version = sheet.Version;
        // Half as much again is reserved: 1000 vertices make room for 1500, and new buffers come
        // only with the 1501st.
        if (!IsThere || sheet.Vertices.Length > vertexRoom || sheet.Indices.Length > indexRoom)
            MakeRoom(sheet.Vertices.Length * 3 / 2, sheet.Indices.Length * 3 / 2, withDepths: !sheet.Depths.IsEmpty);
        fixed (UiVertex* first = sheet.Vertices)
            Rlgl.UpdateVertexBuffer(vertices, first, sheet.Vertices.Length * stride, 0);
        fixed (float* first = sheet.Depths)
        {
            if (depths != 0)
                Rlgl.UpdateVertexBuffer(depths, first, sheet.Depths.Length * sizeof(float), 0);
        }
        // The binding of an index buffer is part of the vertex array, so the sheet's own array has
        // to be bound while indices are sent.
        Rlgl.EnableVertexArray(array);
        fixed (ushort* first = sheet.Indices)
            Rlgl.UpdateVertexBufferElements(indices, first, sheet.Indices.Length * sizeof(ushort), 0);
        Rlgl.DisableVertexArray();
    }

    public void Draw(in UiBatch batch)
    {
        Rlgl.EnableVertexArray(array);
        if (firstVertex != batch.FirstVertex)
        {
            // Indices have 16 bits, so a large sheet is drawn in parts that each count from their own start.
            Rlgl.EnableVertexBuffer(vertices);
            // With a first vertex of 60000, index 5 reaches vertex 60005. Attributes take the
            // buffer bound at this moment, hence the binding just before.
            SetAttributes(batch.FirstVertex);
            Rlgl.DisableVertexBuffer();
        }
        Rlgl.DrawVertexArrayElements(batch.FirstIndex, batch.IndexCount, null);
        Rlgl.DisableVertexArray();
        Pipeline.DrawCalls++;
    }

    private void MakeRoom(int vertexCount, int indexCount, bool withDepths)
    {
        Dispose();
        (vertexRoom, indexRoom) = (vertexCount, indexCount);
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        // Loading leaves a buffer bound, and SetAttributes points at the bound one. So depths come
        // first and vertices last.
        if (withDepths)
            depths = Rlgl.LoadVertexBuffer(null, vertexCount * sizeof(float), true);
        vertices = Rlgl.LoadVertexBuffer(null, vertexCount * stride, true);
        SetAttributes(0);
        indices = Rlgl.LoadVertexBufferElement(null, indexCount * sizeof(ushort), true);
        Rlgl.DisableVertexArray();
        HasBeenSent();
    }

    private void SetAttributes(int start)
    {
        // Needs the array and the vertex buffer bound. The offsets must match the layout of
        // UiVertex: two floats, two floats, four bytes, four bytes. Bytes arrive in the shader as
        // 0 to 1.
        firstVertex = start;
        var offset = start * stride;
        Rlgl.SetVertexAttribute(0, 2, Float, false, stride, offset);
        Rlgl.SetVertexAttribute(1, 2, Float, false, stride, offset + 8);
        Rlgl.SetVertexAttribute(2, 4, Byte, true, stride, offset + 16);
        Rlgl.SetVertexAttribute(3, 4, Byte, true, stride, offset + 20);
        for (uint place = 0; place < 4; place++)
            Rlgl.EnableVertexAttribute(place);
        if (depths == 0)
            return;
        Rlgl.EnableVertexBuffer(depths);
        // Depths lie in a buffer of their own, one float a vertex: start 100 begins at byte 400.
        Rlgl.SetVertexAttribute(4, 1, Float, false, sizeof(float), start * sizeof(float));
        Rlgl.EnableVertexAttribute(4);
    }

    protected override void Unload()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexBuffer(indices);
        if (depths != 0)
            Rlgl.UnloadVertexBuffer(depths);
        // Zero tells Send and SetAttributes that there are no depths, so an old number must not
        // outlive its buffer.
        depths = 0;
    }
}
