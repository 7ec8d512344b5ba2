/*
 * Paints the flat ways in thin layers, where the higher one hides the lower: kerbs, paths, road,
 * then lines and signs. Paths and Road use fixed coordinates, while Markings looks up its places
 * by name in the GroundPlan and fails with its exception if one is missing. The heights fit
 * together across the methods, so a change to one has to be checked against the others.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Everything painted on the ground that people and wheels move on: paths, kerbs, road and markings.</summary>
public static class Ways
{
    private readonly record struct Area(float Left, float Front, float Right, float Back, float Corner = 1.2f);

    /// <summary>
    /// Paths takes the first four by position as the ground for its joints and slabs: keep them in
    /// front.
    /// </summary>
    private static readonly Area[] areas =
    [
        new(-50, -22.5f, 50.5f, 60),          // the lots and their avenues
        new(-39, -36.5f, -1.5f, -20, .4f),     // gates and queues up to the road
        new(-67.5f, -18, -48, 47),             // west side
        new(48, 12, 62.8f, 62),                // parade ground and quay
        new(50.4f, 55, 59.6f, 80, .3f),        // marching road
        new(57, 62.4f, 69.8f, 72, .6f),          // harbour house
        new(-43, 58, -3, 68, 2),               // lawn of statues, its walk
    ];

    public static void Paths(Spot spot, Dress dress)
    {
        // All rims first, all fillings above them: together they look like one cut shape.
        foreach (var area in areas)
            Fill(spot, area, .55f, -.012f, dress.kerb);
        foreach (var area in areas)
            Fill(spot, area, 0, 0, dress.path);
        // The heights interlock with the areas: this rim at -.010 hides under their filling at 0,
        // and this filling at .002 covers their rims at -.012. So no kerb crosses where they meet.
        Vector2[] footpath = [new(56, -31), new(47, -31), new(30, -30.6f), new(12, -31.4f), new(-2, -31)];
        spot.Ribbon(footpath, 4.4f, -.010f, dress.kerb);
        spot.Ribbon(footpath, 3.5f, .002f, dress.path);

        // Joints and paler slabs, scattered but always the same.
        for (var z = -20f; z < 60; z += 3.1f)
            for (var x = -64f; x < 60; x += 6.2f)
            {
                var dice = Dice(x, z);
                // Shifts go up to 3.6 in x and 1.8 in z. Neighbours along x stay at least 6.2 -
                // 3.6 = 2.6 apart, more than a slab's 2.4.
                float atX = x + dice % 7 * .6f, atZ = z + dice / 7 % 5 * .45f;
                if (IsOnLot(atX, atZ, 1.2f) || !areas[..4].Any(area => atX > area.Left + 2 && atX < area.Right - 2 && atZ > area.Front + 1 && atZ < area.Back - 1))
                    continue;
                if (dice % 4 == 0)
                    spot.At(atX, atZ).Paint(Modeller.Rectangle(2.4f, 1.5f), .008f, dress.slab);
                else
                    spot.At(atX, atZ).Paint(Modeller.Rectangle(1.5f, .16f), .01f, dress.joint);
            }
    }

    public static void Road(Spot spot, Dress dress)
    {
        const float left = -68, right = 48, half = GroundPlan.RoadWidth / 2;
        var road = spot.At((left + right) / 2, 0, GroundPlan.RoadZ);
        // The kerb at -.004 lies below the path filling at 0, so the path to the gates runs over
        // it, up to the road surface at .008.
        road.Paint(Modeller.Rectangle(right - left, GroundPlan.RoadWidth + 1), -.004f, dress.kerb);
        road.Paint(Modeller.Rectangle(right - left, GroundPlan.RoadWidth), .008f, dress.road);
        for (var side = -1; side <= 1; side += 2)
            road.At(0, side * (half - .35f)).Paint(Modeller.Rectangle(right - left, .14f), .018f, dress.road.Times(1.18f));
        spot.Dashes(new(left, GroundPlan.RoadZ), new(right, GroundPlan.RoadZ), 2.2f, 2.2f, .3f, .02f, dress.kerb);
        // The bus stop's bay and the crossing from the shelter.
        spot.Dashes(new(-37.5f, -37.15f), new(-22.5f, -37.15f), .9f, .5f, .22f, .022f, Palette.Yellow);
        // Six bars, from 2.9 on one side of the road's middle to 2.9 on the other, .6 broad with
        // gaps of .56.
        for (var i = 0; i < 6; i++)
            spot.At(-20.2f, GroundPlan.RoadZ - 2.9f + i * 1.16f).Paint(Modeller.Rectangle(2.6f, .6f), .024f, dress.kerb);
        spot.At(-30, 0, -46.3f).Paint(Modeller.Rounded(13, 5.6f, .8f), -.012f, dress.kerb);
        spot.At(-30, 0, -46.3f).Paint(Modeller.Rounded(12, 4.8f, .6f), .004f, dress.path);
    }

    /// <summary>Marks of the queues: a lane for each gate, a corner before each lot.</summary>
    public static void Markings(Spot spot, Dress dress, GroundPlan plan)
    {
        // One line more than there are lanes. The 3.5 is the distance between gates in the plan,
        // and half of it puts the first line at -36 - 1.75 = -37.75.
        for (var lane = 0; lane <= GroundPlan.Lanes; lane++)
        {
            var x = plan["Gate 1"].X - 1.75f + lane * 3.5f;
            spot.Ribbon([new(x, -35.8f), new(x, -26)], .14f, .012f, dress.kerb);
        }
        foreach (var lot in GroundPlan.Lots)
        {
            var front = plan[$"{lot}/Queue 1"];
            var end = plan[$"{lot}/Queue {GroundPlan.LotQueuePlaces}"];
            spot.Ribbon([new(front.X - .9f, front.Z + .1f), new(front.X - .9f, front.Z - .75f), new(front.X, front.Z - .75f)], .16f, .014f, dress.kerb);
            spot.Ribbon([new(end.X, end.Z - .75f), new(end.X + .9f, end.Z - .75f), new(end.X + .9f, end.Z + .1f)], .16f, .014f, dress.kerb);
        }
        var parade = plan["Parade ground"];
        spot.At(parade.X, 0, parade.Z).Paint(Modeller.Rounded(12.6f, 8.6f, 1.1f), .024f, dress.kerb);
        spot.At(parade.X, 0, parade.Z).Paint(Modeller.Rounded(11.7f, 7.7f, .8f), .034f, Colour.Hex("F2A765"));
        for (var i = 1; i <= 15; i++)
            spot.At(plan[$"Parade ground/Place {i}"].X, plan[$"Parade ground/Place {i}"].Z).Paint(Modeller.Rectangle(.5f, .12f), .042f, Colour.Hex("FFC98E"));
        HelicopterPad(spot.At(plan["Helicopter pad"].X, plan["Helicopter pad"].Z), dress);
        // Pairs of arrows at 35, 44, 53, 62 and 71, their tips towards +z, where the march goes
        // into its tunnel at 78.
        for (var z = 35f; z < 76; z += 9)
        {
            spot.Ribbon([new(parade.X - 1.1f, z), new(parade.X, z + 1.1f), new(parade.X + 1.1f, z)], .34f, .012f, dress.slab);
            spot.Ribbon([new(parade.X - 1.1f, z + 1), new(parade.X, z + 2.1f), new(parade.X + 1.1f, z + 1)], .34f, .012f, dress.slab);
        }
    }

    public static void HelicopterPad(Spot spot, Dress dress)
    {
        spot.Paint(Outline.Circle(4.7f, 30), .01f, Palette.Yellow);
        spot.Paint(Outline.Circle(4.3f, 30), .022f, dress.road);
        spot.Ring(3.3f, .2f, .034f, dress.kerb, 24);
        foreach (var x in (ReadOnlySpan<float>)[-.9f, .9f])
            spot.At(x, 0).Paint(Modeller.Rectangle(.5f, 2.9f), .034f, dress.kerb);
        // Overlaps each upright by .1 at the same height, which stays unseen because the colour is
        // the same.
        spot.Paint(Modeller.Rectangle(1.5f, .5f), .034f, dress.kerb);
        for (var lamp = 0; lamp < 8; lamp++)
            spot.Turned(lamp * 45).At(0, 4.5f).Box(.3f, .16f, .3f, Palette.Red, .04f);
    }

    private static bool IsOnLot(float x, float z, float margin)
    {
        // Folds the ground onto one lot by repeating the plan's grid of 24 by 18, and must change
        // with it. For the lot at (-12, 14), 36 % 24 - 12 and 45 % 18 - 9 are both 0.
        float toLotX = MathF.Abs((x + 48) % 24 - 12), toLotZ = MathF.Abs((z + 22 + 9) % 18 - 9 + 0);
        // The bounds keep the remainders above from seeing negative numbers and shut out lots that
        // the grid would repeat to the west, the east and the front.
        return x is > -48 and < 48 && z > -12 && toLotX < GroundPlan.LotWidth / 2 + margin && toLotZ < GroundPlan.LotDepth / 2 + margin * .4f;
    }

    /// <summary>
    /// The corner grows with the rim, so the kerb keeps its breadth round the bends.
    /// </summary>
    private static void Fill(Spot spot, Area area, float rim, float height, Colour colour) =>
        spot.At((area.Left + area.Right) / 2, 0, (area.Front + area.Back) / 2).Paint(
            Modeller.Rounded(area.Right - area.Left + rim * 2, area.Back - area.Front + rim * 2, area.Corner + rim), height, colour);

    /// <summary>
    /// Gives 0 to 4095, the top 12 bits, and the same for the same place each time. The step
    /// through int lets negative coordinates wrap, and the product relies on overflow being
    /// allowed.
    /// </summary>
    private static int Dice(float x, float z)
    {
        var seed = (uint)(int)(x * 73 + z * 1931);
        seed = (seed ^ (seed >> 13)) * 2654435761u;
        return (int)(seed >> 20);
    }
}
