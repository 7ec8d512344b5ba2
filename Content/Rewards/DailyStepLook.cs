using Engine;
using Game;
using Template;

namespace Content;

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
