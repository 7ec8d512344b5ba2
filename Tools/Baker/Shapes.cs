/*
 * Describes the stretchable and fixed pictures of the interface as drawing actions, measured in
 * units with the origin at the element's upper left corner. The constructor fills All through Add,
 * and nothing is drawn until Pages runs each Draw on the shared page. Pages has by then scaled the
 * canvas, moved it by Beyond, clipped it to the picture and saved its state, so an action may
 * leave a clip or a shift behind. Most shapes are layers painted from back to front with Rounded
 * and Fill, so the order of the calls decides what stays visible.
 */
using SkiaSharp;

namespace Baker;

/// <summary>
/// Plates, pills, tabs and the like. None has a colour of its own: red stands for white, green for the colour an element gives it,
/// blue for ink and black for the face, which runs from a lighter colour at the top to the plain one. Overlapping and smooth edges
/// mix these exactly as they would mix real colours, so one picture serves every theme.
/// </summary>
public sealed class Shapes
{
    /// <summary>
    /// Channels are shares of a mix. The opaque mixed colours here add up to 1, so that nothing is
    /// left over for the black that stands for the face; keep to this when adding one.
    /// </summary>
    private static readonly SKColorF own = new(0, 1, 0), ink = new(0, 0, 1), front = new(0, 0, 0);
    /// <summary>
    /// The rim is the element's colour darkened with ink, the bevel the same colour lightened with
    /// white. Only the shade lets the ground show through.
    /// </summary>
    private static readonly SKColorF rim = new(0, .7f, .3f), bevel = new(.45f, .55f, 0), shade = new(0, 0, 1, .28f);

    /// <summary>
    /// Pages scales the canvas by this and writes it beside each shape in sprites.txt. A button of
    /// 44 by 54 units with 4 of shadow becomes 88 by 116 pixels.
    /// </summary>
    public const int PixelsPerUnit = 2;

    /// <summary>Border: what never stretches. Beyond: how far the picture reaches past its element. Both left, bottom, right, top.</summary>
    public sealed record Shape(string Name, float Width, float Height, float[] Border, float[] Beyond, Action<SKCanvas> Draw, float FaceTop = 0, float FaceBottom = 0, bool Tinted = true);

    /// <summary>
    /// The order here is also the order of the shapes' lines in sprites.txt.
    /// </summary>
    public readonly List<Shape> All = [];

    public Shapes()
    {
        Plate("button", radius: 20, border: 4, lip: 7, edge: 3, shadow: 4);
        // Pressed, the lip shrinks from 7 to 2 and the shadow goes, so this picture is 49 units
        // high where the raised one has 54.
        Plate("button-down", radius: 20, border: 4, lip: 2, edge: 3, shadow: 0);
        Plate("tile", radius: 24, border: 4, lip: 7, edge: 3, shadow: 4);
        Plate("tile-down", radius: 24, border: 4, lip: 2, edge: 3, shadow: 0);
        Plate("small-button", radius: 12, border: 3, lip: 4, edge: 2, shadow: 0);
        Plate("card", radius: 20, border: 4, lip: 5, edge: 0, shadow: 4);
        Plate("chip", radius: 14, border: 3, lip: 0, edge: 0, shadow: 0);
        IconTile();
        Plate("tag", radius: 5, border: 3, lip: 0, edge: 0, shadow: 0);
        Plate("popup", radius: 32, border: 5, lip: 8, edge: 0, shadow: 8);
        Pill("pill", height: 52, border: 4);
        Pill("counter", height: 40, border: 3);
        Pill("bar", height: 32, border: 4);
        Pill("badge", height: 32, border: 3);
        // Half a unit is fine here, as 2.5 units make 5 whole pixels.
        Pill("timer", height: 30, border: 2.5f);
        Plate("frame", radius: 20, border: 4, lip: 0, edge: 0, shadow: 0, hollow: true);
        Round("round-8", 8);
        Round("round-16", 16);
        Round("round-28", 28);
        Header();
        Bar();
        Tab();
        Switch();
        Circles();
        Strip();
        Pointers();
        Uniform();
    }

