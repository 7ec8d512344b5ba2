/*
 * Describes the obstacle course: Scenery paints the sand, edge marks and finish gate, and each of
 * six stations builds one complete lane. A station stands at x -9.3 and is turned by 90, so a
 * lane's z becomes the lot's x: the wall at 5.9 stands at x -3.4. Lanes are 1.76 apart, a number
 * that returns in the wall's width and, halved to .88, in the posts and bars. Tyre, Tyres and
 * BeamHeight are shared so that movement can follow the very shapes drawn here.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>Six lanes over a wall, under ropes and along bars.</summary>
public static class ObstacleLot
{
    internal const int Tyres = 3;

    /// <summary>The beam's upper side.</summary>
    internal const float BeamHeight = .62f;

    private static readonly Colour sand = Colour.Hex("EFCD92");

    /// <summary>Where a foot lands, seen from the lane's start.</summary>
    internal static System.Numerics.Vector3 Tyre(int number) => new(number % 2 == 0 ? -.36f : .36f, .05f, 1.8f + number * .95f);

    public static LotDesign Design() => new("Area_ObstacleCourse", "Obstacle Course", Colour.Hex("E9C383"))
    {
        Icon = "wall", Theme = Colour.Hex("EC8A25"),
        Voice = LotVoice.Effort,
        Staff = () => LotStaff.Stands("Timekeeper", LotStaff.Dress("F0583E", "FFF4DC", "3C8FE0"), 9.2f, -4.4f, 215, Clips.CheckWatch),
        Scenery = (spot, dress) =>
        {
            spot.Paint(Modeller.Rounded(17.6f, 10.8f, .5f), Layer(1), sand);
            for (var i = 0; i < 12; i++)
            {
                // Twelve marks of .9 make 10.8, exactly the depth of the sand.
                spot.At(-8.75f, -4.95f + i * .9f).Paint(Modeller.Rectangle(.42f, .9f), Layer(2), i % 2 == 0 ? Cream : DarkSteel);
                spot.At(8.6f, -4.95f + i * .9f).Paint(Modeller.Rectangle(.42f, .9f), Layer(2), i % 2 == 0 ? Cream : Red);
            }
            for (var side = -1; side <= 1; side += 2)
                spot.At(8.6f, Ground, side * 5.6f).Box(.3f, 3.3f, .3f, Cream);
            spot.Beam(new(8.6f, 3.3f, -5.7f), new(8.6f, 3.3f, 5.7f), .5f, Red);
            for (var i = 0; i < 8; i++)
                spot.At(8.6f, 3.57f, -4.2f + i * 1.2f).Block(.52f, .02f, .6f, Cream);
        },
        Stations = [.. Enumerable.Range(0, 6).Select(i => new StationDesign(-9.3f, -4.4f + i * 1.76f, 90)
        {
            // Each lane brings its own slice of wall, logs and bars, so one lane looks as finished as six. Its z runs along the lane.
            Props = (spot, dress) =>
            {
                ReadOnlySpan<Colour> tyres = [Blue, DarkSteel, Yellow];
                // The colours shift by one with each lane, so the tyres beside each other differ:
                // lane 0 starts with blue, lane 1 with dark steel.
                for (var tyre = 0; tyre < Tyres; tyre++)
                    Gear.Tyre(spot.At(Tyre(tyre).X, Ground, Tyre(tyre).Z), tyres[(i + tyre) % 3], .54f, sand.Times(.86f));
                // As wide as the lanes are apart, so neighbouring slices join into one wall. The
                // cream band is a little wider and deeper, which keeps its faces clear of the red
                // ones.
                spot.At(0, Ground, 5.9f).Box(1.76f, 1.9f, .6f, spot.Vary(Red, .03f), .07f);
                spot.At(0, Ground + .75f, 5.9f).Block(1.78f, .42f, .64f, Cream);
                // The feet end at BeamHeight - .12 and the beam begins at BeamHeight - .14, so
                // they overlap by .02 and leave no gap. The beam's top is then exactly BeamHeight.
                foreach (var foot in (ReadOnlySpan<float>)[7.7f, 9.2f, 10.7f])
                    spot.At(0, Ground, foot).Box(.9f, BeamHeight - Ground - .12f, .26f, DarkWood, .04f);
                spot.At(0, BeamHeight - .14f, 9.2f).Box(.5f, .14f, 3.5f, spot.Vary(Wood, .05f), .04f);
                for (var post = 0; post < 2; post++)
                for (var side = -1; side <= 1; side += 2)
                    spot.At(side * .88f, Ground, 11.4f + post * 4.4f).Block(.22f, 2.95f, .22f, Blue);
                for (var side = -1; side <= 1; side += 2)
                    spot.Beam(new(side * .88f, 3.1f, 11.2f), new(side * .88f, 3.1f, 16f), .2f, Yellow);
                for (var rung = 0; rung < 5; rung++)
                    spot.Beam(new(-.88f, 3.1f, 11.6f + rung), new(.88f, 3.1f, 11.6f + rung), .17f, Yellow);
            },
            Set = (_, number) => SetPiece.Build(LaneSets.Obstacles, number),
        })],
        Solid = [new("Obstacles", -7.9f, -5.3f, 8.3f, 5.3f)],
    };
}
