/*
 * Describes the shooting range as data that LotTree builds from: painted ground in Scenery, and
 * eight stations with their own sandbags, target and box. Scenery and Stations both count eight
 * lanes, 2.4 wide with middles from x -8.4 to 8.4, and must change together.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>Eight lanes with a target at the end of each.</summary>
public static class MachineGunLot
{
    public static LotDesign Design() => new("Area_HMGRange", "Gun Range", Colour.Hex("9FC564"))
    {
        Icon = "machine-gun", Theme = Colour.Hex("5C6FDB"),
        Staff = () => LotStaff.Stands("Range officer", LotStaff.Dress("FF8F3A", "FF8F3A", "F2E4C8"), 9.3f, -4.5f, 225, Clips.HandsBehind),
        Scenery = (spot, dress) =>
        {
            for (var lane = 0; lane < 8; lane++)
            {
                if (lane % 2 == 0)
                    spot.At(-8.4f + lane * 2.4f, .8f).Paint(Modeller.Rectangle(2.4f, 9.6f), Layer(1), Colour.Hex("B4D477"));
                // Lines lie on the left edge of a lane, so lane 0 is skipped and seven lines part
                // eight lanes.
                if (lane > 0)
                    spot.At(-9.6f + lane * 2.4f, .8f).Paint(Modeller.Rectangle(.13f, 9.6f), Layer(2), Cream);
            }
            for (var mark = 0; mark < 3; mark++)
                spot.At(0, mark * 2.2f - .9f).Paint(Modeller.Rectangle(19.2f, .1f), Layer(3), Colour.Hex("D6EBA6"));
            spot.At(0, -4.25f).Paint(Modeller.Rectangle(19.4f, 2.2f), Layer(2), Colour.Hex("D8C58C"));
        },
        Stations = [.. Enumerable.Range(0, 8).Select(i => new StationDesign(-8.4f + i * 2.4f, -4.7f)
        {
            Activity = static _ => Content.Stations.Shooting(),
            Props = (spot, dress) =>
            {
                // Props are measured from the station at z -4.7: sandbags land at z -3.35 and the
                // target at z 5, both inside the Solid box, while the station stays in front of
                // it.
                Gear.Sandbags(spot.At(0, Ground, 1.35f), 2, 1);
                Gear.Target(spot.At(0, Ground, 9.7f), 1.3f);
                spot.At(.85f, Ground, 1.2f).Box(.5f, .34f, .36f, Olive, .05f);
            },
        })],
        Solid = [new("Range", -9.7f, -3.7f, 9.7f, 5.8f)],
    };
}
