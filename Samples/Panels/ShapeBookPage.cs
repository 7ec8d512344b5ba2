/*
 * Gives the shape book its starting values and answers its controls. Begin adds the handlers,
 * fills the nodes, makes one row per colour code and paints the first theme; later changes of
 * theme go through Paint too. Begin should run once per page, since a second call would add the
 * handlers again and count each press twice.
 */
using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Counts presses, and lets arrows and plates choose the theme.</summary>
public class ShapeBookPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : SamplePage<ShapeBookNodes>(scene, data, secondaryDataList)
{
    private static readonly string[] codes =
    [
        "#41678C", "#3FAE49", "#EC8A25", "#B07A43", "#179C62", "#DB4A3A", "#5C6FDB", "#93A81C", "#5F7F3C", "#35B2E6", "#E2A41F", "#C8487F", "#1E84DA", "#8D5CE3", "#F2673A",
        "#46586B", "#D32F4C", "#2D74C4", "#7A49D8", "#8A4BE0", "#6B3FD0", "#C23B30",
    ];

    private int presses = 1280, theme, number = 12;

    public override void Begin()
    {
        foreach (var button in (UiDataStorageNodeButton[])[Nodes.coinCost, Nodes.gemCost, Nodes.video, Nodes.go, Nodes.attack, Nodes.takeOffer])
            button.pressedAction += () => Nodes.presses.SetNumber(++presses);
        // The video's button already has the counting handler, so one press both counts and brings
        // the offer.
        Nodes.video.pressedAction += () => Nodes.offer.CurrentBooleanState = true;
        Nodes.takeOffer.pressedAction += () => Nodes.offer.CurrentBooleanState = false;
        Nodes.presses.SetNumber(presses);
        Nodes.trophies.SetNumber(342);
        // 7101 seconds is 1 hour, 58 minutes and 21 seconds from now.
        Nodes.time.EndTime = Manager!.RealEpochSeconds + 7101;
        Nodes.one.Show(1);
        Nodes.three.Show(3);
        Nodes.twelve.Show(12);
        Nodes.first.ticked.Value = true;
        Nodes.second.ticked.Value = false;
        Nodes.slider.value.Value = .6f;
        foreach (var (i, tab) in ((UiDataStorageNodeButton[])[Nodes.tabOne, Nodes.tabTwo, Nodes.tabThree]).Index())
            tab.pressedAction += () => Nodes.tab.index.Value = i;
        Nodes.previous.pressedAction += () => Paint(theme - 1);
        Nodes.next.pressedAction += () => Paint(theme + 1);
        Nodes.fewer.pressedAction += () => Nodes.number.SetNumber(--number);
        Nodes.more.pressedAction += () => Nodes.number.SetNumber(++number);
        Nodes.number.SetNumber(number);
        // i is fresh in each round, so each plate's handler keeps its own index.
        foreach (var (i, code) in codes.Index())
        {
            var row = Nodes.themes.Add(this, code);
            row.plate.colour.Value = Colour.Hex(code);
            row.code.text.Value = code;
            row.choose.pressedAction += () => Paint(i);
        }
        Paint(0);
    }

    private void Paint(int chosen)
    {
        // Adding the length first keeps a step back from 0 in range: (-1 + 22) % 22 = 21, while 22
        // wraps to 0.
        theme = (chosen + codes.Length) % codes.Length;
        Nodes.theme.Override(Colour.Hex(codes[theme]));
    }
}
