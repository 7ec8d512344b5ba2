using System.Numerics;

namespace Engine;

/// <summary>
/// A text with its size, weight, place and looks. Too long a text shrinks to a part of its size, then ends in "…".
/// Setting the same values again costs nothing.
/// </summary>
public abstract class TextGraphic : Graphic, ILayoutSizes
{
    /// <summary>Below this size swollen letters carry less weight, so that they stay readable.</summary>
    private const float SmallSize = 24;

    private static readonly Colour ink = Colour.Hex("#1C2733");

    [Stored] private string ownText = "";
    [Stored] private float ownSize = 24, ownSmallest = .75f;
    [Stored] private Weight ownWeight;
    [Stored] private Align ownAlign = Align.Left;
    [Stored] private bool ownSwollen, ownWraps, ownRich = true, ownCutsEnd = true, ownItalic;
    [Stored] private Colour ownOutline = ink;
    [Stored] private Sides ownMargin;
    [Stored] private int ownVisibleLetters = int.MaxValue, ownVisibleWords = int.MaxValue;

    private Vector2 wish = new(-1);
    private float wishFor = float.NaN;

    protected TextGraphic() => takesPointers = false;

    /// <summary>The text has changed, and with it perhaps the size it needs.</summary>
    public event Action? LayoutIsStale;

    /// <summary>The letters are about to be set and drawn anew.</summary>
    public event Action? MeshIsDue;

    public virtual string text
    {
        get => ownText;
        set => SetAndMeasure(ref ownText, value ?? "");
    }

    /// <summary>Height of the letters' body in units; capitals are 73 % of it.</summary>
    public float size { get => ownSize; set => SetAndMeasure(ref ownSize, value); }
    public Weight weight { get => ownWeight; set => SetAndMeasure(ref ownWeight, value); }
    public bool italic { get => ownItalic; set => Set(ref ownItalic, value); }

    /// <summary>Begins a new line where the box ends.</summary>
    public bool wraps { get => ownWraps; set => SetAndMeasure(ref ownWraps, value); }

    /// <summary>Off for what players type: it shows as it is.</summary>
    public bool rich { get => ownRich; set => SetAndMeasure(ref ownRich, value); }

    /// <summary>White or gold letters with a thick outline: titles, costs, words on buttons.</summary>
    public bool swollen { get => ownSwollen; set => SetAndMeasure(ref ownSwollen, value); }
    public Sides margin { get => ownMargin; set => SetAndMeasure(ref ownMargin, value); }

    public Align align { get => ownAlign; set => Set(ref ownAlign, value); }

    /// <summary>The part of its size that too long a text may shrink to; 1 never shrinks.</summary>
    public float smallest { get => ownSmallest; set => Set(ref ownSmallest, Math.Clamp(value, .05f, 1)); }

    /// <summary>Takes the largest size between two bounds at which all of it fits. None leaves size and shrinking as they are.</summary>
    public (float Smallest, float Largest)? automaticSize
    {
        get;
        set
        {
            field = value;
            if (value is { Largest: > 0 } bounds)
                (size, smallest) = (bounds.Largest, bounds.Smallest / bounds.Largest);
        }
    }

    /// <summary>Ends in "…" where even the smallest letters don't fit.</summary>
    public bool cutsEnd { get => ownCutsEnd; set => Set(ref ownCutsEnd, value); }
    public Colour outline { get => ownOutline; set => Set(ref ownOutline, value); }

    /// <summary>Shows only so many letters from the start, as a typewriter does.</summary>
    public int visibleLetters { get => ownVisibleLetters; set => Set(ref ownVisibleLetters, value); }
    public int visibleWords { get => ownVisibleWords; set => Set(ref ownVisibleWords, value); }

    protected override Colour DefaultColour => ownSwollen ? Colour.White : ink;

    /// <summary>The size that the letters have after shrinking.</summary>
    public float ShownSize => Arrange(TextLayout.Shared);

    /// <summary>It ends in "…", since even its smallest letters find no room.</summary>
    public bool IsCut
    {
        get
        {
            Arrange(TextLayout.Shared);
            return TextLayout.Shared.IsCut;
        }
    }

    /// <summary>What the letters cover, in the space of the box.</summary>
    public RectArea ShownArea
    {
        get
        {
            var layout = TextLayout.Shared;
            Arrange(layout);
            var left = float.PositiveInfinity;
            foreach (ref readonly var line in layout.Lines)
                left = Math.Min(left, LineStart(line));
            return layout.Lines.Length == 0 ? default : new RectArea(left, Corner(layout.Size).Y - layout.Size.Y, layout.Size.X, layout.Size.Y);
        }
    }

