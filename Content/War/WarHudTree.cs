/*
 * Builds the object tree of the war display and wires its parts together. Build lists boxes,
 * pictures and labels from the outside in, and As hands parts out under local names while the tree
 * is being put together. The components at the end of the list receive these names: WarHUD gets
 * the bar, two labels and the spacer, and WarHudLook gets the animator, boxes and button along
 * with that same WarHUD. They must stay below what they refer to, since an out variable has no
 * value before its part has been made.
 */
using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>A plate below the notch: how many troops have arrived, and the time. It leads to the harbour, and says so while a full boat waits there.</summary>
public static class WarHudTree
{
    /// <summary>
    /// Made once for the class and shared by the animator of each tree that Build returns.
    /// </summary>
    private static readonly AnimatorController controller = BuildController();

    public static SceneObject Build()
    {
        // Made ahead of the tree because it is needed twice: as a component of the plate and as
        // the tap of WarHudLook.
        var tap = new HalvikButton();
        return new Box("War")
        {
            new Canvas { order = ScreenOrder.Tiles }, new WindowScaler(), new CanvasRayCaster(),
            new Seat("Below the notch", ScreenPlan.Mission)
            {
                new HiddenBy { night = true },
                new Box("Spacer", Rect.Top(0), active: false) { new LayoutElement().As(out var spacer) },
                new Box("Plate")
                {
                    new PointerArea(), Plate("card", Colours.Cream).As(out var card), tap, new Breath { enabled = false }.As(out var breath),
                    new Box("Boat", Rect.Left(8, 52, 52))
                    {
                        Icon("boat", Rect.Fill()),
                        new Box("Pennant", Rect.TopRight(-10, -10, 30, 30), active: false) { Icon("flag", Rect.Fill()), new Sway() }.As(out var pennant),
                    },
                    new Box("Arrived", new Rect(new(0, .5f), new(1, .5f), new(.5f), new(-17, 11), new(-158, 30)))
                    {
                        Plate("bar", Colours.Ink),
                        new Box("Way", Rect.Fill(4))
                        {
                            new Picture
                            {
                                sprite = "bar-fill", colour = Colours.Buy, style = PictureStyle.Filled, takesPointers = false, fillAmount = 0,
                            }.As(out var fill),
                        },
                        Title("", Rect.Fill(), out var troops, 21),
                        // Boats count who is aboard.
                        Text("loc_domination_landed", Rect.Bottom(18, -19), 16, Colours.Soft, Align.Centre).Shrinking(),
                    }.As(out var arrived),
                    new Box("Call", Rect.Fill(62, 8, 94, 12), active: false) { Title("loc_buildings_harbour", Rect.Fill(), 32).Shrinking() }.As(out var call),
                    new Box("Time", Rect.Right(12, 78, 50)) { Text("", Rect.Fill(), out var time, 21, align: Align.Centre).Wrapped().Shrinking() },
                }.As(out var plate),
            }.As(out var seat),
            new Animator { controller = controller, keepsState = true }.As(out var animator),
            new WarHUD { fill = fill, troopsCount = troops, time = time, topSpacer = spacer }.As(out var hud),
            new WarHudLook
            {
                animator = animator, hud = hud, plate = seat, pennant = pennant, arrived = arrived, call = call,
                card = card, breath = breath, time = time, tap = tap,
            },
        };
    }

    private static AnimatorController BuildController()
    {
        // One state is added and no transition, so these parameters move nothing by themselves.
        // They are values to be set and read through the animator by exactly these names.
        var hud = new AnimatorController("War display").Bool("Time").Bool("Spawn").Bool("Boat").Trigger("Troops");
        hud.State("Display", new AnimationClip("Display", 1));
        return hud;
    }
}
