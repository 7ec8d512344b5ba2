using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Template;

/// <summary>A coin on its way from the world to the counter.</summary>
public class EarnEffect : Component, IPooledObject
{
    private const float Size = .05f, Depth = 20;

    /// <summary>The material turns the coin by the red of its vertices, so that no two of them turn alike.</summary>
    private const float LargestTurn = 30;

    private Vector3 velocity, endPosition;
    private float time, delay, duration;
    private IdleTemplateGameManager? gameManager;

    public int PrefabKey { get; set; }

    /// <param name="screenPosition">Where it starts, as the world's camera sees it.</param>
    /// <param name="targetLocalPosition">Before the coins' own camera, whose view reaches one unit up and down.</param>
    public void MoveToTarget(Camera camera, IdleTemplateGameManager manager, Vector3 screenPosition, Vector3 targetLocalPosition, float seconds, float startDelay)
    {
        gameManager = manager;
        var seen = Vector3.Transform(camera.ToWorld(screenPosition), camera.View);
        var start = new Vector3(seen.X / camera.size, seen.Y / camera.size, Depth);
        Transform.LocalPosition = start;
        Transform.LocalRotation = Quaternion.Identity;
        Transform.LocalScale = new Vector3(Size);
        var way = targetLocalPosition - start;
        velocity = way.Length() > 1e-5f && seconds > 0 ? way / seconds : default;
        (endPosition, delay, duration, time) = (targetLocalPosition, startDelay, seconds, 0);
        enabled = true;
    }

    public void Reuse(SceneObject template)
    {
    }

    public void Recycle()
    {
        Object.Active = false;
        enabled = false;
        // It may wait until long after this game.
        gameManager = null;
    }

    public Transform GetTransform() => Transform;

    protected override void CreateHook()
    {
        enabled = false;
        if (Object.GetBelow<MeshRenderer>(inactive: true).Live is not { mesh: { } shared } renderer)
            return;
        // A copy of its own, since the colour is written into the vertices.
        var mesh = shared.Copy();
        var paint = new Colour(Chance.Look(0f, LargestTurn) / LargestTurn, 0, 0, 0).ToBytes();
        foreach (ref var vertex in CollectionsMarshal.AsSpan(mesh.Vertices))
            vertex.Colour = paint;
        renderer.mesh = mesh.Finish();
    }

    protected override void FrameHook()
    {
        var passed = Host.Clock.DeltaF;
        if (time >= delay)
            Transform.LocalPosition += velocity * passed;
        if (time > duration + delay)
        {
            Transform.LocalPosition = endPosition;
            enabled = false;
            gameManager.Live?.EarnEffectComplete(this);
        }
        time += passed;
    }
}
