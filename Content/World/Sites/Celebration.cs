/*
 * Plays the effects for something new in the base and limits how many lots may open with a show at
 * once. Open takes a slot and starts a LotOpening, which calls Puff for each piece that lands,
 * Cheer at its end, and OpeningIsOver when it is destroyed. Confetti and dust are one shared
 * emitter each, moved to the place before a burst.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Shows that something new stands in the base: dust where it lands, paper over it, a sound.</summary>
public sealed class Celebration : Component
{
    /// <summary>More lots than this at once would be a mess. The others are simply there.</summary>
    private const int MostOpenings = 2;

    [Needed] public ParticleSystem? confetti;
    [Needed] public ParticleSystem? dust;

    private int openings;

    /// <summary>
    /// The component comes back separately and is not yet part of the returned tree. It has to go
    /// on an object above the lots, where LockedLook searches for it.
    /// </summary>
    public static SceneObject Build(out Celebration celebration)
    {
        var air = new SceneObject("Celebration")
        {
            new SceneObject("Confetti")
            {
                new ParticleSystem
                {
                    playsAtOnce = false, limit = 160, shortestLife = 1, longestLife = 2.2f, slowest = 5, fastest = 12, spreadDegrees = 32, gravity = 9, drag = .8f, box = new(14, .2f, 7),
                    startSize = .34f, endSize = .2f, startColour = Palette.Yellow, endColour = Palette.Red,
                }.As(out var confetti),
            },
            new SceneObject("Dust")
            {
                new ParticleSystem
                {
                    playsAtOnce = false, limit = 240, shortestLife = .45f, longestLife = .9f, slowest = .8f, fastest = 2.4f, spreadDegrees = 86, drag = 3, box = new(1, .05f, 1),
                    startSize = .28f, endSize = .9f, startColour = Colour.Hex("F8EBD0").WithAlpha(.75f), endColour = Colour.Hex("F8EBD0").WithAlpha(0),
                }.As(out var dust),
            },
        };
        celebration = new Celebration { confetti = confetti, dust = dust };
        return air;
    }

    public void Open(SceneObject built)
    {
        // The finished lot is already active when LockedLook calls, so leaving here only skips the
        // show.
        if (openings == MostOpenings)
            return;
        openings++;
        LotOpening.Begin(built, this);
    }

    /// <summary>
    /// Must follow each opening that got a slot exactly once. A missing call would keep the slot
    /// taken for good.
    /// </summary>
    public void OpeningIsOver() => openings--;

    public void Cheer(Vector3 place)
    {
        confetti!.Transform.Position = place + new Vector3(0, .5f, 0);
        confetti.Emit(150);
        Host.Audio.Play("built", SoundGroups.Effects, .8, position: place);
    }

    /// <summary>Another place or gate is there.</summary>
    public void Welcome(Vector3 place)
    {
        Puff(place, 14);
        Host.Audio.Play("built", SoundGroups.Effects, .25, position: place);
    }

    public void Puff(Vector3 place, int number)
    {
        // Only x and z are used: a piece that lands high up still raises its dust at the ground.
        dust!.Transform.Position = place with { Y = .15f };
        dust.Emit(number);
    }
}
