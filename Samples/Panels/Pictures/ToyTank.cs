/*
 * Builds a small model and a medal in code, has the studio draw each into a texture, and puts the
 * textures on the panel's nodes. The constructor sets up both and wires the controls; after that a
 * press or slide first changes a field or node, then runs Redraw, which copies the state onto the
 * model with Arrange. The preview isn't rendered until Show has been called. Release ends it,
 * since the medal's texture and the preview are owned here.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>A toy tank on a turntable, and the medal for whoever paints it. Both are drawn into pictures, and only when something about them has changed.</summary>
internal sealed class ToyTank
{
    private const int Width = 600, Height = 440, MedalSize = 192;
    private const float Tilt = 30, HalfHeight = 2.05f, Away = 12;

    private static readonly Colour[] paints = [Colour.Hex("#9BDD6B"), Colour.Hex("#FFA3CC"), Colour.Hex("#7CC4FF"), Colour.Hex("#FFD24D"), Colour.Hex("#FF8375")];

    private readonly PicturesNodes nodes;
    private readonly UiRenderTexture preview;
    private readonly UiRenderTextureManager studio;
    private readonly TargetTexture medal;
    private int paint, number = 7;
    /// <summary>
    /// While isReady is false, changes only rearrange the model; Show sets it and draws the first
    /// picture.
    /// </summary>
    private bool redIsBehind, isReady;

    public ToyTank(UiRenderTextureManager studio, PicturesNodes nodes)
    {
        (this.studio, this.nodes) = (studio, nodes);
        nodes.numberPlate.text.Value = new("loc_pictures_tank_number");
        nodes.numberPlate.substitutionList = [nodes.number];
        // Set before the handler below is added, so it causes no Redraw; Arrange reads it as .62 *
        // 360 = 223.2 degrees.
        nodes.turn.value.Value = .62f;
        preview = studio.CreateRenderTexture(ui: false);
        preview.SetupOrthographic(Width, Height, Model(nodes), new Vector3(0, -1.06f, Away), Angles.Turn(-Tilt, 0), 1, 2 * Away, HalfHeight);
        // Arrange looks for the turntable in the preview's instance, so it can only run after the
        // setup above.
        Arrange();
        // Its components only start in a frame in which they are active.
        preview.Object.Active = true;
        // The medal is rendered once and its page let go; only the texture is kept, for Release to
        // dispose.
        var page = studio.CreateRenderTexture(ui: true);
        page.SetupUi(MedalSize, MedalSize, Medal());
        medal = page.RenderAndRelease();
        nodes.medal.texture.Value = medal;
        nodes.turn.valueChangedAction += _ => Redraw();
        nodes.repaint.pressedAction += () => paint = (paint + 1) % paints.Length;
        // Counts 7, 8 and so on up to 99, then 99 % 99 + 1 gives 1, so 0 never appears.
        nodes.renumber.pressedAction += () => number = number % 99 + 1;
        nodes.swap.pressedAction += () => redIsBehind = !redIsBehind;
        // Handlers run in the order they were added, so Redraw comes after the changes above and
        // draws the new state.
        foreach (var button in (UiDataStorageNodeButton[])[nodes.repaint, nodes.renumber, nodes.swap])
            button.pressedAction += Redraw;
    }

    public void Show()
    {
        isReady = true;
        nodes.tank.texture.Value = preview.Texture;
        preview.Render();
    }

    public void Release()
    {
        medal.Dispose();
        if (studio.Live is not null && preview.Live is not null)
            studio.Release(preview);
    }

    private void Redraw()
    {
        Arrange();
        if (isReady)
            preview.Render();
    }

    private void Arrange()
    {
        nodes.paint.ShaderColourMap["_Color"].Value = paints[paint];
        nodes.number.SetNumber(number);
        // Red takes 0 or 2 around gold's fixed 1, so the two never tie.
        nodes.redPennant.sortingOrder.Value = redIsBehind ? 0 : 2;
        nodes.goldPennant.sortingOrder.Value = 1;
        preview.PrefabInstance!.ChildNamed("Turntable")!.Transform.LocalRotation = Angles.Turn(0, nodes.turn.value.Value * 360);
    }

    private static SceneObject Model(PicturesNodes nodes)
    {
        var workshop = new Workshop(new Dress());
        var tank = workshop.Machine("Toy tank", Machines.Tank(Colour.Hex("#E8E8E8")));
        // Runs before the number plates are added to the turret, so only the tank's own meshes
        // take the chosen paint and the plates stay cream.
        foreach (var part in tank.GetAllBelow<MeshRenderer>(inactive: true))
            part.Object.Add(new Ui3dMeshPopulator { meshData = nodes.paint, meshRenderer = part });
        tank.ChildNamed("Turret")!.Add([Plate(1), Plate(-1)]);
        tank.Transform.LocalPosition = new(0, .25f, 0);
        var model = new SceneObject("Model")
        {
            new SceneObject("Turntable")
            {
                workshop.Moving("Disc", static (spot, _) =>
                {
                    // The disc is .25 high and the marks are painted at .255, just above it, so
                    // that the two faces don't flicker.
                    spot.Cylinder(2.15f, .25f, Palette.Wood, 32);
                    for (var i = 0; i < 8; i++)
                        spot.At(0, 0, 0, i * 45).At(0, 1.9f).Paint(Modeller.Rectangle(.22f, .22f), .255f, Palette.Cream);
                }),
                tank,
                new SceneObject("Mast", At.Point(0, 1.1f, -1.32f)) { workshop.Moving("Mast", static (spot, _) => spot.Cylinder(.05f, 1.6f, Palette.DarkSteel, 6)) },
                Pennant(nodes.goldPennant, Colours.Reward, 2.05f, 1.35f), Pennant(nodes.redPennant, Colours.Stop, 2.3f, 1.1f),
            },
        };
        workshop.Finish();
        return model;

        SceneObject Plate(int side) => new("Side", At.Point(side * .84f, .3f, 0, side * -90))
        {
            workshop.Moving("Plate", static (spot, _) => spot.At(0, -.21f, .04f).Block(1.02f, .42f, .06f, Palette.Cream)),
            new Box("Number", Rect.Centre(.96f, .4f))
            {
                new WorldText { size = .34f, smallest = .4f, align = Align.Centre, colour = Colours.Ink }.As(out var words),
                new Ui3dTextPopulator { textData = nodes.numberPlate, textMesh = words },
            },
        };
    }

    /// <summary>Both hang in one plane, so only their order says which one covers the other.</summary>
    private static SceneObject Pennant(UiDataStorageNodeSortingGroup node, Colour colour, float height, float length)
    {
        var cloth = new Modeller();
        Vector3 top = new(0, .36f, 0), bottom = new(0, -.36f, 0), tip = new(0, 0, -length);
        // The same triangle twice with opposite winding, so the cloth is seen from both sides as
        // the turntable goes round.
        cloth.Triangle(top, tip, bottom, colour);
        cloth.Triangle(top, bottom, tip, colour);
        return new SceneObject("Pennant", At.Point(0, height, -1.32f))
        {
            new SortingGroup().As(out var group), new UiSortingGroupPopulator { sortingGroup = group, sortingGroupData = node },
            new MeshRenderer { mesh = cloth.Finish(), moves = true, material = new Material("Pennant") },
        };
    }

    private static Box Medal() => new("Medal", Rect.Fill())
    {
        new Box("Rays", Rect.Fill(8)) { new Rays { count = 12, colour = Colours.Gold } },
        Shapes.Icon("medal", Rect.Fill(34, 22, 34, 46)),
        Shapes.Title("1", Rect.Bottom(64), 56, Colours.Gold),
    };
}