    /// <summary>Letters of the text without its tags.</summary>
    public int LetterCount
    {
        get
        {
            TextLayout.Shared.Set(ownText, Settings, float.PositiveInfinity);
            return TextLayout.Shared.Letters.Length;
        }
    }

    protected TextSettings Settings =>
        new(ownSize, ownWeight, !ownSwollen ? 0 : ownSize < SmallSize ? .035f : .02f, ownWraps, ownRich, ownItalic);

    /// <summary>The look that the layout makes room for.</summary>
    protected virtual TextSettings MeasuredSettings => Settings;

    private Vector2 Margins => new(ownMargin.Left + ownMargin.Right, ownMargin.Bottom + ownMargin.Top);

    // ---- Measuring without drawing ----

    /// <summary>The room that the text needs if it may be that wide.</summary>
    public Vector2 SizeFor(float width = float.PositiveInfinity) => SizeFor(ownText, width);

    /// <summary>The room that another text would need in this look.</summary>
    public Vector2 SizeFor(string other, float width = float.PositiveInfinity) => Measure(other, Settings with { Wraps = float.IsFinite(width) }, width - Margins.X) + Margins;

    public float HeightFor(float width) => SizeFor(width).Y;

    /// <summary>How many letters of the text find room.</summary>
    public int LettersWithin(Vector2 room) => LettersWithin(ownText, Settings, room - Margins);

    /// <summary>How many letters of a text find room in a look.</summary>
    public static int LettersWithin(string text, in TextSettings settings, Vector2 room)
    {
        var layout = TextLayout.Shared;
        layout.Set(text, settings, room.X);
        var count = 0;
        foreach (ref readonly var line in layout.Lines)
        {
            if (line.Baseline + Typeface.Bold.Descent * settings.Size > room.Y + .5f)
                break;
            foreach (ref readonly var letter in layout.Letters.Slice(line.First, line.Count))
            {
                if (letter.X + letter.Advance <= room.X + .5f || letter.Sign is ' ' or '\n')
                    count++;
            }
        }
        return count;
    }

    public static Vector2 Measure(string text, in TextSettings settings, float width = float.PositiveInfinity)
    {
        TextLayout.Shared.Set(text, settings, width);
        return TextLayout.Shared.Size;
    }

    int ILayoutSizes.LayoutPriority => 0;

    public virtual LayoutSizes SizesAlong(int axis)
    {
        var width = axis == 0 || !ownWraps ? float.PositiveInfinity : Area.Width - Margins.X;
        if (wishFor != width)
        {
            wishFor = width;
            wish = Measure(ownText, MeasuredSettings, width) + Margins;
        }
        // Rounded up, so that a box of exactly this size never shrinks its text.
        return new LayoutSizes(-1, MathF.Ceiling(wish[axis]));
    }

    /// <summary>The link under a screen point, or none.</summary>
    public string? LinkAt(Vector2 screenPoint, Camera? camera = null)
    {
        if (Transform is not BoxTransform box || !box.TryScreenToLocal(screenPoint, camera, out var point))
            return null;
        var layout = TextLayout.Shared;
        Arrange(layout);
        var corner = Corner(layout.Size);
        foreach (ref readonly var line in layout.Lines)
        {
            var bottom = corner.Y - line.Baseline - line.Height * .3f;
            if (point.Y < bottom || point.Y > bottom + line.Height)
                continue;
            var left = LineStart(line);
            foreach (ref readonly var letter in layout.Letters.Slice(line.First, line.Count))
            {
                if (letter.Link is not null && point.X >= left + letter.X && point.X < left + letter.X + letter.Advance)
                    return letter.Link;
            }
        }
        return null;
    }

    // ---- For text fields: characters count without tags, places are in the space of the box ----

    /// <summary>Where the caret stands before a character, or behind the last one: lower end and height.</summary>
    public RectArea CaretAt(int character)
    {
        var layout = TextLayout.Shared;
        Arrange(layout);
        var top = Corner(layout.Size).Y;
        if (layout.Lines.Length == 0)
        {
            var height = TextLayout.LineHeight(Settings);
            var part = ownAlign.Part();
            return new RectArea(Area.X + ownMargin.Left + (Area.Width - Margins.X) * part.X, top - height, 0, height);
        }
        var (lineIndex, x) = (0, 0f);
        for (var i = 0; i < layout.Lines.Length; i++)
        {
            ref readonly var line = ref layout.Lines[i];
            foreach (ref readonly var letter in layout.Letters.Slice(line.First, line.Count))
            {
                if (letter.Source >= character)
                    return Caret(i, letter.X);
                // Behind a line break the next line begins.
                (lineIndex, x) = letter.Sign == '\n' ? (Math.Min(i + 1, layout.Lines.Length - 1), 0) : (i, letter.X + letter.Advance);
            }
        }
        return Caret(lineIndex, x);

        RectArea Caret(int index, float at)
        {
            ref readonly var line = ref TextLayout.Shared.Lines[index];
            return new RectArea(LineStart(line) + at, top - line.Baseline - Typeface.Bold.Descent * ownSize, 0, (Typeface.Bold.Ascent + Typeface.Bold.Descent) * ownSize);
        }
    }

