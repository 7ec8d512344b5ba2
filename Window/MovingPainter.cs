using System.Numerics;
using Engine;

namespace Window;

/// <summary>Draws people in crowds, all other moving pieces together, and the shadows of both.</summary>
internal sealed class MovingPainter : IDisposable
{
    private sealed class BatchBuffer : IDisposable
    {
        public MeshBuffer? Mesh;
        public int Version;
        public void Dispose() => Mesh?.Dispose();
    }

    private readonly ShaderProgram person = new("figure", Shaders.FigureVertex, Shaders.FigureFragment);
    private readonly ShaderProgram personShadow = new("figure shadow", Shaders.FigureShadowVertex, Shaders.ShadowFragment);
    private readonly ShaderProgram piece = new("piece", Shaders.PieceVertex, Shaders.PieceFragment);
    private readonly ShaderProgram pieceShadow = new("piece shadow", Shaders.PieceShadowVertex, Shaders.ShadowFragment);
    private readonly DataTable people = new(FigureList.RowLength);
    private readonly DataTable places = new(64 * MovingPieces.RowsPerMatrix);

    public void Send(DrawingList list)
    {
        if (list.Figures.SeenCount > 0)
            people.Send(list.Figures.Table);
        if (list.Pieces.Matrices.Length > 0)
            places.Send(list.Pieces.Matrices);
        foreach (var batch in list.Pieces.Batches)
        {
            var buffer = (BatchBuffer)(batch.OnCard ??= new BatchBuffer());
            if (buffer.Mesh is not { IsThere: true } || !buffer.Mesh.Holds(batch.Vertices.Length, batch.SeenCount))
            {
                buffer.Mesh?.Dispose();
                buffer.Mesh = new MeshBuffer(Math.Min(65535, batch.Vertices.Length * 3 / 2 + 1024), Math.Max(batch.SeenCount * 2, 16384));
                buffer.Version = 0;
            }
            if (buffer.Version != batch.Version)
            {
                buffer.Mesh.SendVertices(batch.Vertices);
                buffer.Version = batch.Version;
            }
            buffer.Mesh.SendIndices(batch.Seen);
        }
    }

    public void DrawShadows(DrawingList list, in Matrix4x4 view)
    {
        Pipeline.UseUpTargetAlpha();
        // Faces turned to the sun cover the whole shadow. The others land upside down and are left out.
        if (list.Figures.SeenCount > 0)
        {
            personShadow.Use();
            personShadow.Set("view", view);
            personShadow.Set("sunDirection", LightSettings.SunDirection);
            personShadow.Set("table", 2, people.Texture);
            // Shadows need no faces and hats: one shape serves all kinds in one call.
            personShadow.Set("first", 0);
            MeshBuffer.Of(FigureKind.ShadowHull).Draw(FigureKind.ShadowHull.Triangles.Count, list.Figures.SeenCount);
        }
        foreach (var batch in list.Pieces.Batches)
        {
            if (batch.ShadowCount == 0)
                continue;
            pieceShadow.Use();
            pieceShadow.Set("view", view);
            pieceShadow.Set("sunDirection", LightSettings.SunDirection);
            pieceShadow.Set("table", 2, places.Texture);
            ((BatchBuffer)batch.OnCard!).Mesh!.Draw(batch.ShadowCount);
        }
        Pipeline.Opaque();
        Pipeline.BeginWork();
    }

    /// <param name="hem">
    /// Where each pixel has a single sample, people get a thin hem that lets half of the ground through: it softens the steps of their edges.
    /// This is its width in units of the world, and how far it lies behind them in depth. 0 for none.
    /// </param>
    public void Draw(DrawingList list, in Matrix4x4 view, LightPictures lights, bool close, Vector2 hem)
    {
        if (list.Figures.SeenCount > 0)
        {
            person.Use();
            lights.Light(person, list.Light);
            person.Set("view", view);
            person.Set("table", 2, people.Texture);
            DrawPeople(list, close, default, cover: 0);
            if (hem != default)
            {
                Pipeline.Alpha();
                DrawPeople(list, close, hem, cover: .5f);
                Pipeline.Opaque();
            }
            Pipeline.BeginWork();
        }
        foreach (var batch in list.Pieces.Batches)
        {
            if (batch.SeenCount == 0)
                continue;
            piece.Use();
            lights.Light(piece, list.Light);
            piece.Set("view", view);
            piece.Set("time", (float)(Host.Clock.Time % 3600));
            piece.Set("table", 2, places.Texture);
            ((BatchBuffer)batch.OnCard!).Mesh!.Draw();
        }
    }

    private void DrawPeople(DrawingList list, bool close, Vector2 hem, float cover)
    {
        person.Set("hem", hem);
        person.Set("cover", cover);
        foreach (var crowd in list.Figures.Crowds)
        {
            if (crowd.Count == 0)
                continue;
            var mesh = close ? crowd.Kind.Near : crowd.Kind.Far;
            person.Set("first", crowd.First);
            MeshBuffer.Of(mesh).Draw(mesh.Triangles.Count, crowd.Count);
        }
    }

    public void Dispose()
    {
        person.Dispose();
        personShadow.Dispose();
        piece.Dispose();
        pieceShadow.Dispose();
        people.Dispose();
        places.Dispose();
    }
}