    /// <summary>
    /// Width and height leave out what reaches beyond; Pages adds that and cuts off whatever is
    /// drawn outside. A shape that paints with the front colour must also pass its face range,
    /// while the others leave both at 0.
    /// </summary>
    private void Add(string name, float width, float height, float[] border, float[] beyond, Action<SKCanvas> draw, float faceTop = 0, float faceBottom = 0) =>
        All.Add(new Shape(name, width, height, border, beyond, draw, faceTop, faceBottom));

    private void Plate(string name, float radius, float border, float lip, float edge, float shadow, bool gradient = false, bool hollow = false)
    {
        // A bevel lies around a face, so an edge above 0 always brings the gradient with it.
        gradient |= edge > 0;
        // The borders hold the corners and one unit more, with the edge above and the lip below,
        // so none of these stretch. That leaves 2 units in the middle each way: a button has 21 +
        // 2 + 21 across and 24 + 2 + 28 down.
        float side = radius + 1, top = radius + edge + 1, bottom = radius + lip + 1;
        float width = side * 2 + 2, height = top + bottom + 2;
        Add(name, width, height, [side, bottom, side, top], [0, shadow, 0, 0], canvas =>
        {
            // The same outline moved down, drawn first, so that only the part below the plate
            // shows. The reach beyond at the bottom equals this shift, or the shadow would be cut
            // off.
            if (shadow > 0)
                Fill(canvas, Rounded(0, shadow, width, height, radius), shade);
            if (hollow)
            {
                // With the even-odd rule the inner outline cuts a hole into the outer one, so the
                // middle stays clear and shows what lies behind the frame.
                using var ring = new SKPath { FillType = SKPathFillType.EvenOdd };
                ring.AddRoundRect(Rounded(0, 0, width, height, radius));
                ring.AddRoundRect(Rounded(border, border, width - 2 * border, height - 2 * border, radius - border));
                Fill(canvas, ring, ink);
                return;
            }
            Fill(canvas, Rounded(0, 0, width, height, radius), ink);
            // Taking the border off the radius keeps both curves parallel, so the border is as
            // wide in the corners as along the sides.
            var inner = radius - border;
            float innerWidth = width - 2 * border, innerHeight = height - 2 * border;
            if (lip > 0)
                Fill(canvas, Rounded(border, border, innerWidth, innerHeight, inner), rim);
            // The face is shorter by the lip, which leaves the rim visible below it. On a button
            // it runs from 4 to 43, the rim on to 50.
            var face = Rounded(border, border, innerWidth, innerHeight - lip, inner);
            Fill(canvas, face, edge > 0 ? bevel : gradient ? front : own);
            if (edge <= 0)
                return;
            canvas.Save();
            canvas.ClipRoundRect(face, SKClipOperation.Intersect, true);
            // Starts lower by the edge, so that a crescent of bevel remains at the top. The 40
            // extra units push its lower end out of the clip, which alone shapes the bottom of the
            // face.
            Fill(canvas, Rounded(border, border + edge, innerWidth, innerHeight + 40, inner), front);
            // The face range is the distance from the element's top and bottom to the face: 4 and
            // 4 + 7 = 11 for a button.
            canvas.Restore();
        }, gradient ? border : 0, gradient ? border + lip : 0);
    }

    /// <summary>Round ends. Each stands at its own height, where its border is as wide as drawn; other heights scale it.</summary>
    private void Pill(string name, float height, float border)
    {
        // Two radii make up the full height, so only the 2 units in the middle of the width are
        // left to stretch.
        var radius = height / 2;
        Add(name, height + 2, height, [radius, radius, radius, radius], [0, 0, 0, 0], canvas =>
        {
            Fill(canvas, Rounded(0, 0, height + 2, height, radius), ink);
            Fill(canvas, Rounded(border, border, height + 2 - 2 * border, height - 2 * border, radius - border), own);
        });
    }

