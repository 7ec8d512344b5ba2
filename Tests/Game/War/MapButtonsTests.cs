/*
 * Opens the world map in the running game and asks, point by point, what a finger would press
 * there, whether the next island is in sight and whether the view stays where it was put. Places
 * are given in pixels of the map, as parts of the sheet from 0 to 1, or in pixels of the screen;
 * OnScreen leads from map to screen, and FindsAll goes the other way. Both rest on Sheet, which
 * moves with the view, so they have to read it anew after each LookAt. A test must set map and
 * look before it calls these helpers.
 */
using System.Numerics;
using Content;
using Game;
using Halvik.Ui;
using Tests.Game.Base;

namespace Tests.Game.War;

/// <summary>The map in the running game, with everything that lies over it: a finger finds each of its buttons.</summary>
public class MapButtonsTests : LineTest
{
    private static readonly Vector2 wide = new(1280, 720), tall = new(540, 960);

    private WorldMap map = null!;
    private WorldMapLook look = null!;

    /// <summary>
    /// NUnit plays all four mixes of the two flags.
    /// </summary>
    [Test]
    public void NoButtonOfTheMapCoversAnother([Values] bool isTall, [Values] bool missionRuns)
    {
        Host.Drawing.ScreenSize = isTall ? tall : wide;
        StartGame("Raid");
        if (missionRuns)
            Base.WarController!.GetMission("region_02").Start(Base);
        // A rival at each place.
        var names = Base.MetaDataStorage.GetDataStorage<MetaDataStorageIdleRaidPlayerNames>();
        Base.PVPManager!.Update();
        while (Base.PVPManager.Players.Count < PVPManager.Places)
            Base.PVPManager.AddPlayer(names);
        Base.OpenPanel("WorldMap");
        PlayFor(2);
        map = (WorldMap)Base.GameMenuController!.CurrentMenu!;
        look = map.Object.Get<WorldMapLook>()!;

        var lost = MapPictures.Here.Regions.Where(region => !FindsRegion(region)).Select(region => $"region {region}").ToList();
        // Hidden buttons are fetched too, so that a rival whose button isn't shown isn't passed
        // over.
        var onMap = map.pvpRoot!.Object.GetAllBelow<HalvikButton>(inactive: true);
        Assert.That(onMap, Has.Count.EqualTo(PVPManager.Places));
        lost.AddRange(onMap.Where(button => !FindsAll(button, scrolls: true)).Select(button => button.Path));
        lost.AddRange(FixedButtons().Where(button => !FindsAll(button, scrolls: false)).Select(button => button.Path));
        Assert.That(lost, Is.Empty, "on the map");

        map.regionPopup!.SetRegionData(Base.WarController!.GetMission("region_01"), missionRuns);
        map.animator!.SetBool("go", true);
        PlayFor(1);
        // Asked again, because the open sheet changes which buttons are there.
        var besideTheSheet = FixedButtons();
        Assert.That(besideTheSheet, Has.Count.EqualTo(2), "the cross and the attack");
        Assert.That(besideTheSheet.Where(button => !FindsAll(button, scrolls: false)).Select(button => button.Path), Is.Empty, "with a mission's sheet");
    }

    /// <summary>
    /// Completing a mission at the end of each round makes the next one the goal when the map is
    /// opened again, so the loop needs the missions in their order.
    /// </summary>
    [Test]
    public void TheMapOpensWithAllOfTheNextIslandInSight([Values] bool isTall)
    {
        Host.Drawing.ScreenSize = isTall ? tall : wide;
        StartGame("Raid");
        var war = Base.WarController!;
        var lost = new List<string>();
        foreach (var mission in war.Missions)
        {
            Base.OpenPanel("WorldMap");
            PlayFor(3);
            map = (WorldMap)Base.GameMenuController!.CurrentMenu!;
            look = map.Object.Get<WorldMapLook>()!;
            var coast = MapPictures.Here.Of("coast", MapPictures.Here.RegionOf(mission.ID));
            RectArea arrow = look.arrow.Get<BoxTransform>()!.OnScreen(), view = look.scroll.OnScreen(), island = RectArea.Between(OnScreen(coast.Corner), OnScreen(coast.Corner + coast.Size));
            // The arrow may stand at any height within the view, but its centre has to lie between
            // the left and right ends of the island.
            if (!look.arrow.ActiveInHierarchy || !IsWithin(island, view) || !IsWithin(arrow, view) || arrow.Centre.X < island.Minimum.X || arrow.Centre.X > island.Maximum.X)
                lost.Add(mission.ID);
            map.Close();
            PlayFor(1);
            mission.Complete();
        }
        Assert.That(lost, Is.Empty);
    }

