using Halvik.Io.Path;

namespace Halvik.Helper;

public static class FilenameHelper
{
    public static string GetFileUrl(SystemPath path) =>
        "file://" + string.Concat(path.Split().Where(part => part != "").Select(part => "/" + Uri.EscapeDataString(part)));
}
