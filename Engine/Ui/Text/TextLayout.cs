using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How a text is set. Two texts with equal settings and words look the same.</summary>
public readonly record struct TextSettings(float Size, Weight Weight = Weight.Bold, float LetterSpacing = 0, bool Wraps = false, bool Rich = true, bool Italic = false);

/// <summary>
/// Sets letters into lines. One instance is reused for many texts; it remembers only the last one.
/// Places are in units: x from the left edge of the line, y downwards from the top of the first line.
/// </summary>
internal sealed class TextLayout
{
    /// <summary>Free room behind a picture in a line, in parts of the letters' size.</summary>
    public const float PictureGap = .14f;

    public struct Placed
    {
        public Typeface Face;
        public int Letter;
        public Sprite? Sprite;
        public float X, Size, Advance;
        public Colour? Colour;
        public float Alpha;
        public string? Link;
        /// <summary>Which character of the text without its tags.</summary>
        public int Source;
        public char Sign;
        public bool Italic;
        public Weight Weight;
    }

    public struct Line
    {
        public int First, Count;
        public float Width, Height, Baseline;
    }

    /// <summary>Signs that may not begin a line.</summary>
    private const string NeverFirst = "、。，．！？：；）」』】〉》ー…,.!?:;)%ぁぃぅぇぉっゃゅょァィゥェォッャュョ";
    private const string NeverLast = "（「『【〈《(";

    /// <summary>Draws nothing. Where a text has such marks, its Asian words break at them alone.</summary>
    private const char BreakMark = '\u200B';

    private readonly List<Placed> letters = [];
    private readonly List<Line> lines = [];
    private readonly List<Weight> weights = [];
    private readonly List<Colour> colours = [];
    private readonly List<float> alphas = [], sizes = [];

    private bool breaksWords;

    public Span<Placed> Letters => CollectionsMarshal.AsSpan(letters);
    public Span<Line> Lines => CollectionsMarshal.AsSpan(lines);
    public Vector2 Size { get; private set; }
    public bool HasPictures { get; private set; }

    /// <summary>The end of the text was dropped for "…".</summary>
    public bool IsCut { get; private set; }

    /// <summary>The layout for short questions and for building meshes. All of that happens on the main thread.</summary>
    public static readonly TextLayout Shared = new();

    public void Set(string text, in TextSettings settings, float width)
    {
        letters.Clear();
        lines.Clear();
        HasPictures = IsCut = breaksWords = false;
        if (!(settings.Size > 0) || text.Length == 0)
        {
            Size = text.Length == 0 ? new Vector2(0, LineHeight(settings)) : Vector2.Zero;
            return;
        }
        var markup = settings.Rich && text.Contains('<') ? Markup.Read(text) : null;
        SetLetters(markup?.Letters ?? text, markup?.Marks ?? [], settings, settings.Wraps ? width : float.PositiveInfinity);
        SetLines(settings);
    }

    /// <summary>
    /// Sets the text so that it fits: first smaller, down to a part of its size, then with "…" at the end.
    /// Returns the size of the letters.
    /// </summary>
    public float Fit(string text, in TextSettings settings, Vector2 room, float smallestPart, bool cutsEnd)
    {
        Set(text, settings, room.X);
        if (Fits(room) && !breaksWords || settings.Size <= 0)
            return settings.Size;
        var size = settings.Size;
        if (smallestPart < 1)
        {
            float low = settings.Size * smallestPart, high = settings.Size;
            if (!settings.Wraps)
            {
                size = Math.Max(low, Math.Min(high, high * Math.Min(Size.X <= 0 ? 1 : room.X / Size.X, 1) - .01f));
                Set(text, settings with { Size = size }, room.X);
            }
            else
            {
                for (var i = 0; i < 5; i++)
                {
                    size = (low + high) / 2;
                    Set(text, settings with { Size = size }, room.X);
                    if (Fits(room) && !breaksWords)
                        low = size;
                    else
                        high = size;
                }
                size = low;
                Set(text, settings with { Size = size }, room.X);
            }
        }
        if (cutsEnd && !Fits(room))
            Cut(settings with { Size = size }, room);
        return size;
    }

