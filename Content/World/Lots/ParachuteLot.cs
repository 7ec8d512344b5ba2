/*
 * Describes the jump tower: Scenery paints the target and puts up the tower, two folded parachutes
 * and a wind sock, while AirSets.Tower supplies the one station's set. JumpTower draws around its
 * own middle, which Scenery places at x 6.5, z 3; the Solid box is centred on the same point and
 * must move with it. The tower's feet reach 1.7 from the middle and the box 1.9, so the rope, 1.95
 * in front, hangs just outside.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>A tower to jump from, and a target to land on.</summary>
public static class ParachuteLot
{
    /// <summary>How far before the tower's middle the rope hangs that pulls jumpers up.</summary>
    internal const float RopeBefore = 1.95f;

    public static LotDesign Design() => new("Area_Parachute", "Jump Tower", Colour.Hex("9ED463"))
    {
        Icon = "parachute", Theme = Colour.Hex("8D5CE3"),
        Voice = LotVoice.Call,
        Staff = () => LotStaff.Stands("Jump master", LotStaff.Dress("3C8FE0", "FFF4DC", "3C8FE0"), 9, -4.5f, 225, Clips.Guide),
        Scenery = (spot, dress) =>
        {
            spot.At(-3.2f, 0, .2f).Paint(Outline.Blob(6, 4.6f, 3, 18, .06f), Layer(1), Colour.Hex("B0DE74"));
            var aim = spot.At(-3f, 0, 0);
            Colour[] rings = [Red, Cream, Red, Cream, Colour.Hex("B8392A")];
            // Each ring is .88 smaller than the last, from 4.4 down to .88, and lies one layer
            // higher, so the smaller ones stay visible on top.
            for (var i = 0; i < rings.Length; i++)
                aim.Paint(Outline.Circle(4.4f - i * .88f, 24), Layer(2 + i), rings[i]);
            JumpTower(spot.At(6.5f, Ground, 3f));
            FoldedParachute(spot.At(-8.9f, Ground, 4.9f), Blue);
            FoldedParachute(spot.At(-7.2f, Ground, 5.3f), Orange);
            // The wind sock tells when to jump.
            spot.At(9.3f, Ground, -3.6f).Cylinder(.08f, 3.4f, Cream, 6);
            // Each piece begins where the one before ends and is .1 thinner, which makes one
            // tapering sock.
            spot.Beam(new(9.3f, 3.4f, -3.6f), new(8.6f, 3.35f, -3.4f), .5f, Red, 7);
            spot.Beam(new(8.6f, 3.35f, -3.4f), new(8, 3.3f, -3.23f), .4f, Cream, 7);
            spot.Beam(new(8, 3.3f, -3.23f), new(7.5f, 3.2f, -3.1f), .3f, Red, 7);
        },
        Stations = [new(5.4f, -2.4f) { Set = AirSets.Tower }],
        Solid = [new("Jump tower", 4.6f, 1.1f, 8.4f, 4.9f)],
    };

    private static void JumpTower(Spot spot)
    {
        // Legs, braces, platform and mast follow this height. The ladder does not: its 18 rungs
        // have fixed steps that end at 8.12, so a new height needs a new ladder.
        const float height = 8.6f;
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (1, 1), (-1, 1)])
            for (var part = 0; part < 5; part++)
            {
                // The legs lean inwards, from 1.7 off the middle at the ground to .95 at the top.
                // The first part goes from height 0 to 1.72 and from 1.7 to 1.55.
                float low = part / 5f, high = (part + 1) / 5f;
                spot.Beam(new(x * (1.7f - low * .75f), low * height, z * (1.7f - low * .75f)), new(x * (1.7f - high * .75f), high * height, z * (1.7f - high * .75f)), .26f, part % 2 == 0 ? Red : Cream);
            }
        for (var level = 0; level < 4; level++)
        {
            // The braces use the same slope as the legs, in four levels instead of five parts, so
            // their ends meet the legs at any height.
            float low = level / 4f, high = (level + 1) / 4f, reach = 1.7f - low * .75f, next = 1.7f - high * .75f;
            for (var side = 0; side < 4; side++)
            {
                var face = spot.Turned(side * 90);
                face.Beam(new(-reach, low * height + .1f, -reach), new(next, high * height, -next), .11f, Steel);
                face.Beam(new(-next, high * height, -next), new(next, high * height, -next), .13f, Steel);
            }
        }
        spot.At(0, height, 0).Box(2.9f, .24f, 2.9f, Wood, .06f);
        for (var side = 0; side < 4; side++)
        {
            var face = spot.At(0, height + .2f, 0, side * 90);
            // One post on each side, at its left end, gives the four corners.
            face.At(-1.35f, -1.35f).Block(.14f, 1, .14f, Cream);
            // Open where the ladder arrives, and where they jump.
            if (side > 1)
                face.Beam(new(-1.35f, .9f, -1.35f), new(1.35f, .9f, -1.35f), .1f, Red);
        }
        spot.Beam(new(-1.2f, height + .3f, 0), new(-3.9f, height + .3f, 0), .34f, Yellow);
        spot.At(0, height + 3.5f, 0).Loft(Outline.Circle(2, 8), [new(0), new(.9f, 1.75f)], Red, Yellow);
        spot.At(0, height, 0).Cylinder(.1f, 3.6f, Cream, 6);
        // A winch pulls them up.
        spot.Beam(new(0, height + 3, 0), new(0, height + 3, -RopeBefore - .15f), .2f, Yellow);
        // Rope, winch arm and pulley all take their distance from RopeBefore, so they stay in line
        // when it changes.
        spot.Beam(new(0, 0, -RopeBefore), new(0, height + 3, -RopeBefore), .08f, Cream, 4);
        spot.At(0, height + 2.9f, -RopeBefore).Cylinder(.2f, .22f, DarkSteel, 8);
        // Each rung is .46 higher and .042 further in, nearly the lean of the legs, so the ladder
        // stays just in front of them all the way up.
        for (var rung = 0; rung < 18; rung++)
            spot.At(0, .3f + rung * .46f, -1.78f + rung * .042f).Block(.7f, .08f, .1f, Cream);
    }

    private static void FoldedParachute(Spot spot, Colour colour)
    {
        spot.Box(.9f, .5f, .7f, Olive, .1f);
        // Starts at .45, slightly inside the .5 high pack, so no gap shows between them.
        spot.At(0, .45f, 0).Loft(Outline.Circle(.6f, 8), [new(0, .1f), new(.2f), new(.45f, .35f)], colour, Cream);
    }
}