    /// <summary>The character that a caret put at this place would stand before.</summary>
    public int CharacterAt(Vector2 place)
    {
        var layout = TextLayout.Shared;
        Arrange(layout);
        var top = Corner(layout.Size).Y;
        for (var i = 0; i < layout.Lines.Length; i++)
        {
            ref readonly var line = ref layout.Lines[i];
            top -= line.Height;
            if (place.Y < top && i < layout.Lines.Length - 1)
                continue;
            var left = LineStart(line);
            var behind = line.First < layout.Letters.Length ? layout.Letters[line.First].Source : ownText.Length;
            foreach (ref readonly var letter in layout.Letters.Slice(line.First, line.Count))
            {
                if (letter.Sign == '\n' || place.X < left + letter.X + letter.Advance / 2)
                    return letter.Source;
                behind = letter.Source + (letter.Source + 1 < ownText.Length && char.IsHighSurrogate(ownText[letter.Source]) ? 2 : 1);
            }
            return behind;
        }
        return 0;
    }

    // ---- Drawing ----

    protected override void BuildMesh(MeshBuilder mesh)
    {
        MeshIsDue?.Invoke();
        if (ownText.Length == 0)
            return;
        var layout = TextLayout.Shared;
        var shown = Arrange(layout);
        var last = LastShown(layout);
        var small = ownSwollen && shown < SmallSize;
        if (ownSwollen)
            Draw(mesh, layout, last, swell: .125f, drop: small ? .04f : .07f, ownOutline);
        if (layout.HasPictures)
            DrawPictures(mesh, layout, last);
        Draw(mesh, layout, last, ownSwollen ? small ? .015f : .025f : 0, 0, null);
    }

    private float Arrange(TextLayout layout)
    {
        var room = Vector2.Max(Area.Size - Margins, Vector2.Zero);
        var size = layout.Fit(ownText, Settings, room, ownSmallest, ownCutsEnd);
        if (ownWraps && ownAlign.Part().X == .5f)
            layout.Balance(ownText, Settings with { Size = size });
        return size;
    }

    /// <summary>The upper left corner of the whole text within the box.</summary>
    private Vector2 Corner(Vector2 textSize)
    {
        var area = Area;
        var part = ownAlign.Part();
        var height = area.Height - Margins.Y;
        return new Vector2(area.X + ownMargin.Left, area.Y + ownMargin.Bottom + textSize.Y + (height - textSize.Y) * part.Y);
    }

    private float LineStart(in TextLayout.Line line) =>
        Area.X + ownMargin.Left + (Area.Width - Margins.X - line.Width) * ownAlign.Part().X;

    private int LastShown(TextLayout layout)
    {
        var last = ownVisibleLetters;
        if (ownVisibleWords == int.MaxValue)
            return last;
        var words = 0;
        var inside = false;
        for (var i = 0; i < layout.Letters.Length; i++)
        {
            var isLetter = layout.Letters[i].Sign is not (' ' or '\n' or '\t');
            if (isLetter && !inside && ++words > ownVisibleWords)
                return Math.Min(last, i);
            inside = isLetter;
        }
        return last;
    }

    private void Draw(MeshBuilder mesh, TextLayout layout, int last, float swell, float drop, Colour? only)
    {
        var top = Corner(layout.Size).Y;
        var own = colour;
        foreach (ref readonly var line in layout.Lines)
        {
            var left = LineStart(line);
            var baseline = OnPixel(top - line.Baseline);
            for (var i = line.First; i < line.First + line.Count && i < last; i++)
            {
                ref readonly var letter = ref layout.Letters[i];
                if (letter.Letter < 0 || letter.Face[letter.Letter].Width == 0)
                    continue;
                var paint = only ?? letter.Colour ?? own;
                paint = paint.WithAlpha(paint.A * letter.Alpha * (only is null ? 1 : own.A));
                // Only one weight is baked for Asian letters, a bold one, and their many strokes would run together if they swelled.
                var grown = only is not null || letter.Face.Kind != VertexKind.AsianLetter ? swell : letter.Weight == Weight.Medium ? -.012f : 0;
                DrawLetter(mesh, letter, new Vector2(left + letter.X, baseline), grown, drop, paint.ToBytes());
            }
        }
    }

