/*
 * Checks the picture that tells which region a point on the map belongs to. At reads a point's
 * region from the red channel, and the tests compare it with the missions, the land pictures and
 * the open sea.
 */
using System.Numerics;
using Content;

namespace Tests.Content.War;

public class WorldMapTests : HostTest
{
    private static int At(Vector2 point)
    {
        // The picture may have another size than the map, so the point is scaled first. Red comes
        // as a fraction: region 3 is 3/255, and rounding brings back 3 where a cast could give 2.
        var codes = MapPictures.Here.Codes;
        var place = point / MapPictures.Size * codes.Size;
        return (int)MathF.Round(codes.Pixel((int)place.X, (int)place.Y).R * 255);
    }

    [Test]
    public void ThereIsARegionForEachMissionAndFingersFindIt()
    {
        Assert.That(MapPictures.Here.Regions, Is.EquivalentTo(Enumerable.Range(1, global::Game.WorldRegion.Count)));
        var lost = from region in MapPictures.Here.Regions
                   let land = MapPictures.Here.Of("land", region)
                   // A little above the middle: some islands have a bay below.
                   where At(land.Corner + land.Size * new Vector2(.4f, .42f)) != region
                   select region;
        Assert.That(lost, Is.Empty);
        var windmill = MapPictures.Here.Of("landmark", 3);
        Assert.That(At(windmill.Corner + windmill.Size * new Vector2(.5f, .1f)), Is.EqualTo(3), "the sails over the sea");
    }

    [TestCase(5, 995)]
    [TestCase(1500, 500)]
    [TestCase(1899, 999)]
    public void TheSeaIsNoRegion(int x, int y) => Assert.That(At(new(x, y)), Is.Zero);
}
