/*
 * Shows three switches and four buttons, with the program's version beneath. Begin reads the
 * player's settings into the switches through Keep, which writes each change straight back, so
 * there is nothing to save on leaving. Language and support open further pages of the tour, while
 * privacy and community open web links. Half, the helper that places two things side by side, also
 * serves the consent popup.
 */
using Engine;
using Halvik;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

public class SettingsNodes : PopupNodes
{
    public readonly UiDataStorageNodeToggle sound = new(), vibration = new(), notifications = new();
    public readonly UiDataStorageNodeButton language = new(), support = new(), community = new(), privacy = new();
    public readonly UiDataStorageNodeText version = new();
    public readonly UiDataStorageNodeStringValue build = new() { identifier = "0" };
}

public static class SettingsPanel
{
    public static void Register() => PanelTour.Page<SettingsPage, SettingsNodes>("settings", "The settings: switches, and ways to language, support and privacy", Build);

    /// <summary>
    /// Rows 76 high start 88 apart and button rows 80 high start 92 apart, so the gaps are 12
    /// throughout. A new row means moving what stands below it and raising both popup heights.
    /// </summary>
    private static SceneObject Build(SettingsNodes settings) => Popup(
        settings, "loc_idle_settings_title", Colours.Hud, Rect.Centre(576, 606, y: -15), Rect.Centre(508, 606), canBeLeft: true,
        SettingRow("speaker", "loc_idle_settings_sound", Rect.Top(76, 98, 24), Switch(settings.sound, Rect.Right(22, 96, 52))),
        SettingRow("vibration", "loc_idle_settings_vibration", Rect.Top(76, 186, 24), Switch(settings.vibration, Rect.Right(22, 96, 52))),
        SettingRow("bell", "loc_idle_settings_notifications", Rect.Top(76, 274, 24), Switch(settings.notifications, Rect.Right(22, 96, 52))),
        Button(settings.language, "loc_idle_settings_language", Colours.Neutral, Half(0, 372, 80), "globe", 28),
        Button(settings.support, "loc_idle_settings_support", Colours.Neutral, Half(1, 372, 80), "mail", 28),
        Button(settings.community, "loc_idle_settings_community", Colours.Gems, Half(0, 464, 80), "chat", 28),
        Button(settings.privacy, "loc_idle_settings_privacy", Colours.Off, Half(1, 464, 80), "shield", 28),
        Text(settings.version, Rect.Top(30, 556, 24), 20, Colours.Soft, Align.Centre, Weight.Medium));

    /// <summary>One of two places beside each other in a popup.</summary>
    public static Rect Half(int side, float down, float height, float margin = 24, float gap = 8)
    {
        // Side must be 0 or 1. The full margin lies on the outer side and half the gap on the
        // inner one, so the two halves mirror each other.
        var (left, right) = side == 0 ? (margin, gap / 2) : (gap / 2, margin);
        // The size is relative to the half it is anchored to. In a parent 576 wide, side 0 has
        // insets 24 and 4: it is 288 - 28 = 260 wide and shifted by 10, so it runs from 24 to 284.
        // Side 1 runs from 292 to 552, which leaves the gap of 8.
        return new Rect(new(side * .5f, 1), new(side * .5f + .5f, 1), new(.5f, 1), new((left - right) / 2, -down), new(-left - right, height));
    }
}

public class SettingsPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : PopupPage<SettingsNodes>(scene, data, secondaryDataList)
{
    public override void Begin()
    {
        base.Begin();
        Nodes.version.text.Value = "loc_idle_settings_version";
        Nodes.build.value = Host.Device.Version;
        // The text holds a key, not the number; the version reaches it through this list.
        Nodes.version.substitutionList = [Nodes.build];
        Keep(Nodes.sound, Tour.Player.HearsSound, on => Tour.Player.HearsSound = on);
        Keep(Nodes.vibration, Tour.Player.Vibrates, on => Tour.Player.Vibrates = on);
        Keep(Nodes.notifications, Tour.Player.WantsNotifications, on => Tour.Player.WantsNotifications = on);
        Nodes.language.pressedAction += () => Tour.Open("language");
        Nodes.support.pressedAction += () => Tour.Open("support");
        Nodes.privacy.pressedAction += () => Host.Device.Links.Open("https://bootcampbay.example/privacy");
        Nodes.community.pressedAction += () => Host.Device.Links.Open("https://community.bootcampbay.example");
    }

    private static void Keep(UiDataStorageNodeToggle toggle, bool on, Action<bool> choose)
    {
        // The stored value goes in before the handler is attached, so opening the page neither
        // writes the setting nor plays a sound.
        toggle.ticked.Value = on;
        toggle.tickedAction += chosen =>
        {
            // The choice is stored before the sound plays, so the sound switch has already taken
            // effect when Play is called.
            choose(chosen);
            Host.Audio.Play(chosen ? "ui-toggle-on" : "ui-toggle-off");
        };
    }
}
