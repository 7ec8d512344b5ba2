using System.Globalization;
using Engine;

namespace Game.Services;

/// <summary>
/// Reads how the outside services answer, from a small text file. Each line is one of these; "#" begins a remark:
/// <code>
/// region DE                               the device's country, two letters
/// language de                             its language
/// adverts rewarded: fail no fill after 2  the next call fails for that reason, two seconds later
/// adverts rewarded: succeed               the call after it succeeds
/// store buy: cancel always                every call without a line of its own, and the player is not asked
/// </code>
/// Outcomes are succeed, fail, cancel and never.
/// </summary>
public static class ServiceScript
{
    private const string After = " after ", Always = " always";

    /// <summary>Applies the file to the running game. A wrong line throws a <see cref="FormatException"/> that names it.</summary>
    public static void Apply(string text)
    {
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var words = line.Split('#')[0].Trim();
            if (words.Length > 0 && Read(words) is { } problem)
                throw new FormatException($"line {number}: {problem}");
        }
    }

    private static string? Read(string line)
    {
        if (line.Split(':', 2) is [var name, var answer])
            return ReadAnswer(name.Trim(), " " + answer.Trim());
        switch (line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            case ["region", { Length: 2 } region]:
                Host.Device.Region = region.ToUpperInvariant();
                return null;
            case ["language", { Length: 2 } language]:
                Host.Device.Language = language.ToLowerInvariant();
                return null;
            default:
                return $"'{line}' is neither 'region DE', 'language de' nor an answer such as 'store buy: cancel'.";
        }
    }

    private static string? ReadAnswer(string name, string answer)
    {
        if (Outside.Here.Operations.FirstOrDefault(one => one.Name == name) is not { } control)
            return $"nobody can ask for '{name}'. There are: {string.Join(", ", Outside.Here.Operations.Select(one => one.Name))}.";

        var isDefault = answer.EndsWith(Always, StringComparison.Ordinal);
        if (isDefault)
            answer = answer[..^Always.Length];
        var delay = 0.0;
        if (answer.LastIndexOf(After, StringComparison.Ordinal) is var at and >= 0)
        {
            if (!double.TryParse(answer[(at + After.Length)..], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out delay))
                return $"'{answer[(at + After.Length)..]}' is no number of seconds, such as 2.5.";
            answer = answer[..at];
        }
        var words = answer.Trim().Split(' ', 2);
        if (!Enum.GetNames<Outcome>().Contains(words[0], StringComparer.OrdinalIgnoreCase))
            return $"'{words[0]}' is no outcome. Take succeed, fail, cancel or never.";
        var outcome = Enum.Parse<Outcome>(words[0], ignoreCase: true);
        if (isDefault)
        {
            if (words.Length > 1)
                return $"'{words[1]}' can't be said of every call. Leave it out, or leave out 'always'.";
            (control.Default, control.DefaultDelay, control.AsksPlayer) = (outcome, delay, false);
        }
        else
        {
            control.Next(outcome, words.Length > 1 ? words[1].Trim() : "", delay);
        }
        return null;
    }
}
