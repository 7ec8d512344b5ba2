/*
 * Draws one RosterEntry as a line with name, two counts and a coloured word for its duty.
 * RosterBoard calls Show over and over, so the row remembers what it last drew and leaves its
 * labels alone while that still holds.
 */
using Engine;

namespace Content.Managers;

/// <summary>One manager on the board.</summary>
public class RosterRow : Component
{
    /// <summary>
    /// Both lists are read with the Duty as index, so they must keep the order and the length of
    /// that enum.
    /// </summary>
    private static readonly string[] words = ["Active", "Paused", "Taken over", "Shut down"];
    private static readonly Colour[] colours = [Colours.Buy, Colours.Reward, Colours.Neutral, Colours.Off];
    private static readonly Colour locked = Colour.Hex("#C3CCD2");

    /// <summary>
    /// RosterBoard places its column heads with these two as well, so that heads and numbers stay
    /// in line.
    /// </summary>
    public static readonly Rect OwnedPlace = Rect.Right(204, 54, 40);
    public static readonly Rect UpdatesPlace = Rect.Right(122, 72, 40);

    public Picture plate = null!;
    public Picture pill = null!;
    public Label title = null!;
    public Label owned = null!;
    public Label updates = null!;
    public Label duty = null!;

    /// <summary>
    /// -1 is no Duty, so the first entry always differs and is drawn.
    /// </summary>
    private (Duty, int, int) shown = ((Duty)(-1), 0, 0);

    public static Box Build(out RosterRow row) => new("Manager", Rect.Top(46))
    {
        new Picture { sprite = "round-16", colour = Colour.White }.As(out var plate),
        new Box("Name", Rect.Fill(18, 0, 254, 0)) { new Label { size = 20, align = Align.Left }.As(out var title) },
        new Box("Owned", OwnedPlace) { new Label { size = 22, align = Align.Centre }.As(out var owned) },
        new Box("Updates", UpdatesPlace) { new Label { size = 22, align = Align.Centre }.As(out var updates) },
        new Box("Duty", Rect.Right(8, 112, 34))
        {
            new Picture { sprite = "pill", colour = colours[0] }.As(out var pill),
            new Box("Word", Rect.Fill(8, 0, 8, 0)) { new Label { size = 18, swollen = true, align = Align.Centre }.As(out var duty) },
        },
        new RosterRow { plate = plate, pill = pill, title = title, owned = owned, updates = updates, duty = duty }.As(out row),
    };

    public void Show(RosterEntry? entry)
    {
        Object.Active = entry is not null;
        // The name is compared too, because a newcomer moves the others down a row and two
        // managers may have the same duty and counts. An empty row only hides; it keeps its old
        // texts, which are still right if the same entry returns unchanged.
        if (entry is null || shown == (entry.Duty, entry.Owned, entry.Updates) && title.text == entry.Name)
            return;
        shown = (entry.Duty, entry.Owned, entry.Updates);
        title.text = entry.Name;
        owned.text = entry.Owned.ToString();
        updates.text = entry.Updates.ToString();
        duty.text = words[(int)entry.Duty];
        pill.colour = colours[(int)entry.Duty];
        plate.colour = entry.Duty == Duty.ShutDown ? locked : Colour.White;
    }
}
