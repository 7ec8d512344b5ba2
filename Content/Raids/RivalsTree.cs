/*
 * Lays the rivals' islets out on the map in staggered rows and adds a plate with the number of
 * special troops. Islets makes one islet for each of PVPManager.Places and hands their box out to
 * the caller. Each islet gives its words and its animator to a RaidPlayerUI, and all share one
 * controller that shows or hides the shield bubble. The plate is hidden by WholeOrGone whenever it
 * doesn't fit into the scrolled view.
 */
using System.Numerics;
using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>The rivals' islets on the world map, and how many special troops are at home.</summary>
public static class RivalsTree
{
    private const float Apart = 122, Down = 126;

    /// <summary>Rows of five and four take turns.</summary>
    private const int TwoRows = 9, LongRow = 5;

    /// <summary>
    /// Middle of the first islet as drawn on the page, before BelowTheCross is added.
    /// </summary>
    private static readonly Vector2 first = new(1446, 168);

    /// <summary>In narrow windows the map's cross lies over the upper right corner.</summary>
    private const float BelowTheCross = 30;

    /// <summary>
    /// Its x is the middle islet of a long row: 1446 + 2 * 122.
    /// </summary>
    public static readonly Vector2 Middle = new(1690, 370);

    /// <summary>With the plate of the player's troops in sight, also in narrow windows.</summary>
    public static readonly Vector2 West = new(1594, 520);

    private static readonly AnimatorController shield = Bubble();

    public static SceneObject Islets(out Box islets)
    {
        RegisterIcons();
        islets = new Box("Islets") { Enumerable.Range(0, PVPManager.Places).Select(Islet) };
        return new Box("Rivals")
        {
            islets,
            new Box("Special troops", Rect.TopLeft(1346, 522, 84, 88))
            {
                new Box("Whole")
                {
                    new PopIn(), Plate("tile", Colours.Slate), Icon("goggles", Rect.TopCentre(50, 50, 6)),
                    Title("", Rect.Bottom(28, 6, 4), out var number, 24, Colours.Gold), new TroopsAtHome { number = number },
                }.As(out var whole),
                new WholeOrGone { part = whole },
            }.As(out var plate),
            new WithRaids { part = plate },
        };
    }

    private static Box Islet(int place)
    {
        var pictures = MapPictures.Here;
        var (pair, rest) = (place / TwoRows, place % TwoRows);
        var isLong = rest < LongRow;
        // Places 0 to 4 of each nine form the long row, 5 to 8 the short one, set in by half a
        // step. Place 7 has rest 7, so x is 1446 + 2.5 * 122 = 1751 and y is 168 + 30 + 126 = 324.
        // Place 12 starts from pair 1 with rest 3: x is 1812 and y is 450.
        var middle = first + new Vector2((isLong ? rest : rest - LongRow + .5f) * Apart, BelowTheCross + (pair * 2 + (isLong ? 0 : 1)) * Down);
        return new Box($"Rival {place:00}", Rect.TopLeft(middle.X - 58, middle.Y - 58, 116, 122))
        {
            new PointerArea(), new HalvikButton(),
            Part("rival"), new Box("Shield") { Part("bubble") },
            new Box("Name", Rect.Top(24, 80, 1)) { Title("", Rect.Fill(), out var name, 17).Shrinking(.5f) },
            new Box("Trophies", Rect.Top(24, 101, -3)) { Title("", Rect.Fill(), out var trophies, 20, Colours.Gold) },
            new Animator { controller = shield, keepsState = true }.As(out var animator),
            new RaidPlayerUI { infoAnimator = animator, playerName = name, playerTrophy = trophies },
        };

        // All islets look like the first one, whose picture is on the page.
        Box Part(string picture)
        {
            var piece = pictures[picture];
            // Turns a corner on the page into one inside the islet's box, whose middle is at 58,
            // 58. BelowTheCross stays out, since the pictures are placed relative to first.
            var corner = piece.Corner - first + new Vector2(58);
            return new Box("Picture", Rect.TopLeft(corner.X, corner.Y, piece.Size.X, piece.Size.Y))
            {
                new Picture { sprite = piece.Sprite, takesPointers = false },
            };
        }
    }

    /// <summary>
    /// The clips find their target by name, so "Shield" must match the name of the box in Islet.
    /// The bool of the same name moves between the two states without a blend.
    /// </summary>
    private static AnimatorController Bubble()
    {
        var controller = new AnimatorController("Rival").Bool("Shield");
        var open = controller.State("Open", new AnimationClip("Open", 1).Show("Shield", (0, false)));
        var hidden = controller.State("Shielded", new AnimationClip("Shielded", 1).Show("Shield", (0, true)));
        open.To(hidden, 0).When("Shield");
        hidden.To(open, 0).Unless("Shield");
        return controller;
    }

    /// <summary>
    /// Gives two icons the names by which texts ask for them. The copies share the page and pixels
    /// of the icons, which must exist already.
    /// </summary>
    private static void RegisterIcons()
    {
        TextSprites.Register("RaidTextIcons", [Renamed("shield", "sprite_ui_icon_shield"), Renamed("trophy", "sprite_ui_icon_trophy_white")]);

        static Sprite Renamed(string icon, string name)
        {
            var sprite = Sprite.Find(icon)!;
            return new Sprite(name, sprite.Page, sprite.Pixels, sprite.PixelsPerUnit) { Padding = sprite.Padding };
        }
    }

    /// <summary>Hides a part of a scrolled sheet while the edge of the view would cut it.</summary>
    private sealed class WholeOrGone : Component
    {
        private const float Margin = 12;

        [Needed] public Box part = null!;

        /// <summary>
        /// Needs a ScrollView above it. It sits on the outer box, which stays active, so it can
        /// bring the part back.
        /// </summary>
        protected override void LateFrameHook()
        {
            var view = Object.GetAbove<ScrollView>()!.View;
            var place = (BoxTransform)Transform;
            var left = view.ToLocal(place.ToWorld(place.Area.Minimum.AsVector3())).X - view.Area.X;
            // The plate is 84 wide and keeps 12 free at the right: in a view of 500 it shows while
            // left is between 0 and 404.
            var isWhole = left >= 0 && left + place.Width + Margin <= view.Width;
            if (part.Active != isWhole)
                part.Active = isWhole;
        }
    }
}
