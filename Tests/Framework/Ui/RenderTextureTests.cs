/*
 * Checks pictures of models and of UI pieces made by a UiRenderTextureManager that the set-up
 * scene holds. Layer 30 must carry the manager's layer name before a picture can be created.
 * Pictures are then set up, rendered or released, and the tests look at the objects, textures and
 * loaded scenes left behind.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class RenderTextureTests : FrameworkTest
{
    private UiRenderTextureManager manager = null!;

    [SetUp]
    public void OpenTheYard()
    {
        MainScene("Yard", static initialiser => initialiser.AcquireManager<UiRenderTextureManager>());
        Start("Yard");
        manager = Held<UiRenderTextureManager>();
    }

    [Test]
    public void APieceOfAPanelStandsInTheMiddleOfItsPicture()
    {
        LayerNames.Set(30, UiRenderTextureManager.RenderLayerName);
        var picture = manager.CreateRenderTexture(ui: true);
        picture.SetupUi(128, 64, new Box("Corner", Rect.TopLeft(300, 200, 40, 20)) { new Picture() });
        picture.Render();

        // The mean of the four world corners is the centre of the box, wherever the piece was
        // placed.
        var middle = ((BoxTransform)picture.PrefabInstance!.Transform).GetWorldCorners().Aggregate(Vector3.Add) / 4;
        Assert.That(Vector3.Distance(middle, picture.Object.Transform.Position), Is.LessThan(.01f));
    }

    [Test]
    public void PreviewsShareASceneThatGoesWithTheLast()
    {
        // Must stay ahead of LayerNames.Set, because it expects the refusal that comes while the
        // layer has no name.
        Assert.That(() => manager.CreateRenderTexture(ui: false), Throws.InvalidOperationException.With.Message.Contains("\"RenderTexture\""));
        LayerNames.Set(30, UiRenderTextureManager.RenderLayerName);
        var tank = new SceneObject("Tank") { new SceneObject("Turret") };

        // Later rounds show that the scene can come back after the last picture took it away.
        for (var round = 0; round < 3; round++)
        {
            var model = manager.CreateRenderTexture(ui: false);
            var panel = manager.CreateRenderTexture(ui: true);
            model.Setup(64, 32, tank, new(0, 0, 5), Quaternion.Identity, .1f, 50, 40);
            // Kept before the second set-up, which replaces both and must destroy the old copy and
            // dispose its texture.
            var (first, texture) = (model.PrefabInstance, model.Texture!);
            model.SetupOrthographic(64, 64, tank, new(0, 0, 5), Quaternion.Identity, .1f, 50, 2);
            panel.SetupUi(128, 64, new Box("Medal", Rect.Fill()) { new Picture() });
            Assert.That((first!.Destroyed, texture.Disposed), Is.EqualTo((true, true)));
            Assert.That(model.PrefabInstance!.Children[0].Layer, Is.EqualTo(30));
            Assert.That(() => panel.Setup(1, 1, tank, default, default, 0, 0, 0), Throws.InvalidOperationException);
            Assert.That(model.Object.Active, Is.False, "nobody is in another's picture");

            var kept = panel.RenderAndRelease();
            Steps(1);
            // The released panel leaves its texture to the caller, and the scene stays for the
            // model that still uses it.
            Assert.That((kept.Disposed, Scenes()), Is.EqualTo((false, 1)));
            kept.Dispose();
            texture = model.Texture!;
            manager.Release(model);
            Steps(2);
            Assert.That((texture.Disposed, Scenes()), Is.EqualTo((true, 0)));
        }

        static int Scenes() => Host.Scenes.Loaded.Count(scene => scene.Name == "uirendertexturescene");
    }
}
