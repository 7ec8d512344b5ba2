/*
 * Draws one or more lots into a texture for a Photo: Show builds a temporary stage, takes one
 * picture of it and destroys the stage again. A page calls Show for the first picture and Turn for
 * a fading change; where lots is filled, StartHook calls Show instead. Only the texture outlives
 * the call, and this component owns it: the next Show or the DestroyHook disposes of it.
 */
using System.Numerics;
using Engine;

namespace Content.Panels;

/// <summary>Shows real lots, drawn once into a picture. The models stand below the panels, where no other camera looks.</summary>
public class LotPortrait : Component
{
    /// <summary>
    /// Seconds for each half of the fade, so a whole change takes .3.
    /// </summary>
    private const double Turns = .15;

    [Needed] public Photo view = null!;

    /// <summary>Units from the middle of the picture to its upper edge.</summary>
    public float size = 8;

    /// <summary>Of the picture's longer side.</summary>
    public int pixels = 784;

    /// <summary>Shown from the start, where no page decides it.</summary>
    public string[] lots = [];

    private TargetTexture? picture;

    /// <summary>With its frame, and a haze in the theme colour along the lower edge.</summary>
    public static Box Framed(float size = 8) => new("Picture")
    {
        new Picture { sprite = "card", colour = Colours.Cream },
        new Box("View", Rect.Fill(3, 3, 3, 3)) { new Photo().As(out var view), new LotPortrait { view = view, size = size } },
        new Box("Haze", Rect.Part(0, 0, 1, .36f, 3))
        {
            new Picture { sprite = "round-16", material = ElementMaterials.Gradient(Colour.White.WithAlpha(0), Colour.White.WithAlpha(.7f)), takesPointers = false },
            new ThemePart(),
        },
        new Box("Frame") { Shapes.Plate("frame", Colours.Ink) },
    };

    /// <summary>The old picture fades out, the next one in.</summary>
    public void Turn(string area)
    {
        // The new picture is made only when the view is fully transparent, so the swap itself is
        // not seen.
        Tween.Colour(view, Colour.White.WithAlpha(0), Turns).InRealTime().Then(() =>
        {
            Show(area);
            Tween.Colour(view, Colour.White, Turns).InRealTime();
        });
    }

    /// <summary>
    /// Needs at least one area, since the middle is the average of their positions. Each name must
    /// be known to the ground plan and be the name of a lot, as it is used to look up both.
    /// </summary>
    public void Show(params string[] areas)
    {
        var workshop = new Workshop(new Dress());
        var plan = GroundPlan.Base;
        var middle = areas.Aggregate(Vector3.Zero, (sum, area) => sum + plan[area].Position) / areas.Length;
        var stage = new SceneObject("Portrait")
        {
            TrainingLots.All.Where(lot => areas.Contains(lot.Name)).Select(lot => LotTree.Build(lot, plan, workshop)),
            new SceneObject("Around", At.Point(middle)) { workshop.Still((spot, dress) => Surroundings(spot, dress, areas.Length > 1 ? 2 : 1)) },
        };
        workshop.Finish();
        foreach (var collider in stage.GetAllBelow<BoxCollider>(inactive: true))
            collider.enabled = false;
        var turn = Angles.Turn(42, 45);
        // Disabled, so that it draws only when DrawOnce asks for it.
        var camera = new Camera { size = size, background = Colour.Hex("#97CF5C"), enabled = false };
        stage.Add(new SceneObject("Camera", new At(middle + Vector3.UnitY - Vector3.Transform(Vector3.UnitZ, turn) * 60, turn, Vector3.One)) { camera });
        Object.Scene!.Place(stage);
        foreach (var area in areas)
            LotAtWork.Fill(stage.ChildNamed(area)!, TrainingLots.Of(area));
        // Comes after Fill, so that the layer also reaches what Fill has added. The camera draws
        // this layer alone, and a thing left on another would be absent from the picture.
        foreach (var thing in stage.GetAllBelow<Transform>(inactive: true))
            thing.Object.Layer = Layers.RenderTexture;
        picture?.Dispose();
        // 784 by 490 with the default size.
        picture = new TargetTexture("Portrait", pixels, pixels * 5 / 8);
        camera.DrawOnce(picture, 1u << Layers.RenderTexture);
        view.texture = picture;
        stage.DestroyNow();
    }

    /// <summary>Paved ground under as many lots each way, and a wood around it.</summary>
    private void Surroundings(Spot spot, Dress dress, int lots)
    {
        const float across = 24, along = 18, edge = 1.2f, apart = 4.2f;
        // One lot gives 24 / 2 + 1.2 = 13.2 and 18 / 2 + 1.2 = 10.2, two give 25.2 and 19.2.
        var (halfWidth, halfDepth) = (lots * across / 2 + edge, lots * along / 2 + edge);
        spot.Paint(Modeller.Rounded(halfWidth * 2, halfDepth * 2, 1.6f), .03f, dress.kerb);
        spot.Paint(Modeller.Rounded(halfWidth * 2 - 1, halfDepth * 2 - 1, 1.2f), .05f, dress.path);
        // With size 8 this is 19.2 / 4.2, cut to 4, so rows and columns run from -4 to 4.
        var reach = (int)(size * 2.4f / apart);
        for (var row = -reach; row <= reach; row++)
            for (var column = -reach; column <= reach; column++)
            {
                // Depends on the grid place alone, so the wood is the same in each picture. Row
                // -4, column -3 gives 175: no shift, z = -16.8 lies beyond the paving, 175 % 3 is
                // not 0, and being odd it becomes a Tree.
                var seed = Math.Abs(row * 31 + column * 17);
                var (x, z) = (column * apart + seed % 5 * .5f, row * apart + seed % 7 * .4f);
                if (MathF.Abs(x) < halfWidth + 1.6f && MathF.Abs(z) < halfDepth + 1.6f || seed % 3 == 0)
                    continue;
                if (seed % 2 == 0)
                    dress.Fir(spot.At(x, z), seed);
                else
                    dress.Tree(spot.At(x, z), seed);
            }
    }

    protected override void StartHook()
    {
        if (lots.Length > 0)
            Show(lots);
    }

    protected override void DestroyHook() => picture?.Dispose();
}
