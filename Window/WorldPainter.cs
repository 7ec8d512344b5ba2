using System.Numerics;
using Engine;
using Raylib_cs;

namespace Window;

/// <summary>Draws what a camera sees: the still layer, water, shadows, everything that moves, effects.</summary>
internal sealed class WorldPainter : IDisposable
{
    private readonly bool isSmooth;
    private readonly StillMeshes meshes = new();
    private readonly LightPictures lights = new();
    private readonly StillLayer layer;
    private readonly MovingPainter moving = new();
    private readonly ShaderProgram water = new("water", Shaders.WaterVertex, Shaders.WaterFragment);
    private readonly EffectPainter effects = new();
    private readonly CloudShadows clouds = new();
    private readonly MaterialPainter materials = new();
    private readonly ShaderProgram whole = new("whole picture", Shaders.WholeVertex, Shaders.WholeFragment);
    private WholePicture? wholePicture;
    private int meshVersion;
    private uint meshLayers;
    private int prepared;

    /// <param name="isSmooth">The window has several samples for each pixel.</param>
    public WorldPainter(bool isSmooth) => (this.isSmooth, layer) = (isSmooth, new StillLayer(meshes, lights));

    public StillLayer Layer => layer;

    /// <summary>Draws into the window. Only a camera that clears it has a still layer; others lie over what is there.</summary>
    public void Draw(Camera camera)
    {
        if (camera.layers == 0)
            return;
        if (camera.clear != CameraClear.Colour)
        {
            DrawOver(camera, NearestSlice(camera.View * camera.Projection));
            BeginWindow();
            return;
        }
        var list = Host.Drawing;
        if (list.Still.Count == 0 && list.Water == null)
        {
            DrawWithoutGround(camera, list);
            return;
        }
        RenewMeshes(list, camera.layers);
        RenewLights(list);
        list.Arrange(camera);
        var view = camera.View * camera.Projection;
        Pipeline.Begin();
        FillItsArea(camera);
        moving.Send(list);
        layer.Draw(camera, list.Light);
        if (list.Water.Live is { } surface && camera.Sees(surface.Object))
            DrawWater(surface, list, view);
        DrawMoving(camera, list, view);
        if (layer.IsPlain)
        {
            BeginWindow(camera);
            layer.ShowPlain();
        }
        clouds.Draw(view, list.Light, Host.Clock.Time);
        Pipeline.End();
        BeginWindow();
    }

    /// <summary>Does the next costly step towards a first picture, and draws that picture last. False when all is done.</summary>
    public bool Prepare(Camera camera)
    {
        var list = Host.Drawing;
        if (list.Still.Count == 0)
            return false;
        switch (prepared++)
        {
            case 0:
                // Whoever has just been placed still changes the world in its first frame.
                return true;
            case 1:
                RenewMeshes(list, camera.layers);
                return true;
            case 2 or 3:
                RenewLights(list, both: false);
                return true;
            case 4:
                DrawStill(camera, list);
                return true;
            case 5:
                Draw(camera);
                return true;
            default:
                prepared = 0;
                return false;
        }
    }

    /// <summary>Fills the still layer, which takes as long as all that moves over it for the first time.</summary>
    private void DrawStill(Camera camera, DrawingList list)
    {
        Pipeline.Begin();
        FillItsArea(camera);
        layer.Draw(camera, list.Light);
        Pipeline.End();
        BeginWindow();
    }

    /// <summary>Where nothing stands still there is nothing to keep, and no shadow to fall on it.</summary>
    private void DrawWithoutGround(Camera camera, DrawingList list)
    {
        StillLayer.ClearItsArea(camera);
        list.Arrange(camera);
        if (list.IsEmpty)
            return;
        Pipeline.Begin();
        FillItsArea(camera);
        moving.Send(list);
        DrawMoving(camera, list, camera.View * camera.Projection, shadows: false);
        Pipeline.End();
        BeginWindow();
    }

