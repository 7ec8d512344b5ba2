namespace Game;

/// <summary>What a menu is about.</summary>
public enum MenuType
{
    Management = 0,
    Classes = 1,
    Building = 2,
}
