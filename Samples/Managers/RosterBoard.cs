using Engine;

namespace Content.Managers;

/// <summary>Shows the roster as it changes, and the count of waves.</summary>
public class RosterBoard : Component
{
    private const int Rows = 10;

    public Label shift = null!;
    public Label waves = null!;
    public RosterRow[] managers = [];

    private Roster? roster;
    private TideGauge? gauge;
    private long wavesShown = -1;

    public static SceneObject Build()
    {
        var list = new Seat("Managers", Rect.TopRight(24, 68, 800, 630), Rect.TopCentre(508, 540, y: 184))
        {
            new VerticalGroup { spacing = 6 },
        };
        var managers = new RosterRow[Rows];
        for (var i = 0; i < Rows; i++)
            list.Add(RosterRow.Build(out managers[i]));

        return new Box("Board")
        {
            new Canvas(),
            new WindowScaler(),
            new Seat("Heads", Rect.TopRight(24, 34, 800, 30), Rect.TopCentre(508, 30, y: 152))
            {
                Head("On duty", Rect.Left(18, 300, 40, y: 2), Align.Left),
                Head("Owns", RosterRow.OwnedPlace, Align.Centre),
                Head("Updates", RosterRow.UpdatesPlace, Align.Centre),
            },
            list,
            new Seat("Office", Rect.TopLeft(24, 24, 400, 156), Rect.TopCentre(508, 132, y: 12))
            {
                new Picture { sprite = "card", colour = Colours.Cream },
                new Box("Shift", Rect.Top(44, down: 8, margin: 24)) { new Label { size = 32, align = Align.Left }.As(out var shift) },
                new Box("Counter", Rect.Bottom(64, up: 16, margin: 18))
                {
                    new Picture { sprite = "pill", colour = Colours.Slate },
                    new Box("Wave", Rect.Left(12, 50, 50, y: 2)) { new Picture { sprite = "wave" } },
                    new Box("Number", Rect.Fill(80, 0, 24, 0)) { new Label { size = 40, swollen = true, align = Align.Right, colour = Colours.Gold }.As(out var waves) },
                },
            },
            new RosterBoard { shift = shift, waves = waves, managers = managers },
        };
    }

    protected override void StartHook()
    {
        roster = Host.Scenes.Find<Roster>();
        gauge = Host.Scenes.Find<TideGauge>();
    }

    protected override void LateFrameHook()
    {
        if (roster == null || gauge == null)
            return;
        shift.text = roster.Shift.Title;
        if (gauge.Waves != wavesShown)
        {
            wavesShown = gauge.Waves;
            waves.text = $"{wavesShown:N0}";
        }
        for (var i = 0; i < managers.Length; i++)
            managers[i].Show(i < roster.Entries.Count ? roster.Entries[i] : null);
    }

    private static Box Head(string text, Rect place, Align align) => new(text, place)
    {
        new Label { text = text, size = 16, swollen = true, align = align },
    };
}
