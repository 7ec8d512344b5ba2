/*
 * Keeps the game's name, the scene that opens first and the list of scenes that can be opened by
 * name. Register has to run before a scene is asked for by its name. Some groups of scenes
 * register themselves through their own classes; the others are entered here with a name, a line
 * of description and a builder.
 */
using Engine;

namespace Content;

/// <summary>All scenes by name. A new one gets a line here, and <c>./play --scene NAME</c> opens it.</summary>
public static class SceneBook
{
    public const string GameName = "Bootcamp Bay";

    /// <summary>What <c>./play</c> opens by itself.</summary>
    public const string First = WorldScene.Name;

    /// <summary>
    /// The builders are handed over, not called, so registering a scene doesn't build it.
    /// </summary>
    public static void Register()
    {
        EntrySheet.Look = EntryLook.Build;
        WorldBook.Register();
        Host.Scenes.Register("look", "Every plate, letter size and colour of the interface", LookScene.Build);
        Host.Scenes.Register("controls", "Buttons, switches, lists and fields at work; F2 shows what they hear of the pointer", ControlsScene.Build);
        Host.Scenes.Register("parade", "A yard where soldiers arrive, train and fire", ParadeScene.Build);
        Host.Scenes.Register("figures", "Every person, machine and held thing, and every clip on a figure", FiguresScene.Build);
        Host.Scenes.Register("stations", "The sixteen lots with every set piece at work", StationsScene.Build);
        Managers.HarbourScenes.Register();
        Panels.TourScene.Register();
        TextsScene.Register();
        Host.Scenes.Register(TilesScene.Name, "All scenes as tiles; Escape leads back here", TilesScene.Build);
        Host.Scenes.Register("empty", "Nothing but a colour, for measuring the start", EmptyScene.Build);
    }
}
