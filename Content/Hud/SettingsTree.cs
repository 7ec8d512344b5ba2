/*
 * Builds the settings popup from three switches, two rows of paired buttons and a version line,
 * set below each other by PopupTree.Lines. Populators added to the same column decide by selector
 * which of these boxes are on, which is why Build keeps the boxes in variables. A press on a
 * switch goes to its node and does not move the knob; SwitchByState reads the state in each frame
 * and lets knob, colour and sound follow.
 */
using Engine;
using Halvik.Ui;
using Template;
using static Content.Bound;
using static Content.Shapes;
using Popup = Template.IdleTemplateGameManager.MenuState;
using Row = Template.IdleTemplateGameManager.SettingsLayout;

namespace Content;

/// <summary>The settings: switches first, then the ways to language, help and the rest.</summary>
public static class SettingsTree
{
    public static Box Build(HudNodes hud)
    {
        var sound = Switch("speaker", "loc_idle_settings_sound", hud.soundEnabledSelector, hud.soundButton);
        var vibration = Switch("vibration", "loc_idle_settings_vibration", hud.hapticEnabledSelector, hud.hapticButton);
        var notifications = Switch("bell", "loc_idle_settings_notifications", hud.notificationsEnabledSelector, hud.notificationsButton);
        var language = Way(hud.languageButton, "loc_idle_settings_language", Colours.Neutral, "globe");
        var support = Way(hud.supportButton, "loc_idle_settings_support", Colours.Neutral, "mail");
        var community = Way(hud.discordButton, "loc_idle_settings_community", Colours.Gems, "chat");
        var privacy = Privacy(hud);
        var lines = PopupTree.Lines(PopupTree.Top, 26, 26, sound, vibration, notifications, Ways(language, support), Ways(community, privacy),
            new Box("Version")
            {
                new LayoutElement { preferredHeight = 30 }, Text(hud.versionLine, Rect.Fill(), 20, Colours.Soft, Align.Centre, Weight.Medium),
            });
        lines.Add(Shows(hud.settingSelector, (Row.Sound, sound), (Row.Haptic, vibration)));
        // Two selectors concern this row: this one decides whether it is there at all, while
        // notificationsEnabledSelector says whether its switch is on. Off names no box to enable.
        lines.Add(new UiSelectorPopulatorEnable
        {
            selectorData = hud.showNotificationsSelector, stateList = [new() { state = "On", enableList = [notifications] }, new() { state = "Off" }],
        });
        // Support is in none of these lists, so it stays. When language is off, support takes the
        // whole row.
        lines.Add(Shows(hud.settingSelector, (Row.Language, language), (Row.Discord, community), (Row.Gdpr, privacy)));
        // The height of 606 is just a start, as FrameForLines replaces it. With every row on, the
        // lines need 3 × 76 + 2 × 80 + 30 and five gaps of 12, which makes 478.
        return PopupTree.Page(
            Popup.Settings, PopupTree.Heading("loc_idle_settings_title"), Rect.Centre(576, 606, y: -15), Rect.Centre(508, 606), hud.closeMenuButton, lines);
    }

    /// <summary>Two buttons beside each other. One alone takes the whole width.</summary>
    private static Box Ways(Box left, Box right) => new("Ways")
    {
        new LayoutElement { preferredHeight = 80 },
        new HorizontalGroup { spacing = 8, controlsWidth = true, controlsHeight = true, expandsWidth = true, expandsHeight = true },
        left, right,
    };

    /// <summary>
    /// The state is matched by the name of the enum member, so Row.Gdpr becomes "Gdpr".
    /// </summary>
    private static UiSelectorPopulatorEnable Shows(UiDataStorageNodeSelectorIdleSettings selector, params (Row Row, Box Box)[] rows) =>
        new()
        {
            selectorData = selector,
            stateList = [.. rows.Select(static row => new UiSelectorPopulatorEnable.State { state = $"{row.Row}", enableList = [row.Box] })],
        };

