/*
 * Shows the state of the mail office as four cards, a switch for the sea and a bar for faults.
 * FrameHook reads the office anew in each frame, so nothing has to notify the board; input goes
 * the other way, through the handlers that StartHook attaches.
 */
using Engine;
using static Content.Shapes;

namespace Content.Managers;

/// <summary>What has been ordered, what has come, and what the sea has done to it.</summary>
public class MailBoard : Component
{
    [Needed] public ParcelCard[] cards = [];
    [Needed] public Toggle sea = null!;
    [Needed] public SceneObject damage = null!;
    [Needed] public Label fault = null!;
    [Needed] public PressButton again = null!;

    private MailOffice? office;

    public static Box Build()
    {
        // Must not outnumber the office's parcels, as FrameHook uses one index for both.
        var cards = new ParcelCard[4];
        var grid = new Box("Parcels", Rect.Fill(0, 0, 0, 82));
        // Fills row by row from the top: card 1 gets x .5 to 1 and y .5 to 1, card 2 gets x 0 to
        // .5 and y 0 to .5.
        for (var i = 0; i < cards.Length; i++)
            grid.Add(ParcelCard.Build(Rect.Part(i % 2 * .5f, i < 2 ? .5f : 0, i % 2 * .5f + .5f, i < 2 ? 1 : .5f, 5), out cards[i]));
        return new Box("Mail", Rect.Fill(15, 14, 15, 20), active: false)
        {
            grid,
            new Box("Sea", Rect.Bottom(72, margin: 5))
            {
                Plate("round-16", Colour.White), Icon("wave", Rect.Left(14, 46, 46)), Text("Rough sea", Rect.Fill(74, 0, 120, 0), 24), Switch(Rect.Right(12, 96, 52), out var sea, on: false),
            },
            new Box("Damage", Rect.Bottom(72, margin: 5), active: false)
            {
                Plate("round-16", Colours.Stop), Icon("alert", Rect.Left(14, 46, 46)), Text("", Rect.Fill(72, 4, 184, 4), out var fault, 20, Colour.White).Wrapped(),
                Button("Send again", Colours.Buy, Rect.Right(8, 168, 56), out var again, size: 22),
            }.As(out var damage),
            new MailBoard { cards = cards, sea = sea, damage = damage, fault = fault, again = again },
        };
    }

    protected override void StartHook()
    {
        office = Host.Scenes.Find<MailOffice>();
        // The switch takes on the stored state before the handler that writes it back is attached.
        sea.isOn = Host.Own<SeaState>().IsRough;
        sea.Changed += static rough => Host.Own<SeaState>().IsRough = rough;
        again.Clicked += SendAgain;
    }

    protected override void FrameHook()
    {
        if (office.Live is not { } mail)
            return;
        for (var i = 0; i < cards.Length; i++)
            cards[i].Show(mail.Parcels[i], mail.StampPicture);
        fault.text = mail.Fault;
        // The damage bar has the same place as the sea switch and covers it while a fault is
        // waiting.
        damage.Active = mail.Fault.Length > 0;
    }

    /// <summary>Calms the sea first.</summary>
    private void SendAgain()
    {
        // Must come before the retry, which runs at once inside the office's SendAgain. It sets
        // the switch, not SeaState, and so relies on Changed to pass it on.
        sea.isOn = false;
        office.Live?.SendAgain();
    }
}
