using System.Numerics;
using Engine;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Template;

/// <summary>Coins that fly from whoever has paid to the counter. They live before a camera of their own, over the world and under the interface.</summary>
internal sealed class CoinFlights(Panel panel)
{
    /// <summary>So many are made before the first soldier pays.</summary>
    public const int Prepared = 10;

    private const int Layer = 16, Depth = 20;
    private const float Waits = .2f;

    // The middle of the upper edge, in a view that is two units high.
    private static readonly Vector3 goal = new(0, 1, Depth);

    private Camera? effectCamera;

    public void Setup(Camera worldCamera)
    {
        effectCamera = new Camera
        {
            orthographic = worldCamera.orthographic, size = 1, near = worldCamera.near, far = worldCamera.far, area = worldCamera.area, order = worldCamera.order + 1,
            clear = CameraClear.DepthOnly, layers = 1u << Layer,
        };
        Host.Scenes.Active.Place(new SceneObject("EffectCam") { effectCamera, new EffectView { view = effectCamera, world = worldCamera } });
    }

    public void Send(Vector3 screenPosition)
    {
        if (effectCamera.Live is not { } view || panel.PanelData.softCurrencyEarnEffectPrefab.prefab is not { Assigned: true } coin)
            return;
        Pool.GetObject<EarnEffect>(coin.Value!, view.Transform)
            .MoveToTarget(panel.GameManager.MainCam!, panel.GameManager, screenPosition, goal, Chance.Look(1f, 2), Waits);
    }

    public static bool PlaceOf(object? thing, out Vector3 position)
    {
        var place = thing.Live switch
        {
            SceneObject found => found.Transform,
            Component found => found.Transform,
            _ => null,
        };
        position = place.Live?.Position ?? default;
        return place.Live is not null;
    }
}