    /// <summary>Makes the lines of like length, so that no word stands alone on the last: as narrow as they get before one more begins.</summary>
    public void Balance(string text, in TextSettings settings)
    {
        var count = lines.Count;
        if (count < 2 || IsCut || breaksWords || letters.Exists(static letter => letter.Sign == '\n'))
            return;
        var (low, high) = (Size.X / 2, Size.X + settings.LetterSpacing * settings.Size);
        for (var i = 0; i < 6; i++)
        {
            var width = (low + high) / 2;
            Set(text, settings, width);
            if (lines.Count == count && !breaksWords)
                high = width;
            else
                low = width;
        }
        Set(text, settings, high);
    }

    public static float LineHeight(in TextSettings settings) => settings.Size * (Typeface.Bold.Ascent + Typeface.Bold.Descent);

    private bool Fits(Vector2 room) => Size.X <= room.X + .5f && (lines.Count <= 1 || Size.Y <= room.Y + .5f);

    private void SetLetters(string text, Mark[] marks, in TextSettings settings, float width)
    {
        weights.Clear();
        colours.Clear();
        alphas.Clear();
        sizes.Clear();
        var (italic, link, sprite, nextMark) = (0, default(string), default(Sprite), 0);
        var (x, lineStart, breakAt) = (0f, 0, -1);
        var (isMarked, isMark) = (text.Contains(BreakMark), false);
        for (var at = 0; at < text.Length; at++)
        {
            for (; nextMark < marks.Length && marks[nextMark].At <= at; nextMark++)
            {
                ref readonly var mark = ref marks[nextMark];
                switch (mark.Kind)
                {
                    case MarkKind.Bold: Change(weights, mark.Ends, Weight.Bold); break;
                    case MarkKind.Italic: italic = Math.Max(0, italic + (mark.Ends ? -1 : 1)); break;
                    case MarkKind.Colour: Change(colours, mark.Ends, mark.Colour); break;
                    case MarkKind.Alpha: Change(alphas, mark.Ends, mark.Number); break;
                    case MarkKind.Size: Change(sizes, mark.Ends, mark.Number < 0 ? -mark.Number * settings.Size : mark.Number); break;
                    case MarkKind.Link: link = mark.Ends ? null : mark.Text; break;
                    case MarkKind.Picture: sprite = mark.Sprite; break;
                }
            }
            var source = at;
            int character = text[at];
            if (char.IsHighSurrogate(text[at]) && at + 1 < text.Length && char.IsLowSurrogate(text[at + 1]))
                character = char.ConvertToUtf32(text[at], text[++at]);
            if (character == BreakMark)
                isMark = true;
            if (character is '\r' or BreakMark)
                continue;

            var size = sizes.Count > 0 ? sizes[^1] : settings.Size;
            var weight = weights.Count > 0 ? weights[^1] : settings.Weight;
            var placed = new Placed
            {
                Size = size, Weight = weight, Source = source, Sign = (char)Math.Min(character, 0xFFFF), Italic = settings.Italic || italic > 0, Link = link,
                Colour = colours.Count > 0 ? colours[^1] : null, Alpha = alphas.Count > 0 ? alphas[^1] : 1,
            };
            if (character == '\n')
            {
                placed.Face = Typeface.Bold;
                placed.Letter = -1;
                placed.X = x;
                letters.Add(placed);
                AddLine(ref lineStart, letters.Count);
                (x, breakAt) = (0, -1);
                continue;
            }
            if (character == Markup.PictureSign && sprite is not null)
            {
                placed.Face = Typeface.Bold;
                placed.Letter = -1;
                placed.Sprite = sprite;
                placed.Advance = size * (1.2f * (sprite.Size.Y <= 0 ? 1 : sprite.Size.X / sprite.Size.Y) + PictureGap);
                HasPictures = true;
            }
            else
            {
                // Tabs and hard spaces are as wide as a space.
                placed.Face = Typeface.For(character is '\t' or 0xA0 or 0x202F ? ' ' : character, weight, out placed.Letter);
                placed.Advance = (placed.Face[placed.Letter].Advance + settings.LetterSpacing) * size;
                if (letters.Count > lineStart && letters[^1] is var left && ReferenceEquals(left.Face, placed.Face) && left.Letter >= 0)
                    x += placed.Face.Kerning(left.Letter, placed.Letter) * size;
            }
            placed.X = x;
            if (letters.Count > lineStart && CanBreak(letters[^1].Sign, placed.Sign, isMarked ? isMark : null))
                breakAt = letters.Count;
            isMark = false;
            letters.Add(placed);
            x += placed.Advance;
            if (x <= width + .01f || placed.Sign == ' ' || letters.Count - 1 == lineStart)
                continue;

            // Too long: the last word begins the next line, or the letter itself if there is only one word.
            breaksWords |= breakAt <= lineStart;
            var first = breakAt > lineStart ? breakAt : letters.Count - 1;
            AddLine(ref lineStart, first);
            var back = letters[first].X;
            foreach (ref var moved in Letters[first..])
                moved.X -= back;
            x -= back;
            breakAt = -1;
        }
        AddLine(ref lineStart, letters.Count);
    }

