/*
 * Listens for links that no program has answered and, for mail links, shows the address in the
 * game's general popup. Show closes the settings first and then hands the popup a box made by
 * Page, whose button puts the address on the clipboard through CopiesAddress.
 */
using Engine;
using Game;
using static Content.Shapes;

namespace Content;

/// <summary>Shows the address that the player wants to write to, where no mail program answers.</summary>
public sealed class NoMailNotice : Component
{
    /// <summary>
    /// Subscribed on creation and released on destruction, so a new main screen doesn't leave a
    /// second listener behind.
    /// </summary>
    protected override void CreateHook() => Host.Device.Links.NobodyHasAnswered += Show;
    protected override void DestroyHook() => Host.Device.Links.NobodyHasAnswered -= Show;

    private static void Show(Uri link)
    {
        // Links to web pages raise the same event but are passed over, as is a mail link while no
        // game is running.
        if (link.Scheme != Uri.UriSchemeMailto || Host.Scenes.Find<IdleGameManager>().Live is not { } game)
            return;
        // He comes from the settings, and the address takes their place.
        game.CloseSettings();
        // UserInfo and Host are the parts around the @, so a subject or text in the link isn't
        // shown or copied.
        game.ShowPopup("loc_idle_settings_support", Page($"{link.UserInfo}@{link.Host}"));
    }

    private static Box Page(string address) => new("Address")
    {
        Icon("mail", Rect.TopCentre(64, 64, -4)), Text("loc_idle_support_no_mail", Rect.Top(62, 60), 23, align: Align.Centre).Wrapped().Shrinking(),
        Title(address, Rect.Top(40, 130), 27, Colours.Gold).Plain().Shrinking(),
        Button("loc_idle_support_copy", Colours.Neutral, Rect.BottomCentre(240, 64, 4), new PressButton(), out var words, size: 26).As(out var copy),
        new CopiesAddress { address = address, button = copy.Get<PressButton>()!, words = words.Object.Get<Caption>()! },
    };

    private sealed class CopiesAddress : Component
    {
        [Needed] public string address = null!;
        [Needed] public PressButton button = null!;
        [Needed] public Caption words = null!;

        /// <summary>
        /// Paired with DisableHook, so that a popup shown again doesn't copy twice on one click.
        /// </summary>
        protected override void EnableHook() => button.Clicked += Copy;
        protected override void DisableHook() => button.Clicked -= Copy;

        private void Copy()
        {
            Host.Input.Clipboard = address;
            words.Say("loc_idle_support_copied");
        }
    }
}
