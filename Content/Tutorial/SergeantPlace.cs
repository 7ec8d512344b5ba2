using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>
/// In the first lesson and over menus the sergeant is large, stands at the lower left and makes way for the button that he talks about.
/// Later he speaks of the world from behind the tiles, where he covers none of them.
/// </summary>
public sealed class SergeantPlace : Component
{
    private const float Apart = 14, AboveBanner = 72, Hand = 90;

    [Needed] public UIBlocker blocker = null!;
    [Needed] public Canvas sheet = null!;
    [Needed] public Box sergeant = null!, bubble = null!;
    [Needed] public Label words = null!;
    [Needed] public TutorialController lessons = null!;

    private Moment seen;

    private bool IsWide => WindowScaler.IsWide(seen.Screen);

    protected override void LateFrameHook()
    {
        var menus = lessons.GameManager.GameMenuController;
        var isOverMenu = blocker.Hole is null && menus.Live is { MenuFullyOpened: true };
        sheet.order = blocker.Hole is null && !isOverMenu ? ScreenOrder.BehindTiles : ScreenOrder.Lessons + 1;
        // Read from the menus: asking the advert manager in each frame costs too much.
        var hasBanner = menus.Live is { bannerSpacer.Live: { Active: true } };
        var isBehindTiles = !isOverMenu && !lessons.IsFirstPhase;
        var now = new Moment(((BoxTransform)Transform).Size, isOverMenu, isBehindTiles, blocker.Hole, bubble.BoxTransform.Size, hasBanner);
        if (now == seen)
            return;
        var isSameSize = now.Screen == seen.Screen && now.IsBehindTiles == seen.IsBehindTiles;
        seen = now;
        if (!isSameSize)
            Grow();
        if (!seen.IsBehindTiles)
            FindPlace();
    }

    private void Grow()
    {
        var (figure, talk, letters) = (seen.IsBehindTiles, IsWide) switch
        {
            (true, true) => (ScreenPlan.Sergeant.Wide, ScreenPlan.Bubble.Wide, 25),
            (true, false) => (ScreenPlan.Sergeant.Tall, ScreenPlan.Bubble.Tall, 22),
            (false, true) => (Rect.BottomLeft(-16, -14, 380, 400), Rect.BottomLeft(346, 92, 470, 134), 32),
            (false, false) => (Rect.BottomLeft(-26, -12, 290, 310), Rect.BottomLeft(222, 122, 304, 148), 27),
        };
        sergeant.BoxTransform.Place(figure);
        bubble.BoxTransform.Place(talk);
        words.size = letters;
        Turn(false);
    }

    private void FindPlace()
    {
        if (seen.IsOverMenu)
        {
            Stand(true, IsWide ? 24 : 18);
            return;
        }
        var (usual, low, high, highest) = IsWide ? (92f, 24f, 200f, 300f) : (122f, 18f, 190f, 285f);
        ReadOnlySpan<(bool, float)> places = [(false, usual), (false, low), (true, usual), (true, high), (false, high), (false, highest), (true, highest)];
        foreach (var (isRight, up) in places)
        {
            Stand(isRight, up);
            if (seen.Hole is not { } button || !Touches(sergeant, button, .72f) && !Touches(bubble, WithHand(button), 1))
                return;
        }
        Stand(false, usual);
    }

    private void Stand(bool isRight, float up)
    {
        var (figure, talk) = IsWide ? (-16f, 346f) : (-26f, 222f);
        Put(sergeant, figure, Feet());
        Put(bubble, talk, seen.HasBanner ? MathF.Max(up, AboveBanner) : up);
        Turn(isRight);

        void Put(Box box, float x, float y) => box.BoxTransform.AnchoredPosition = new(isRight ? seen.Screen.X - x - box.BoxTransform.Width : x, y);
    }

    /// <summary>Wherever he stands, he points into the picture.</summary>
    private void Turn(bool isRight)
    {
        foreach (var layer in sergeant.Children)
            layer.Transform.LocalScale = new(isRight ? -1 : 1, 1, 1);
        var mouth = (BoxTransform)bubble.ChildNamed("Mouth")!.Transform;
        mouth.LocalScale = new(isRight ? -1 : 1, 1, 1);
        mouth.AnchorMinimum = mouth.AnchorMaximum = new(isRight ? 1 : 0, .5f);
        mouth.AnchoredPosition = new(isRight ? 26 : -26, 0);
    }

    /// <summary>Over a menu without a framed button, and in narrow windows below a framed row, only his upper half is seen.</summary>
    private float Feet()
    {
        const float stands = -14, deepest = -150;
        if (seen.IsOverMenu)
            return deepest;
        var isInRow = !IsWide && seen.Hole is not null && lessons.GameManager.GameMenuController.Live is { MenuFullyClosed: false };
        return isInRow ? Math.Clamp(seen.Hole!.Value.Y - Apart - sergeant.BoxTransform.Height, deepest, stands) : stands;
    }

    /// <summary>The hand hangs below its button, unless there is no room.</summary>
    private RectArea WithHand(RectArea button) =>
        button.Y < seen.Screen.Y / 4 ? button : new RectArea(button.X - Hand, button.Y - Hand, button.Width + Hand, button.Height + Hand);

    /// <summary>Of the sergeant's picture, only a part is sergeant.</summary>
    private static bool Touches(Box box, RectArea taken, float part)
    {
        var (corner, size) = (box.BoxTransform.AnchoredPosition, box.BoxTransform.Size * new Vector2(part, 1));
        corner.X += box.BoxTransform.Width * (1 - part) / 2;
        return corner.X - Apart < taken.Maximum.X && taken.Minimum.X < corner.X + size.X + Apart && corner.Y - Apart < taken.Maximum.Y && taken.Minimum.Y < corner.Y + size.Y + Apart;
    }

    private readonly record struct Moment(Vector2 Screen, bool IsOverMenu, bool IsBehindTiles, RectArea? Hole, Vector2 Bubble, bool HasBanner);
}
