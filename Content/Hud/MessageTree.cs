using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;
using Popup = Template.IdleTemplateGameManager.MenuState;

namespace Content;

/// <summary>Popups with a sentence and a button or two.</summary>
public static class MessageTree
{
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
    public static Box Prestige(HudNodes hud) => PopupTree.Page(
        Popup.Prestige, PopupTree.Heading("loc_worlds_popup_title"), Rect.Centre(600, 520, y: -10), Rect.Centre(508, 540, y: -8), hud.closeMenuButton,
        PopupTree.Band(Colour.Hex("#D6F0FB"), Colour.Hex("#ACE0F5"),
            Icon("flag", Rect.Centre(86, 86, -140, -4)), Icon("flag", Rect.Centre(86, 86, 140, -4)), Icon("crown", Rect.Centre(160, 160, y: 4))),
        Gain("medal", "loc_idle_productvalue", hud.prestigeBoost, Rect.Top(60, 288, 28)),
        Gain("bag", "loc_idle_coins_desc", hud.prestigeStartCurrency, Rect.Top(60, 356, 28)),
        Button(hud.closeMenuButton, "loc_shared_continue", Colours.Buy, Rect.BottomCentre(320, 76, 26), size: 32));

    private static Box Gain(string icon, string name, UiDataStorageNodeNumberText amount, Rect place) => new(NameOf(name), place)
    {
        Plate("chip", Colour.White), Icon(icon, Rect.Left(12, 46, 46)),
        Text(name, Rect.Fill(72, 4, 190, 8), 26), Title(amount, Rect.RightColumn(180, 16, 4, 8), 32, Colours.Gold, Align.Right),
    };
}
