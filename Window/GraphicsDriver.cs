using System.Runtime.InteropServices;
using Raylib_cs;

namespace Window;

/// <summary>Who turns drawing into pixels: a graphics card, or the processor in place of one.</summary>
public static class GraphicsDriver
{
    private static readonly string[] software = ["llvmpipe", "softpipe", "swrast", "Software Rasterizer", "SwiftShader", "lavapipe"];

    /// <summary>As it calls itself, for instance "llvmpipe (LLVM 19, 256 bits)". Empty without an open window.</summary>
    public static string Name => OperatingSystem.IsLinux() ? Marshal.PtrToStringUTF8(GetString(0x1F01)) ?? "" : "";

    public static bool IsSoftware(string name) => software.Any(one => name.Contains(one, StringComparison.OrdinalIgnoreCase));

    /// <summary>Opens a small window that nobody sees, for only an open one can tell.</summary>
    public static string Ask()
    {
        LibraryLog.Listen();
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        Raylib.InitWindow(64, 64, "");
        if (!Raylib.IsWindowReady())
            return "";
        var name = Name;
        Raylib.CloseWindow();
        return name;
    }

    // The library has no word for it.
    [DllImport("libGL.so.1", EntryPoint = "glGetString")]
    private static extern nint GetString(int what);
}
