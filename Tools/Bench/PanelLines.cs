/*
 * Measures panels whose parts show the values of data nodes: changing some rows of a long list,
 * leaving it alone, and opening a popup. Begin places an initialiser and gets the UI manager from
 * it, a scene is registered under a name, and Open loads that name and steps the host until the
 * panel is there. OpenRows does all this for the list and returns the nodes of its rows, through
 * which the measure changes what is shown. Row builds the same row for the list and the popup.
 */
using Content;
using Engine;
using Halvik;
using Halvik.Localisation;
using Halvik.Ui;
using static Content.Bound;

namespace Bench;

/// <summary>A panel with 200 rows whose every part is bound to a node, and the opening of a popup.</summary>
internal static class PanelLines
{
    private const int RowCount = 200;

    [Line("panel_ms", "ms")]
    private static double Changing()
    {
        var rows = OpenRows();
        var turn = 0;
        return Measure.Milliseconds(() =>
        {
            // The 30 changed rows start 7 further on each turn and wrap around at the end. A row
            // hit again always gets a new number: row 7 is given 7 in turn 0 and 13 in turn 1, so
            // no change is an empty one.
            for (var i = 0; i < 30; i++)
                rows[(turn * 7 + i) % RowCount].amount.number = turn * 13 + i;
            turn++;
            Host.Step(1 / 60.0);
        }, runs: 400);
    }

    /// <summary>
    /// The same panel with no node touched, so this is what 200 bound rows cost merely by being
    /// there.
    /// </summary>
    [Line("panel_idle_ms", "ms")]
    private static double Idle()
    {
        OpenRows();
        return Measure.Milliseconds(() => Host.Step(1 / 60.0), runs: 400);
    }

    /// <summary>
    /// Counts what the median idle step allocates on this thread, with the rows made beforehand.
    /// </summary>
    [Line("panel_idle_bytes", "bytes")]
    private static double IdleBytes()
    {
        OpenRows();
        return Measure.Bytes(() => Host.Step(1 / 60.0));
    }

    /// <summary>
    /// The time covers loading and every step that Open needs until the panel arrives. Closing it
    /// and the two steps after that run between the calls and are not counted, so each opening
    /// starts with the previous popup closed.
    /// </summary>
    [Line("panel_open_ms", "ms")]
    private static double Opening()
    {
        var manager = Begin();
        PanelScenes.Register<PopupNodes>("popup", "", popup => new Box("Popup")
        {
            new Canvas(), new GraphicRaycaster(),
            new Box("Rows", Rect.Centre(600, 600)) { new VerticalGroup { controlsWidth = true, controlsHeight = true }, popup.All.Select(Row) },
        });
        UiManager.Panel? open = null;
        return Measure.Milliseconds(() => open = Open(manager, "popup"), () =>
        {
            open?.Close();
            Host.Step(1 / 60.0);
            Host.Step(1 / 60.0);
        }, runs: 40);
    }

    private static List<RowNodes> OpenRows()
    {
        var manager = Begin();
        PanelScenes.Register<ListNodes>("list", "", list =>
        {
            // The list is given one row, built on its template node. The populators below it are
            // gathered before the cell populator is added, so the cell's list does not contain the
            // cell itself, and they include those on inactive objects.
            var row = list.rows.Template;
            var template = Row(row);
            var cell = new UiCellPopulator { cellData = row, cellElementList = [.. template.GetAllBelow<UiPopulator>(inactive: true)] };
            template.Add(cell);
            return new Box("List")
            {
                new Canvas(), new GraphicRaycaster(),
                new Box("View", Rect.Centre(736, 600)) { new BoxMask(), new Box("Rows", Rect.Top(600)) { new VerticalGroup { spacing = 10, controlsWidth = true, controlsHeight = true, expandsWidth = true }, template } },
                new Box("Keeper") { new UiListPopulator { listData = list.rows, element = cell, orderAfterElement = true } },
            };
        });
        var panel = Open(manager, "list");
        var nodes = panel.GetPanelData<ListNodes>()!;
        var rows = new List<RowNodes>();
        for (var i = 0; i < RowCount; i++)
        {
            var row = nodes.rows.Add(panel, $"{i}");
            row.title.text.Value = "Value";
            row.description.text.Value = "More coins per soldier";
            // True for rows 0, 5, 10 and so on, so 40 of the 200 show the check mark.
            row.maximal.enabledSelf.Value = i % 5 == 0;
            rows.Add(row);
        }
        // The first step after filling happens here, outside what the callers measure.
        Host.Step(1 / 60.0);
        return rows;
    }

