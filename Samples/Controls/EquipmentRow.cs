/*
 * Shows one list entry with its name, icon, level and price, and buys it from the DrillDesk. Build
 * makes the template row; the list then calls ScrollCellIndex whenever a row gets another entry,
 * and CellCleared when it loses it. The row keeps nothing about the entry but its index: levels
 * and money stay with the desk, so they survive the reuse. Show runs in every frame and redraws
 * the texts only after a change.
 */
using Engine;
using static Content.Shapes;

namespace Content;

/// <summary>A piece of equipment to buy. The same row is used again for others as the list moves on.</summary>
public class EquipmentRow : Component, IListRow
{
    private static readonly (string Name, string Icon, string Colour)[] kinds =
    [
        ("Dumb-bells", "dumb-bell", "#58C02E"), ("Stop-watch", "clock", "#2E9BF2"), ("Helmets", "helmet", "#5F7F3C"), ("Boots", "boot", "#B07A43"),
        ("Targets", "target", "#EF4B3C"), ("Grenades", "grenade", "#C8487F"), ("Gloves", "glove", "#D32F4C"), ("Goggles", "goggles", "#46586B"),
        ("Parachutes", "parachute", "#8D5CE3"), ("Snow shoes", "snowflake", "#35B2E6"),
    ];

    [Needed] public DrillDesk desk = null!;
    [Needed] public Label title = null!;
    [Needed] public Label second = null!;
    [Needed] public Label level = null!;
    [Needed] public Picture tile = null!;
    [Needed] public Picture icon = null!;
    [Needed] public PressButton buy = null!;
    [Needed] public SpriteBurst burst = null!;

    private Label cost = null!;
    /// <summary>
    /// -1 stands for a row without an entry. In shownLevel it forces a redraw, since real levels
    /// start at 0.
    /// </summary>
    private int index = -1;
    private int shownLevel = -1;

    public static Box Build(DrillDesk desk)
    {
        var row = Card("Row", Rect.Top(104));
        row.Add(IconTile(Rect.Left(12, 80, 80, y: 3), Colours.Buy, out var tile, out var icon));
        row.Add(new Box("Level", Rect.Left(22, 60, 24, y: -36)) { new Picture { sprite = "timer", colour = Colours.Ink, takesPointers = false }, Text("Lv 1", Rect.Fill(), out var level, 16, Colour.White, Align.Centre) });
        row.Add(Text("", Rect.Fill(108, 18, 204, 52), out var title, 28));
        row.Add(Text("", Rect.Fill(108, 52, 204, 22), out var second, 20, Colours.Soft, weight: Weight.Medium));
        row.Add(new Box("Burst", Rect.Right(14, 182, 72, y: 2)) { new SpriteBurst { sprites = ["coin", "star"] }.As(out var burst) });
        row.Add(Button("0", Colours.Buy, Rect.Right(14, 182, 74, y: 2), out var buy, "coin", 28));
        row.Add(new EquipmentRow { desk = desk, title = title, second = second, level = level, tile = tile, icon = icon, buy = buy, burst = burst }.As(out var equipment));
        buy.pressed = Press.To(equipment, e => e.Buy());
        return row;
    }

    /// <summary>
    /// Entries run through the ten kinds again and again, with a number from the second round on:
    /// index 3 is Boots, and index 23 is kind 3 in round 23 / 10 + 1, so Boots 3.
    /// </summary>
    public void ScrollCellIndex(int index)
    {
        this.index = index;
        var kind = kinds[index % kinds.Length];
        title.text = index < kinds.Length ? kind.Name : $"{kind.Name} {index / kinds.Length + 1}";
        icon.sprite = kind.Icon;
        tile.colour = Colour.Hex(kind.Colour);
        // The new entry may have the same level as the old one; without this, Show would return
        // early and leave the old price standing.
        shownLevel = -1;
        Show();
    }

    /// <summary>
    /// From here on Show and Buy do nothing until the row gets a new index.
    /// </summary>
    public void CellCleared() => index = -1;

    /// <summary>
    /// Button hands out only the button, so its price label is looked up below it. Show needs it,
    /// so it must be found before the first index arrives.
    /// </summary>
    protected override void CreateHook() => cost = buy.Object.GetBelow<Label>()!;

    protected override void FrameHook() => Show();

    private void Buy()
    {
        // The index is tested first, as the desk would throw on -1. A purchase that the desk
        // refuses shows no effect.
        if (index < 0 || !desk.Buy(index))
            return;
        burst.Play();
        level.Transform.LocalScale = new(1.2f, 1.2f, 1);
        Tween.Scale(level.Transform, 1, .12).InRealTime();
    }

    private void Show()
    {
        if (index < 0)
            return;
        var now = desk.LevelOf(index);
        // Stands before the early return because the purse changes while the level does not: a
        // button must wake as soon as the money is there.
        buy.interactable = desk.CanPay(DrillDesk.CostOf(index, now));
        if (now == shownLevel)
            return;
        shownLevel = now;
        cost.text = Amount.Short(DrillDesk.CostOf(index, now));
        // Players count levels from one: stored level 0 reads Lv 1 with +5 %, and level 3 reads Lv
        // 4 with +20 %.
        level.text = $"Lv {now + 1}";
        second.text = $"+{(now + 1) * 5} % strength";
    }
}
