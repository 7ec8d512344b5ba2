using System.Collections;
using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Carries coins, gems and trophies over all screens to the counters that collect them: to the topmost <see cref="RewardGoal"/> of their kind.</summary>
public class RewardFlights : Component
{
    private const int Most = 5;
    private const float SecondsApart = .2f, Size = 52;

    /// <summary>One for the whole game, with a canvas above all screens.</summary>
    public static SceneObject Build() => new Box("Rewards on their way") { new Canvas { order = 500 }, new WindowScaler(), new RewardFlights() };

    /// <summary>The amount is paid out in parts, one with each arrival. Without a counter it is paid at once.</summary>
    public void Send(string kind, Box from, double amount, Action<double> pay, int pieces = Most, float seconds = 1.4f)
    {
        if (RewardGoal.For(kind).Live is not { } goal)
        {
            pay(amount);
            return;
        }
        var start = from.OnScreen().Centre;
        pieces = Math.Clamp(pieces, 1, Most);
        for (var i = 0; i < pieces; i++)
            Run(Fly(kind, start, goal, i * SecondsApart, seconds, () => pay(amount / pieces)));
    }

    private IEnumerator Fly(string kind, Vector2 start, RewardGoal goal, float delay, float seconds, Action arrived)
    {
        if (delay > 0)
            yield return Wait.Real(delay);
        var piece = new Box("Flying " + kind, Rect.BottomLeft(0, 0, Size, Size).Around(.5f, .5f)) { new Picture { sprite = kind, takesPointers = false } };
        Object.Add(piece);
        // First a little hop to the side, so that they don't fly in a row.
        var scale = Transform.LocalScale.X;
        var bend = start + new Vector2(Chance.Look(-.5f, .5f), -.4f) * 320 * scale;
        for (var passed = 0f; passed < seconds; passed += (float)Host.Clock.UnscaledDelta)
        {
            var part = Ease.QuadInOut.At(passed / seconds);
            var end = goal.Live is { } shown ? shown.OnScreen().Centre : start;
            var place = Vector2.Lerp(Vector2.Lerp(start, bend, part), Vector2.Lerp(bend, end, part), part);
            piece.Transform.Position = new Vector3(place, 0);
            var swollen = Math.Min(passed * 6, 1) * (1 - part * .25f);
            piece.Transform.LocalScale = new(swollen, swollen, 1);
            yield return null;
        }
        piece.Destroy();
        goal.Live?.Receive();
        arrived();
    }
}
