/*
 * Keeps a list of areas and mirrors each one into its row's nodes. Begin wires the tools and makes
 * the first rows, Frame adds the rest in small batches, and Buy, Hurry and Finish move an area
 * from open to being built to built. After a change of state, Show must run to refresh the row,
 * and ShowBuilt wherever the number of built areas may differ. The private list and Nodes.areas
 * have to gain and lose rows together, since Sort looks up one by the other.
 */
using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Builds areas. Sixteen are real; the others are there to see whether a long list stays a pleasure.</summary>
public class AreaPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : MenuPage<AreaNodes>(scene, data, secondaryDataList)
{
    /// <summary>
    /// Begin makes 8 rows, and the remaining 192 take 24 frames at 8 each.
    /// </summary>
    private const int Count = 200, PerFrame = 8, FirstScreen = 8;
    private const int BuildSeconds = 160;

    private static readonly Colour built = Colour.Hex("#E4F3C8"), locked = Colour.Hex("#C3CCD2");

    /// <summary>
    /// An area picks its kind by its number modulo the length, so number 17 is a second jungle. Key
    /// is part of the localisation keys for title and description.
    /// </summary>
    private static readonly (string Key, string Icon, string Theme)[] kinds =
    [
        ("battlefield", "rifle", "#B07A43"), ("jungle", "jungle", "#179C62"), ("cannonrange", "cannon", "#DB4A3A"), ("hmgrange", "machine-gun", "#5C6FDB"),
        ("gas", "mask", "#93A81C"), ("tanks", "tank", "#5F7F3C"), ("snow", "snowflake", "#35B2E6"), ("sand", "cactus", "#E2A41F"),
        ("grenade", "grenade", "#C8487F"), ("water", "wave", "#1E84DA"), ("parachute", "parachute", "#8D5CE3"), ("jetpack", "jetpack", "#F2673A"),
        ("specops", "goggles", "#46586B"), ("mma", "glove", "#D32F4C"), ("excercise", "dumb-bell", "#3FAE49"), ("obstaclecourse", "wall", "#EC8A25"),
    ];

    private readonly List<Area> areas = [];
    /// <summary>
    /// Made counts rows ever added and doesn't drop on removal, so row names stay unique. Top is
    /// the place last given to a row added by button; it goes down from 0.
    /// </summary>
    private int made, top;
    private bool hidesBuilt, dearestFirst;

    private enum State
    {
        Built,
        BeingBuilt,
        Open,
        Locked,
    }

    private sealed class Area
    {
        public required AreaRowNodes Row;
        public required int Number;
        public required State State;
        public required double Cost;

        /// <summary>Its place in the list as it grew.</summary>
        public required int Place;
    }

    public override void Begin()
    {
        base.Begin();
        Nodes.add.pressedAction += () =>
        {
            // The first press gives place -1, the next -2, which ranks below the places from 0
            // upwards that AddMore hands out.
            Add(--top, State.Open);
            Sort();
        };
        Nodes.remove.pressedAction += RemoveTop;
        Nodes.hide.pressedAction += () =>
        {
            hidesBuilt = !hidesBuilt;
            areas.ForEach(Hide);
        };
        Nodes.sort.pressedAction += () =>
        {
            dearestFirst = !dearestFirst;
            Sort();
        };
        AddMore(FirstScreen);
        Scene.RootGameObjectList[0].GetBelow<LotPortrait>().Live?.Show("Area_ObstacleCourse", "Area_Battlefield", "Area_HMGRange", "Area_Gas");
    }

    public override void ShowPurse()
    {
        base.ShowPurse();
        // This reflects coins alone; whether the area is open at all is checked in Buy.
        foreach (var area in areas)
            area.Row.buy.pressEnabled.Value = Tour.Purse.Coins >= area.Cost;
    }

    /// <summary>The rest of the list comes while the menu slides in.</summary>
    public override void Frame(float seconds)
    {
        if (made < Count)
            AddMore(PerFrame);
    }

    private void AddMore(int more)
    {
        // The first batch, 0 to 7, holds built areas 0, 6 and 7, so the counter starts at "3 / 8".
        for (; more > 0 && made < Count; more--)
            Add(made, made switch { 0 or 6 or 7 => State.Built, 1 or 9 => State.BeingBuilt, 2 or 3 or 8 => State.Open, _ => State.Locked });
        ShowBuilt();
    }

    /// <summary>
    /// Number, name, kind and cost all derive from the current value of made, so it may only be
    /// raised after they are set.
    /// </summary>
    private void Add(int place, State state)
    {
        var kind = kinds[made % kinds.Length];
        var row = Nodes.areas.Add(this, $"{made}");
        // Costs grow by 26 percent a step and are cut to whole millions: numbers 0 and 1 cost 1
        // million, number 3 costs 3, number 10 costs 15.
        var area = new Area { Row = row, Number = made, State = state, Cost = Math.Floor(1.5 * Math.Pow(1.26, made)) * 1_000_000, Place = place };
        areas.Add(area);
        row.title.text.Value = $"loc_buildings_area_{kind.Key}";
        // Whole-number division counts the rounds through the kinds: number 16 is the second
        // battlefield and gets " 2".
        if (made >= kinds.Length)
            row.title.suffix.Value = $" {made / kinds.Length + 1}";
        row.icon.sprite.Value = kind.Icon;
        row.cost.SetNumber(area.Cost);
        row.gems.SetNumber(3 + made % 5);
        row.buy.pressedAction += () => Buy(area);
        row.hurry.pressedAction += () => Hurry(area);
        row.time.OnEndTimeReached += () => Finish(area);
        // The number staggers the ends: area 1 is done after 185 seconds, area 9 after 385.
        if (state == State.BeingBuilt)
            row.time.EndTime = Manager!.RealEpochSeconds + BuildSeconds + made * 25;
        made++;
        Show(area);
    }

