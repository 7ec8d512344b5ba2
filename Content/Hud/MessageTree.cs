/*
 * Builds four popups that mostly consist of fixed words and buttons, as pages of PopupTree bound
 * to nodes of HudNodes. Each page names the menu state it belongs to, so the game's menus decide
 * when it is seen and nothing here opens or closes one. Community and SavedGame put a band of
 * icons above their sentence, Content leaves its middle to a prefab from a node, and Prestige lays
 * out a picture, a name and two gains. Where a page has two rectangles for a part, they serve
 * different shapes of window.
 */
using Engine;
using Game;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;
using Popup = Template.IdleTemplateGameManager.MenuState;

namespace Content;

/// <summary>Popups with a sentence and a button or two.</summary>
public static class MessageTree
{
    /// <summary>
    /// The middle icon is 130 wide and ends 65 from the centre; the soldiers begin at 82, so the
    /// three don't touch.
    /// </summary>
    public static Box Community(HudNodes hud) => PopupTree.Page(
        Popup.Discord, PopupTree.Heading("loc_idle_discord_title"), Rect.Centre(576, 500), Rect.Centre(508, 520), hud.closeMenuButton,
        PopupTree.Band(Colour.Hex("#E3D9FA"), Colour.Hex("#CDBBF4"),
            Icon("soldier", Rect.Centre(100, 100, -132, -8)), Icon("soldier", Rect.Centre(100, 100, 132, -8)), Icon("chat", Rect.Centre(130, 130, y: 4))),
        Text("loc_idle_discord_body", Rect.Top(76, 288, 36), 24, align: Align.Centre).Wrapped(),
        Button(hud.discordButton, "loc_idle_discord_button", Colours.Gems, Rect.BottomCentre(320, 88, 32), size: 34));

    /// <summary>Whatever a part of the game wants to show, under its own title.</summary>
    public static Box Content(HudNodes hud) => PopupTree.Page(
        Popup.Popup, Title(hud.popupTitle, Rect.Fill(), 38), Rect.Centre(620, 480), Rect.Centre(508, 520), hud.closeMenuButton,
        new Box("Content", Rect.Fill(28, PopupTree.Top, 28, 130)) { new UiPrefabPopulator { prefabData = hud.popupPrefab } },
        Button(hud.closeMenuButton, "loc_shared_ok", Colours.Buy, Rect.BottomCentre(300, 84, 30), size: 32));

    /// <summary>
    /// Null takes the place of the close button, so the page offers only the choice between loading
    /// and keeping. Side by side, two buttons of 264 with margins of 28 leave 16 between them on a
    /// page of 600. One above the other, the lower ends at 28 + 80 = 108 and the upper begins at
    /// 118. Both have the neutral colour, so neither answer is put forward.
    /// </summary>
    public static Box SavedGame(HudNodes hud) => PopupTree.Page(
        Popup.SaveGame, PopupTree.Heading("loc_idle_popup_save_title"), Rect.Centre(600, 556), Rect.Centre(508, 630), null,
        PopupTree.Band(Colour.Hex("#D3EAFC"), Colour.Hex("#ABD5F7"),
            Icon("safe", Rect.Centre(96, 96, -136, -10)), Icon("safe", Rect.Centre(96, 96, 136, -10)), Icon("cloud", Rect.Centre(130, 130, y: 4))),
        Text(hud.saveGameName, Rect.Top(36, 288, 30), 26, align: Align.Centre).Plain(),
        Text("loc_idle_popup_save_body", Rect.Top(80, 328, 36), 22, Colours.Soft, Align.Centre, Weight.Medium).Wrapped(),
        new Seat("Load", Rect.BottomLeft(28, 32, 264, 88), Rect.BottomCentre(440, 80, 118))
        {
            Button(hud.saveGameLoadButton, "loc_idle_popup_save_load", Colours.Neutral, Rect.Fill(), size: 26),
        },
        new Seat("Keep", Rect.BottomRight(28, 32, 264, 88), Rect.BottomCentre(440, 80, 28))
        {
            Button(hud.saveGameOverwriteButton, "loc_idle_popup_save_keep", Colours.Neutral, Rect.Fill(), size: 26),
        });

    /// <summary>Welcome to another base: what every soldier pays there, and the first coins.</summary>
    public static Box Prestige(HudNodes hud)
    {
        // Heights build on each other here. The view begins at 77 and is 250 high, so it ends at
        // 327, where the dark line covers its edge. The banner begins at 279 and is 96 high, which
        // puts its middle on that same edge, and the gains start at 394, below its end at 375.
        // Whoever changes the view's height has to move the other three as well.
        var page = PopupTree.Page(
            Popup.Prestige, PopupTree.Heading("loc_worlds_popup_title"), Rect.Centre(620, 596, y: -22), Rect.Centre(508, 596, y: -8), hud.closeMenuButton,
            new Box("View", Rect.Top(250, 77, 5))
            {
                new BoxMask(), new Photo { resource = PrestigeMenuTree.View, radius = 0 },
                new Seat("Sergeant's place", Rect.BottomLeft(16, 0, 200, 200), Rect.BottomLeft(2, 0, 200, 200))
                {
                    Sergeant.Standing(TutorialCharacter.Pose.pose_01, Rect.Fill()),
                },
            },
            new Box("Line", Rect.Top(4, 325, 5)) { new Picture { colour = Colours.Ink, takesPointers = false } },
            new Seat("Name", Rect.TopCentre(480, 96, 279), Rect.TopCentre(380, 96, 279))
            {
                Banner(Rect.Fill(), Title("loc_worlds_world_2", Rect.Fill(24, 8, 24, 14), 50).Shrinking(.5f)),
            },
            new Box("Gains", Rect.Top(60, 394, 28))
            {
                Title(hud.earningsLine, Rect.Part(0, 0, .63f, 1), 42, Colours.Gold).Shrinking(.5f),
                new Box("Coins", Rect.Part(.68f, 0, 1, 1)) { Sign("coin", 48, Title(hud.prestigeStartCurrency, Rect.Fill(), 42)) },
            },
            Button(hud.closeMenuButton, "loc_shared_continue", Colours.Buy, Rect.BottomCentre(380, 100, 28), size: 40));
        // Added once the page is complete, so the papers come after its contents and fly in front
        // of them.
        page.Add(Confetti.Build());
        return page;
    }
}
