namespace Brivant.Analytics.Helpers;

public static class GuidHelper
{
    // Thousands of devices of one maker answer with it.
    private const string SharedByMany = "cd9e459ea708a948d5c2f5a6ca8838cf";

    /// <summary>The device's own id, or one made from the fallback where that id says nothing.</summary>
    public static string GetDevicePseudoId(Guid fallback)
    {
        var id = Halvik.Helper.DeviceHelper.DeviceId;
        return id.Length == 0 || IsBlacklisted(id) ? $"FB-{fallback:N}" : id;
    }

    public static bool IsBlacklisted(string value) => value == SharedByMany;
}
