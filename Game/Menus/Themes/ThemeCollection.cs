/*
 * Finds a theme by name, area or upgrade; the first match in array order wins, and without a match
 * the first theme is returned, so the array needs at least one entry.
 */
using Engine;
using Template;

namespace Game;

/// <summary>Icons and colours, by name, area or upgrade.</summary>
public class ThemeCollection : DataAsset
{
    public Theme[] themes = [];

    public class Theme : IRecord
    {
        public string id = "";
        public IdleUpgrade upgradeId;
        public AreaId areaId;
        public string themeIcon = "";
        public Colour primaryColour, secondaryColour;
    }

    public Theme GetTheme(string id) => Array.Find(themes, theme => theme.id == id) ?? themes[0];
    public Theme GetTheme(AreaId id) => Array.Find(themes, theme => theme.areaId == id) ?? themes[0];
    public Theme GetTheme(IdleUpgrade id) => Array.Find(themes, theme => theme.upgradeId == id) ?? themes[0];
}
