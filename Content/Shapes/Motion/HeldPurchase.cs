using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Buys at the press of a row's button and, while it is held, again and again, faster and faster. The list stands still meanwhile.</summary>
public class HeldPurchase : Component
{
    [Needed] public HalvikButton button = null!;
    [Needed] public PurchaseEffects effects = null!;

    /// <summary>The list that the row scrolls in.</summary>
    [Needed] public ScrollView list = null!;

    /// <summary>Buys once more and answers whether that was possible. It isn't asked while the button is off.</summary>
    public Func<bool>? buy;

    /// <summary>True when the button goes down, false when it is let go.</summary>
    public event Action<bool>? HoldHasChanged;

    protected override void CreateHook()
    {
        button.PressHasStarted += Begin;
        button.PressHasRepeated += Buy;
        button.PressHasEnded += End;
    }

    protected override void DestroyHook()
    {
        button.PressHasStarted -= Begin;
        button.PressHasRepeated -= Buy;
        button.PressHasEnded -= End;
    }

    private void Begin(bool valid)
    {
        Hold(true);
        Buy(valid);
    }

    private void Buy(bool valid)
    {
        if (valid && buy?.Invoke() == true)
            effects.Bought();
        else
            effects.Refused();
    }

    private void End(bool counts) => Hold(false);

    private void Hold(bool held)
    {
        list.enabled = !held;
        effects.Hold(held);
        HoldHasChanged?.Invoke(held);
    }
}
