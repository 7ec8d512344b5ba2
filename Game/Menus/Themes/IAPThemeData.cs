using Engine;

namespace Game;

/// <summary>Three colours for each kind of row in the upgrades menu.</summary>
public class IAPThemeData : DataAsset
{
    public enum ColourEnum
    {
        Primary = 0,
        Secondary = 1,
        Tertiary = 2,
    }

    public Theme[] themes = [];

    public class Theme : IRecord
    {
        public string id = "";
        public Colour primaryColour, secondaryColour, tertiaryColour;
    }

    public Theme GetTheme(string id) => Array.Find(themes, theme => theme.id == id) ?? themes[0];
}