    /// <summary>
    /// Binds each part to a node of the given row, so whoever holds the nodes can change the row
    /// without knowing its boxes. The height of 112 stands both in the rectangle and in the layout
    /// element; change them together.
    /// </summary>
    private static Box Row(RowNodes row) => new("Row", Rect.Top(112))
    {
        new LayoutElement { preferredHeight = 112 },
        Image(row.icon, Rect.Left(12, 84, 84), "coins"),
        Text(row.title, Rect.Top(40), 30), Text(row.description, Rect.Bottom(40), 20),
        Button(row.buy, row.amount, Colours.Buy, Rect.Right(14, 240, 82), "coin"),
        Shown(row.maximal, Rect.Right(20, 52, 52), Shapes.Icon("check", Rect.Fill())),
    };

    /// <summary>
    /// The managers are acquired while the initialiser initialises, so a step of no length must
    /// pass before one can be asked for.
    /// </summary>
    private static BenchUiManager Begin()
    {
        var initialiser = new BenchInitialiser();
        Host.Scenes.Active.Place(new SceneObject("Bench") { initialiser });
        Host.Step(0);
        return initialiser.GetManager<BenchUiManager>()!;
    }

    /// <summary>
    /// Needs the name to be registered already. The panel arrives through the callback, and the
    /// loop ends only then; if it arrives within Load, no step is made.
    /// </summary>
    private static UiManager.Panel Open(UiManager manager, string name)
    {
        UiManager.Panel? open = null;
        manager.Load(name, new DefaultAsynchronousOperation<UiManager.Panel>(panel => open = panel));
        while (open is null)
            Host.Step(1 / 60.0);
        return open;
    }

    private sealed class ListNodes : UiDataStorageNodePanel
    {
        public readonly UiList<RowNodes> rows = new();
    }

    private sealed class RowNodes : UiRow
    {
        public UiDataStorageNodeImage icon = new();
        /// <summary>
        /// The constants give the popup's rows their texts, for nobody fills those in; the list's
        /// rows get theirs in OpenRows.
        /// </summary>
        public UiDataStorageNodeRawText title = new() { text = new() { Constant = "Value" } }, description = new() { text = new() { Constant = "More coins per soldier" } };
        public UiDataStorageNodeNumberText amount = new() { displayShortText = true };
        public UiDataStorageNodeButton buy = new();
        public UiDataStorageNodeEnable maximal = new();
    }

    private sealed class PopupNodes : UiDataStorageNodePanel
    {
        // Six nodes each, and the row itself.
        public readonly RowNodes first = new(), second = new(), third = new(), fourth = new(), fifth = new(), sixth = new();

        /// <summary>
        /// Makes a new array on each call; its order is the order of the rows in the popup.
        /// </summary>
        public RowNodes[] All => [first, second, third, fourth, fifth, sixth];
    }

    private sealed class BenchInitialiser : Initialiser
    {
        protected override void OnInitialise()
        {
            base.OnInitialise();
            AcquireManager<SceneManager>();
            AcquireManager<BenchUiManager>();
        }
    }

    /// <summary>
    /// Serves as its own converter and hands each key back unchanged, so no looking up of
    /// translations enters the measured times.
    /// </summary>
    private sealed class BenchUiManager : UiManager, ILocalisationConverter
    {
        public override UiSoundManager? SoundManager => null;
        public string Language => "en";
        public string LanguageCode => "en-us";

        public string ConvertLocalisationText(string key) => key;

        protected override void OnInitialise()
        {
            base.OnInitialise();
            LocalisationConverter = this;
        }
    }
}
