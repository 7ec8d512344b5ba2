/*
 * Describes the battlefield lot: its ground, ruin, cover and targets, and one station whose group
 * walks inside a field. Design returns the values and the delegates that build scenery and staff
 * when they are invoked. The targets array feeds both the scenery and the station, so what is seen
 * and what is aimed at share their places. The Solid boxes are written out separately in the lot's
 * measures, so moving a prop in Scenery means moving its box too.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>A ruin among sandbags, where a group hunts for targets.</summary>
public static class BattlefieldLot
{
    private static readonly Place[] targets = [new("Target 1", -8.6f, 4.6f, 172), new("Target 2", 8.7f, .6f, -90), new("Target 3", -8.8f, -3.2f, 65), new("Target 4", 5.6f, 5.1f, 192)];

    public static LotDesign Design() => new("Area_Battlefield", "Battlefield", Colour.Hex("A9BE5E"))
    {
        Icon = "sandbags", Theme = Colour.Hex("B07A43"), Gait = PersonAnimator.Armed,
        Voice = LotVoice.Call,
        Staff = () => LotStaff.Stands("Umpire", LotStaff.Dress("FFC637", "FFF4DC", "495268"), 9.1f, -4.6f, 230, Clips.Guide),
        Scenery = (spot, dress) =>
        {
            // Overlapping paint needs different heights to stay apart: layer 1 lies at .158 and
            // layer 2 at .164, so the sandy patches show above the green.
            spot.At(1.4f, 0, -.4f).Paint(Outline.Blob(6.4f, 3.6f, 3, 16), Layer(1), Colour.Hex("9BB253"));
            spot.At(5.4f, 0, 1.4f).Paint(Outline.Blob(2.5f, 1.9f, 5), Layer(2), Colour.Hex("C4A468"));
            spot.At(-5.8f, 0, -1.6f).Paint(Outline.Blob(2.1f, 1.3f, 8), Layer(2), Colour.Hex("C4A468"));
            // The ruin: walls of uneven height with a window left in them.
            var ruin = spot.At(2.2f, Ground, 3.6f);
            var stone = Colour.Hex("C9C2C4");
            ruin.At(-1.9f, 0).Box(1.1f, 2.5f, .5f, stone, .1f);
            ruin.At(-.85f, 0).Box(1f, 1f, .5f, ruin.Vary(stone), .08f);
            ruin.At(.1f, 0).Box(.95f, 1.7f, .5f, ruin.Vary(stone), .1f);
            ruin.At(1.05f, 0).Box(.95f, 1.2f, .5f, stone.Times(.96f), .1f);
            ruin.At(-2.2f, -1.2f).Box(.5f, 1.5f, 2f, stone.Times(.97f), .1f);
            // The beam over the window. The wall below it at the same x is 1 high and the beam
            // starts at 2.1, which leaves an opening of 1.1.
            ruin.At(-.85f, 0, 0).At(0, 2.1f, 0).Block(1.2f, .3f, .46f, stone);
            ruin.At(1.9f, -.7f).Box(.6f, .4f, .5f, stone, .08f);
            ruin.At(.6f, 0, -1, 30).Box(.5f, .3f, .4f, stone, .08f);
            Gear.Sandbags(spot.At(-4.4f, Ground, 2.2f, 12), 5);
            Gear.Sandbags(spot.At(8.6f, Ground, -1.6f, 60), 4);
            Gear.Sandbags(spot.At(-.4f, Ground, -4.9f, -8), 4);
            Hedgehog(spot.At(-8.9f, Ground, .4f, 20));
            Hedgehog(spot.At(8.1f, Ground, 3.8f, 70));
            Hedgehog(spot.At(3.9f, Ground, -5, 45));
            // A target's yaw is kept as the station needs it, so the prop is turned by half a
            // circle: 172 becomes 352.
            foreach (var target in targets)
                Gear.Target(spot.At(target.X, Ground, target.Z, target.Yaw + 180));
            dress.Bush(spot.At(-6.2f, Ground, 5, 0, .8f), 2);
            dress.Tuft(spot.At(-2.6f, Ground, -1.2f), 1);
            dress.Tuft(spot.At(4.4f, Ground, -1.6f), 3);
        },
        Stations = [new(-4.5f, -2.3f) { Walk = new("Battlefield", -7.8f, -4, 7.1f, 1.3f), Targets = targets }],
        Solid =
        [
            new("Ruin", -.4f, 2.2f, 3.9f, 4.1f), new("Sandbags 1", -6.4f, 1.75f, -2.4f, 2.8f), new("Sandbags 2", 7.6f, -2.9f, 9.2f, -.2f), new("Sandbags 3", -1.9f, -5.5f, 1.1f, -4.45f),
            new("Hedgehog 1", -9.4f, -.1f, -8.3f, 1), new("Hedgehog 2", 7.5f, 3.2f, 8.8f, 4.5f), new("Hedgehog 3", 3.4f, -5.6f, 4.7f, -4.4f),
        ],
    };

    /// <summary>
    /// Three beams cross near the middle at a height of .65, halfway between .05 and 1.25. Slightly
    /// different shades keep them distinguishable.
    /// </summary>
    private static void Hedgehog(Spot spot)
    {
        spot.Beam(new(-.7f, .05f, -.5f), new(.7f, 1.25f, .5f), .18f, DarkSteel);
        spot.Beam(new(.7f, .05f, -.5f), new(-.7f, 1.25f, .5f), .18f, DarkSteel.Times(1.15f));
        spot.Beam(new(0, .05f, .8f), new(0, 1.25f, -.6f), .18f, DarkSteel.Times(.9f));
    }
}
