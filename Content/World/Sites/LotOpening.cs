using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// A finished lot comes from the sky: ground first, then one thing after the other drops in with a bounce. What really stands
/// there is hidden meanwhile, and people already walk in.
/// </summary>
public sealed class LotOpening : Component
{
    private const float FallSeconds = .36f, Settle = .3f, Whole = 1.5f, From = 9;

    private sealed class Arriving(SceneObject thing, Vector3 place, float start)
    {
        public SceneObject Thing => thing;
        public Vector3 Place => place;
        public float Start => start;
        public bool HasLanded { get; set; }
    }

    private readonly List<Arriving> pieces = [];
    private readonly List<MeshRenderer> hidden = [];
    private Celebration celebration = null!;
    private float time, end;

    /// <summary>The lot stands from the next picture on. Its parts are taken apart here, which takes a few milliseconds.</summary>
    public static void Begin(SceneObject built, Celebration celebration)
    {
        var opening = new LotOpening { celebration = celebration };
        built.Parent!.Add(new SceneObject("Opening") { opening });
        opening.TakeApart(built);
    }

    private void TakeApart(SceneObject built)
    {
        foreach (var renderer in built.GetAllBelow<MeshRenderer>())
        {
            if (!renderer.enabled || renderer.mesh is not { Vertices.Count: > 0 } mesh)
                continue;
            if (renderer.moves)
            {
                hidden.Add(renderer);
                continue;
            }
            hidden.Add(renderer);
            var home = renderer.Transform;
            foreach (var piece in MeshPieces.Of(mesh))
            {
                var thing = new SceneObject("Piece", new At(home.ToWorld(piece.Foot), home.Rotation, Vector3.One)) { new MeshRenderer { mesh = piece.Mesh, moves = true, casts = !piece.IsGround } };
                Object.Add(thing);
                thing.Transform.Position = home.ToWorld(piece.Foot);
                if (piece.IsGround)
                    continue;
                pieces.Add(new Arriving(thing, thing.Transform.Position, 0));
            }
        }
        foreach (var renderer in hidden)
            renderer.enabled = false;
        // From the far corner to the near one, so that nothing hides what comes next.
        pieces.Sort(static (a, b) => (b.Place.X + b.Place.Z).CompareTo(a.Place.X + a.Place.Z));
        for (var i = 0; i < pieces.Count; i++)
        {
            pieces[i] = new Arriving(pieces[i].Thing, pieces[i].Place, .15f + Whole * i / pieces.Count);
            pieces[i].Thing.Active = false;
        }
        end = .15f + Whole + FallSeconds + Settle;
    }

    protected override void FrameHook()
    {
        time += Host.Clock.DeltaF;
        foreach (var piece in pieces)
            Move(piece);
        if (time < end)
            return;
        celebration.Cheer(Object.Parent!.Transform.Position);
        Object.Destroy();
    }

    private void Move(Arriving piece)
    {
        var since = time - piece.Start;
        if (since < 0)
            return;
        piece.Thing.Active = true;
        var transform = piece.Thing.Transform;
        if (since < FallSeconds)
        {
            var part = since / FallSeconds;
            transform.Position = piece.Place + new Vector3(0, From * (1 - part * part), 0);
            return;
        }
        if (!piece.HasLanded)
        {
            piece.HasLanded = true;
            celebration.Puff(piece.Place, 3);
        }
        // It gives a little, springs up and rests.
        var spring = Math.Clamp((since - FallSeconds) / Settle, 0, 1);
        var squash = MathF.Sin(spring * MathF.Tau) * (1 - spring) * .22f;
        transform.Position = piece.Place;
        transform.LocalScale = new(1 + squash * .5f, 1 - squash, 1 + squash * .5f);
    }

    protected override void DestroyHook()
    {
        foreach (var renderer in hidden)
        {
            if (renderer.Live is not null)
                renderer.enabled = true;
        }
        celebration.OpeningIsOver();
    }
}
