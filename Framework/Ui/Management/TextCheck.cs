using System.Numerics;
using Engine;
using Halvik.Localisation;

namespace Halvik.Ui;

/// <summary>Finds texts that a player can't read: those that end in dots, those that lie on one another, and keys without a text.</summary>
public static class TextCheck
{
    /// <summary>Of a line's height: empty room above and below its letters.</summary>
    private const float Spare = .22f;

    private const float Faint = .1f, Dim = .5f, Solid = .9f;

    private sealed record Shown(TextGraphic Text, Vector2[] Corners, RectArea Area);

    /// <summary>Looks over what is on the screen right now of a panel, or of any other tree. Each problem names panel, object and text.</summary>
    public static List<string> Problems(string panel, SceneObject root)
    {
        var problems = new List<string>();
        var texts = new List<Shown>();
        Look(panel, root, new RectArea(Vector2.Zero, Host.Drawing.ScreenSize), texts, problems);
        return problems;
    }

    /// <summary>In the order of drawing, so that a plate hides the texts that it covers.</summary>
    private static void Look(string panel, SceneObject at, RectArea view, List<Shown> texts, List<string> problems)
    {
        if (!at.Active)
            return;
        if (at.Transform.Live is BoxTransform box)
        {
            var alpha = CanvasGroup.AlphaOf(at);
            if (alpha < Faint)
                return;
            var place = Bounds(Corners(box, box.Area));
            if (at.Get<BoxMask>().Live is { ActiveAndEnabled: true })
                view = Common(view, place);
            foreach (var graphic in at.Components.OfType<Graphic>())
            {
                if (!graphic.ActiveAndEnabled || graphic.colour.A < Faint)
                    continue;
                if (graphic.Live is TextGraphic { text.Length: > 0 } text)
                    Add(panel, text, view, texts, problems);
                else if (graphic.Live is Picture { style: not PictureStyle.Filled })
                    Cover(place, graphic.colour.A * alpha, texts);
            }
        }
        foreach (var child in at.Children)
            Look(panel, child, view, texts, problems);
    }

    private static void Add(string panel, TextGraphic text, RectArea view, List<Shown> texts, List<string> problems)
    {
        var letters = text.ShownArea;
        var inset = Math.Min(letters.Height, text.ShownSize) * Spare;
        var corners = Corners((BoxTransform)text.Transform, new RectArea(letters.X, letters.Y + inset, letters.Width, letters.Height - inset * 2));
        var area = Common(view, Bounds(corners));
        if (area.Width <= 1 || area.Height <= 1)
            return;
        if (text.text.Contains(LocalisationHelper.Prefix, StringComparison.Ordinal))
            problems.Add($"{panel}: '{text.Path}' shows a key in place of its text: \"{text.text}\".");
        if (text.IsCut)
            problems.Add($"{panel}: '{text.Path}' has no room for \"{text.text}\", which ends in dots.");
        foreach (var other in texts)
        {
            var shared = Common(area, other.Area);
            if (shared.Width > 1 && shared.Height > 1 && !AreApart(corners, other.Corners) && !AreApart(other.Corners, corners))
                problems.Add($"{panel}: '{text.Path}' with \"{text.text}\" lies on '{other.Text.Path}' with \"{other.Text.text}\".");
        }
        texts.Add(new Shown(text, corners, area));
    }

    /// <summary>Behind a popup everything is dimmed, and nobody reads there.</summary>
    private static bool CoversScreen(RectArea place) => place.Width >= Host.Drawing.ScreenSize.X - 1 && place.Height >= Host.Drawing.ScreenSize.Y - 1;

    private static void Cover(RectArea plate, float density, List<Shown> texts)
    {
        if (density > Solid)
            texts.RemoveAll(text => Common(plate, text.Area) is var hidden && hidden.Width >= text.Area.Width - 1 && hidden.Height >= text.Area.Height - 1);
        else if (density > Dim && CoversScreen(plate))
            texts.Clear();
    }

    /// <summary>Whether a side of the first one parts both, however they are turned.</summary>
    private static bool AreApart(Vector2[] one, Vector2[] other)
    {
        for (var i = 0; i < one.Length; i++)
        {
            var side = one[(i + 1) % one.Length] - one[i];
            var across = new Vector2(side.Y, -side.X);
            if (one.Max(corner => Vector2.Dot(corner, across)) <= other.Min(corner => Vector2.Dot(corner, across)))
                return true;
        }
        return false;
    }

    private static Vector2[] Corners(BoxTransform box, RectArea area)
    {
        Vector2[] corners = [area.Minimum, new(area.Maximum.X, area.Minimum.Y), area.Maximum, new(area.Minimum.X, area.Maximum.Y)];
        return [.. corners.Select(corner => Vector3.Transform(new Vector3(corner, 0), box.Matrix).AsVector2())];
    }

    private static RectArea Bounds(Vector2[] corners) => RectArea.Between(corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));

    private static RectArea Common(RectArea one, RectArea other)
    {
        var low = Vector2.Max(one.Minimum, other.Minimum);
        return RectArea.Between(low, Vector2.Max(low, Vector2.Min(one.Maximum, other.Maximum)));
    }
}