    /// <summary>Plain rounded colour without a border.</summary>
    private void Round(string name, float radius)
    {
        // Radius 8 gives a square of 20 with borders of 9, which leaves 2 units to stretch each
        // way.
        var size = radius * 2 + 4;
        Add(name, size, size, [radius + 1, radius + 1, radius + 1, radius + 1], [0, 0, 0, 0], canvas => Fill(canvas, Rounded(0, 0, size, size, radius), own));
    }

    /// <summary>The coloured head of a popup: lies inside its border, 72 high and a line.</summary>
    private void Header() => Add("popup-header", 60, 77, [28, 38, 28, 38], [0, 0, 0, 0], canvas =>
    {
        using var shape = new SKRoundRect();
        // Radii run clockwise from the upper left. 27 is the popup's radius of 32 less its border
        // of 5, so the head fits inside that border; below, it meets the popup's body with square
        // corners.
        shape.SetRectRadii(new SKRect(0, 0, 60, 77), [new(27, 27), new(27, 27), default, default]);
        canvas.ClipRoundRect(shape, SKClipOperation.Intersect, true);
        Fill(canvas, new SKRoundRect(new SKRect(0, 0, 60, 77)), own);
        // The lighter upper half ends at 36, inside the top border of 38, so its edge stays in
        // place when the head is stretched.
        Fill(canvas, new SKRoundRect(new SKRect(0, 0, 60, 36)), new SKColorF(.16f, .84f, 0));
        Fill(canvas, new SKRoundRect(new SKRect(0, 72, 60, 77)), ink);
    });

    /// <summary>What fills a bar: round ends, a gloss line near the top.</summary>
    private void Bar() => Add("bar-fill", 32, 24, [13, 11, 13, 12], [0, 0, 0, 0], canvas =>
    {
        Fill(canvas, Rounded(0, 0, 32, 24, 12), front);
        // The gloss runs from 8 to 24, and its round ends lie in the side borders of 13, so only
        // its straight middle grows with the bar.
        Fill(canvas, Rounded(8, 4, 16, 3, 1.5f), new SKColorF(.5f, .5f, 0));
    }, 0, 0.01f);

    /// <summary>Light from the upper left falls on it, so it is scaled as a whole instead of being stretched.</summary>
    private void IconTile() => Add("icon-tile", 84, 84, [0, 0, 0, 0], [0, 0, 0, 0], canvas =>
    {
        Fill(canvas, Rounded(0, 0, 84, 84, 16), ink);
        Fill(canvas, Rounded(3, 3, 78, 78, 13), own);
        // Keeps the light off the ink border, since its polygon spans the whole tile. Its lower
        // edge slants from 52 at the left to 36 at the right.
        canvas.ClipRoundRect(Rounded(3, 3, 78, 78, 13), SKClipOperation.Intersect, true);
        using var light = new SKPath();
        light.AddPoly([new SKPoint(0, 0), new SKPoint(84, 0), new SKPoint(84, 36), new SKPoint(0, 52)]);
        Fill(canvas, light, new SKColorF(.24f, .76f, 0));
    });

    /// <summary>The body of a toy soldier; the head is an icon.</summary>
    private void Uniform() => Add("uniform", 60, 48, [0, 0, 0, 0], [0, 0, 0, 0], canvas =>
    {
        // The arms come first, so that the body, from 9 to 51, covers their inner sides and they
        // seem to hang behind it.
        foreach (var arm in (ReadOnlySpan<float>)[0, 40])
        {
            Fill(canvas, Rounded(arm, 4, 20, 28, 10), ink);
            Fill(canvas, Rounded(arm + 4, 8, 12, 20, 6), new SKColorF(0, .85f, .15f));
        }
        Fill(canvas, Rounded(9, 0, 42, 48, 14), ink);
        Fill(canvas, Rounded(13, 4, 34, 40, 10), own);
        // The belt spans 13 to 47, just the width of the body's coloured part.
        Fill(canvas, new SKRoundRect(new SKRect(13, 25, 47, 32)), new SKColorF(0, .55f, .45f));
    });

