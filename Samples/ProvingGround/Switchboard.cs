using System.Numerics;
using Engine;
using Halvik.Gui;

namespace Content.ProvingGround;

/// <summary>The panel at the window's edge: the stations as buttons, and below them the switches of the one that is looked at.</summary>
public sealed class Switchboard : Component
{
    private const float Width = 284, Margin = 12, Rim = 10;

    [Needed] public Station[] stations = [];
    [Needed] public DebugPad pad = null!;
    [Needed] public FieldGuide guide = null!;

    private readonly GuiElementVerticalGroup root = new(new GuiFormat(null, new DebugLook(Colours.Ink.WithAlpha(.93f), Colour.White, Plate: "round-16"), Rim, Rim, Rim, Rim));
    private Vector2 roomBefore;
    private Action? draw;
    private bool isStale = true;
    private string goal = " ";

    public Station? Open { get; private set; }

    /// <summary>Where the open station puts its switches.</summary>
    public IGuiElementGroup Switches => root;

    /// <summary>A button that is chosen, one that a hint points at, and any other.</summary>
    public static DebugLook Chosen => GuiSkin.current.button with { Ground = Colours.Buy };
    public static DebugLook Lit => GuiSkin.current.button with { Ground = Colours.Reward };
    public static DebugLook Plain => GuiSkin.current.button;

    public static SceneObject Build(Station[] stations, Station? open, FieldGuide guide, out Switchboard board)
    {
        var tree = new Box("Switchboard")
        {
            new Canvas { order = 20 }, new WindowScaler(), new CanvasRayCaster(),
            new Box("Pad", Rect.Fill()) { new DebugPad().As(out var pad) },
            new Switchboard { stations = stations, pad = pad, guide = guide }.As(out board),
        };
        board.Open = open;
        return tree;
    }

    /// <summary>None: the whole field.</summary>
    public void Show(Station? station)
    {
        if (station != Open)
            Open.Live?.IsLeft();
        Open = station;
        guide.ShowStation(station);
        Renew();
    }

    /// <summary>What is still to be done in the whole field.</summary>
    public void Tell(string newGoal)
    {
        goal = newGoal;
        Renew();
    }

    /// <summary>The open station has other switches than before.</summary>
    public void Renew() => isStale = true;

    /// <summary>Buttons side by side, which share the board's width.</summary>
    public void AddRow(params ReadOnlySpan<(string Text, DebugLook Look, Action Pressed)> buttons)
    {
        var row = GuiElementHorizontalGroup.Create(root);
        foreach (var (text, look, pressed) in buttons)
            GuiElementButton.Create(row, new GuiFormat(text, look, 3, 2, 3, 2, GuiAlignment.FixedWidth((WidthIn(roomBefore) - 2 * Rim) / buttons.Length)), pressed);
    }

    protected override void StartHook()
    {
        var skin = GuiSkin.current;
        skin.button = new(Colours.Neutral, Colour.White, 19, Align.Centre, Plate: "button", Air: 8);
        skin.label = new(Colour.Clear, Colour.White, 18, Air: 3);
        skin.toggle = new(Colours.Neutral, Colour.White, 19, Align.Centre, GroundWhenOn: Colours.Buy, Plate: "button", Air: 8);
        draw = () => root.Render(default);
        guide.ShowStation(Open, 0);
    }

    protected override void FrameHook()
    {
        if (Open.Live is not null && Host.Input.WentUp(InputKey.Escape))
            Show(null);
        var room = ((BoxTransform)pad.Transform).Size;
        if (isStale || room != roomBefore)
            Arrange(room);
        GuiSkin.current.Draw(pad, draw!);
    }

    /// <summary>The first after the open one that nobody has solved. The gate comes last.</summary>
    private Station? NextStation()
    {
        var first = Array.IndexOf(stations, Open) + 1;
        return stations.Skip(first).Concat(stations.Take(first)).OrderBy(static station => station.Live is LampGate)
            .FirstOrDefault(station => !station.IsSolved && station != Open);
    }

    private static bool IsTall(Vector2 room) => room.Y > room.X;

    private static float WidthIn(Vector2 room) => IsTall(room) ? room.X - 2 * Margin : Width;

    private void Arrange(Vector2 room)
    {
        if (roomBefore != default && IsTall(room) != IsTall(roomBefore))
            guide.ShowStation(Open, 0);
        (isStale, roomBefore) = (false, room);
        root.Reset();
        foreach (var row in stations.Chunk(IsTall(room) ? 4 : 2))
            AddRow([.. row.Select(station => (station.Title, station == Open ? Lit : station.IsSolved ? Chosen : Plain, (Action)(() => Show(station))))]);
        GuiElementLabel.Create(root, goal);
        if (Open.Live is { } open)
        {
            GuiElementSpacing.Create(root, 6);
            GuiElementLabel.Create(root, new GuiFormat(open.Title, GuiSkin.current.label with { TextSize = 24, Letters = Colours.Gold }));
            open.AddSwitches(this);
        }
        if (Open.Live is null or { IsSolved: true } && NextStation().Live is { } next)
            AddRow(($"Next: {next.Title}", Lit, () => Show(next)));
        if (Open.Live is not null)
            AddRow(("Whole field", GuiSkin.current.button with { Ground = Colours.Hud }, () => Show(null)));
        // In a tall window it lies along the lower edge, where a thumb reaches it.
        var width = WidthIn(room);
        var height = root.CalculateBounds(new GuiPositioning(new(0, 0, width, room.Y))).Height;
        root.CalculateBounds(new GuiPositioning(new(Margin, IsTall(room) ? room.Y - height - Margin : Margin, width, height)));
    }
}
