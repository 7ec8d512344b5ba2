/*
 * Splits a tagged text into the letters to show and a list of marks that say where among those
 * letters something changes. Read answers from a cache keyed by the whole source text; on a miss,
 * Parse walks the text and TryTag turns each known tag into a mark, a line break or a picture
 * sign. Pictures are looked up through TextSprites while parsing, so a cached result holds the
 * sprites found then. Registering a sheet therefore empties the cache.
 */
using System.Globalization;
using System.Text;

namespace Engine;

internal enum MarkKind
{
    Bold,
    Italic,
    Colour,
    Alpha,
    /// <summary>The value is in units, or negative in parts of the text's size.</summary>
    Size,
    Link,
    Picture,
}

/// <summary>From a place in the text on, something changes. No value ends the innermost change of that kind.</summary>
internal readonly record struct Mark(int At, MarkKind Kind, bool Ends = false, Colour Colour = default, float Number = 0, string? Text = null, Sprite? Sprite = null);

/// <summary>
/// A text with its tags taken out. Known tags: b, i, color, alpha, size, br, link, sprite. Everything else that looks like a tag
/// is shown as it was written.
/// </summary>
internal sealed class Markup(string letters, Mark[] marks)
{
    /// <summary>Stands where a picture is.</summary>
    public const char PictureSign = '\uFFFC';

    /// <summary>
    /// The number of texts at which the cache is emptied as a whole before the next one is added.
    /// </summary>
    private const int Kept = 2000;

    private static Dictionary<string, Markup> Known => Host.Own<Memory>().Texts;

    public string Letters { get; } = letters;
    public Mark[] Marks { get; } = marks;

    public static Markup Read(string text)
    {
        var texts = Known;
        if (texts.TryGetValue(text, out var known))
            return known;
        // Running numbers would fill it for ever.
        if (texts.Count >= Kept)
            texts.Clear();
        // Later calls with the same text get this same object, so its Marks array must not be
        // altered by those who read it.
        return texts[text] = Parse(text);
    }

    /// <summary>Texts read before may name pictures that exist only now.</summary>
    public static void Forget() => Known.Clear();

    private static Markup Parse(string text)
    {
        var letters = new StringBuilder(text.Length);
        var marks = new List<Mark>();
        for (var at = 0; at < text.Length;)
        {
            // If the tag is refused, only its opening bracket is taken as a letter and the search
            // goes on right behind it. So "<<b>x" gives the letters "<x" and a Bold mark at 1.
            if (text[at] == '<' && text.IndexOf('>', at) is > 0 and var end && TryTag(text.AsSpan(at + 1, end - at - 1), letters, marks))
            {
                at = end + 1;
                continue;
            }
            letters.Append(text[at++]);
        }
        return new Markup(letters.ToString(), [.. marks]);
    }

