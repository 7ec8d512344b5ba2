using Engine;
using Halvik.Ui;
using static Content.Shapes;

namespace Content.Store;

/// <summary>What is sold, as little still lives. The design sheets name some of them.</summary>
public static class OfferArt
{
    private const float Width = 300, Height = 210;

    /// <summary>Icons from back to front: size, and place from the middle.</summary>
    private static readonly (string Name, (string Icon, float Size, float X, float Y)[] Things)[] arts =
    [
        ("offer_starter", [("gems", 120, -94, 14), ("coins", 110, 96, -2), ("chest", 164, 0, 0)]),
        ("offer_gems", [("gems", 104, -100, 30), ("gems", 104, 100, 30), ("gem", 84, 0, 74), ("gem", 66, -112, -48), ("gem", 66, 112, -48), ("chest", 140, 0, -22)]),
        ("offer_mma", [("star", 64, -112, 46), ("star", 64, 112, 46), ("gems", 92, 104, -42), ("dumb-bell", 92, -104, -42), ("glove", 156, 0, 0)]),
        ("offer_customise", [("helmet", 100, -104, 24), ("flag", 100, 104, 24), ("paint", 150, 0, -8)]),
    ];

    public static void Register()
    {
        foreach (var (name, things) in arts)
            Host.Resources.Register(name, () => Build(things));
    }

    public static Box Of(string name) => Build(Array.Find(arts, art => art.Name == name).Things);

    public static Box Build(params (string Icon, float Size, float X, float Y)[] things) => new("Art", Rect.Centre(Width, Height))
    {
        things.Select(thing => Icon(thing.Icon, Rect.Centre(thing.Size, thing.Size, thing.X, thing.Y))),
    };

    /// <summary>Shows a still life as large as its place allows.</summary>
    public static Box Shown(Box art, Rect place) => new("Shown", place) { art, new Fitted { drawing = art } };

    /// <summary>The same, where the game says which.</summary>
    public static Box Shown(UiDataStorageNodePrefab art, Rect place) => Shown(new Box("Chosen", Rect.Centre(Width, Height)) { new UiPrefabPopulator { prefabData = art } }, place);

    /// <summary>A picture with the amount below it, or beside it where the chip is low. Hidden without an amount.</summary>
    public static Box Chip(string icon, UiDataStorageNodeNumberText amount, float width = 128, float height = 96)
    {
        var isLow = height < width / 2;
        var picture = height * (isLow ? .7f : .55f);
        var chip = new Box("Chip " + icon, Rect.Centre(width, height))
        {
            Plate("chip", Colour.White), Icon(icon, isLow ? Rect.Left(8, picture, picture) : Rect.TopCentre(picture, picture, 6)),
            Bound.Text(amount, isLow ? Rect.Fill(picture + 12, 0, 8, 4) : Rect.Bottom(height * .36f, 6, 4), 24, align: Align.Centre).Shrinking(),
        };
        return new Box("Place of " + icon, Rect.Centre(width, height)) { chip, new UnlessNothing { amount = amount, part = chip } };
    }

    /// <summary>Hides a chip without content. What is left moves to the middle.</summary>
    private sealed class UnlessNothing : Component
    {
        [Needed] public UiDataStorageNodeNumberText amount = null!;
        [Needed] public SceneObject part = null!;

        private readonly LayoutElement place = new();

        protected override void CreateHook() => Object.Add(place);

        protected override void LateFrameHook()
        {
            var isShown = amount.number > 0;
            if (part.Active == isShown)
                return;
            part.Active = isShown;
            place.ignoresLayout = !isShown;
        }
    }
}