    /// <summary>Draws into a texture, whatever stands still included.</summary>
    public void Draw(Camera camera, TargetTexture into)
    {
        var surface = CardTexture.TargetOf(into);
        if (into.IsSunlit)
        {
            DrawInSun(camera, surface);
            return;
        }
        surface.Begin();
        into.HasClearGround = camera.clear == CameraClear.Colour && camera.background.A == 0 && !into.CutsOut;
        if (camera.clear != CameraClear.Nothing)
        {
            // People and machines leave no alpha, so a clear ground begins with all of it, and both are turned round afterwards.
            var colour = into.HasClearGround ? Colour.Black.ToBytes() : camera.background.ToBytes();
            Rlgl.ClearColor((byte)colour, (byte)(colour >> 8), (byte)(colour >> 16), (byte)(colour >> 24));
            Rlgl.ClearScreenBuffers();
        }
        DrawOver(camera, camera.View * camera.Projection, into.HasClearGround);
    }

    private void DrawInSun(Camera camera, Surface into)
    {
        var list = Host.Drawing;
        // The window's own meshes serve, or both would be joined anew by turns.
        RenewMeshes(list, meshLayers == 0 ? camera.layers : meshLayers);
        // Whoever has just bought something need not wait for its finest shade: the window draws that when it shows the world again.
        if (!lights.AreThere)
            RenewLights(list);
        list.Arrange(camera);
        var view = camera.View * camera.Projection;
        Pipeline.Begin();
        moving.Send(list);
        into.Begin();
        layer.DrawAtOnce(camera, list.Light);
        if (list.Water.Live is { } surface && camera.Sees(surface.Object))
            DrawWater(surface, list, view);
        DrawMoving(camera, list, view);
        Pipeline.End();
    }

    private void DrawOver(Camera camera, in Matrix4x4 view, bool hasClearGround = false)
    {
        var list = Host.Drawing;
        list.Arrange(camera, withStill: true);
        Pipeline.Begin();
        FillItsArea(camera);
        moving.Send(list);
        DrawMoving(camera, list, view, shadows: false, hasClearGround);
        Pipeline.End();
    }

    private void DrawMoving(Camera camera, DrawingList list, in Matrix4x4 view, bool shadows = true, bool hasClearGround = false)
    {
        if (shadows)
        {
            Pipeline.BeginWork();
            moving.DrawShadows(list, view);
        }
        moving.Draw(list, view, lights, camera.orthographic && camera.size < list.CloseSize, HemOf(camera));
        if (hasClearGround)
        {
            Pipeline.TurnAlpha();
            Rlgl.DisableDepthTest();
            whole.Use();
            (wholePicture ??= new WholePicture()).Draw();
            Rlgl.EnableDepthTest();
            Pipeline.Opaque();
        }
        materials.Draw(list.Special, camera, view, hasClearGround);
        effects.Draw(list.Effects, view, list.Light, hasClearGround);
    }

    private Vector2 HemOf(Camera camera) => isSmooth || layer.IsPlain || !camera.orthographic || camera.target is not null
        ? default
        : new Vector2(1.2f * camera.size / camera.PixelArea.W, .8f / (camera.far - camera.near));

    /// <summary>Keeps a depth of its own by squeezing everything into the nearest hundredth, in front of all that was drawn.</summary>
    private static Matrix4x4 NearestSlice(Matrix4x4 view)
    {
        view.M13 = view.M13 * .01f - view.M14 * .99f;
        view.M23 = view.M23 * .01f - view.M24 * .99f;
        view.M33 = view.M33 * .01f - view.M34 * .99f;
        view.M43 = view.M43 * .01f - view.M44 * .99f;
        return view;
    }

    private void RenewMeshes(DrawingList list, uint layers)
    {
        if (meshVersion == list.StillVersion && meshLayers == layers)
            return;
        meshes.Renew(list.Still, layers);
        (meshVersion, meshLayers) = (list.StillVersion, layers);
    }

    private void RenewLights(DrawingList list, bool both = true)
    {
        if (lights.Renew(meshes, list, both))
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

    private static void FillItsArea(Camera camera)
    {
        var pixels = camera.PixelArea;
        Rlgl.Viewport((int)pixels.X, (int)pixels.Y, (int)pixels.Z, (int)pixels.W);
    }

    public static void BeginWindow()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    /// <summary>Only the part of it that the camera fills.</summary>
    public static void BeginWindow(Camera camera)
    {
        BeginWindow();
        FillItsArea(camera);
    }

    public void Dispose()
    {
        meshes.Dispose();
        lights.Dispose();
        layer.Dispose();
        moving.Dispose();
        water.Dispose();
        effects.Dispose();
        clouds.Dispose();
        materials.Dispose();
        whole.Dispose();
        wholePicture?.Dispose();
    }
}
