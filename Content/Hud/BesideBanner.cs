using Engine;

namespace Content;

/// <summary>Wide windows have room for the banner between the lower tiles. Only in narrow ones all of them move up.</summary>
public sealed class BesideBanner : ForWindow
{
    [Needed] public RoomForBanner room = null!;

    protected override void Fit(bool isWide)
    {
        room.height = isWide ? 0 : BannersPlace.Height;
        room.Refresh();
    }
}
