/*
 * Enters the world's scenes, flag look and machines in the host's lists, and has the other books
 * of this world enter theirs. Scenes and machines go in as functions under a name, not as finished
 * objects.
 */
using Engine;

namespace Content;

/// <summary>What the world brings to the game's lists: its scenes, its vehicles as template objects, and the looks players change.</summary>
public static class WorldBook
{
    public static void Register()
    {
        Host.Scenes.Register(WorldScene.Name, "The base by the sea", WorldScene.Build);
        // Both bases stand on the same ground plan; only the dress differs.
        Host.Scenes.Register(WorldScene.Mountains, "The base in the mountains, to which a promotion leads", () => WorldScene.Build(GroundPlan.Base, new SnowyDress()));
        Host.Scenes.Register(SharedScene.Name, "Camera, bus, ferry and helicopter, which all worlds share", SharedScene.Build);

        Host.Resources.Register(Flag.MaterialPath, Flag.DefaultLook);
        PeopleBook.Register();
        Skins.Register();
        Sergeant.Register();
        SeasonThemes.Register();
        Machine("Bus", Machines.Bus);
        Machine("Ferry", Machines.Ferry);
        Machine("Helicopter", Machines.Helicopter);
        Machine("Supply crate", Machines.SupplyCrate);
        Machine("Truck", Machines.Truck);
        Machine("Cannon", Machines.Cannon);
        Machine("Tank", () => Machines.Tank(Machines.TankColours[0]));
        Machine("Buggy", () => Machines.Buggy(Machines.BuggyColours[0]));
        Machine("War boat", () => Machines.Boat(Palette.Blue, Mascots.Of(1)));
    }

    /// <summary>
    /// Each run makes a workshop of its own with the plain dress, so a template depends on no
    /// scene. Finish comes after the machine's shapes are in and before the object is handed out.
    /// </summary>
    private static void Machine(string name, Func<PartDesign> design) => Host.Resources.Register($"Machines/{name}", () =>
    {
        var workshop = new Workshop(new Dress());
        var machine = new SceneObject(name) { workshop.Machine(name, design()) };
        workshop.Finish();
        return machine;
    });
}
