using System.Numerics;
using Engine;
using Raylib_cs;

namespace Window;

/// <summary>Draws what a camera sees: the still layer, water, shadows, everything that moves, effects.</summary>
internal sealed class WorldPainter : IDisposable
{
    private readonly StillMeshes meshes = new();
    private readonly LightPictures lights = new();
    private readonly StillLayer layer = new();
    private readonly MovingPainter moving = new();
    private readonly ShaderProgram water = new("water", Shaders.WaterVertex, Shaders.WaterFragment);
    private readonly Action beginWindow;
    private int meshVersion;
    private uint meshLayers;

    public WorldPainter() => beginWindow = BeginWindow;

    public StillLayer Layer => layer;

    public void Draw(Camera camera)
    {
        var list = Host.Drawing;
        if (camera.layers == 0)
            return;
        RenewMeshes(list, camera);
        list.Arrange(camera);
        var view = camera.View * camera.Projection;

        Pipeline.Begin();
        moving.Send(list);
        if (camera.clear == CameraClear.Colour)
            layer.Draw(camera, meshes, meshVersion, lights, list.Light, beginWindow);
        if (list.Water.Live is { } surface && camera.Sees(surface.Object))
            DrawWater(surface, list, view);
        moving.DrawShadows(list, view);
        moving.Draw(list, view, lights, camera.orthographic && camera.size < list.CloseSize);
        Pipeline.End();
    }

    private void RenewMeshes(DrawingList list, Camera camera)
    {
        if (meshVersion == list.StillVersion && meshLayers == camera.layers)
            return;
        meshes.Renew(list.Still, camera.layers);
        lights.Renew(meshes, list);
        (meshVersion, meshLayers) = (list.StillVersion, camera.layers);
        BeginWindow();
    }

    private void DrawWater(WaterSurface surface, DrawingList list, in Matrix4x4 view)
    {
        if (surface.mesh is not { } mesh)
            return;
        water.Use();
        lights.Light(water, list.Light);
        water.Set("view", view);
        water.Set("time", (float)(Host.Clock.Time % 3600));
        MeshBuffer.Of(mesh).Draw();
    }

    private static void BeginWindow()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    public void Dispose()
    {
        meshes.Dispose();
        lights.Dispose();
        layer.Dispose();
        moving.Dispose();
        water.Dispose();
    }
}
