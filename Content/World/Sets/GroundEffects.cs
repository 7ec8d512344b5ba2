/*
 * Turns events on the ground into bursts of particles and sounds. Build makes one particle system
 * for each of five materials and a component that refers to them. Shot, Bang, Splash and Puff
 * choose systems and numbers, and pass them to Let, which moves the shared system to the place
 * before it emits. Play is independent of the particles and spreads sounds over a fixed row of
 * slots.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// Flashes, smoke, dust and splashes, with their sounds. Each system serves a whole yard: it moves to where something
/// happens and lets some particles go.
/// </summary>
public sealed class GroundEffects : Component
{
    private const int MostSounds = 10;

    [Needed] public ParticleSystem? flash;
    [Needed] public ParticleSystem? smoke;
    [Needed] public ParticleSystem? fire;
    [Needed] public ParticleSystem? dust;
    [Needed] public ParticleSystem? water;

    /// <summary>
    /// A slot is free when it is null, never used so far, or when its sound is over. The sound that
    /// is over stays in the slot until another takes its place.
    /// </summary>
    private readonly Sound?[] playing = new Sound?[MostSounds];

    /// <summary>The component goes on the object whose parts use it, such as the root of all lots.</summary>
    public static SceneObject Build(out GroundEffects effects)
    {
        var air = new SceneObject("Effects")
        {
            new SceneObject("Flash")
            {
                new ParticleSystem
                {
                    playsAtOnce = false, limit = 80, shortestLife = .05f, longestLife = .1f, slowest = .5f, fastest = 5, spreadDegrees = 16,
                    startSize = .3f, endSize = .08f, startColour = Colour.Hex("FFF3B0"), endColour = Colour.Hex("FF9A2E"), glow = .7f,
                }.As(out var flash),
            },
            new SceneObject("Smoke")
            {
                new ParticleSystem
                {
                    // The negative gravity makes smoke rise, while its end colour with an alpha of
                    // 0 lets it fade out instead of vanishing at full strength.
                    playsAtOnce = false, limit = 160, shortestLife = .5f, longestLife = 1.3f, slowest = .3f, fastest = 1.2f, spreadDegrees = 50, drag = 1.5f, gravity = -.8f,
                    startSize = .18f, endSize = .75f, startColour = Colour.Hex("F4F0E8").WithAlpha(.55f), endColour = Colour.Hex("CFC8C0").WithAlpha(0),
                }.As(out var smoke),
            },
            new SceneObject("Fire")
            {
                new ParticleSystem
                {
                    playsAtOnce = false, limit = 90, shortestLife = .18f, longestLife = .42f, slowest = 1, fastest = 5, spreadDegrees = 85, drag = 4,
                    startSize = .75f, endSize = .2f, startColour = Colour.Hex("FFE27A"), endColour = Colour.Hex("F0583E").WithAlpha(.2f), glow = .35f,
                }.As(out var fire),
            },
            new SceneObject("Dust")
            {
                new ParticleSystem
                {
                    playsAtOnce = false, limit = 200, shortestLife = .4f, longestLife = .8f, slowest = .2f, fastest = .9f, spreadDegrees = 80, drag = 2, box = new Vector3(.6f, .05f, .6f),
                    startSize = .12f, endSize = .42f, startColour = Colour.Hex("F8EBD0").WithAlpha(.6f), endColour = Colour.Hex("F8EBD0").WithAlpha(0),
                }.As(out var dust),
            },
            new SceneObject("Water")
            {
                new ParticleSystem
                {
                    playsAtOnce = false, limit = 220, shortestLife = .35f, longestLife = .7f, slowest = 1.2f, fastest = 3.4f, spreadDegrees = 42, gravity = 9, box = new Vector3(.5f, 0, .5f),
                    startSize = .2f, endSize = .1f, startColour = Colour.Hex("FFFFFF").WithAlpha(.9f), endColour = Colour.Hex("BFF0FF").WithAlpha(.3f),
                }.As(out var water),
            },
        };
        // The component is only returned, not added to the air object, so the caller has to place
        // both in the scene.
        effects = new GroundEffects { flash = flash, smoke = smoke, fire = fire, dust = dust, water = water };
        return air;
    }

    /// <summary>One of the sounds of that name, or silence when enough of them play.</summary>
    public void Play(string sound, Vector3 place, double volume)
    {
        for (var i = 0; i < MostSounds; i++)
        {
            if (playing[i] is { IsOver: false })
                continue;
            // The old sound goes along as the one to play again. If nothing comes back, the slot
            // keeps the old one, which is over, so the slot stays free and the sound can be
            // offered again next time.
            playing[i] = Host.Audio.PlayOneOf(sound, SoundGroups.Effects, volume, place, again: playing[i]) ?? playing[i];
            return;
        }
    }

    public void Shot(Vector3 muzzle, Vector3 ahead)
    {
        Let(flash!, 4, muzzle, ahead);
        Let(smoke!, 1, muzzle, ahead);
    }

    /// <summary>A cannon's shot: a long flame and a cloud that drifts off.</summary>
    public void Bang(Vector3 muzzle, Vector3 ahead)
    {
        Let(fire!, 7, muzzle, ahead);
        Let(flash!, 8, muzzle, ahead);
        // Four puffs of four particles stand in a row before the muzzle. With an ahead of length 1
        // they lie .35, .7, 1.05 and 1.4 away, which draws the cloud out along the shot.
        for (var puff = 1; puff <= 4; puff++)
            Let(smoke!, 4, muzzle + ahead * (puff * .35f), ahead);
    }

    public void Splash(Vector3 place, int drops) => Let(water!, drops, place, Vector3.UnitY);

    public void Puff(Vector3 place, int number) => Let(dust!, number, place, Vector3.UnitY);

    /// <summary>
    /// Here up is the way the particles shall fly: the muzzle's direction for a shot, the world's
    /// up for a splash. Emit takes nothing but a number, so place and rotation must be set before
    /// it.
    /// </summary>
    private static void Let(ParticleSystem system, int number, Vector3 place, Vector3 up)
    {
        system.Transform.Position = place;
        // The cone of a system opens upwards.
        system.Transform.Rotation = Angles.Towards(up, Vector3.UnitX) * Angles.Turn(90, 0);
        system.Emit(number);
    }
}
