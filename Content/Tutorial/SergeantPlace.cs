using System.Numerics;
using Engine;
using Game;
using Halvik.Ui;

namespace Content;

/// <summary>The sergeant stands at the lower left, behind the tiles as long as they can be pressed, and makes way for the button that he talks about.</summary>
public sealed class SergeantPlace : Component
{
    private const float Apart = 14, AboveBanner = 72, Hand = 90;

    [Needed] public UIBlocker blocker = null!;
    [Needed] public Canvas sheet = null!;
    [Needed] public Box sergeant = null!, bubble = null!;
    [Needed] public TutorialController lessons = null!;

    private RectArea? hole;
    private Vector2 screen, bubbleSize;
    private bool isOverMenu, hasBanner;

    protected override void LateFrameHook()
    {
        var size = ((BoxTransform)Transform).Size;
        var menus = lessons.GameManager.GameMenuController;
        // Who may choose freely in a menu begins at its left.
        var overMenu = blocker.Hole is null && menus.Live is { MenuFullyOpened: true };
        sheet.order = blocker.Hole is null && menus.Live is { MenuFullyClosed: true } ? ScreenOrder.BehindTiles : ScreenOrder.Lessons + 1;
        // Whether the advert manager has one is too dear a question for each frame; the menus were told.
        var banner = menus.Live is { bannerSpacer.Live: { Active: true } };
        var isAsBefore = hole == blocker.Hole && screen == size && bubbleSize == bubble.BoxTransform.Size && overMenu == isOverMenu && hasBanner == banner;
        screen = size;
        var goal = blocker.Hole is null && menus.Live is { MenuFullyClosed: true } ? PlaceInWorld() : null;
        if (isAsBefore && (goal is not { } shown || !Covers(shown, shown)))
            return;
        (hole, bubbleSize, isOverMenu, hasBanner) = (blocker.Hole, bubble.BoxTransform.Size, overMenu, banner);
        var isWide = WindowScaler.IsWide(Host.Drawing.ScreenSize);
        if (isOverMenu)
        {
            Stand(true, isWide ? 24 : 18, isWide);
            return;
        }
        var (usual, low, high, highest) = isWide ? (92f, 24f, 200f, 300f) : (122f, 18f, 190f, 285f);
        ReadOnlySpan<(bool, float)> places = [(false, usual), (false, low), (true, usual), (true, high), (false, high), (false, highest), (true, highest)];
        foreach (var (isRight, up) in places)
        {
            Stand(isRight, up, isWide);
            if ((hole ?? goal) is not { } taken || !Covers(taken, hole is null ? taken : WithHand(taken)))
                return;
        }
        Stand(false, usual, isWide);
    }

    /// <summary>What he points at in the world: of a boat its plate, which is to be pressed.</summary>
    private RectArea? PlaceInWorld()
    {
        if (lessons.Goal.Live is not { } goal || lessons.GameManager.CameraController.Live is not { } view)
            return null;
        var scale = screen / Host.Drawing.ScreenSize;
        if (goal.Object.GetAbove<WarBoat>().Live is { } boat && boat.Object.GetBelow<HalvikButton>().Live is { } plate)
        {
            var pixels = plate.OnScreen();
            return new RectArea(pixels.Minimum * scale, pixels.Size * scale);
        }
        const float around = 60;
        var pixel = view.WorldToScreenPoint(goal.Position);
        return new RectArea(new Vector2(pixel.X, pixel.Y) * scale - new Vector2(around), new(2 * around));
    }

    private bool Covers(RectArea taken, RectArea withHand) => Touches(sergeant, taken, .72f) || Touches(bubble, withHand, 1);

    private void Stand(bool isRight, float up, bool isWide)
    {
        var (figure, words) = isWide ? (-16f, 346f) : (-26f, 222f);
        Put(sergeant, figure, Feet(isWide));
        Put(bubble, words, hasBanner ? MathF.Max(up, AboveBanner) : up);
        // Wherever he stands, he points into the picture.
        foreach (var layer in sergeant.Children)
            layer.Transform.LocalScale = new(isRight ? -1 : 1, 1, 1);
        bubble.ChildNamed("Mouth")!.Transform.LocalScale = new(isRight ? -1 : 1, 1, 1);
        var mouth = (BoxTransform)bubble.ChildNamed("Mouth")!.Transform;
        mouth.AnchorMinimum = mouth.AnchorMaximum = new(isRight ? 1 : 0, .5f);
        mouth.AnchoredPosition = new(isRight ? 26 : -26, 0);

        void Put(Box box, float x, float y)
        {
            var place = box.BoxTransform;
            place.Pivot = default;
            place.AnchoredPosition = new(isRight ? screen.X - x - place.Width : x, y);
        }
    }

    /// <summary>Where the player may choose freely, and in narrow windows below the row that is to be read, only his upper half is seen.</summary>
    private float Feet(bool isWide)
    {
        const float stands = -14, deepest = -150;
        if (isOverMenu)
            return deepest;
        var isInRow = !isWide && hole is not null && lessons.GameManager.GameMenuController.Live is { MenuFullyClosed: false };
        return isInRow ? Math.Clamp(hole!.Value.Y - Apart - sergeant.BoxTransform.Height, deepest, stands) : stands;
    }

    /// <summary>The hand hangs below its button, unless there is no room.</summary>
    private RectArea WithHand(RectArea button) =>
        button.Y < screen.Y / 4 ? button : new RectArea(button.X - Hand, button.Y - Hand, button.Width + Hand, button.Height + Hand);

    /// <summary>Of the sergeant's picture, only a part is sergeant.</summary>
    private static bool Touches(Box box, RectArea taken, float part)
    {
        var (corner, size) = (box.BoxTransform.AnchoredPosition, box.BoxTransform.Size * new Vector2(part, 1));
        corner.X += box.BoxTransform.Width * (1 - part) / 2;
        return corner.X - Apart < taken.Maximum.X && taken.Minimum.X < corner.X + size.X + Apart && corner.Y - Apart < taken.Maximum.Y && taken.Minimum.Y < corner.Y + size.Y + Apart;
    }
}
