using Engine;

namespace Game;

/// <summary>An area that something else needs, with a tick or a padlock.</summary>
public class UiAreaPopupDependency : Component
{
    [Needed] public Picture? background, check, padlock;
    [Needed] public TextGraphic? areaName;
    public Colour lockedColor, unlockedColor;

    public void SetArea(string area, bool locked) => SetArea(area, locked, locked ? lockedColor : unlockedColor);

    public void SetArea(string area, bool locked, Colour color)
    {
        background!.colour = color;
        areaName!.text = area;
        check!.Object.Active = !locked;
        padlock!.Object.Active = locked;
    }
}