    [Test]
    public void WhoeverLooksAroundAfterAVictoryIsLeftAlone()
    {
        Host.Drawing.ScreenSize = wide;
        StartGame("Raid");
        Base.OpenPanel("WorldMap");
        PlayFor(1);
        map = (WorldMap)Base.GameMenuController!.CurrentMenu!;
        look = map.Object.Get<WorldMapLook>()!;
        map.Close();
        PlayFor(1);
        Base.WarController!.GetMission("region_01").Complete();
        Base.OpenPanel("WorldMap");
        PlayFor(.5);

        // Moves the view away half a second after the map has opened. A move to the next island
        // that still went on, or began late, would change the position within the three seconds
        // that follow.
        look.LookAt(new(1700, 300));
        var here = look.scroll.NormalisedPosition;
        PlayFor(3);
        Assert.That(look.scroll.NormalisedPosition, Is.EqualTo(here));
    }

    /// <summary>
    /// Two opposite corners are enough, since the sides of both areas are parallel to the axes.
    /// </summary>
    private static bool IsWithin(RectArea part, RectArea all) => all.Contains(part.Minimum) && all.Contains(part.Maximum);

    /// <summary>
    /// The map counts y from the opposite end to the sheet, hence 1 - y. A place at a quarter of
    /// the map's width and height becomes the part (0.25, 0.75), which Sheet turns into pixels of
    /// the screen.
    /// </summary>
    private Vector2 OnScreen(Vector2 place) => Sheet.At(Vector2.UnitY + place / MapPictures.Size * new Vector2(1, -1));

    /// <summary>
    /// Leaves out what lies in a scroll view or below "/View/". The rest is tested where it stands,
    /// without scrolling.
    /// </summary>
    private List<HalvikButton> FixedButtons() => [.. map.Object.GetAllBelow<HalvikButton>().Where(button => button.Object.GetAbove<ScrollView>().Live is null && !button.Path.Contains("/View/", StringComparison.Ordinal))];

    private bool FindsRegion(int region)
    {
        var land = MapPictures.Here.Of("land", region);
        var place = land.Corner + land.Size * new Vector2(.4f, .42f);
        look.LookAt(place);
        PlayFor(.1);
        // The regions share one button, so finding it isn't enough: it must also name the region
        // that was asked for.
        return Host.Events.WouldPress(OnScreen(place)) == map.mapButton!.Object && map.mapButton.GetRegionIndex() == region;
    }

    /// <summary>Where the whole map lies at the moment, beyond the window's edges as well.</summary>
    private RectArea Sheet => map.mapButton!.OnScreen();

    /// <summary>The middle and points near the four corners.</summary>
    private bool FindsAll(HalvikButton button, bool scrolls)
    {
        if (scrolls)
        {
            // Undoes OnScreen: a centre at (0.25, 0.75) of the sheet is the place at a quarter of
            // the map's width and height. The button moves with the view, so its face is measured
            // only after LookAt and a moment's play.
            var part = (button.OnScreen().Centre - Sheet.Minimum) / Sheet.Size;
            look.LookAt(new Vector2(part.X, 1 - part.Y) * MapPictures.Size);
            PlayFor(.1);
        }
        var face = button.OnScreen();
        return new Vector2[] { new(.5f, .5f), new(.15f, .15f), new(.85f, .15f), new(.15f, .85f), new(.85f, .85f) }
            .All(part => Host.Events.WouldPress(face.At(part)) == button.Object);
    }
}
