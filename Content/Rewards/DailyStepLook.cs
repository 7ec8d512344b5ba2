using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Green when it is done, gold when it is next. The tick is stamped on, and a soldier cheers on the last one that is done.</summary>
public class DailyStepLook : Component
{
    private const double Stamps = .25;
    private const float NextSize = 28, NarrowSize = 22;

    private static readonly Colour finished = Colour.Hex("#9BDF77"), next = Colour.Hex("#FFE38A");

    [Needed] public DailyRVMenu menu = null!;
    [Needed] public DailyRVObject cell = null!;
    [Needed] public Picture column = null!, disc = null!, soldier = null!;
    [Needed] public Label number = null!, info = null!, desc = null!;
    [Needed] public Box prize = null!, done = null!, stars = null!, button = null!;
    public Colour colour;

    /// <summary>The goal of them all has room for words beside the button.</summary>
    public bool isLast;

    private (bool IsClaimed, bool IsNext, int Index, int Progress)? shown;

    protected override void LateFrameHook()
    {
        var now = (cell.IsClaimed, cell.IsNext, cell.Index, menu.Progress);
        if (shown == now)
            return;
        var wasWatched = shown is { IsClaimed: false } && cell.IsClaimed;
        shown = now;
        number.text = $"{cell.Index + 1}";
        column.colour = cell.IsClaimed ? finished : cell.IsNext ? next : colour;
        disc.colour = cell.IsClaimed || cell.IsNext ? Colours.Reward : Colours.Off;
        var cheers = cell.IsClaimed && cell.Index == menu.Progress - 1;
        (prize.Active, done.Active, button.Active) = (!cell.IsClaimed, cell.IsClaimed && !cheers, cell.IsNext);
        soldier.Object.Active = cheers;
        if (cheers)
            soldier.sprite = Cheerer.Photo;
        stars.Active = isLast && !cell.IsNext;
        // Coins and gems are seen above their number.
        desc.Object.Active = cell.type == DailyCellType.Chest && (isLast || !cell.IsNext);
        if (!isLast)
            info.size = cell.IsNext ? NextSize : NarrowSize;
        if (!wasWatched)
            return;
        var stamp = cheers ? soldier.Transform : done.Transform;
        stamp.LocalScale = new(2.2f, 2.2f, 1);
        Tween.Scale(stamp, 1, Stamps).With(Ease.BackOut).InRealTime();
        Host.Audio.Play("ui-claim", SoundGroups.Interface);
        if (cell.type != DailyCellType.Chest)
            Host.Audio.Play(cell.type == DailyCellType.Coins ? "ui-coins" : "ui-gems", SoundGroups.Interface, delay: Stamps);
    }
}
