/*
 * Runs the lucky wheel's spins. Spin draws the prize and works out how far the disc must turn,
 * Frame moves it there over four seconds, and Win pays out. The field passed doubles as the state:
 * negative means at rest, otherwise it holds the seconds since the spin began.
 */
using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Three spins. The prize is drawn first; then the disc slows down until it lies under the pointer.</summary>
public class WheelPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : PopupPage<WheelNodes>(scene, data, secondaryDataList)
{
    private const float Spins = 4, Pulses = 1;
    private const int Turns = 3, Most = 3;
    private const float DegreesPerPrize = 45;

    private int left = 2, prize;
    private float angle, from, way, passed = -1;

    private bool IsSpinning => passed >= 0;

    public override void Begin()
    {
        base.Begin();
        Nodes.disc.rotation.Value = 0;
        // Counts down 5 h 12 min 9 s, or 18,729 seconds, from the moment the page opens.
        Nodes.nextSpins.EndTime = Manager!.RealEpochSeconds + 5 * 3600 + 12 * 60 + 9;
        Nodes.spin.pressedAction += Spin;
        Show();
    }

    public override void Frame(float seconds)
    {
        if (!IsSpinning)
            return;
        passed += seconds;
        var before = angle;
        // Falls from 1 to 0 and is held at 0, so a long last frame cannot carry the disc past its
        // goal. After 2 of 4 seconds it is .5, and 1 - .5^4 puts the disc at about 94 % of the
        // way.
        var rest = Math.Max(1 - passed / Spins, 0);
        angle = from + way * (1 - rest * rest * rest * rest);
        Nodes.disc.rotation.Value = -angle % 360;
        // The pointer clicks at every line.
        if (MathF.Floor(angle / DegreesPerPrize + .5f) != MathF.Floor(before / DegreesPerPrize + .5f))
            Host.Audio.Play("ui-wheel-tick");
        if (rest > 0)
            return;
        // Must come before Win, whose Show enables the button only when nothing spins.
        passed = -1;
        Win();
    }

    private void Spin()
    {
        if (IsSpinning || left == 0)
            return;
        left--;
        prize = Chance.Range(0, WheelPrizes.All.Length);
        // Drops whole turns, so the angle does not grow from spin to spin.
        from = angle % 360;
        // Somewhere in the prize's piece, never on a line.
        var target = 360 - prize * DegreesPerPrize + Chance.Look(-.35f, .35f) * DegreesPerPrize;
        // Three full turns plus the remaining way forward; the 720 keeps the remainder from being
        // negative. For prize 2 without scatter the target is 270: from 300 the way is 1080 + 330
        // = 1410, which ends at 1710, again 270 within a turn.
        way = Turns * 360 + (target - from + 720) % 360;
        passed = 0;
        Show();
    }

    private void Win()
    {
        var (_, _, _, kind, worth) = WheelPrizes.All[prize];
        Host.Audio.Play("ui-wheel-win");
        var won = (Box)Scene.RootGameObjectList[0].FindNamed($"Prize {prize}")!;
        Tween.Scale(won.Transform, 1.25f, Pulses / 4).With(Ease.SineInOut).InRealTime().Repeat(4, thereAndBack: true);
        if (kind.Length > 0)
            Tour.Rewards.Send(kind, (Box)won.Children[0], worth, part => Tour.Earn(kind, part));
        // The spin was taken off at the start, so this prize gives it back, up to the limit.
        if (WheelPrizes.All[prize].Icon == "wheel")
            left = Math.Min(left + 1, Most);
        Show();
    }

    private void Show()
    {
        Nodes.first.enabledSelf.Value = left > 0;
        Nodes.second.enabledSelf.Value = left > 1;
        Nodes.third.enabledSelf.Value = left > 2;
        Nodes.left.text.Value = $"{left} / {Most}";
        Nodes.spin.pressEnabled.Value = left > 0 && !IsSpinning;
    }
}
