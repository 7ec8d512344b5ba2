/*
 * Builds a row of tabs over a panel, with one selector node deciding what is seen. For each page
 * Tabs makes a chosen and a waiting look and a box for the content; one populator swaps the looks,
 * and one for each page fades its content. States are the indices of the pages written as text, so
 * the order of the pages matters. A press goes to the tab's own button node, and nothing here
 * passes it on to the selector.
 */
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>One tab: its button, its name, and what lies behind it.</summary>
public record TabPage(UiDataStorageNodeButton Button, string Title, BadgeNodes Badge, SceneObject Content);

public static partial class Bound
{
    private const float TabHeight = 64, Gap = 8, Fades = .15f;

    /// <summary>Tabs on the upper edge of a cream panel. The chosen one is joined to it.</summary>
    public static Box Tabs(UiDataStorageNodeSelectorIndex chosen, Colour theme, Rect place, params TabPage[] tabs)
    {
        // The panel starts 4 above the lower edge of the tabs, and the row is added after it. The
        // chosen tab thus covers the dark border and looks joined, while waiting tabs end 4 higher
        // and leave it visible.
        var panel = new Box("Panel", Rect.Fill(0, TabHeight - 4, 0, -8))
        {
            new Picture { colour = Colours.Ink },
            new Box("Ground", Rect.Fill(4, 4, 4, 4)) { new Picture { colour = Colours.Cream, takesPointers = false } },
        };
        var row = new Box("Tabs", Rect.Top(TabHeight));
        // Both arrays are filled in the loop and read after it, as each state needs the looks of
        // all tabs.
        var on = new SceneObject[tabs.Length];
        var off = new SceneObject[tabs.Length];
        for (var i = 0; i < tabs.Length; i++)
        {
            var tab = tabs[i];
            on[i] = new Box("Chosen")
            {
                Shapes.Plate("tab", Colours.Cream),
                Shapes.Text(tab.Title, Rect.Fill(10, 4, 10, 4), 26, align: Align.Centre),
            };
            off[i] = new Box("Waiting", Rect.Fill(0, 8, 0, 4))
            {
                Shapes.Plate("tab", theme.Inkier(.35f)),
                Shapes.Title(tab.Title, Rect.Fill(10, 4, 10, 4), 26),
            };
            row.Add(new Box("Tab " + Shapes.NameOf(tab.Title), TabPlace(i, tabs.Length))
            {
                new PointerArea(), on[i], off[i],
                new HalvikButton().As(out var button),
                new UiButtonPopulator { buttonData = tab.Button, button = button },
                Badge(tab.Badge, Rect.TopRight(-2, -10, 34, 34)),
            });
            // The contents lie on top of one another. They begin unseen and deaf to pointers, so
            // that none takes presses before the selector has chosen.
            panel.Add(new Box("Behind " + Shapes.NameOf(tab.Title), Rect.Fill(8, 8, 8, 8))
            {
                new CanvasGroup { alpha = 0, blocksPointers = false }.As(out var group),
                new UiSelectorPopulatorAlpha
                {
                    selectorData = chosen, canvasGroup = group, duration = Fades, disableRaycastAtZero = true,
                    stateList = [new() { state = $"{i}", alphaData = new() { Constant = 1 } }],
                },
                tab.Content,
            });
        }
        // Each state lists its own chosen look and the waiting looks of the others: with three
        // tabs, state 1 has on[1], off[0] and off[2].
        return new Box(chosen.identifier, place)
        {
            panel, row,
            new UiSelectorPopulatorEnable
            {
                selectorData = chosen,
                stateList = [.. tabs.Select((_, i) => new UiSelectorPopulatorEnable.State { state = $"{i}", enableList = [on[i], .. off.Where(other => other != off[i])] })],
            },
        };
    }

    /// <summary>All tabs are as wide, and together as wide as their panel.</summary>
    public static Rect TabPlace(int index, int count)
    {
        var place = Rect.Part((float)index / count, 0, (index + 1f) / count, 1);
        // Shares the gaps out so that the outer edges stay flush. With four tabs and a gap of 8
        // each is 6 narrower, and they shift by -3, -1, 1 and 3.
        return place with { Position = new((index - (count - 1) / 2f) * Gap / count, 0), SizeDelta = new(-Gap * (count - 1) / count, 0) };
    }

    public static Box Badge(BadgeNodes node, Rect place)
    {
        // Two nodes work here: the number is bound on the label's own object, and the other shows
        // or hides the whole badge. BadgeNodes.Show sets both.
        var badge = Shapes.Badge("", Rect.Fill());
        var label = badge.GetBelow<Label>(inactive: true)!;
        label.Object.Add(For(node.number, label));
        return Shown(node.shown, place, badge);
    }
}
