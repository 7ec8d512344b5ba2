using Engine;

namespace Game;

/// <summary>What costs many gems at once takes two presses: the first turns the button's words into a question, which stands for a while.</summary>
internal sealed class BuyQuestion
{
    public const string Words = "loc_iap_purchase_title";

    private const double Stands = 20;

    private string asked = "";
    private double until;

    public bool IsAskedFor(string thing) => asked == thing && Host.Clock.UnscaledTime < until;

    /// <summary>The press answers the question, or makes it be asked.</summary>
    public bool IsAnsweredFor(string thing)
    {
        var isAnswer = IsAskedFor(thing);
        (asked, until) = isAnswer ? ("", 0) : (thing, Host.Clock.UnscaledTime + Stands);
        return isAnswer;
    }
}
