using System.Numerics;
using Engine;
using Halvik.Gui;

namespace Content.ProvingGround;

/// <summary>One corner of the field: what it shows, and what one can do there.</summary>
public abstract class Station : Component
{
    public abstract string Title { get; }

    /// <summary>One line that says what to do.</summary>
    public abstract string Advice { get; }

    /// <summary>Its buttons and readings on the switchboard.</summary>
    public virtual void AddSwitches(IGuiElementGroup board)
    {
    }

    /// <summary>Somebody has tapped it, or the ground that belongs to it.</summary>
    public virtual void IsTapped(SceneObject thing, Vector3 place)
    {
    }
}