    /// <summary>
    /// The group in Ways controls width and height, so 260 by 80 does not last.
    /// </summary>
    private static Box Way(UiDataStorageNodeButton node, string word, Colour colour, string icon) =>
        Button(node, word, colour, Rect.TopLeft(0, 0, 260, 80), icon, 28);

    /// <summary>Says which law it follows, where the game names one.</summary>
    private static Box Privacy(HudNodes hud)
    {
        // The caption is written into the node, and the button is bound to that node instead of to
        // a fixed word.
        hud.reviewGdprText.text.Value = new("loc_idle_settings_privacy");
        var button = Button(hud.gdprButton, hud.reviewGdprText, Colours.Off, Rect.TopLeft(0, 0, 260, 80), "shield", 24);
        button.Add(Text(hud.gdprButtonText, Rect.TopRight(18, 6, 80, 18), 15, Colours.Ink, Align.Right));
        return button;
    }

    private static Box Switch(string icon, string title, UiDataStorageNodeSelectorToggle state, UiDataStorageNodeButton press)
    {
        // SwitchByState plays its own sound when the state changes; with the usual press sound two
        // would be heard.
        press.pressedSound = UiSoundManager.ButtonSound.None;
        var toggle = new Box("Switch", Rect.Right(22, 96, 52))
        {
            new Picture { sprite = "switch" }.As(out var track),
            new Box("Knob", Rect.Left(-2, 52, 52)) { new Picture { sprite = "knob", takesPointers = false } }.As(out var knob),
            new HalvikButton().As(out var button), new SwitchByState { state = state, track = track, knob = knob },
        };
        var row = SettingRow(icon, title, Rect.Top(76), Press(press, toggle, button));
        row.Add(new LayoutElement { preferredHeight = 76 });
        return row;
    }

    /// <summary>Slides the knob of a switch to where the game says, and lets it be heard.</summary>
    private sealed class SwitchByState : Component
    {
        /// <summary>
        /// The knob is 52 wide on a track of 96, so these positions let it stand out by 2 at either
        /// end. Off has to match the knob's place in Switch.
        /// </summary>
        private const float Off = -2, On = 46, SlidesIn = .18f;

        [Needed] public UiDataStorageNodeSelectorToggle state = null!;
        [Needed] public Picture track = null!;
        [Needed] public Box knob = null!;

        /// <summary>
        /// The state seen in the last frame, and how far the knob has come, from 0 for off to 1 for
        /// on.
        /// </summary>
        private bool wasOn;
        private float shown;

        protected override void EnableHook()
        {
            // Takes over the present state at once, so a change made while the popup was closed
            // neither slides nor sounds when it opens.
            wasOn = state.CurrentBooleanState;
            Show(wasOn ? 1 : 0);
        }

        protected override void FrameHook()
        {
            var isOn = state.CurrentBooleanState;
            if (isOn != wasOn)
                Host.Audio.Play(isOn ? "ui-toggle-on" : "ui-toggle-off", SoundGroups.Interface);
            wasOn = isOn;
            var goal = isOn ? 1 : 0;
            // Unscaled time keeps the knob moving while the game's time stands still. A frame of
            // .018 seconds moves it by a tenth. The clamp ends exactly on 0 or 1, so the
            // comparison with the goal stops the slide. A change halfway turns round from where
            // the knob is.
            if (shown != goal)
                Show(Math.Clamp(shown + (isOn ? 1 : -1) * (float)Host.Clock.UnscaledDelta / SlidesIn, 0, 1));
        }

        /// <summary>
        /// The colour follows part evenly, the knob runs ahead of it: at .5 the ease gives .875,
        /// which puts the knob at -2 + 48 × .875 = 40.
        /// </summary>
        private void Show(float part)
        {
            shown = part;
            track.colour = Colour.Mix(Colours.Off, Colours.Buy, part);
            knob.BoxTransform.AnchoredPosition = new(Off + (On - Off) * Ease.CubicOut.At(part), 0);
        }
    }
}
