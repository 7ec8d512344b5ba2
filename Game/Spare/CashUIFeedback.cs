/*
 * Listens to the game manager's ProductHasProcessed from start to destruction and answers each
 * event with a pooled CoinsPopUp above the object that earned. The pop-up returns itself to the
 * pool when its animation ends, so nothing here keeps track of it.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>Lets a sum float up over things that earn money. Soldiers show theirs on their own meters.</summary>
public class CashUIFeedback : Component
{
    private const int Prepared = 10;
    private const float Height = 5;

    [Needed] public SceneObject? coins;
    public Camera? cam;

    private IdleGameManager? idleGameManager;

    protected override void StartHook()
    {
        idleGameManager = Host.Scenes.Find<IdleGameManager>();
        if (idleGameManager.Live is { } manager)
            manager.ProductHasProcessed += OnProcessProduct;
        Pool.Precache<CoinsPopUp>(coins!, Prepared);
    }

    protected override void DestroyHook()
    {
        if (idleGameManager.Live is { } manager)
            manager.ProductHasProcessed -= OnProcessProduct;
    }

    /// <summary>
    /// The reference must be a live SceneObject; for anything else, or without a camera, no sum
    /// appears. An assigned cam is preferred to the main one, and its rotation is handed on so that
    /// the text lies parallel to the view.
    /// </summary>
    private void OnProcessProduct(int count, double value, object? reference)
    {
        if ((reference as SceneObject).Live is not { } source || (cam.Live ?? Host.Drawing.Main).Live is not { } camera)
            return;
        var sum = Pool.GetObject<CoinsPopUp>(coins!, Transform, source.Transform.Position + new Vector3(0, Height, 0), Angles.Turn(45, 45));
        sum.ShowMoneyEarned(idleGameManager!.GetWorld(idleGameManager.World)!.currencyPrefix + UiManager.ShortValue(value), camera.Transform.Rotation);
    }
}
