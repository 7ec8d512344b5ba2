using Engine;

namespace Halvik;

/// <summary>Opens the phone's sheet for sending something to friends.</summary>
public static class SocialSharingHelper
{
    public static void ShareImage(string body, string subject, string imagePath) =>
        Share(body, subject, true, "Select app to share with", "", [imagePath]);

    /// <summary>An address goes alone, also where there are files.</summary>
    public static void Share(string body, string subject, bool chooser, string chooserText, string url, IReadOnlyList<string>? filePathList)
    {
        var attached = url.Length > 0 ? [url] : filePathList?.Select(path => "file://" + path) ?? [];
        Host.Device.Pages.Share(string.Join('\n', [.. chooser ? new[] { chooserText } : [], subject, body, .. attached]));
    }
}
