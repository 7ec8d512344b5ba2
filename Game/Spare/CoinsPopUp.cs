using System.Numerics;
using Engine;
using Template;

namespace Game;

/// <summary>A sum that pops up, and goes back to the pool when its animation ends.</summary>
public class CoinsPopUp : Component, IPooledObject
{
    [Needed] public Label? Text;

    public int PrefabKey { get; set; }

    public Transform GetTransform() => Transform;

    public void ShowMoneyEarned(string amount, Quaternion rotation)
    {
        Text!.text = amount;
        Text.Transform.LocalScale = Vector3.Zero;
        Text.Transform.Rotation = rotation;
        // Off and on: the animation begins anew.
        Text.Object.Active = false;
        Text.Object.Active = true;
    }

    public void Reuse(SceneObject template)
    {
    }

    public void Recycle() => Text!.Transform.LocalScale = Vector3.Zero;

    /// <summary>Called by the end of its animation.</summary>
    public void OnAnimationEnd() => Pool.Recycle(this);
}
