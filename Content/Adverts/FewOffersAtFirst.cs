using Engine;
using Game;

namespace Content;

/// <summary>Whoever hasn't built anything yet isn't offered everything at once.</summary>
public sealed class FewOffersAtFirst : Component
{
    [Needed] public AdsController offers = null!;

    private static readonly string[] lessons = [Lessons.AreaLesson];

    protected override void FrameHook() => offers.offersAtOnce = Host.Own<NewTiles>().IsTaught(lessons) ? 3 : 1;
}
