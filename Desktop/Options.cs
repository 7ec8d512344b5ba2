/*
 * Turns the command line into an Options object, or throws a TypingError that names the mistake.
 * Read walks the words once from left to right; its switch takes a value through the local
 * function Value and hands it to a small check where its range or wording matters. What depends on
 * the scenes or the save is left to Program, which can ask about them later. Numbers are read in
 * the invariant culture, so 2.5 means the same under any regional setting.
 */
using System.Globalization;
using Template;

namespace Desktop;

/// <summary>What a person typed after the <see cref="Command"/>. Typing errors become one clear line.</summary>
internal sealed class Options
{
    /// <summary>
    /// Serves only the hint for a mistyped option, so a new option needs both its case in Read and
    /// its name here.
    /// </summary>
    private static readonly string[] names =
        ["--scene", "--list", "--picture", "--after", "--size", "--plain", "--group", "--pace", "--data", "--development", "--services", "--help"];

    /// <summary>What starts the game: <c>./play</c>, or the program itself in a folder that was given away.</summary>
    public static string Command { get; } = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet"
        ? "./play"
        : $".{Path.DirectorySeparatorChar}{Path.GetFileName(Environment.ProcessPath)}";

    /// <summary>
    /// The text is embedded in the assembly under the name Help.txt. It is written for ./play,
    /// which is exchanged here for the command that fits this start.
    /// </summary>
    public static string Help
    {
        get
        {
            using var text = new StreamReader(typeof(Options).Assembly.GetManifestResourceStream("Help.txt")!);
            return text.ReadToEnd().Replace("./play", Command);
        }
    }

    public string? Scene { get; private set; }
    public bool List { get; private set; }
    public bool AsksForHelp { get; private set; }
    public string? Picture { get; private set; }

    /// <summary>Seconds of play until the picture. Null takes the first frame of all.</summary>
    public double? AfterSeconds { get; private set; } = 2;

    /// <summary>
    /// These hold a size even when nobody asked for one; HasSize tells a typed 1280x720 from the
    /// assumed one.
    /// </summary>
    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;

    /// <summary>Somebody has said how large the window shall be.</summary>
    public bool HasSize { get; private set; }

    /// <summary>Null leaves it to the machine.</summary>
    public bool? Plain { get; private set; }

    public string? Group { get; private set; }

    /// <summary>An address that leads into the game, as a browser or a mail program hands it over.</summary>
    public string? Link { get; private set; }

    public int? PaceDays { get; private set; }
    public string? Data { get; private set; }
    public bool Development { get; private set; }
    public string? Services { get; private set; }

    /// <summary>
    /// A repeated option overwrites what the earlier one set, and an empty list gives the defaults.
    /// </summary>
    public static Options Read(IReadOnlyList<string> words)
    {
        var options = new Options();
        for (var i = 0; i < words.Count; i++)
        {
            // Only the first = splits, so --data=a=b gives the value a=b. Without an = attached is
            // null, while --data= gives an empty text, which Value refuses.
            var (name, attached) = words[i].Split('=', 2) is [var before, var after] ? (before, after) : (words[i], null);
            switch (name)
            {
                case "--scene": options.Scene = Value($"the name of a scene; {Command} --list names them"); break;
                case "--picture": options.Picture = Value("a file, such as picture.png"); break;
                case "--after": options.AfterSeconds = After(Value("a number of seconds, such as 2.5, or 'play'")); break;
                case "--size": (options.Width, options.Height, options.HasSize) = Size(Value("width and height, such as 1280x720")); break;
                case "--group": options.Group = GroupOf(Value($"a group of players: {string.Join(", ", IdleTemplateInitialiser.GroupNames)}")); break;
                case "--pace": options.PaceDays = Days(Value("a number of days, such as 14")); break;
                case "--data": options.Data = Value("a folder"); break;
                case "--services": options.Services = Value("a text file"); break;
                // Looks only at what follows the =, not at the next word, so a bare --plain means
                // yes and can stand before a link.
                case "--plain": options.Plain = YesOrNo(name, attached); break;
                case "--list": options.List = true; break;
                case "--development": options.Development = true; break;
                case "--help": options.AsksForHelp = true; break;
                // Takes the whole word and not name, since the split above may have cut the link
                // at an = in its query.
                case var _ when words[i].Contains("://") && !words[i].StartsWith('-'): options.Link = words[i]; break;
                default: throw new TypingError($"There is no option '{name}'.{Nearest.Hint(name, names)} {Command} --help lists them.");
            }

            string Value(string wanted)
            {
                // Taking the next word moves i on, so the loop doesn't read it again as an option.
                // A word with two dashes is left alone: --data --plain reports a missing folder
                // instead of using "--plain" as one.
                var value = attached ?? (i + 1 < words.Count && !words[i + 1].StartsWith("--") ? words[++i] : "");
                return value.Length > 0 ? value : throw new TypingError($"{name} needs {wanted}.");
            }
        }
        return options;
    }

    private static bool YesOrNo(string name, string? word) => word switch
    {
        null or "yes" => true,
        "no" => false,
        _ => throw new TypingError($"{name} takes yes or no, not '{word}'."),
    };

    private static string GroupOf(string text) => IdleTemplateInitialiser.GroupNames.Contains(text)
        ? text
        : throw new TypingError($"There is no group of players '{text}'. --group takes {string.Join(", ", IdleTemplateInitialiser.GroupNames)}.");

    /// <summary>
    /// NumberStyles.None lets only digits through, so +14 and -1 fail at the parse, and 0 and 61 at
    /// the range.
    /// </summary>
    private static int Days(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var days) && days is >= 1 and <= 60
        ? days
        : throw new TypingError($"--pace takes 1 to 60 days, such as 14, not '{text}'.");

    /// <summary>
    /// 'play' gives 0, 2.5 gives 2.5, and a typed 0 gives null, the first frame. A 0 in
    /// AfterSeconds therefore comes only from 'play'.
    /// </summary>
    private static double? After(string moment) => moment == "play" ? 0 : Seconds(moment) is > 0 and var seconds ? seconds : null;

    private static double Seconds(string text) =>
        double.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var seconds) && seconds <= 3600
            ? seconds
            : throw new TypingError($"--after takes 0 to 3600 seconds, such as 2.5, or 'play', not '{text}'.");

    private static (int Width, int Height, bool HasSize) Size(string text)
    {
        // 1280x720 makes two sides. 1280 makes one and 1280x720x1 three, and 1280x has an empty
        // second side that doesn't parse; all three end in the error.
        var parts = text.Split('x');
        return parts.Length == 2 && Side(parts[0]) is { } width && Side(parts[1]) is { } height
            ? (width, height, true)
            : throw new TypingError($"--size takes width and height from 320 to 8192, such as 1280x720, not '{text}'.");

        static int? Side(string text) =>
            int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var side) && side is >= 320 and <= 8192 ? side : null;
    }
}

/// <summary>A person's slip: its message is all they need to see.</summary>
internal sealed class TypingError(string message) : Exception(message);
