using System.Numerics;
using Engine;

namespace Content.ProvingGround;

/// <summary>One corner of the field: what it shows, and what one can do there.</summary>
public abstract class Station : Component
{
    public abstract string Title { get; }

    /// <summary>One line that says what to do.</summary>
    public abstract string Advice { get; }

    /// <summary>Replaces the advice once the station is solved.</summary>
    public abstract string Lesson { get; }

    /// <summary>On its signboard: red until the station is solved.</summary>
    [Needed] public MeshRenderer lamp = null!;

    [Needed] public WorldText sign = null!;
    [Needed] public Shout shout = null!;

    /// <summary>Whether somebody has done what the signboard asks for since all began anew.</summary>
    public bool IsSolved { get; set; }

    /// <summary>Whether everything works after it was told to get ready, which takes a while.</summary>
    public abstract bool IsReady { get; }

    public abstract void GetReady();

    /// <summary>Whether also taps on other stations are meant for it while it is looked at.</summary>
    public virtual bool HearsAllTaps => false;

    /// <summary>Its buttons and readings.</summary>
    public virtual void AddSwitches(Switchboard board)
    {
    }

    /// <summary>Nobody looks at it any more.</summary>
    public virtual void IsLeft()
    {
    }

    /// <summary>Somebody has tapped it, or the ground that belongs to it.</summary>
    public virtual void IsTapped(SceneObject thing, Vector3 place)
    {
    }
}
