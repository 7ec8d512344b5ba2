using System.Numerics;
using Engine;

namespace Content.Panels;

/// <summary>Shows the real lot, drawn once into a picture. The models stand below the panels, where no other camera looks.</summary>
public class LotPortrait : Component
{
    private const int Layer = 30;

    [Needed] public Picture view = null!;

    private SceneObject? stage;
    private TargetTexture? picture;
    private string shown = "";

    public void Show(string area)
    {
        if (shown == area)
            return;
        shown = area;
        stage.Live?.DestroyNow();
        var workshop = new Workshop(new Dress());
        var design = TrainingLots.All.First(lot => lot.Name == area);
        var lot = LotTree.Build(design, GroundPlan.Base, workshop);
        workshop.Finish();
        foreach (var collider in lot.GetAllBelow<BoxCollider>(inactive: true))
            collider.enabled = false;
        var place = lot.Transform.Position + new Vector3(0, 1, 0);
        stage = new SceneObject("Portrait of " + area) { lot };
        var turn = Angles.Turn(42, 45);
        var camera = new Camera { size = 8.6f, background = Colour.Hex("#97CF5C"), enabled = false };
        stage.Add(new SceneObject("Camera", new At(place - Vector3.Transform(Vector3.UnitZ, turn) * 60, turn, Vector3.One)) { camera });
        foreach (var thing in stage.GetAllBelow<Transform>(inactive: true))
            thing.Object.Layer = Layer;
        Object.Scene!.Place(stage);
        picture?.Dispose();
        picture = new TargetTexture("Portrait", 784, 488);
        camera.DrawOnce(picture, 1u << Layer);
        view.texture = picture;
        stage.DestroyNow();
    }

    protected override void DestroyHook() => picture?.Dispose();
}