    /// <summary>
    /// Returns false for what is not a valid tag, and must then have left letters and marks
    /// untouched, because the caller goes on to show the tag as it was written.
    /// </summary>
    private static bool TryTag(ReadOnlySpan<char> tag, StringBuilder letters, List<Mark> marks)
    {
        // Counted in the letters kept so far, not in the source text, so a mark takes effect at
        // the next letter appended.
        var at = letters.Length;
        var ends = tag.StartsWith("/");
        var name = ends ? tag[1..] : tag;
        ReadOnlySpan<char> value = default;
        // Parts the name from the rest at the first equals sign or space. "color=red" gives the
        // value "red" and leaves "=red" in tag; "sprite index=1" gives no value and leaves
        // "index=1". From here on tag holds only what follows the name, which FindSprite reads.
        if (name.IndexOfAny('=', ' ') is > 0 and var split)
        {
            value = name[split] == '=' ? name[(split + 1)..].Trim() : default;
            tag = name[split] == '=' ? name[split..] : name[(split + 1)..];
            name = name[..split];
        }
        else
        {
            tag = default;
        }
        // A closing tag carries nothing but its name; "</color=red>" stays in the text.
        if (ends && tag.Length > 0)
            return false;
        switch (name)
        {
            case "b" or "B" when tag.Length == 0:
                marks.Add(new Mark(at, MarkKind.Bold, ends));
                return true;
            case "i" or "I" when tag.Length == 0:
                marks.Add(new Mark(at, MarkKind.Italic, ends));
                return true;
            case "br" when tag.Length == 0 && !ends:
                letters.Append('\n');
                return true;
            case "color":
                Colour colour = default;
                if (!ends && !TryColour(Unquoted(value), out colour))
                    return false;
                marks.Add(new Mark(at, MarkKind.Colour, ends, colour));
                return true;
            case "alpha":
                if (ends)
                    marks.Add(new Mark(at, MarkKind.Alpha, true));
                else if (byte.TryParse(Unquoted(value).TrimStart('#'), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var alpha))
                    marks.Add(new Mark(at, MarkKind.Alpha, Number: alpha / 255f));
                else
                    return false;
                return true;
            case "size":
                if (ends)
                {
                    marks.Add(new Mark(at, MarkKind.Size, true));
                    return true;
                }
                var percent = value.EndsWith("%");
                // Written so that NaN, which the parser accepts, is refused along with zero and
                // negative sizes. The upper limit holds for the figure as written, so also for
                // percent.
                if (!float.TryParse(percent ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out var size) || !(size > 0) || size > 2000)
                    return false;
                // The sign tells the two units apart: "24" is stored as 24, "50%" as -0.5.
                marks.Add(new Mark(at, MarkKind.Size, Number: percent ? -size / 100 : size));
                return true;
            case "link":
                if (!ends && value.Length == 0)
                    return false;
                marks.Add(new Mark(at, MarkKind.Link, ends, Text: ends ? null : Unquoted(value).ToString()));
                return true;
            // A sprite that can't be found falls through to the default case, so the tag is shown
            // as text. Otherwise the sign is appended after the mark is made, so At is the index
            // of the sign itself.
            case "sprite" when !ends && FindSprite(tag) is { } sprite:
                marks.Add(new Mark(at, MarkKind.Picture, Sprite: sprite));
                letters.Append(PictureSign);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Reads <c>index=1</c>, <c>name="coin"</c> or <c>="Sheet" name="coin"</c>.</summary>
    private static Sprite? FindSprite(ReadOnlySpan<char> rest)
    {
        string? sheet = null, name = null;
        var index = -1;
        // A value right after the tag name is an index if it is all digits, otherwise the name of
        // a sheet.
        if (rest.StartsWith("="))
        {
            rest = rest[1..];
            var first = NextValue(ref rest);
            if (int.TryParse(first, NumberStyles.None, CultureInfo.InvariantCulture, out var number))
                index = number;
            else
                sheet = first.ToString();
        }
        while (rest.Trim() is { Length: > 0 } more)
        {
            rest = more;
            var equals = rest.IndexOf('=');
            // An attribute without a key or an equals sign spoils the whole tag.
            if (equals <= 0)
                return null;
            var key = rest[..equals].Trim().ToString();
            rest = rest[(equals + 1)..];
            var value = NextValue(ref rest);
            switch (key)
            {
                // An index that isn't a plain number lands in the default case and ends the search
                // with null.
                case "index" when int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out index):
                    break;
                case "name":
                    name = value.ToString();
                    break;
                // Accepted so that the tag is still recognised, but the value is dropped.
                case "color" or "tint":
                    break;
                default:
                    return null;
            }
        }
        return TextSprites.Find(sheet, name, index);
    }

    /// <summary>
    /// Cuts the next value off the front of rest and moves rest past the closing quote or space.
    /// From "Sheet" name="coin" it returns Sheet and leaves name="coin" with the space before it.
    /// Without a closing sign the value runs to the end and rest becomes empty.
    /// </summary>
    private static ReadOnlySpan<char> NextValue(ref ReadOnlySpan<char> rest)
    {
        rest = rest.TrimStart();
        var quoted = rest.StartsWith("\"");
        var from = quoted ? rest[1..] : rest;
        var end = from.IndexOf(quoted ? '"' : ' ');
        var value = end < 0 ? from : from[..end];
        rest = end < 0 ? default : from[(end + 1)..];
        return value;
    }

    private static ReadOnlySpan<char> Unquoted(ReadOnlySpan<char> value) => value.Trim('"');

    /// <summary>
    /// Names must match exactly, in small letters; an unknown one yields false and the default
    /// colour.
    /// </summary>
    private static bool TryColour(ReadOnlySpan<char> value, out Colour colour)
    {
        if (value.StartsWith("#"))
            return Colour.TryHex(value.ToString(), out colour);
        Colour? named = value switch
        {
            "white" => Colour.White,
            "black" => Colour.Black,
            "red" => new Colour(1, 0, 0),
            "green" => new Colour(0, .5f, 0),
            "blue" => new Colour(0, 0, 1),
            "yellow" => new Colour(1, 1, 0),
            "orange" => new Colour(1, .5f, 0),
            "purple" => new Colour(.63f, .13f, .94f),
            _ => null,
        };
        colour = named ?? default;
        return named is not null;
    }

    private sealed class Memory
    {
        public Dictionary<string, Markup> Texts { get; } = [];
    }
}

/// <summary>Pictures that texts may name: by sheet and name, or by index on a sheet. Without a sheet, any baked icon.</summary>
public static class TextSprites
{
    /// <summary>The sheet that <c>index</c> counts on when none is named.</summary>
    public const string Ordinary = "";

    private static Dictionary<string, IReadOnlyList<Sprite>> Sheets => Host.Own<Drawer>().Sheets;

    /// <summary>
    /// Replaces a sheet already registered under that name. The list is kept, not copied, and the
    /// cache is emptied only here: texts already parsed don't notice later changes to the list.
    /// </summary>
    public static void Register(string sheet, IReadOnlyList<Sprite> sprites)
    {
        Sheets[sheet] = sprites;
        Markup.Forget();
    }

    /// <summary>
    /// A name wins over an index. It is sought on the sheet first, ignoring case, and then through
    /// Sprite.Find, even if a sheet was named. Without a name, an unknown sheet or an index outside
    /// it, such as the -1 that stands for none given, yields null.
    /// </summary>
    public static Sprite? Find(string? sheet, string? name, int index)
    {
        var sprites = Sheets.GetValueOrDefault(sheet ?? Ordinary);
        if (name is null)
            return sprites is not null && index >= 0 && index < sprites.Count ? sprites[index] : null;
        if (sprites is not null)
        {
            foreach (var sprite in sprites)
            {
                if (string.Equals(sprite.Name, name, StringComparison.OrdinalIgnoreCase))
                    return sprite;
            }
        }
        return Sprite.Find(name);
    }

    private sealed class Drawer
    {
        /// <summary>
        /// Sheet names ignore case, so "Coins" and "coins" are the same sheet.
        /// </summary>
        public Dictionary<string, IReadOnlyList<Sprite>> Sheets { get; } = new(StringComparer.OrdinalIgnoreCase);
    }
}
