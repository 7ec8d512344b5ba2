using Engine;

namespace Template;

/// <summary>The parts of a console window with filters for logs, warnings and errors.</summary>
public class DebugConsoleStreamer : Component
{
    public SceneObject? m_ConsoleWindow;
    public SceneObject? m_ConsoleIcons;
    public SceneObject? m_ScrollContent;
    public SceneObject? m_ReportListSpacer;
    public ReportEntry? m_ReportEntryPrefab;
    public Colour m_ReportEntryBGColor = new(0, 0, 1, 1);
    public SceneObject? m_PopupDialog;
    public Label? m_PopupTMP;
    public SizeFitter? m_ContentSizeFitter;
    public LayoutElement? m_EncapsulatingLayoutElement;

    /// <summary>{0} is the number of a sprite, {1} the text.</summary>
    public string m_ToggleLabelFormat = "<size=40><sprite index={0}></size>{1}";
    public Toggle? m_ToggleLogs;
    public Label? m_ToggleLogsLabel;
    public Toggle? m_ToggleWarnings;
    public Label? m_ToggleWarningsLabel;
    public Toggle? m_ToggleErrors;
    public Label? m_ToggleErrorsLabel;
    public PressButton? m_ClearButton;
}