    private void Tab()
    {
        Add("tab", 46, 64, [22, 6, 22, 24], [0, 0, 0, 0], canvas =>
        {
            using var outside = new SKRoundRect();
            outside.SetRectRadii(new SKRect(0, 0, 46, 64), [new(20, 20), new(20, 20), default, default]);
            using var inside = new SKRoundRect();
            // Reaches down to 64 like the outside, so the tab has no border at the bottom and is
            // open to what lies below.
            inside.SetRectRadii(new SKRect(4, 4, 42, 64), [new(16, 16), new(16, 16), default, default]);
            Fill(canvas, outside, ink);
            Fill(canvas, inside, own);
        });
    }

    private void Switch()
    {
        Add("switch", 96, 52, [28, 25, 28, 25], [0, 0, 0, 0], canvas =>
        {
            Fill(canvas, Rounded(0, 0, 96, 52, 26), ink);
            Fill(canvas, Rounded(4, 4, 88, 44, 22), own);
            // A darker band along the top makes the track look sunken.
            Fill(canvas, Rounded(20, 8, 56, 8, 4), new SKColorF(0, .82f, .18f));
        });
        Add("knob", 52, 52, [0, 0, 0, 0], [0, 0, 0, 0], canvas =>
        {
            Fill(canvas, Rounded(0, 0, 52, 52, 26), ink);
            var face = Rounded(4, 4, 44, 44, 22);
            Fill(canvas, face, new SKColorF(0, .86f, .14f));
            canvas.ClipRoundRect(face, SKClipOperation.Intersect, true);
            // The plain colour lies 4 higher than the darker face and is clipped to it, so a dark
            // crescent stays along the bottom.
            Fill(canvas, Rounded(4, 0, 44, 44, 22), own);
        });
    }

    private void Circles()
    {
        Add("circle", 128, 128, [0, 0, 0, 0], [0, 0, 0, 0], canvas => Fill(canvas, Rounded(0, 0, 128, 128, 64), own));
        Add("disc", 96, 96, [0, 0, 0, 0], [0, 4, 0, 0], canvas =>
        {
            Fill(canvas, Rounded(0, 4, 96, 96, 48), shade);
            Fill(canvas, Rounded(0, 0, 96, 96, 48), ink);
            Fill(canvas, Rounded(4, 4, 88, 88, 44), own);
        });
        // A filled ring lies on its track; both take their share by a radial fill.
        Add("ring", 96, 96, [0, 0, 0, 0], [0, 0, 0, 0], canvas => Ring(canvas, 96, 12));
        Add("thin-ring", 96, 96, [0, 0, 0, 0], [0, 0, 0, 0], canvas => Ring(canvas, 96, 8));
        Add("glow", 96, 96, [0, 0, 0, 0], [0, 0, 0, 0], canvas =>
        {
            // Each stop keeps its full green and only the alpha falls, so the fade never turns
            // towards black, which would count as face. It reaches 0 at 48, the circle's radius,
            // and leaves no visible rim.
            using var light = SKShader.CreateRadialGradient(new SKPoint(48, 48), 48,
                [own, new SKColorF(0, 1, 0, .55f), new SKColorF(0, 1, 0, .16f), new SKColorF(0, 1, 0, 0)], SKColorSpace.CreateSrgb(), [0, .3f, .65f, 1], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = light, IsAntialias = true };
            canvas.DrawCircle(48, 48, 48, paint);
        });
        Add("dot", 22, 22, [0, 0, 0, 0], [0, 0, 0, 0], canvas =>
        {
            Fill(canvas, Rounded(0, 0, 22, 22, 11), ink);
            Fill(canvas, Rounded(3, 3, 16, 16, 8), own);
        });
        Add("rivet", 12, 12, [0, 0, 0, 0], [0, 0, 0, 0], canvas =>
        {
            Fill(canvas, Rounded(0, 0, 12, 12, 6), new SKColorF(0, .5f, .5f));
            // One unit from the upper left but two from the lower right, so the dark side is wider
            // there, as if lit from above.
            Fill(canvas, Rounded(1, 1, 9, 9, 4.5f), new SKColorF(.4f, .6f, 0));
        });
    }

