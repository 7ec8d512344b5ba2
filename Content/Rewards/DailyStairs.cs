using System.Numerics;
using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Each step stands a little higher than the one before it. The next one is wide and comes into sight by itself.</summary>
public class DailyStairs : ForWindow
{
    private const float Narrow = 96, Wide = 184, Gap = 8, Glides = .18f;

    /// <summary>Also the first step has room for the button.</summary>
    private const float Lowest = 196;

    [Needed] public DailyRVMenu menu = null!;
    [Needed] public Box steps = null!;
    [Needed] public ScrollView scroll = null!;

    private readonly List<Vector2> speeds = [];
    private float rises;
    private bool moves, isNew = true;

    protected override void CreateHook() => menu.LadderHasChanged += Begin;

    protected override void DestroyHook() => menu.LadderHasChanged -= Begin;

    protected override void Fit(bool isWide)
    {
        rises = isWide ? 19 : 25;
        isNew = moves = true;
    }

    protected override void DisableHook() => isNew = moves = true;

    private void Begin() => moves = true;

    protected override void LateFrameHook()
    {
        if (!moves || scroll.View.Live is not { Width: > 0 } window)
            return;
        moves = false;
        var x = 0f;
        // The last one is the goal and stands apart.
        for (var i = 0; i < menu.Steps.Count - 1; i++)
        {
            if (speeds.Count <= i)
                speeds.Add(default);
            var box = (BoxTransform)menu.Steps[i].Transform;
            var size = new Vector2(menu.Steps[i].IsNext ? Wide : Narrow, Lowest + i * rises);
            box.AnchoredPosition = new(x, 0);
            box.SizeDelta = isNew ? size : Glide(box.SizeDelta, size, i);
            x += box.SizeDelta.X + Gap;
        }
        steps.BoxTransform.SizeDelta = new(Math.Max(x, window.Width), 0);
        if (isNew || moves)
            ShowNext(x, window.Width);
        isNew = false;
    }

    private Vector2 Glide(Vector2 from, Vector2 to, int step)
    {
        var speed = speeds[step];
        var now = Gliding.Step(from, to, ref speed, Glides, (float)Host.Clock.UnscaledDelta);
        speeds[step] = speed;
        moves |= now != to;
        return now;
    }

    private void ShowNext(float length, float window)
    {
        if (length <= window || menu.NextStep.Live is not { } next)
            return;
        var box = (BoxTransform)next.Transform;
        var middle = next == menu.endCell ? length : box.AnchoredPosition.X + box.Width / 2;
        steps.BoxTransform.AnchoredPosition = new(-Math.Clamp(middle - window / 2, 0, length - window), 0);
    }
}

/// <summary>Green when it is done, gold when it is next. The tick is stamped on.</summary>
public class DailyStepLook : Component
{
    private const double Stamps = .25;

    private static readonly Colour finished = Colour.Hex("#9BDF77"), next = Colour.Hex("#FFE38A");

    [Needed] public DailyRVObject cell = null!;
    [Needed] public Picture column = null!, disc = null!;
    [Needed] public Label number = null!, desc = null!;
    [Needed] public Box prize = null!, done = null!, button = null!;
    [Needed] public SceneObject video = null!;
    public Colour colour;

    /// <summary>There is room for them beside the button.</summary>
    public bool keepsWords;

    private (bool IsClaimed, bool IsNext, int Index)? shown;

    protected override void LateFrameHook()
    {
        var now = (cell.IsClaimed, cell.IsNext, cell.Index);
        if (shown == now)
            return;
        var wasWatched = shown is { IsClaimed: false } && cell.IsClaimed;
        shown = now;
        number.text = $"{cell.Index + 1}";
        column.colour = cell.IsClaimed ? finished : cell.IsNext ? next : colour;
        disc.colour = cell.IsClaimed || cell.IsNext ? Colours.Reward : Colours.Off;
        (prize.Active, done.Active, button.Active) = (!cell.IsClaimed, cell.IsClaimed, cell.IsNext);
        desc.Object.Active = keepsWords || !cell.IsNext;
        if (!wasWatched)
            return;
        done.Transform.LocalScale = new(2.2f, 2.2f, 1);
        Tween.Scale(done.Transform, 1, Stamps).With(Ease.BackOut).InRealTime();
        Host.Audio.Play("ui-claim", SoundGroups.Interface);
        if (cell.type != DailyCellType.Chest)
            Host.Audio.Play(cell.type == DailyCellType.Coins ? "ui-coins" : "ui-gems", SoundGroups.Interface, delay: Stamps);
    }
}
