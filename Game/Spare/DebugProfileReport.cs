using Engine;

namespace Template;

/// <summary>The parts of a report about textures, materials, meshes and missing references.</summary>
public class DebugProfileReport : Component
{
    public SceneObject? m_BusySprite;
    public Colour m_ReportEntryBGColor = Colour.Clear;
    public SceneObject? m_ReportList;
    public SceneObject? m_ReportListSpacer;
    public ReportEntry? m_ReportEntryPrefab;
    public string[] m_TabTitles = ["TEXTURES", "MATERIALS", "MESHES", "MISSING"];
    public Toggle[] m_Tabs = [];
    public ToggleGroup? m_TabsGroup;
    public ScrollView? m_ScrollView;
    public Label? m_ReportInfoTMP;
}
