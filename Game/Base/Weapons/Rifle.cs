using System.Numerics;
using Engine;

namespace Game;

/// <summary>Shoots corks.</summary>
public class Rifle : Weapon
{
    /// <summary>Where the other hand holds it.</summary>
    [Needed] public Transform? handIK;
    public ParticleSystem? flash;
    public RandomizedAudio? randomizedGunAudio;

    public Vector3 handPosition => handIK!.Position;
    public Quaternion handRotation => handIK!.Rotation;

    public override void Fire()
    {
        flash.Live?.Play();
        randomizedGunAudio.Live?.PlayRandomSound();
    }
}
