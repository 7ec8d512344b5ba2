/*
 * Renders copies of scene objects or interface pieces into textures, using one camera and one
 * canvas in a scene of their own. CreateRenderTexture builds that scene for the first preview and
 * returns an inactive, empty UiRenderTexture; one of its setup methods then makes the texture and
 * the copy, and Render draws it. The setup must match the ui flag given at creation and has to
 * come before Render. Releasing a preview runs its OnShutdown, which reports to HasEnded, and the
 * last one to end unloads the scene.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Draws things of the world, or pieces of the interface, into pictures for panels. Each is drawn when asked for, never by itself.</summary>
public class UiRenderTextureManager : Manager
{
    public const string RenderLayerName = "RenderTexture";

    private SceneManager.IScene? scene;
    private Camera? renderCamera;
    private Canvas? renderCanvas;
    private int renderLayer, previews;

    public UiRenderTexture CreateRenderTexture(bool ui, bool persistDeactivate = false)
    {
        if (scene is null)
            Prepare();
        var target = scene!.CreateGameObject("RenderTexture Target");
        if (ui)
        {
            // Interface pieces need a box under the canvas, so the plain target is replaced; world
            // objects hang under the camera instead.
            var box = new Box("RenderTexture Target", Rect.Fill());
            target.Destroy();
            target = box;
            renderCanvas!.Object.Add(box);
        }
        else
        {
            target.MoveTo(renderCamera!.Object, keepWorld: false);
        }
        target.Layer = renderLayer;
        var preview = target.Add<UiRenderTexture>();
        if (ui)
            preview.ConfigureForUi();
        target.Active = false;
        RegisterManagedBehaviour<UiRenderTextureManager, UiRenderTexture>(preview);
        previews++;
        if (persistDeactivate)
            PersistManagedObject(preview);
        return preview;
    }

    public void Release(UiRenderTexture renderTexture) => ReleaseManagedObject(renderTexture);

    public SceneObject SetupRenderTexture(UiRenderTexture renderTexture)
    {
        var target = renderTexture.Object;
        var instance = renderTexture.Prefab!.Copy(target);
        if (instance.Transform.Live is BoxTransform box)
        {
            PutInTheMiddle(box);
        }
        else
        {
            // Offset is added to the position of the target, which hangs under the camera; a box
            // takes neither Offset nor Rotation and is centred.
            instance.Transform.Position = target.Transform.Position + renderTexture.Offset;
            instance.Transform.Rotation = renderTexture.Rotation;
        }
        // The copy brings the prefab's layers, and the camera draws the render layer alone.
        SetLayer(instance);
        return instance;
    }

    /// <summary>Only this one is switched on meanwhile, so nobody stands in another's picture.</summary>
    public void Render(UiRenderTexture target)
    {
        // The camera is shared, so its whole view is set anew before each drawing. Texture is null
        // until a setup method has run.
        var camera = renderCamera!;
        target.Object.Active = true;
        (camera.near, camera.far, camera.target) = (target.Near, target.Far, target.Texture);
        (camera.orthographic, camera.size, camera.fieldOfView) = (target.Orthographic, target.OrthographicSize, target.Fov);
        camera.DrawOnce(target.Texture!);
        target.Object.Active = false;
    }

    /// <summary>The scene of the previews goes with the last of them.</summary>
    internal void HasEnded()
    {
        // With two previews the first to end leaves 1 and returns; the second reaches 0 and takes
        // the scene down.
        if (--previews > 0)
            return;
        renderCamera.Live?.target = null;
        // The fields are cleared with the scene, because a null scene is what makes
        // CreateRenderTexture call Prepare again.
        scene?.Unload(false);
        (scene, renderCamera, renderCanvas) = (null, null, null);
    }

    private void Prepare()
    {
        renderLayer = LayerNames.Find(RenderLayerName);
        if (renderLayer < 0)
            throw new InvalidOperationException($"UiRenderTextureManager requires an assigned layer called \"{RenderLayerName}\"");
        // The camera stays disabled and draws on request. Its mask has the single bit of the
        // render layer: layer 5 gives 1 << 5 = 32.
        var cameraObject = new SceneObject("RenderTexture Camera")
        {
            new Camera { enabled = false, background = Colour.Clear, layers = 1u << renderLayer }.As(out var camera),
        };
        var canvasObject = new Box("RenderTexture Canvas") { new Canvas { mode = CanvasMode.Camera, camera = camera }.As(out var canvas), new CanvasRayCaster() };
        (renderCamera, renderCanvas) = (camera, canvas);
        cameraObject.Layer = canvasObject.Layer = renderLayer;
        Host.Scenes.Active.Place(cameraObject);
        Host.Scenes.Active.Place(canvasObject);
        scene = ((SceneInitialiser)Initialiser!).SceneManager.CreateScene("uirendertexturescene", persistent: true, [cameraObject, canvasObject]);
    }

    /// <summary>Wherever it stood on its own panel. What grows with that panel fills the picture.</summary>
    private static void PutInTheMiddle(BoxTransform box)
    {
        Vector2 minimum = box.AnchorMinimum, maximum = box.AnchorMaximum, position = box.AnchoredPosition;
        for (var axis = 0; axis < 2; axis++)
        {
            // Different anchors mean that the box stretches along this axis, and it keeps its
            // anchors and position.
            if (minimum[axis] != maximum[axis])
                continue;
            minimum[axis] = maximum[axis] = .5f;
            // Offsets the pivot so that the middle of the box falls on the anchor: width 200 with
            // pivot 0 gives -100, so it spans -100 to 100; pivot .5 gives 0.
            position[axis] = (box.Pivot[axis] - .5f) * box.Size[axis];
        }
        (box.AnchorMinimum, box.AnchorMaximum, box.AnchoredPosition) = (minimum, maximum, position);
    }

    private void SetLayer(SceneObject thing)
    {
        thing.Layer = renderLayer;
        foreach (var child in thing.Children)
            SetLayer(child);
    }
}

/// <summary>One picture, what it shows and how it is seen.</summary>
public class UiRenderTexture : ManagedBehaviour<UiRenderTextureManager>
{
    private const float UiNear = 50, UiFar = 150, UiFov = 45;

    /// <summary>
    /// Once true, the texture belongs to the caller of RenderAndRelease and Free no longer disposes
    /// it.
    /// </summary>
    private bool isHandedOut;

    public SceneObject? Prefab { get; private set; }
    public Vector3 Offset { get; private set; }
    public Quaternion Rotation { get; private set; }
    public bool Orthographic { get; private set; }
    public float OrthographicSize { get; private set; }
    public float Near { get; private set; }
    public float Far { get; private set; }
    public float Fov { get; private set; }
    public SceneObject? PrefabInstance { get; private set; }
    public TargetTexture? Texture { get; private set; }
    public bool Ui { get; private set; }

    public void ConfigureForUi() => Ui = true;

    public void Setup(int width, int height, SceneObject targetPrefab, Vector3 targetOffset, Quaternion targetRotation, float cameraNearClip, float cameraFarClip, float cameraFov)
    {
        if (Ui)
            throw new InvalidOperationException("Cannot call Setup() on a UI render texture");
        Fov = cameraFov;
        Orthographic = false;
        Show(width, height, targetPrefab, targetOffset, targetRotation, cameraNearClip, cameraFarClip);
    }

    public void SetupOrthographic(
        int width, int height, SceneObject targetPrefab, Vector3 targetOffset, Quaternion targetRotation, float cameraNearClip, float cameraFarClip, float cameraSize)
    {
        if (Ui)
            throw new InvalidOperationException("Cannot call SetupOrthographic() on a UI render texture");
        OrthographicSize = cameraSize;
        Orthographic = true;
        Show(width, height, targetPrefab, targetOffset, targetRotation, cameraNearClip, cameraFarClip);
    }

    public void SetupUi(int width, int height, SceneObject uiPrefabTarget)
    {
        if (!Ui)
            throw new InvalidOperationException("Cannot call SetupUi() on a non-UI render texture");
        Fov = UiFov;
        Show(width, height, uiPrefabTarget, Vector3.Zero, Quaternion.Identity, UiNear, UiFar);
    }

    public void Render() => Manager!.Render(this);

    /// <summary>The picture belongs to the caller, who disposes it.</summary>
    public TargetTexture RenderAndRelease()
    {
        Render();
        isHandedOut = true;
        // Kept in a local because Release leads to Free, which clears Texture; the flag above has
        // to be set by then as well.
        var texture = Texture!;
        Manager!.Release(this);
        return texture;
    }

    public override void OnShutdown()
    {
        // The manager is held in a local, since base.OnShutdown may clear the property and
        // HasEnded is still to be called.
        if (Manager.Live is not { } manager)
            return;
        base.OnShutdown();
        Free();
        Object.Destroy();
        // Comes last, because it may unload the scene in which this object stands.
        manager.HasEnded();
    }

    private void Show(int width, int height, SceneObject prefab, Vector3 offset, Quaternion rotation, float near, float far)
    {
        // A preview can be set up again: the former texture and copy go first, and the properties
        // are filled in before SetupRenderTexture, which reads them.
        Free();
        (Prefab, Offset, Rotation, Near, Far) = (prefab, offset, rotation, near, far);
        Texture = new TargetTexture("Preview of " + prefab.Name, width, height) { Mipmaps = true };
        PrefabInstance.Live?.DestroyNow();
        PrefabInstance = Manager!.SetupRenderTexture(this);
    }

    private void Free()
    {
        if (!isHandedOut)
            Texture?.Dispose();
        Texture = null;
    }
}
