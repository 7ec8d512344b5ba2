using System.Globalization;
using System.Reflection;
using Bench;
using Engine;

var lines = typeof(LineAttribute).Assembly.GetTypes()
    .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
    .Select(method => (method, line: method.GetCustomAttribute<LineAttribute>()!))
    .Where(one => one.line is not null)
    // The reference comes first, before the others have warmed up the machine.
    .OrderByDescending(one => one.line.Name == "reference_ms")
    .ToList();

foreach (var unknown in args.Except(lines.Select(one => one.line.Name)))
{
    Console.Error.WriteLine($"There is no line '{unknown}'. Known: {string.Join(", ", lines.Select(one => one.line.Name))}.");
    return 2;
}

var failed = false;
foreach (var (method, line) in lines.Where(one => args.Length == 0 || args.Contains(one.line.Name)))
{
    try
    {
        // Each line has an engine of its own, so that none measures the leftovers of another.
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
        Console.Error.WriteLine($"{line.Name} failed: {exception.InnerException ?? exception}");
        failed = true;
    }
}
return failed ? 1 : 0;