    private static void DrawLetter(MeshBuilder mesh, in TextLayout.Placed placed, Vector2 at, float swell, float drop, uint paint)
    {
        var face = placed.Face;
        ref readonly var letter = ref face[placed.Letter];
        var scale = placed.Size / face.PixelsPerEm;
        // The stored field reaches further than most looks need; less to fill is quicker to draw.
        var spare = Math.Max(0, MathF.Floor((Typeface.Reach - Math.Max(swell, 0)) * face.PixelsPerEm - 2));
        var fall = drop * face.PixelsPerEm;
        float x0 = letter.Left + spare, x1 = letter.Left + letter.Width - spare;
        float y0 = letter.Top + spare, y1 = letter.Top + letter.Height - spare + fall;
        var place = new Vector4(letter.X + spare, letter.Y + spare, letter.X + letter.Width - spare, letter.Y + letter.Height - spare + fall) / new Vector4(face.PageSize, face.PageSize.X, face.PageSize.Y);
        mesh.Kind = face.Kind;
        var (first, second) = ((byte)Math.Clamp((swell + .05f) * 1020 + .5f, 0, 255), (byte)Math.Clamp(drop * 1020 + .5f, 0, 255));
        var lean = placed.Italic ? .2f : 0;
        float top = -y0 * scale, bottom = -y1 * scale;
        var corner = mesh.Add(at + new Vector2(x0 * scale + bottom * lean, bottom), paint, new(place.X, place.W), first, second);
        mesh.Add(at + new Vector2(x0 * scale + top * lean, top), paint, new(place.X, place.Y), first, second);
        mesh.Add(at + new Vector2(x1 * scale + top * lean, top), paint, new(place.Z, place.Y), first, second);
        mesh.Add(at + new Vector2(x1 * scale + bottom * lean, bottom), paint, new(place.Z, place.W), first, second);
        mesh.Quad(corner, corner + 1, corner + 2, corner + 3);
    }

    private void DrawPictures(MeshBuilder mesh, TextLayout layout, int last)
    {
        var top = Corner(layout.Size).Y;
        foreach (ref readonly var line in layout.Lines)
        {
            for (var i = line.First; i < line.First + line.Count && i < last; i++)
            {
                ref readonly var letter = ref layout.Letters[i];
                if (letter.Sprite is not { } sprite)
                    continue;
                var height = letter.Size * 1.2f;
                var middle = OnPixel(top - line.Baseline) + Typeface.Bold.CapHeight * letter.Size / 2;
                var drawn = sprite.ForDensity(height * PixelsPerUnit / Math.Max(1, sprite.Size.Y));
                mesh.Use(drawn);
                PictureMesh.Plain(mesh, new RectArea(LineStart(line) + letter.X, middle - height / 2, letter.Advance - TextLayout.PictureGap * letter.Size, height), drawn, Colour.White.WithAlpha(colour.A * letter.Alpha));
            }
        }
    }

    /// <summary>Letters stand on whole pixels; counted from the box's lower edge, which does so, too.</summary>
    private float OnPixel(float y)
    {
        if (!StandsOnPixels)
            return y;
        var bottom = Area.Y;
        return bottom + MathF.Round((y - bottom) * PixelsPerUnit) / PixelsPerUnit;
    }

    private void SetAndMeasure<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        wishFor = float.NaN;
        LayoutIsStale?.Invoke();
        MarkVertices();
        MarkLayout();
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkVertices();
    }
}

/// <summary>The ordinary text.</summary>
public class Label : TextGraphic;

/// <summary>The same text under a second name: game code binds the two kinds separately and looks them up by it.</summary>
public class PlainLabel : TextGraphic;

/// <summary>A text that stands in the world, on a sign or over a door: its box and its size are in units of the world.</summary>
public class WorldText : Label
{
    protected override void CreateHook()
    {
        // The sheet it is written on, unless it shares one with others.
        if (Canvas.Of(Object) == null)
            Object.Add(new Canvas { mode = CanvasMode.World, canBeHidden = true });
    }
}

/// <summary>Makes the links of the text beside it work.</summary>
public class TextLinks : Component, IPointerClick
{
    /// <summary>Tells the id of the link that was pressed.</summary>
    public event Action<string>? LinkIsPressed;

    protected override void CreateHook()
    {
        if (Object.Get<TextGraphic>() is { } text)
            text.takesPointers = true;
    }

    public void OnPointerClick(Pointer pointer)
    {
        if (Object.Get<TextGraphic>() is { } text && text.LinkAt(pointer.Position, Canvas.Of(Object)?.ViewCamera) is { } link)
            LinkIsPressed?.Invoke(link);
    }
}
