/*
 * Points the player at one button: finds the element, checks that it can be pressed, and works out
 * where the blocker's free area and the hand go. Execute only hands the action to the controller's
 * Follow. IsThere must return true before Place is called, since it fills focusOn and canvas,
 * which Place uses unchecked. Subclasses change how Find gets the element or where Hand puts the
 * hand.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>Leaves one button free to press, with a hand that points at it. The frame stays with the button until the next step.</summary>
public class TutorialActionFocusOnButton : TutorialAction
{
    /// <summary>The hand's fingertip lies so far inside the button's corner.</summary>
    protected const float Inside = 5;

    public BoxTransform? focusOn;
    public Canvas? canvas;
    public bool arrow;

    /// <summary>
    /// The button's area in canvas units, not pixels. Place sets it just before calling Hand, which
    /// reads it.
    /// </summary>
    protected RectArea screenRect;

    public override void Execute(TutorialController controller) => controller.Follow(this);

    /// <summary>Looks for the element, where it isn't given.</summary>
    protected virtual BoxTransform? Find(TutorialController controller) => focusOn;

    /// <summary>It can be seen, and pressing it helps.</summary>
    internal bool IsThere(TutorialController controller)
    {
        // The result goes back into focusOn, so a Find that starts with focusOn.Live keeps its
        // element on the next call, and a failed search clears the field.
        focusOn = Find(controller).Live;
        if (focusOn.Live is not { } element || !element.Object.ActiveInHierarchy)
            return false;
        canvas = canvas.Live ?? Canvas.Of(element.Object);
        // An element with no Control, or with no UpgradeCell above it, passes that test. Where
        // they exist, the control must be interactable and the cell upgradeable.
        return canvas.Live is not null && element.Object.Get<Control>().Live is null or { IsInteractable: true }
            && element.Object.GetAbove<UpgradeCell>().Live is null or { State: UpgradeCell.UpgradeState.upgradeable };
    }

    internal void Place(TutorialController controller)
    {
        // Dividing by the scale factor turns pixels into canvas units: at factor 2, a button 200
        // pixels wide becomes 100 wide, and a screen 1600 pixels high becomes 800.
        var factor = canvas!.Root.ScaleFactor;
        var pixels = focusOn!.GetScreenRectangle(canvas);
        screenRect = new(pixels.Minimum / factor, pixels.Size / factor);
        var (place, rotation) = Hand(Host.Drawing.ScreenSize.Y / factor);
        controller.ShowBlocker(canvas, screenRect, place, rotation, arrow);
    }

    /// <summary>Low on the screen there is no room for a hand below the button.</summary>
    protected virtual (Vector2 Place, float Rotation) Hand(float screenHeight)
    {
        var corner = screenRect.Minimum + new Vector2(Inside);
        // For a screen height of 800 the limit is 200. A corner at 105 on a button 60 high moves
        // up to 165 and the hand turns to -135; a corner at 200 or more stays, with -45.
        return corner.Y < MathF.Floor(screenHeight / 4) ? (corner with { Y = corner.Y + screenRect.Height }, -135) : (corner, -45);
    }

    /// <summary>
    /// Gives null for a missing part and also for one whose transform isn't a BoxTransform.
    /// </summary>
    protected static BoxTransform? BoxOf(Component? part) => part.Live?.Transform as BoxTransform;
}

public class TutorialActionFocusOnButtonByTag : TutorialActionFocusOnButton
{
    public string buttonTag = "";

    /// <summary>
    /// The tag may sit on a parent: the button is searched for below the tagged object, and only
    /// while focusOn holds no live element.
    /// </summary>
    protected override BoxTransform? Find(TutorialController controller) => focusOn.Live ?? BoxOf(Host.Scenes.FindTagged(buttonTag).Live?.GetBelow<PressButton>());
}

public class TutorialActionArrowOnButtonByTag : TutorialActionFocusOnButton
{
    public string arrowOnTag = "";

    public TutorialActionArrowOnButtonByTag() => arrow = true;

    /// <summary>
    /// Takes the tagged object itself, not a PressButton below it, so the tag has to be on the
    /// element to be shown.
    /// </summary>
    protected override BoxTransform? Find(TutorialController controller) => focusOn.Live ?? Host.Scenes.FindTagged(arrowOnTag).Live?.Transform as BoxTransform;
}

public class TutorialActionFocusOnWarButton : TutorialActionFocusOnButtonByTag
{
    public TutorialActionFocusOnWarButton() => buttonTag = "WarButton";

    /// <summary>
    /// Uses the corner with the largest X: an area from X 100 to 300 with Y starting at 40 puts the
    /// hand at (295, 45).
    /// </summary>
    protected override (Vector2 Place, float Rotation) Hand(float screenHeight) => (new(screenRect.Maximum.X - Inside, screenRect.Y + Inside), 45);
}

public class TutorialActionFocusOnCloseButton : TutorialActionFocusOnButton
{
    /// <summary>
    /// Ignores focusOn and searches the current menu at each call, so it follows a change of menu.
    /// </summary>
    protected override BoxTransform? Find(TutorialController controller) => BoxOf(controller.GameManager.GameMenuController.Live?.CurrentMenu.Live?.Object.GetBelow<PressButton>());
}

public class TutorialActionFocusOnUpgradeButton : TutorialActionFocusOnButton
{
    public IdleUpgrade focusUIOn;

    protected override BoxTransform? Find(TutorialController controller)
    {
        if (controller.GameManager.GameMenuController!.CurrentMenu.Live is not { } menu)
            return null;
        foreach (var cell in menu.Cells)
        {
            if (cell.idleUpgrade == focusUIOn)
                return BoxOf(cell.buyButton);
        }
        // With a menu open but no matching cell, the element found before is kept; with no menu,
        // the result is null.
        return focusOn;
    }
}

/// <summary>A row of the office's list. The list makes its rows as they are needed, so the row is looked for again and again.</summary>
public class TutorialActionFocusOnAreaButton : TutorialActionFocusOnButton
{
    public AreaId focusUIOn;

    private readonly List<UpgradeCell> rows = [];
    private string? area;

    protected override BoxTransform? Find(TutorialController controller)
    {
        // The name is made once and kept, so focusUIOn must be set before the first search.
        area ??= focusUIOn.ToString();
        // The known row counts only while it is active and its cell still carries this area's id;
        // otherwise the rows are collected anew.
        if (focusOn.Live is { } known && known.Object.ActiveInHierarchy && known.Object.GetAbove<UpgradeCell>().Live?.id == area)
            return known;
        if (controller.GameManager.GameMenuController!.CurrentMenu.Live is not ManagementMenu menu)
            return null;
        rows.Clear();
        rows.AddRange(menu.Object.GetAllBelow<UpgradeCell>());
        return BoxOf(rows.Find(row => row.id == area).Live?.buyButton);
    }

    /// <summary>
    /// Leaves out the base's move for low buttons, so the hand keeps this corner and angle at any
    /// height.
    /// </summary>
    protected override (Vector2 Place, float Rotation) Hand(float screenHeight) => (screenRect.Minimum + new Vector2(Inside), -45);
}

public class TutorialActionFocusOnBattleButton : TutorialActionFocusOnButton
{
    public override void Execute(TutorialController controller)
    {
        // Without a given button the step does nothing: Follow isn't called.
        if (focusOn.Live is not null)
            base.Execute(controller);
    }
}

public class TutorialActionFocusOnFirstWarButton : TutorialActionFocusOnBattleButton;

public class TutorialActionFocusOnSecondWarButton : TutorialActionFocusOnBattleButton;
