/*
 * Holds the money, income, training count and equipment levels of the drill office, and writes
 * them to labels that the scene hands in. Presses, the slider, the switch and the name field
 * arrive through events joined in StartHook and parted in DestroyHook, so the fields must be set
 * before the start. FrameHook adds the income, moves the band, picks up a typed order and
 * refreshes the coins. The equipment rows read prices and levels here and buy through Buy. Amount
 * shortens large numbers for both.
 */
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Keeps the books of the drill office: coins come in by themselves, and recruits by hand.</summary>
public class DrillDesk : Component
{
    private const double SecondsBetweenShows = .05;

    public Label coins = null!, gems = null!, recruits = null!, paceWords = null!, orders = null!;
    public HalvikButton train = null!;
    public Toggle music = null!;
    public Slider pace = null!;
    public TextField name = null!;
    public Box band = null!;
    public CanvasGroup faded = null!;

    /// <summary>
    /// One level for each list entry, starting at 0. An index of 200 or more would throw, so the
    /// list's totalCount has to fit.
    /// </summary>
    private readonly int[] levels = new int[200];
    /// <summary>
    /// A negative shownAt means that the coins have not been shown yet, so the first frame writes
    /// them without waiting.
    /// </summary>
    private double purse = 12_450_000, income = 8_400, shownAt = -1;
    private int trained = 128;
    private EntrySheet? order;

    public int LevelOf(int index) => levels[index];
    /// <summary>
    /// Each step in the list costs 11 % more, and a level counts as much as three steps. Entry 0
    /// costs 800 at level 0 and 800 * 1.11^3, about 1,094, at level 1, the same as entry 3 at level
    /// 0.
    /// </summary>
    public static double CostOf(int index, int level) => 800 * Math.Pow(1.11, index + level * 3);
    public bool CanPay(double cost) => purse >= cost;

    public bool Buy(int index)
    {
        // Worked out before the level rises, so that the check, the payment and the gain in income
        // use one price. A purchase for 800 adds 16 coins a second.
        var cost = CostOf(index, levels[index]);
        if (!CanPay(cost))
            return false;
        purse -= cost;
        income += cost * .02;
        levels[index]++;
        return true;
    }

    public void Double() => income *= 2;

    public void AskForOrder() => order = EntrySheet.Ask(new EntryQuestion(Hint: "What are today's orders?", CharacterLimit: 40));

    protected override void StartHook()
    {
        train.PressHasStarted += TrainOne;
        train.PressHasRepeated += TrainOne;
        pace.Changed += ShowPace;
        music.Changed += Fade;
        name.Ended += Greet;
        // Brings the words in line with the slider's starting value, before any change is
        // reported.
        ShowPace(pace.value);
    }

    protected override void DestroyHook()
    {
        train.PressHasStarted -= TrainOne;
        train.PressHasRepeated -= TrainOne;
        pace.Changed -= ShowPace;
        music.Changed -= Fade;
        name.Ended -= Greet;
    }

    protected override void FrameHook()
    {
        purse += income * Host.Clock.Delta;
        // The band marches round and round: after seven icons the same ones follow.
        var way = band.BoxTransform.AnchoredPosition.X - (float)Host.Clock.Delta * (music.isOn ? 20 + 160 * pace.value : 0);
        // Goes back by one repeat of the icons: -425 becomes -5, where the same picture stands. At
        // a pace of .4 the band moves 20 + 64 = 84 a second; with the music off it stands still.
        band.BoxTransform.AnchoredPosition = new(way <= -420 ? way + 420 : way, 0);
        if (order is { State: EntryState.Done, Text.Length: > 0 })
        {
            // Shown as typed: players' signs are no formatting.
            orders.rich = false;
            orders.text = order.Text;
        }
        // Once the sheet is no longer visible it is dropped, whether finished or not, so a
        // finished order is taken over only once.
        if (order is { State: not EntryState.Visible })
            order = null;
        // Limits the rewriting of the coin label to about twenty times a second; the purse itself
        // grows in every frame.
        if (Host.Clock.Time - shownAt < SecondsBetweenShows && shownAt >= 0)
            return;
        shownAt = Host.Clock.Time;
        coins.text = Amount.Short(purse);
    }

    private void TrainOne(bool counts)
    {
        // The event also reports presses that do not count, and those must not train anybody.
        if (!counts)
            return;
        recruits.text = (++trained).ToString("N0");
        recruits.Transform.LocalScale = new(1.2f, 1.2f, 1);
        Tween.Scale(recruits.Transform, 1, .15).InRealTime();
    }

    private void ShowPace(float value) => paceWords.text = $"{value * 100:0} %";

    private void Fade(bool on) => Tween.Alpha(faded, on ? 1 : .3f, .3).InRealTime();

    /// <summary>
    /// Blank names leave the orders as they are. Formatting is turned on again for the flag, since
    /// a typed order may have turned it off.
    /// </summary>
    private void Greet(string squad)
    {
        if (squad.Trim() is not { Length: > 0 } spoken)
            return;
        orders.rich = true;
        orders.text = $"<sprite name=\"flag\"> Squad {spoken}, fall in!";
    }
}

/// <summary>Amounts as players read them: 842, 8.42K, 12.45M.</summary>
internal static class Amount
{
    private static readonly string[] units = ["", "K", "M", "B", "T"];

    /// <summary>
    /// Divides by 1000 until the number fits or the last unit is reached, so 10^15 reads 1000.00T.
    /// Rounds down, so the label never promises more than there is: 8,429 becomes 8.42K, and
    /// 999,999 becomes 999.99K instead of 1000.00K.
    /// </summary>
    public static string Short(double amount)
    {
        var unit = 0;
        while (amount >= 1000 && unit < units.Length - 1)
        {
            amount /= 1000;
            unit++;
        }
        return unit == 0 ? $"{Math.Floor(amount):0}" : $"{Math.Floor(amount * 100) / 100:0.00}{units[unit]}";
    }
}
