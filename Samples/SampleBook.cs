using Engine;

namespace Content;

/// <summary>All samples: scenes that show one thing each. A new one gets a line here, and <c>./play --scene NAME</c> opens it.</summary>
public static class SampleBook
{
    /// <param name="open">Ends the running game and begins another with the scene of that name.</param>
    public static void Register(Action<string> open)
    {
        Host.Scenes.Register("look", "Every plate, letter size and colour of the interface", LookScene.Build);
        Host.Scenes.Register("controls", "Buttons, switches, lists and fields at work; F2 shows what they hear of the pointer", ControlsScene.Build);
        Host.Scenes.Register("figures", "Every person, machine and held thing, and every clip on a figure", FiguresScene.Build);
        Managers.HarbourScenes.Register();
        TextsScene.Register();
        Panels.PanelsScene.Register();
        ProvingGround.ProvingGroundScene.Register();
        Services.ServicesScene.Register();
        Accounts.AccountsScene.Register();
        Services.PurchaseScene.Register();
        Reports.ReportsScene.Register();
        Host.Scenes.Register(TilesScene.Name, "All scenes as tiles; Escape leads back here", () => TilesScene.Build(open));
        FullScene.Register();
        SitesScene.Register();
        MissionsScene.Register();
        MenusScene.Register();
        PlayScene.Register();
        TutorialScene.Register();
        OffersScene.Register();
        Host.Scenes.Register("empty", "Nothing but a colour, for measuring the start", EmptyScene.Build);
    }

    /// <summary>Escape leads from a scene that was opened from another one to the page of tiles.</summary>
    public static void LeadBack(string scene, Action<string> open)
    {
        if (scene != TilesScene.Name)
            Host.Scenes.Persistent.Place(new SceneObject("Way back") { new WayBack { open = open } });
    }
}
