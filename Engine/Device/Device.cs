using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How a screen is held. A window is upright or lies to the left.</summary>
public enum ScreenOrientation
{
    Portrait = 1,
    PortraitUpsideDown = 2,
    LandscapeLeft = 3,
    LandscapeRight = 4,
}

/// <summary>
/// Everything the game asks about the device it runs on. The game was thought out for phones, so outside services
/// see one; the interface gets the real window. Every value can be set.
/// </summary>
public sealed class Device
{
    private const int LongestLocale = 85;

    private float dotsPerInch = 160;
    private (Vector2 Corner, Vector2 Size)? safeArea;
    private ScreenOrientation? orientation;

    public string Platform { get; set; } = "Android";
    public string Model { get; set; } = "Desktop";
    public string System { get; set; } = RuntimeInformation.OSDescription;

    /// <summary>Of the phone's system.</summary>
    public string SystemVersion { get; set; } = "14";

    /// <summary>From 0 to 1, and one of "Unknown", "Charging", "Discharging", "NotCharging", "Full".</summary>
    public float BatteryLevel { get; set; } = 1;
    public string BatteryStatus { get; set; } = "Full";

    public int MemoryMegabytes { get; set; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    public bool RunsInEditor { get; set; }
    public bool HasNetwork { get; set; } = true;

    /// <summary>The phone it claims to be, for questions about tablets and notches.</summary>
    public Vector2 PhoneSize { get; set; } = new(1080, 2340);
    public float PhoneDotsPerInch { get; set; } = 440;

    /// <summary>The real window in pixels, which the interface is laid out for.</summary>
    public Vector2 ScreenSize
    {
        get => Host.Drawing.ScreenSize;
        set => Host.Drawing.ScreenSize = value;
    }

    /// <summary>Never 0.</summary>
    public float DotsPerInch
    {
        get => dotsPerInch;
        set => dotsPerInch = float.IsFinite(value) && value > 0 ? value : 160;
    }

    /// <summary>What no notch covers. A window has none, so it is all of it until somebody says otherwise.</summary>
    public (Vector2 Corner, Vector2 Size) SafeArea
    {
        get => safeArea ?? (Vector2.Zero, ScreenSize);
        set => safeArea = value;
    }

    /// <summary>Follows the window until it is set.</summary>
    public ScreenOrientation Orientation
    {
        get => orientation ?? (IsPortrait ? ScreenOrientation.Portrait : ScreenOrientation.LandscapeLeft);
        set => orientation = value;
    }

    public bool IsPortrait => ScreenSize.Y > ScreenSize.X;

    /// <summary>Two letters, such as "GB".</summary>
    public string Region { get; set; } = Locale().Region;

    /// <summary>Two or three letters, such as "en".</summary>
    public string Language { get; set; } = Locale().Language;

    public string Product { get; set; } = "";
    public string Identifier { get; set; } = "";

    /// <summary>Dotted whole numbers only.</summary>
    public string Version { get; set; } = "1.0.0";
    public int Build { get; set; } = 1;

    /// <summary>The address the program was opened with.</summary>
    public string OpenedWith { get; private set; } = "";

    public event Action<string>? WasOpenedWith;

    public LinkOpener Links { get; } = new();
    public Haptics Haptics { get; } = new();
    public LocalNotifications Notifications { get; } = new();
    public PhonePages Pages { get; } = new();

    public long FreeSpace => new DriveInfo(Path.GetFullPath(Host.DataFolder.Length > 0 ? Host.DataFolder : ".")).AvailableFreeSpace;

    public void OpenWith(string address)
    {
        OpenedWith = address;
        WasOpenedWith?.Invoke(address);
    }

    /// <summary>The game itself runs in the invariant culture, so the system is asked by its own means.</summary>
    private static (string Language, string Region) Locale()
    {
        string[] variables = ["LC_ALL", "LC_MESSAGES", "LANG"];
        foreach (var name in variables.Select(Environment.GetEnvironmentVariable).Append(OperatingSystem.IsWindows() ? WindowsLocale() : ""))
        {
            if (Locale(name ?? "") is { } locale)
                return locale;
        }
        return ("en", "US");
    }

    /// <summary>
    /// Reads names such as "de_DE.UTF-8" and "zh-Hans-CN". Not each has a country: "es-419" is the Spanish of a whole continent.
    /// "C" and "POSIX" name no language.
    /// </summary>
    internal static (string Language, string Region)? Locale(string name)
    {
        var parts = name.Split('.', '@')[0].Split('_', '-');
        return parts[0].Length is 2 or 3 ? (parts[0].ToLowerInvariant(), parts.Skip(1).FirstOrDefault(part => part.Length == 2, "US").ToUpperInvariant()) : null;
    }

    private static string WindowsLocale()
    {
        var name = new char[LongestLocale];
        _ = GetUserDefaultLocaleName(name, name.Length);
        return new string(name).TrimEnd('\0');
    }

    [DllImport("kernel32.dll", CharSet = CharSet.Unicode)]
    private static extern int GetUserDefaultLocaleName([Out] char[] name, int room);
}
