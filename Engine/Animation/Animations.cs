namespace Engine;

/// <summary>Advances all animators, clip players and tweens.</summary>
public sealed class Animations
{
    internal readonly AnimatorList Animators = new();
    private readonly List<ClipPlayer> players = [];
    private readonly List<Tween> tweens = [];
    private int playing = -1;

    public int AnimatorCount => Animators.Count;

    internal void Advance(double delta, double unscaledDelta)
    {
        // Tweens first: an animator has the last word on what both want to move.
        AdvanceTweens(delta, unscaledDelta);
        Animators.Advance(delta, unscaledDelta);
        for (playing = 0; playing < players.Count; playing++)
        {
            var player = players[playing];
            if (!player.ActiveAndEnabled)
                continue;
            try
            {
                player.Advance(delta);
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, player, "animated values");
            }
        }
        playing = -1;
    }

    private void AdvanceTweens(double delta, double unscaledDelta)
    {
        // Those started by a completion call wait for the next frame.
        var count = tweens.Count;
        for (var i = 0; i < count; i++)
            tweens[i].Advance(delta, unscaledDelta);
        var kept = 0;
        for (var i = 0; i < tweens.Count; i++)
        {
            if (!tweens[i].HasEnded)
                tweens[kept++] = tweens[i];
        }
        tweens.RemoveRange(kept, tweens.Count - kept);
    }

    internal void Add(Tween tween) => tweens.Add(tween);

    internal void Add(ClipPlayer player) => players.Add(player);

    internal void Remove(ClipPlayer player)
    {
        var place = players.IndexOf(player);
        if (place < 0)
            return;
        players.RemoveAt(place);
        // Who moves up into a place already passed must not lose his turn.
        if (place <= playing)
            playing--;
    }
}
