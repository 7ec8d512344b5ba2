/*
 * Opens the support page, the community page or a mail to support, with addresses from the live
 * configuration. A support address that is no web page leads to a mail instead, and so does a mail
 * link pressed on the support page; both go through SendMail.
 */
using Engine;
using Halvik.Helper;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Template;

/// <summary>Pages and mails outside the game. Their addresses come from the configuration, and one comes from a page.</summary>
internal sealed class SupportLinks(Panel panel)
{
    private const string MailScheme = "mailto:";

    private RuntimeConfiguration? Settings => panel.GameManager.RuntimeConfiguration;

    /// <summary>
    /// Without a live configuration the address is null, which IsPage answers with false.
    /// </summary>
    public bool HasCommunity => IsPage(Settings.Live?.discordUrl);

    public void OpenSupport()
    {
        if (Settings.Live is not { } settings)
            return;
        if (!IsPage(settings.supportUrl))
        {
            SendMail(settings.supportEmail);
            return;
        }
        var view = WebView.OpenWebView(settings.supportUrl, Host.Device.Product, "Close", interceptMailTo: true);
        view.MailToHasOpened += OnMailTo;
    }

    public void OpenCommunity()
    {
        if (HasCommunity)
            WebView.OpenWebView(Settings!.discordUrl, Host.Device.Product, "Close");
        panel.CloseAll();
    }

    /// <summary>A link on the page. It may name somebody to write to, and nothing more.</summary>
    private void OnMailTo(string parameter)
    {
        if (parameter.StartsWith(MailScheme, StringComparison.Ordinal))
            SendMail(parameter[MailScheme.Length..]);
    }

    private void SendMail(string address)
    {
        // An address with ? or & could carry further mail fields, and a line break could start a
        // new one. Such an address is dropped whole, not cut: "name?subject=x" sends nothing.
        if (address.Length == 0 || address.AsSpan().IndexOfAny("?&\r\n") >= 0)
            return;
        EmailHelper.SendEmail(address, $"Support for {Host.Device.Product} on {Host.Device.System} ({panel.PanelData.versionText.AssignedText})", "");
    }

    /// <summary>
    /// Accepts only absolute http and https addresses; null, empty or relative text gives false.
    /// </summary>
    private static bool IsPage(string? address) => Uri.TryCreate(address, UriKind.Absolute, out var page) && (page.Scheme == Uri.UriSchemeHttps || page.Scheme == Uri.UriSchemeHttp);
}