    /// <summary>
    /// Both outlines share a centre, and the even-odd rule leaves the band between them. Size 96
    /// and thickness 12 give a hole 72 wide with radius 36.
    /// </summary>
    private static void Ring(SKCanvas canvas, float size, float thick)
    {
        using var ring = new SKPath { FillType = SKPathFillType.EvenOdd };
        ring.AddRoundRect(Rounded(0, 0, size, size, size / 2));
        ring.AddRoundRect(Rounded(thick, thick, size - 2 * thick, size - 2 * thick, size / 2 - thick));
        Fill(canvas, ring, own);
    }

    /// <summary>The strip along the top of the screen and the notch in its middle that holds the coins.</summary>
    private void Strip()
    {
        Add("strip", 16, 56, [4, 10, 4, 8], [0, 4, 0, 0], canvas =>
        {
            Fill(canvas, new SKRoundRect(new SKRect(0, 4, 16, 60)), shade);
            Fill(canvas, new SKRoundRect(new SKRect(0, 0, 16, 56)), ink);
            // Ends at 52 and so leaves 4 units of ink as the lower line, the same 4 that are
            // passed as the face's distance from the bottom.
            Fill(canvas, new SKRoundRect(new SKRect(0, 0, 16, 52)), front);
            Fill(canvas, new SKRoundRect(new SKRect(0, 0, 16, 3)), new SKColorF(.3f, .7f, 0));
        }, 0, 4);
        Add("notch", 120, 80, [50, 38, 50, 38], [0, 4, 0, 0], canvas =>
        {
            using var outside = Trapezium(120, 80, 20, 18);
            using var inside = Trapezium(120, 80, 20, 18, inset: 4);
            canvas.Save();
            canvas.Translate(0, 4);
            // The clip is set after the shift, so it begins at 56 on the picture, the height of
            // the strip. The notch casts its shadow only below the strip and not onto it.
            canvas.ClipRect(new SKRect(0, 52, 120, 90));
            Fill(canvas, outside, shade);
            canvas.Restore();
            Fill(canvas, outside, ink);
            Fill(canvas, inside, rim);
            // This clip stays where it is while the canvas moves. The face is then drawn 6 higher,
            // which bares a lip of rim above the 4 of ink: together the 10 of the face range.
            canvas.ClipPath(inside, SKClipOperation.Intersect, true);
            canvas.Translate(0, -6);
            Fill(canvas, inside, front);
            canvas.Translate(0, 6);
            // The raised face is narrower at each height and bares slivers of rim at the slanted
            // sides; this covers them in the top 6 units.
            Fill(canvas, new SKRoundRect(new SKRect(0, 0, 120, 6)), front);
        }, 0, 10);
    }

    /// <summary>
    /// The path starts at -1, so its upper edge lies outside the picture and leaves no soft line.
    /// The factor for the sides fits a slant of 20 on a height of 80, where the root of 1 + 1/16 is
    /// about 1.03; another slope needs another factor. The caller disposes of the path.
    /// </summary>
    private static SKPath Trapezium(float width, float height, float slant, float radius, float inset = 0)
    {
        // Along the slanted sides the border keeps its width.
        var side = inset * 1.03f;
        var path = new SKPath();
        path.MoveTo(side, -1);
        path.ArcTo(new SKPoint(slant + side, height - inset), new SKPoint(width / 2, height - inset), radius - inset);
        path.ArcTo(new SKPoint(width - slant - side, height - inset), new SKPoint(width - side, -1), radius - inset);
        path.LineTo(width - side, -1);
        path.Close();
        return path;
    }