    private void RemoveTop()
    {
        // Takes the lowest rank among rows that can be seen, so a hidden one isn't removed
        // unnoticed. With none left, MinBy gives null and nothing happens.
        var first = areas.Where(area => !(hidesBuilt && area.State == State.Built)).MinBy(Rank);
        if (first is null)
            return;
        areas.Remove(first);
        Nodes.areas.Remove(this, first.Row);
        ShowBuilt();
    }

    private void Buy(Area area)
    {
        // The state is tested first, so Pay isn't called for an area that can't be bought.
        if (area.State != State.Open || !Tour.Purse.Pay(area.Cost))
        {
            Host.Audio.Play("ui-cannot-buy");
            return;
        }
        Host.Audio.Play("ui-buy");
        area.State = State.BeingBuilt;
        area.Row.time.EndTime = Manager!.RealEpochSeconds + BuildSeconds;
        Show(area);
        // The purse has shrunk, so other rows may no longer be affordable.
        ShowPurse();
    }

    private void Hurry(Area area)
    {
        if (Tour.Purse.Gems < area.Row.gems.number)
        {
            Host.Audio.Play("ui-cannot-buy");
            return;
        }
        Tour.Earn("gem", -area.Row.gems.number);
        Finish(area);
    }

    /// <summary>
    /// Both the timer and Hurry lead here; the check of the state makes a second arrival do
    /// nothing, so one area opens just one successor.
    /// </summary>
    private void Finish(Area area)
    {
        if (area.State != State.BeingBuilt)
            return;
        area.State = State.Built;
        Host.Audio.Play("built");
        // The next one may be built now.
        if (areas.Where(other => other.State == State.Locked).MinBy(other => other.Number) is { } next)
        {
            // The lowest number opens next, whatever order the list is shown in.
            next.State = State.Open;
            Show(next);
        }
        Show(area);
        ShowBuilt();
    }

    private void Show(Area area)
    {
        var (row, kind) = (area.Row, kinds[area.Number % kinds.Length]);
        var isLocked = area.State == State.Locked;
        row.card.colour.Value = area.State == State.Built ? built : isLocked ? locked : Colours.Cream;
        row.tile.colour.Value = isLocked ? Colours.Off : Colour.Hex(kind.Theme);
        row.icon.colour.Value = Colour.White.WithAlpha(isLocked ? .45f : 1);
        row.title.colour.Value = isLocked ? Colours.Slate : Colours.Ink;
        row.state.text.Value = area.State switch
        {
            State.Built => "loc_modifiers_level",
            State.BeingBuilt => "loc_buildings_under_construction",
            State.Open => $"loc_buildings_area_{kind.Key}_description",
            _ => "loc_buildings_area_locked",
        };
        // Gives built areas a level from 41 down to 2: number 0 shows 41, number 39 shows 2, and
        // number 40 starts again at 41.
        row.state.suffix.Value = area.State == State.Built ? $" {41 - area.Number % 40}" : "";
        row.isBuilt.enabledSelf.Value = area.State == State.Built;
        row.isBeingBuilt.enabledSelf.Value = area.State == State.BeingBuilt;
        row.isForSale.enabledSelf.Value = area.State == State.Open;
        row.isLocked.enabledSelf.Value = isLocked;
        row.buy.pressEnabled.Value = Tour.Purse.Coins >= area.Cost;
        // Comes with each refresh so that an area finished while built ones are hidden disappears
        // at once.
        Hide(area);
    }

    private void Hide(Area area)
    {
        if (hidesBuilt && area.State == State.Built)
            Nodes.areas.DisableNode(area.Row);
        else
            Nodes.areas.EnableNode(area.Row);
    }

    private void ShowBuilt()
    {
        var done = areas.Count(area => area.State == State.Built);
        Nodes.built.text.Value = $"{done} / {areas.Count}";
        // The cast comes before the division, or whole numbers would give 0 until everything is
        // built; an empty list counts as no progress.
        Nodes.progress.Progress = areas.Count > 0 ? (float)done / areas.Count : 0;
    }

    private void Sort()
    {
        // Ranks are worked out once and keyed by row, as the order holds nodes and not areas. A
        // node without an area would throw here.
        var ranks = areas.ToDictionary(area => (UiDataStorageNode)area.Row, Rank);
        Nodes.areas.order!.Sort((left, right) => ranks[left].CompareTo(ranks[right]));
    }

    /// <summary>
    /// Lower comes first, hence the negated cost. Equal costs tie, as with numbers 0 and 1.
    /// </summary>
    private double Rank(Area area) => dearestFirst ? -area.Cost : area.Place;
}
