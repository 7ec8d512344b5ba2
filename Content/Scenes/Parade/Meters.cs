using Engine;

namespace Content;

/// <summary>A meter over the head of everybody who trains. They turn with the view and take from a pool.</summary>
public sealed class Meters : Component
{
    private const float Width = 1.78f;

    [Needed] public Yard? yard;

    private readonly List<(SceneObject Plate, Transform Fill)> meters = [];
    private readonly Mesh plate = YardModels.Make(YardModels.MeterPlate), fill = YardModels.Make(YardModels.MeterFill);

    protected override void LateFrameHook()
    {
        if (Host.Drawing.Main.Live is not { } camera)
            return;
        var turn = camera.Transform.Rotation;
        var used = 0;
        var soldiers = yard!.Soldiers;
        // By index: an enumerator behind an interface would be a new object in each frame.
        for (var i = 0; i < soldiers.Count; i++)
        {
            var soldier = soldiers[i];
            if (soldier.Progress < 0 || camera.size > 26)
                continue;
            if (used == meters.Count)
                meters.Add(Make());
            var (meter, bar) = meters[used++];
            meter.Active = true;
            meter.Transform.Position = soldier.MeterPlace;
            meter.Transform.Rotation = turn;
            bar.LocalScale = new(MathF.Max(.02f, soldier.Progress * Width), 1, 1);
        }
        for (var i = used; i < meters.Count; i++)
            meters[i].Plate.Active = false;
    }

    private (SceneObject, Transform) Make()
    {
        var meter = new SceneObject("Meter")
        {
            new MeshRenderer { mesh = plate, moves = true, casts = false },
            new SceneObject("Fill", At.Point(-Width / 2, 0, 0)) { new MeshRenderer { mesh = fill, moves = true, casts = false } }.As(out var bar),
        };
        Object.Add(meter);
        return (meter, bar.Transform);
    }
}
