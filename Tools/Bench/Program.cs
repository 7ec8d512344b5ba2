/*
 * Finds the static methods marked with LineAttribute by reflection and runs those that the
 * arguments name, or all of them without arguments. Unless there is exactly one argument, each
 * line gets a child process with its name as the only argument, and the child takes the path
 * without a process: begin the host, invoke, print, end the host, compare with the limit. The exit
 * code is 0 when all went well, 1 when a line failed or was over its limit, and 2 for an unknown
 * name.
 */
using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using Bench;
using Engine;

var lines = typeof(LineAttribute).Assembly.GetTypes()
    .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
    .Select(method => (method, line: method.GetCustomAttribute<LineAttribute>()!))
    .Where(one => one.line is not null)
    // The reference comes first: the others are read by it.
    .OrderByDescending(one => one.line.Name == "reference_ms")
    .ToList();

foreach (var unknown in args.Except(lines.Select(one => one.line.Name)))
{
    Console.Error.WriteLine($"There is no line '{unknown}'. Known: {string.Join(", ", lines.Select(one => one.line.Name))}.");
    return 2;
}

var failed = false;
var asked = lines.Where(one => args.Length == 0 || args.Contains(one.line.Name)).ToList();
foreach (var (method, line) in asked)
{
    if (args.Length != 1)
    {
        // Each has a program of its own, so that none can end the others, or measures their leftovers.
        using var alone = Process.Start("dotnet", [typeof(LineAttribute).Assembly.Location, line.Name]);
        alone.WaitForExit();
        // A child that ends with 0 or 1 has printed its own result or error; only another code, as
        // after a crash, needs words here.
        if (alone.ExitCode is not (0 or 1))
            Console.Error.WriteLine($"{line.Name} failed: it ended the program with exit code {alone.ExitCode}.");
        failed |= alone.ExitCode != 0;
        continue;
    }
    try
    {
        Host.Begin();
        var value = (double)method.Invoke(null, null)!;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{line.Name} {value:0.####} {line.Unit}"));
        Host.End();
        if (value > line.Limit)
        {
            Console.Error.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{line.Name} is over its limit of {line.Limit} {line.Unit}."));
            failed = true;
        }
    }
    catch (Exception exception)
    {
        // Invoke wraps what the method throws, so the inner exception tells the real cause.
        Console.Error.WriteLine($"{line.Name} failed: {exception.InnerException ?? exception}");
        failed = true;
    }
}
return failed ? 1 : 0;
