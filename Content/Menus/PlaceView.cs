using System.Numerics;
using Engine;

namespace Content;

/// <summary>Shows one place of the base whenever its menu opens.</summary>
public sealed class PlaceView : Component
{
    [Needed] public LiveView live = null!;
    public Vector3 place;

    protected override void EnableHook() => live.Show(place);
}
