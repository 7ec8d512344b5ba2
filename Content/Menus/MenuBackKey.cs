using Engine;
using Game;

namespace Content;

/// <summary>Escape leaves the open menu by its cross.</summary>
public sealed class MenuBackKey : PressedByEscape
{
    [Needed] public GameMenuController menus = null!;

    protected override PressButton? Button => menus.MenuFullyOpened ? menus.CurrentMenu!.closeButton : null;
}