    private static bool CanBreak(char left, char right, bool? isMarked)
    {
        if (right == ' ' || NeverFirst.Contains(right) || NeverLast.Contains(left))
            return false;
        return left is ' ' or '-' or '\t' || (isMarked ?? (IsAsian(left) || IsAsian(right)));
    }

    /// <summary>Japanese and Chinese without marks break between any two signs; Korean at its spaces.</summary>
    private static bool IsAsian(char sign) => sign is >= '\u2E80' and < '\uA000' or >= '\uFF00' and < '\uFFEF';

    private static void Change<T>(List<T> values, bool ends, T value)
    {
        if (!ends)
            values.Add(value);
        else if (values.Count > 0)
            values.RemoveAt(values.Count - 1);
    }

    private void AddLine(ref int start, int end)
    {
        lines.Add(new Line { First = start, Count = end - start });
        start = end;
    }

    private void SetLines(in TextSettings settings)
    {
        var (ascent, descent) = (Typeface.Bold.Ascent, Typeface.Bold.Descent);
        float y = 0, widest = 0;
        foreach (ref var line in Lines)
        {
            var size = 0f;
            line.Width = 0;
            foreach (ref readonly var letter in Letters.Slice(line.First, line.Count))
            {
                size = Math.Max(size, letter.Size);
                // Spaces at the end hang over.
                if (letter.Sign is not (' ' or '\n'))
                    line.Width = letter.X + letter.Advance - settings.LetterSpacing * letter.Size;
            }
            if (size == 0)
                size = settings.Size;
            line.Height = size * (ascent + descent);
            line.Baseline = y + line.Height / 2 + size * (ascent - descent) / 2;
            y += line.Height;
            widest = Math.Max(widest, line.Width);
        }
        Size = new Vector2(widest, y);
    }

    /// <summary>Drops what has no room and ends with "…".</summary>
    private void Cut(in TextSettings settings, Vector2 room)
    {
        IsCut = true;
        var last = 0;
        while (last + 1 < lines.Count && lines[last].Baseline + lines[last + 1].Height <= room.Y + .5f)
            last++;
        var line = lines[last];
        var face = Typeface.For('…', settings.Weight, out var dots);
        var width = face[dots].Advance * settings.Size;
        var end = line.First + line.Count;
        while (end > line.First && (letters[end - 1].Sign is ' ' or '\n' || letters[end - 1].X + letters[end - 1].Advance + width > room.X))
            end--;
        var look = letters[Math.Max(0, Math.Min(end, letters.Count) - 1)];
        var x = end > line.First ? letters[end - 1].X + letters[end - 1].Advance : 0;
        letters.RemoveRange(end, letters.Count - end);
        letters.Add(look with { Face = face, Letter = dots, Sprite = null, X = x, Size = settings.Size, Advance = width, Sign = '…' });
        lines.RemoveRange(last + 1, lines.Count - last - 1);
        lines[last] = line with { Count = end + 1 - line.First };
        SetLines(settings);
    }
}
