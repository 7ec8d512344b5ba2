using System.Numerics;
using Engine;
using Halvik.Gui;

namespace Content.ProvingGround;

/// <summary>The panel at the window's edge: the stations as buttons, and below them the switches of the one that is looked at.</summary>
public sealed class Switchboard : Component
{
    private const float Width = 250, Margin = 12;

    [Needed] public Station[] stations = [];
    [Needed] public DebugPad pad = null!;

    private readonly GuiElementVerticalGroup root = new(new GuiFormat(null, new DebugLook(Colours.Ink.WithAlpha(.78f), Colour.White, Plate: "round-16"), 10, 10, 10, 10));
    private Vector2 roomBefore;
    private Action? draw;
    private bool isStale = true;

    public Station? Open { get; private set; }
    public IReadOnlyList<Station> Stations => stations;

    public static SceneObject Build(Station[] stations, Station? open, out Switchboard board)
    {
        var tree = new Box("Switchboard")
        {
            new Canvas { order = 20 }, new WindowScaler(), new CanvasRayCaster(),
            new Box("Pad", Rect.Fill()) { new DebugPad().As(out var pad) },
            new Switchboard { stations = stations, pad = pad }.As(out board),
        };
        board.Open = open;
        return tree;
    }

    public void Show(Station station)
    {
        Open = station;
        isStale = true;
    }

    protected override void StartHook()
    {
        var skin = GuiSkin.current;
        skin.button = new(Colours.Neutral, Colour.White, 17, Align.Centre, Plate: "round-8");
        skin.label = new(Colour.Clear, Colour.White, 17);
        skin.toggle = new(Colours.Off, Colour.White, 17, Align.Centre, GroundWhenOn: Colours.Buy, Plate: "round-8");
        draw = () => root.Render(default);
    }

    protected override void FrameHook()
    {
        var room = ((BoxTransform)pad.Transform).Size;
        if (isStale || room != roomBefore)
            Arrange(room);
        GuiSkin.current.Draw(pad, draw!);
    }

    private void Arrange(Vector2 room)
    {
        (isStale, roomBefore) = (false, room);
        root.Reset();
        foreach (var pair in stations.Chunk(2))
        {
            var row = GuiElementHorizontalGroup.Create(root);
            foreach (var station in pair)
                GuiElementButton.Create(row, Half(station.Title), () => Host.Scenes.Find<FieldTaps>().Live?.Visit(station)).enabled = station != Open;
        }
        if (Open.Live is { } open)
        {
            GuiElementSpacing.Create(root, 6);
            GuiElementLabel.Create(root, new GuiFormat(open.Title, GuiSkin.current.label with { TextSize = 22, Letters = Colours.Gold }));
            open.AddSwitches(root);
        }
        // In a tall window it lies along the lower edge, where a thumb reaches it.
        var height = root.CalculateBounds(new GuiPositioning(new(0, 0, Width, room.Y))).Height;
        var top = room.X > room.Y ? Margin : room.Y - height - Margin;
        root.CalculateBounds(new GuiPositioning(new(Margin, top, Width, height)));
    }

    private static GuiFormat Half(string text) => new(text, GuiSkin.current.button with { TextSize = 15 }, 3, 2, 3, 2, GuiAlignment.FixedWidth((Width - 20) / 2));
}
