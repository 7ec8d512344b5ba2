using Engine;
using static Content.LotDesign;

namespace Content;

/// <summary>Four drivers on a lot, each with a closed loop that touches no other.</summary>
public static class DrivingLoops
{
    public static StationDesign[] Stations(Func<Workshop, int, SceneObject> vehicle, Action<Spot, Dress> track) => [.. Enumerable.Range(0, 4).Select(i => new StationDesign(
        i % 2 == 0 ? -4.9f : 4.9f, i < 2 ? -2.75f : 2.75f, 90) { Set = vehicle, Props = track })];

    public static void Track(Spot spot, Colour dark, Colour light, Colour island)
    {
        // A station looks along its straight, which runs along the lot.
        spot = spot.Turned(90);
        spot.Paint(Modeller.Rounded(9.2f, 5f, 2.2f, 5), Layer(2), dark);
        spot.Ribbon(Modeller.Rounded(7.3f, 3.4f, 1.5f, 4), .2f, Layer(3), light, closed: true);
        spot.Ribbon(Modeller.Rounded(5.6f, 2f, .9f, 4), .2f, Layer(3), light, closed: true);
        spot.Paint(Modeller.Rounded(3f, .9f, .4f, 3), Layer(4), island);
    }
}