    private void Pointers()
    {
        Add("pointer", 72, 76, [0, 0, 0, 0], [0, 0, 0, 0], canvas =>
        {
            using var outside = new SKPath();
            outside.AddPoly([new SKPoint(4, 4), new SKPoint(68, 4), new SKPoint(36, 70)]);
            // Half of the stroke's 8 units lies outside the triangle, so corners at 4 and 68 just
            // fill the width of 72. The round joins soften the tips.
            using var line = new SKPaint { ColorF = ink, IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 8, StrokeJoin = SKStrokeJoin.Round };
            canvas.DrawPath(outside, line);
            using var inside = new SKPath();
            inside.AddPoly([new SKPoint(10, 8), new SKPoint(62, 8), new SKPoint(36, 62)]);
            Fill(canvas, inside, own);
        });
        Add("burst", 112, 112, [0, 0, 0, 0], [0, 0, 0, 0], canvas =>
        {
            using var star = new SKPath();
            // 36 corners, 10 degrees apart and clockwise from the top, in turn far out and nearer
            // in, make 18 spikes. The first lies at (56, 4); with half the stroke the spikes reach
            // 55.5 of the 56 units available.
            star.AddPoly([.. Enumerable.Range(0, 36).Select(i =>
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 18);
                var far = i % 2 == 0 ? 52f : 43f;
                return new SKPoint(56 + sin * far, 56 - cos * far);
            })]);
            using var line = new SKPaint { ColorF = ink, IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 7, StrokeJoin = SKStrokeJoin.Round };
            canvas.DrawPath(star, line);
            // Covers the inner half of the stroke, so 3.5 units of ink remain outside.
            Fill(canvas, star, own);
        });
        // Hazard tape repeats along its length.
        Add("tape", 32, 16, [0, 0, 0, 0], [0, 0, 0, 0], canvas =>
        {
            canvas.ClipRect(new SKRect(0, 0, 32, 16));
            Fill(canvas, new SKRoundRect(new SKRect(0, 0, 32, 16)), own);
            // Stripes start 32 apart, the width of the picture, so the right end runs on into the
            // left end of the next copy. The stripe from 0 crosses the whole picture; its
            // neighbours only touch two corners.
            for (var x = -32; x < 48; x += 32)
            {
                using var stripe = new SKPath();
                stripe.AddPoly([new SKPoint(x, 16), new SKPoint(x + 16, 16), new SKPoint(x + 32, 0), new SKPoint(x + 16, 0)]);
                Fill(canvas, stripe, ink);
            }
        });
        // Clear fills just the clip that Pages has set and softens no edge, so each pixel is the
        // pure colour.
        Add("white", 4, 4, [0, 0, 0, 0], [0, 0, 0, 0], canvas => canvas.Clear(own));
    }

    /// <summary>
    /// Takes a width and a height, while SKRect itself takes the right and bottom edges; mind which
    /// of the two a call uses.
    /// </summary>
    private static SKRoundRect Rounded(float x, float y, float width, float height, float radius) => new(new SKRect(x, y, x + width, y + height), radius);

    /// <summary>
    /// Paints over what is there: opaque colours replace it, and the soft edges blend the two.
    /// </summary>
    private static void Fill(SKCanvas canvas, SKRoundRect shape, SKColorF colour)
    {
        using var paint = new SKPaint { ColorF = colour, IsAntialias = true };
        canvas.DrawRoundRect(shape, paint);
    }

    private static void Fill(SKCanvas canvas, SKPath shape, SKColorF colour)
    {
        using var paint = new SKPaint { ColorF = colour, IsAntialias = true };
        canvas.DrawPath(shape, paint);
    }
}
