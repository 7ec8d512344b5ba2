/*
 * Starts the game on a save that knows a mission and a boat whose rows have been renamed, and
 * checks that the log names each of them once, that their keys stay and that the rest plays on.
 * The save and the log handler have to be ready before StartGame, which is handed RenameRows to
 * take the rows away.
 */
using System.Globalization;
using Content;
using Game;
using Template;
using Tests.Game.Base;

namespace Tests.Game.War;

/// <summary>An update may take missions and boats away that somebody still has in his save.</summary>
public class GoneRowsTests : LineTest
{
    private const string Mission = "region_02", Boat = "dboat_02", BoatKey = "boat_unlocked_" + Boat + "_0";

    [Test]
    public void WhatTheSaveStillKnowsIsNamedOnceAndKept()
    {
        var started = Host.Clock.Local.Ticks.ToString(CultureInfo.InvariantCulture);
        Host.Preferences.SetText(Mission + "_startTime", started);
        Host.Preferences.SetText(Boat + "_time", started);
        Host.Preferences.SetText(BoatKey, "true");
        var said = new List<string>();
        Host.Log.Handler = (_, text) => said.Add(text);

        StartGame(meanwhile: RenameRows);
        Base.WarController!.GetMission("region_01").Start(Base);
        PlayFor(3);

        // EquivalentTo leaves the order open but counts duplicates, so a line that is said twice
        // fails too.
        Assert.That(said.Where(text => text.Contains("no longer exists")), Is.EquivalentTo(new[]
        {
            $"The save knows a mission '{Mission}', which no longer exists. It stays in the save.", $"The save has a boat '{Boat}', which no longer exists. It stays in the save.",
        }));
        Assert.That(new[] { Mission + "_startTime", Boat + "_time", BoatKey }.Where(key => !Host.Preferences.Has(key)), Is.Empty);
        Assert.That(Base.WarController.CurrentMission?.ID, Is.EqualTo("region_01"));
        // The second boat stays locked although BoatKey says "true", since no row has its id any
        // more. Only the first one fills for the mission that was started.
        Assert.That(Base.WarBoatsController!.Boats.Select(boat => boat.CurrentState), Is.EqualTo(new[] { WarBoat.State.Filling, WarBoat.State.Locked, WarBoat.State.Locked }));
        Assert.That(ObjectNamed("Boat 2").Active, Is.False);
    }

    private static void RenameRows()
    {
        // Release builds switch the log off.
        Host.Log.Enabled = true;
        var sheets = Host.Resources.Get<MetaDataStorageIdle>(PlayerGroups.DesignData)!;
        // If no row has this id, nothing is renamed, and the test fails later for want of the
        // message.
        sheets.GetDataStorage<MetaDataStorageIdleMission>().Find(row => row.id == Mission).Live?.id = "region_33";
        sheets.GetDataStorage<MetaDataStorageIdleBoatModifier>().Find(row => row.id == Boat).Live?.id = "dboat_33";
    }
}
