/*
 * Covers the screen with a black image and a message by writing to the nodes of UiDataPanelBusy.
 * The panel counts as visible from its construction until Setup hides it. Visible, Solid and
 * Message are set separately.
 */
using Engine;
using Halvik;
using Halvik.Localisation;
using Halvik.Ui;

namespace Template;

public class UiDataPanelBusy : UiDataStorageNodePanel
{
    public UiDataStorageNodeCanvas rootCanvas = new();
    public UiDataStorageNodeImage backgroundImage = new();
    public UiDataStorageNodeText messageText = new();
}

/// <summary>Covers the screen while something is under way that must not be disturbed.</summary>
public class BusyPanel : UiManager.Panel
{
    private const float SolidAlpha = 1, LightAlpha = .5f;

    private readonly UiDataPanelBusy panelData;
    private bool disabled;

    public BusyPanel(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : base(scene, data, secondaryDataList)
    {
        panelData = GetPanelData<UiDataPanelBusy>()!;
        Solid = false;
    }

    public bool Visible
    {
        get => !disabled;
        set
        {
            disabled = !value;
            panelData.rootCanvas.disabled.Value = disabled;
            // The next cover starts without the old text, so Message has to be set again each
            // time; the alpha stays as it was.
            if (disabled)
                panelData.messageText.text.Unset();
        }
    }

    public bool Solid
    {
        // The exact comparison works because the setter writes either 1 or .5.
        get => panelData.backgroundImage.colour.Value.A == SolidAlpha;
        set => panelData.backgroundImage.colour.Value = Colour.Black.WithAlpha(value ? SolidAlpha : LightAlpha);
    }

    /// <summary>A key of the text tables.</summary>
    public string Message
    {
        set => panelData.messageText.text.Value = new LocalisationString(value);
    }

    public void Setup() => Visible = false;
}
