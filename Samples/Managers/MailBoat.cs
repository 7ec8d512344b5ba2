using Engine;

namespace Content.Managers;

/// <summary>Comes in with parcels and backs out when all have been handed over.</summary>
public class MailBoat : Component
{
    private const float Offing = 46, Seconds = 1.1f, StaysFor = 4;

    private MailOffice? office;
    private float start, way = 1, stays;

    public static SceneObject Build(Place berth, Workshop workshop) => new("Mail boat", At.Point(berth.Position, -berth.Yaw))
    {
        new SceneObject("Afloat") { workshop.Machine("Mail boat", Machines.Boat(Palette.Orange, Mascots.Of(4)), shadowHeight: Coast.SeaLevel), new Swell() },
        Wake.Build(4.2f, 12.6f), new MailBoat(),
    };

    protected override void StartHook()
    {
        office = Host.Scenes.Find<MailOffice>();
        start = Transform.LocalPosition.X;
        Place();
    }

    protected override void FrameHook()
    {
        if (office.Live is not { } mail)
            return;
        var seconds = (float)Host.Clock.Delta;
        stays = mail.IsWaiting ? StaysFor : stays - seconds;
        var before = way;
        way = Math.Clamp(way + (stays > 0 ? -seconds : seconds * .3f) / Seconds, 0, 1);
        if (way != before)
            Place();
    }

    /// <summary>It slows down before the quay.</summary>
    private void Place() => Transform.LocalPosition = Transform.LocalPosition with { X = start + Offing * way * way };
}
