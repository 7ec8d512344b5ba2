using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Engine;
using Raylib_cs;

namespace Window;

/// <summary>Takes over what the window's library has to say: into the game's own log, and what it says of a shader to whoever built that.</summary>
internal static unsafe class LibraryLog
{
    /// <summary>Before a window is open, these say that OpenGL or this version of it is missing. Later they are harmless: an empty clipboard is the last one, too.</summary>
    private static readonly string[] missesOpenGl = ["GLFW: Error: 65542 ", "GLFW: Error: 65543 ", "GLFW: Error: 65544 ", "GLFW: Error: 65545 "];

    private static readonly StringBuilder aboutShaders = new();

    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
    }

    /// <summary>What was said of shaders since the last time.</summary>
    public static string TakeShaderWords()
    {
        var words = aboutShaders.ToString().Trim();
        aboutShaders.Clear();
        return words;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* format, sbyte* values)
    {
        var words = Logging.GetLogMessage((nint)format, (nint)values);
        if (words.StartsWith("SHADER: ", StringComparison.Ordinal))
            aboutShaders.AppendLine(words[8..]);
        else if (!Raylib.IsWindowReady() && Array.Exists(missesOpenGl, start => words.StartsWith(start, StringComparison.Ordinal)))
            EndWithoutOpenGl();
        else
            Host.Log.Write(level >= (int)TraceLogLevel.Error ? LogLevel.Error : LogLevel.Warning, words);
    }

    /// <summary>The library itself would crash next, and no exception finds its way through it.</summary>
    private static void EndWithoutOpenGl()
    {
        Terminal.Say("This screen cannot draw with OpenGL 3.3, which the game needs.");
        Environment.Exit(2);
    }
}
