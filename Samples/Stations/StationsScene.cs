using Engine;

namespace Content;

/// <summary>The sixteen lots and nobody else: every set piece runs again and again, so that one can watch each from near.</summary>
public static class StationsScene
{
    public static IEnumerable<SceneObject> Build()
    {
        var workshop = new Workshop(new Dress());
        SceneObject[] roots =
        [
            DraggedView.Build(At.Ground(0, 23, 45), At.Ground(0, 23), new(90, 1, 70), size: 36, closest: 4, widest: 40).WithCamera(),
            new("Ground") { new GroundCollider(), workshop.Still((spot, dress) => spot.At(0, 23).Paint(Modeller.Rectangle(260, 260), -.02f, dress.path)) },
            new("Lots")
            {
                TrainingLots.All.Select(design => LotTree.Build(design, GroundPlan.Base, workshop)),
                GroundEffects.Build(out var effects), effects, new Grenades { effects = effects }, new Rehearsal(),
            },
        ];
        workshop.Finish();
        return roots;
    }
}

/// <summary>Starts every set piece below it, and starts it again when its run is over. No two begin together.</summary>
public sealed class Rehearsal : Component
{
    private readonly List<Animator> sets = [];

    protected override void StartHook()
    {
        foreach (var piece in Object.GetAllBelow<SetPiece>())
        {
            var set = piece.Object.Get<Animator>()!;
            if (piece.Object.ChildNamed("Instructor").Live is not null)
                piece.Object.Add(new Lessons());
            set.SetInteger(SetPiece.Characters, 6);
            set.SetTrigger(set.Parameters[0].Name);
            set.Advance(sets.Count * 7.3 % SetPiece.RunSeconds);
            sets.Add(set);
        }
        foreach (var lot in Object.Children)
            lot.Get<Animator>().Live?.SetBool(LotAir.On, true);
    }

    protected override void FrameHook()
    {
        foreach (var set in sets)
        {
            if (set.Moment().Is("Rest"))
                set.SetTrigger(set.Parameters[0].Name);
        }
    }
}
