using System.Numerics;

namespace Engine;

/// <summary>
/// Sprites that fly out of the middle of its box, fall and vanish: coins and stars around a button. They are drawn where the
/// element stands among its siblings. Nothing is allocated while they fly.
/// </summary>
public class SpriteBurst : Graphic, IParticles
{
    private struct Piece
    {
        public Vector2 Place, Speed;
        public float Age, Seconds, Size, Turn, Spin;
        public int Sprite;
    }

    public List<Sprite?> sprites = [];
    public float size = 26;
    public float speed = 300;

    /// <summary>Units a second that the pieces fall faster every second.</summary>
    public float gravity = 700;
    public float seconds = .6f;

    /// <summary>The pieces start on an ellipse of this part of the box, so that they are seen around it and not over it.</summary>
    public float startsAt = .8f;

    /// <summary>Pulls the pieces there, wherever on the screen it is; each one ends on arrival and is reported. They no longer fall then.</summary>
    public BoxTransform? target;

    /// <summary>Units a second that the pieces come nearer faster every second.</summary>
    public float pull = 1400;

    private readonly List<Piece> pieces = [];

    /// <summary>A piece has reached the target.</summary>
    public event Action? PieceHasArrived;

    public SpriteBurst() => takesPointers = false;

    public bool IsPlaying => pieces.Count > 0;

    public void Play(int count = 8)
    {
        if (sprites.Count == 0 || !ActiveAndEnabled)
            return;
        for (var i = 0; i < count && pieces.Count < 500; i++)
        {
            // Evenly round, each a little off.
            var (x, y) = MathF.SinCos((i + Chance.Look(0f, 1)) * MathF.Tau / count);
            var direction = new Vector2(x, y);
            pieces.Add(new Piece
            {
                Place = Area.Centre + direction * Area.Size / 2 * startsAt,
                Speed = direction * speed * Chance.Look(.6f, 1.2f) + new Vector2(0, speed * .4f),
                Seconds = seconds * Chance.Look(.7f, 1.2f),
                Size = size * Chance.Look(.7f, 1.3f),
                Spin = Chance.Look(-4f, 4),
                Sprite = Chance.Look(0, sprites.Count),
            });
        }
        MarkVertices();
    }

    void IParticles.Play() => Play();

    /// <summary>All pieces start at once, so there is nothing to stop.</summary>
    void IParticles.StopEmitting()
    {
    }

    public void Clear()
    {
        if (pieces.Count == 0)
            return;
        pieces.Clear();
        MarkVertices();
    }

    protected override void DisableHook()
    {
        pieces.Clear();
        base.DisableHook();
    }

    protected override void FrameHook()
    {
        if (pieces.Count == 0)
            return;
        var passed = (float)Host.Clock.UnscaledDelta;
        var isPulled = FindTarget(out var goal);
        for (var i = pieces.Count - 1; i >= 0; i--)
        {
            // Whoever hears of an arrival may clear or end this very burst.
            if (i >= pieces.Count)
                continue;
            var piece = pieces[i];
            piece.Age += passed;
            if (piece.Age >= piece.Seconds)
            {
                pieces.RemoveAt(i);
                continue;
            }
            if (isPulled)
            {
                var way = goal - piece.Place;
                var distance = way.Length();
                // They burst apart first, and then each turns towards the target.
                piece.Speed = Vector2.Lerp(piece.Speed, way / MathF.Max(distance, .01f) * (pull * piece.Age), Math.Min(1, passed * 6));
                if (distance <= MathF.Max(piece.Size / 2, piece.Speed.Length() * passed))
                {
                    pieces.RemoveAt(i);
                    PieceHasArrived?.Invoke();
                    continue;
                }
            }
            else
            {
                piece.Speed.Y -= gravity * passed;
            }
            piece.Place += piece.Speed * passed;
            piece.Turn += piece.Spin * passed;
            pieces[i] = piece;
        }
        MarkVertices();
    }

    private bool FindTarget(out Vector2 place)
    {
        place = default;
        return target.Live is { } shown && Transform is BoxTransform own
            && own.TryScreenToLocal(BoxTransform.WorldToScreen(shown.ToWorld(new Vector3(shown.Area.Centre, 0)), null), null, out place);
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        foreach (var piece in pieces)
        {
            if (sprites[piece.Sprite] is not { } sprite)
                continue;
            // Grows at once, shrinks away at the end.
            var part = piece.Age / piece.Seconds;
            var half = piece.Size / 2 * Math.Min(1, Math.Min(part * 8 * Math.Max(1, seconds), (1 - part) * 3));
            sprite = sprite.ForDensity(piece.Size * PixelsPerUnit / sprite.Size.X);
            mesh.Use(sprite);
            var (sin, cos) = MathF.SinCos(piece.Turn);
            Vector2 across = new(cos * half, sin * half), up = new(-sin * half, cos * half);
            var place = sprite.OuterPlace;
            var paint = colour;
            var corner = mesh.Add(piece.Place - across - up, paint, new(place.X, place.Y));
            mesh.Add(piece.Place - across + up, paint, new(place.X, place.W));
            mesh.Add(piece.Place + across + up, paint, new(place.Z, place.W));
            mesh.Add(piece.Place + across - up, paint, new(place.Z, place.Y));
            mesh.Quad(corner, corner + 1, corner + 2, corner + 3);
        }
    }
}
