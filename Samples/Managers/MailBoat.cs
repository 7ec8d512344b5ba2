using Engine;

namespace Content.Managers;

/// <summary>Comes in with parcels, lies below the crane until all have been handed over, and backs out.</summary>
public class MailBoat : Component
{
    private const float Offing = 34, ComesIn = 2.4f, BacksOut = 5, StaySeconds = 4.6f, HookRises = 1.2f;

    [Needed] public Hoist hoist = null!;

    private MailOffice? office;
    private float berth, way = 1, stays;

    public static SceneObject Build(At berth, Hoist hoist, Workshop workshop) => new("Mail boat", berth)
    {
        new SceneObject("Afloat") { workshop.Machine("Mail boat", Machines.Boat(Palette.Orange, Mascots.Of(4)), shadowHeight: Coast.SeaLevel), new Swell() },
        // Waves to both sides would wash over the jetty.
        new SceneObject("Foam", At.Point(0, Coast.SeaLevel + .14f, -5.6f)) { new Trail { seconds = 1.7f, width = 2.4f, colour = Colour.White.WithAlpha(.55f), slowest = .8f } },
        new MailBoat { hoist = hoist },
    };

    protected override void StartHook()
    {
        office = Host.Scenes.Find<MailOffice>();
        berth = Transform.LocalPosition.X;
        Place();
    }

    protected override void FrameHook()
    {
        if (office.Live is not { } mail)
            return;
        var seconds = (float)Host.Clock.Delta;
        stays = mail.IsWaiting ? StaySeconds : stays - seconds;
        var before = way;
        way = Math.Clamp(way + (stays > 0 ? -seconds / ComesIn : seconds / BacksOut), 0, 1);
        // It leaves with the hook well above its deck.
        hoist.Unloads = way == 0 && stays > HookRises;
        if (way != before)
            Place();
    }

    /// <summary>It slows down before the quay.</summary>
    private void Place() => Transform.LocalPosition = Transform.LocalPosition with { X = berth + Offing * way * way };
}
