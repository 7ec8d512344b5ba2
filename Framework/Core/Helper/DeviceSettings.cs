using Engine;

namespace Halvik;

/// <summary>Opens pages of the phone's own settings.</summary>
public static class DeviceSettings
{
    public enum Category
    {
        Application = 0,
        Advertising = 1,
    }

    public static void OpenSettings(Category category)
    {
        if (Enum.IsDefined(category))
            Host.Device.Pages.OpenSettings(category.ToString().ToLowerInvariant());
    }
}
