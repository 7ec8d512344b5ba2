using System.Runtime.InteropServices;

namespace Window;

/// <summary>
/// Notices clicks that began and ended between two looks at the mouse. The window's library tells only how a button
/// stands, so a slow machine would lose every quick tap; the system's own record has them all.
/// </summary>
internal sealed unsafe partial class QuickClicks : IDisposable
{
    private const int GenericEvent = 35, AllMasterDevices = 1, RawPress = 15, RawRelease = 16;

    private readonly nint system;
    private readonly byte[] buttons = new byte[16];

    /// <summary>How the last press is known: from a look, or only from the record.</summary>
    private bool isSeen, isUnseen;

    public QuickClicks()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            system = XOpenDisplay(0);
            int major = 2, minor = 2;
            if (system == 0 || XIQueryVersion(system, ref major, ref minor) != 0)
                return;
            _ = XGetPointerMapping(system, buttons, buttons.Length);
            var kinds = stackalloc byte[3] { 0, 1 << (RawPress & 7), 1 << (RawRelease & 7) };
            var mask = new EventMask { Device = AllMasterDevices, Length = 3, Kinds = kinds };
            _ = XISelectEvents(system, XDefaultRootWindow(system), &mask, 1);
            _ = XFlush(system);
        }
        catch (DllNotFoundException)
        {
            // Then only slow clicks count.
        }
    }

    /// <summary>Whether the left button was pressed and let go without having been seen down. To be asked after each look.</summary>
    public bool Take(bool isDown)
    {
        if (isDown)
            (isSeen, isUnseen) = (true, false);
        if (OperatingSystem.IsWindows())
            return TakeOnWindows(isDown);
        if (system == 0)
            return false;
        var clicked = false;
        while (XPending(system) > 0)
        {
            SystemEvent happened;
            _ = XNextEvent(system, &happened);
            if (happened.Kind != GenericEvent || XGetEventData(system, &happened) == 0)
                continue;
            var button = ((ButtonEvent*)happened.Data)->Button;
            if (button > 0 && button <= buttons.Length && buttons[button - 1] == 1)
            {
                // The record may tell of a press a moment after it was seen.
                if (happened.News == RawPress)
                {
                    isUnseen = !isSeen;
                }
                else
                {
                    clicked |= isUnseen;
                    isSeen = isUnseen = false;
                }
            }
            XFreeEventData(system, &happened);
        }
        return clicked;
    }

    /// <summary>There the system remembers whether a button was pressed since the last question.</summary>
    private bool TakeOnWindows(bool isDown)
    {
        const int areSwapped = 23, left = 1, right = 2, wasPressed = 1;
        // It speaks of the buttons as they lie on the mouse.
        var state = GetAsyncKeyState(GetSystemMetrics(areSwapped) == 0 ? left : right);
        isUnseen |= !isDown && (state & wasPressed) != 0;
        // As long as it is still down, the next look may see it.
        if (!isUnseen || state < 0)
            return false;
        isUnseen = false;
        return true;
    }

    public void Dispose()
    {
        if (system != 0)
            _ = XCloseDisplay(system);
    }

    private struct EventMask
    {
        public int Device, Length;
        public byte* Kinds;
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct SystemEvent
    {
        [FieldOffset(0)] public int Kind;
        [FieldOffset(36)] public int News;
        [FieldOffset(48)] public nint Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct ButtonEvent
    {
        [FieldOffset(56)] public int Button;
    }

    [LibraryImport("user32.dll")] private static partial short GetAsyncKeyState(int button);
    [LibraryImport("user32.dll")] private static partial int GetSystemMetrics(int what);
    [LibraryImport("libX11.so.6")] private static partial nint XOpenDisplay(nint name);
    [LibraryImport("libX11.so.6")] private static partial int XCloseDisplay(nint system);
    [LibraryImport("libX11.so.6")] private static partial nint XDefaultRootWindow(nint system);
    [LibraryImport("libX11.so.6")] private static partial int XGetPointerMapping(nint system, byte[] buttons, int count);
    [LibraryImport("libX11.so.6")] private static partial int XFlush(nint system);
    [LibraryImport("libX11.so.6")] private static partial int XPending(nint system);
    [LibraryImport("libX11.so.6")] private static partial int XNextEvent(nint system, SystemEvent* happened);
    [LibraryImport("libX11.so.6")] private static partial int XGetEventData(nint system, SystemEvent* happened);
    [LibraryImport("libX11.so.6")] private static partial void XFreeEventData(nint system, SystemEvent* happened);
    [LibraryImport("libXi.so.6")] private static partial int XIQueryVersion(nint system, ref int major, ref int minor);
    [LibraryImport("libXi.so.6")] private static partial int XISelectEvents(nint system, nint window, EventMask* masks, int count);
}
