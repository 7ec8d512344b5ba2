using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// How far somebody's wait or training has come, and what it paid. It only keeps state: one component of the scene draws
/// the meters of all who are seen, so that no soldier brings a canvas of his own.
/// </summary>
public class ProgressMeter : Component
{
    /// <summary>The smallest change that is worth drawing.</summary>
    public const float UPDATE_THRESHOLD = .02f;

    private const float AlwaysFrom = .9f;

    private float fill, height;
    private bool active, visible = true;

    /// <summary>The shared home of all meters. The first meter that wakes makes it.</summary>
    public static ProgressMeterParent progressRoot => Host.Own<Home>().Get();

    public Transform parentTransform { get; private set; } = null!;

    /// <summary>Raises the meter over somebody who stands higher than his object.</summary>
    public float ExtraOffset { get; set; }

    public float Progress
    {
        get => fill;
        set
        {
            if (value <= AlwaysFrom && MathF.Abs(value - fill) <= UPDATE_THRESHOLD)
                return;
            fill = value;
            active = true;
        }
    }

    public bool Active { get => active; set => active = value; }

    /// <summary>The owner is in the picture.</summary>
    public bool Visible { get => visible; set => visible = value; }

    /// <summary>There is a bar to draw now.</summary>
    public bool Shows => active && visible && fill > 0 && ActiveAndEnabled;

    public Vector3 Place => parentTransform.Position + new Vector3(0, height + ExtraOffset, 0);

    /// <summary>A burst of coins with a sum, if somebody can see it.</summary>
    public void CollectMoney(string amount)
    {
        if (!visible)
            return;
        Progress = 0;
        active = true;
        ExtraOffset = 0;
        progressRoot.MoneyIsCollected(this, amount);
    }

    /// <summary>Shows or hides all meters at once.</summary>
    public void ToggleProgressHolder(bool shown) => progressRoot.Object.Active = shown;

    protected override void CreateHook()
    {
        parentTransform = (Object.Parent.Live ?? Object).Transform;
        height = Transform.Position.Y - parentTransform.Position.Y;
        progressRoot.Add(this);
    }

    protected override void DestroyHook()
    {
        if (Host.Own<Home>().IsThere)
            progressRoot.Remove(this);
    }

    private sealed class Home
    {
        private ProgressMeterParent? root;

        public bool IsThere => root.Live is not null;

        public ProgressMeterParent Get()
        {
            if (root.Live is { } there)
                return there;
            root = new ProgressMeterParent();
            Host.Scenes.Active.Place(new SceneObject("Progress Meters") { root });
            return root;
        }
    }
}
