using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// One side of a battle: the player's special troops, or a rival's soldiers. Twenty stand in sight; of larger squads the others
/// step up as places get free. Where nobody does, the fallen leaves a boot or his helmet behind.
/// </summary>
public class BattleSquad : Component
{
    private const int Places = 20;
    private const float Across = 78, Down = 60, Shift = 20, HelmetSize = 48;
    private const double Jumps = .2;

    private readonly Soldier[] soldiers = new Soldier[Places];

    [Needed] public Box ranks = null!;
    public bool isEnemy;

    private int shown, behind, formation;

    private struct Soldier
    {
        public Box Place, Body, Helmet;
        public CanvasGroup Look;
    }

    public int Standing => shown + behind;

    public static Box Build(bool isEnemy, out BattleSquad squad)
    {
        var ranks = new Box("Ranks", Rect.Centre(300, 200));
        for (var i = 0; i < Places; i++)
            ranks.Add(new Box("Helmet", Rect.TopLeft(0, 0, HelmetSize, HelmetSize), active: false) { Shapes.Icon(isEnemy ? "enemy-helmet" : "boot", Rect.Fill()) });
        for (var i = 0; i < Places; i++)
        {
            ranks.Add(new Box("Place", Rect.TopLeft(0, 0, Soldiers.Width, Soldiers.Height), active: false)
            {
                new Box("Body") { new CanvasGroup(), isEnemy ? Soldiers.Enemy(Rect.Fill()) : Soldiers.Special(Rect.Fill()) },
            });
        }
        return new Box("Squad") { ranks, new Fitted { drawing = ranks }, new BattleSquad { ranks = ranks, isEnemy = isEnemy }.As(out squad) };
    }

    protected override void CreateHook()
    {
        for (var i = 0; i < Places; i++)
        {
            var place = (Box)ranks.Children[Places + i];
            var body = (Box)place.Children[0];
            soldiers[i] = new Soldier { Place = place, Body = body, Look = body.Get<CanvasGroup>()!, Helmet = (Box)ranks.Children[i] };
        }
    }

    // ---- Falling in ----

    /// <summary>As many as the player has chosen. Newcomers jump in.</summary>
    public void FallIn(int count, int most)
    {
        var inSight = Math.Min(count, Places);
        var size = Math.Clamp(most, 1, Places);
        if (formation != size)
            Arrange(size);
        for (var i = 0; i < Places; i++)
        {
            var isNew = i < inSight && !soldiers[i].Place.Active;
            soldiers[i].Place.Active = i < inSight;
            if (isNew)
                StandUp(i, .6f);
            if (soldiers[i].Helmet.Active)
                soldiers[i].Helmet.Active = false;
        }
        (shown, behind) = (inSight, count - inSight);
    }

    /// <summary>Rows of soldiers, the front one last, each a little further on than the one behind.</summary>
    private void Arrange(int size)
    {
        formation = size;
        var columns = size <= 3 ? size : size <= 6 ? 3 : size <= 12 ? 4 : 5;
        var rows = (size + columns - 1) / columns;
        ranks.BoxTransform.SizeDelta = new(Math.Max((columns - 1) * Across + (rows - 1) * Shift + Soldiers.Width, 230), Math.Max((rows - 1) * Down + Soldiers.Height, 180));
        var margin = (ranks.BoxTransform.SizeDelta - new Vector2((columns - 1) * Across + (rows - 1) * Shift + Soldiers.Width, (rows - 1) * Down + Soldiers.Height)) / 2;
        for (var i = 0; i < Places; i++)
        {
            var (column, row) = (i % columns, i / columns);
            var (left, top) = (margin.X + column * Across + (isEnemy ? rows - 1 - row : row) * Shift, margin.Y + row * Down);
            soldiers[i].Place.BoxTransform.Place(Rect.TopLeft(left, top, Soldiers.Width, Soldiers.Height));
            soldiers[i].Helmet.BoxTransform.Place(Rect.TopLeft(left + (Soldiers.Width - HelmetSize) / 2, top + Soldiers.Height - HelmetSize, HelmetSize, HelmetSize));
        }
    }

    private void StandUp(int index, float from)
    {
        var soldier = soldiers[index];
        var body = soldier.Body.Transform;
        soldier.Look.alpha = 1;
        (body.LocalPosition, body.LocalRotation, body.LocalScale) = (body.LocalPosition with { Z = 0 }, Quaternion.Identity, new(from, from, 1));
        soldier.Body.BoxTransform.AnchoredPosition = default;
        Tween.Scale(body, 1, Jumps).With(Ease.BackOut).InRealTime();
    }

    // ---- Fighting ----

    /// <summary>Somebody who still stands in sight.</summary>
    public int Pick()
    {
        var skip = Chance.Look(0, Math.Max(shown, 1));
        for (var i = 0; i < Places; i++)
        {
            if (soldiers[i].Place.Active && skip-- == 0)
                return i;
        }
        return 0;
    }

    public Box this[int index] => soldiers[index].Body;

    /// <summary>Moves one of them: aside in parts of his width, turned by degrees.</summary>
    public void Pose(int index, Vector2 offset, float degrees, float alpha)
    {
        var soldier = soldiers[index];
        soldier.Body.BoxTransform.AnchoredPosition = offset;
        soldier.Body.Transform.LocalRotation = Angles.Turn(0, 0, degrees);
        soldier.Look.alpha = alpha;
    }

    /// <summary>He is gone, and whoever stood behind takes his place.</summary>
    public void Fall(int index)
    {
        if (behind > 0)
        {
            behind--;
            StandUp(index, .4f);
            return;
        }
        shown = Math.Max(shown - 1, 0);
        soldiers[index].Place.Active = false;
        soldiers[index].Helmet.Active = true;
    }

    /// <summary>They are fetched when the battle is over.</summary>
    public void FetchHelmets()
    {
        foreach (var soldier in soldiers)
            soldier.Helmet.Active = false;
    }

    /// <summary>Whoever still stands jumps for joy.</summary>
    public void Cheer(float seconds)
    {
        for (var i = 0; i < Places; i++)
        {
            if (soldiers[i].Place.Active)
                Pose(i, new(0, MathF.Abs(MathF.Sin(seconds * 7 + i * 1.3f)) * 15), MathF.Sin(seconds * 7 + i) * 5, 1);
        }
    }
}
