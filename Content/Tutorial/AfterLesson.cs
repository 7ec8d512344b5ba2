using Engine;

namespace Content;

/// <summary>This tile comes when its player has had one of these lessons and its turn has come.</summary>
public sealed class AfterLesson : Component
{
    [Needed] public string[] lessons = null!;

    private readonly CanvasGroup group = new();
    private readonly LayoutElement place = new();

    protected override void CreateHook()
    {
        Object.Add(group);
        Object.Add(place);
        Look();
    }

    protected override void LateFrameHook()
    {
        var waited = place.ignoresLayout;
        Look();
        if (waited && !place.ignoresLayout)
            Run(TilesArrive.OneByOne(Object));
    }

    private void Look()
    {
        var waits = Host.Own<NewTiles>().Wait(Object, lessons, place.ignoresLayout);
        (group.alpha, group.blocksPointers, place.ignoresLayout) = (waits ? 0 : 1, !waits, waits);
    }
}
