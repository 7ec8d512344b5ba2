using Engine;
using Game;

namespace Content;

/// <summary>Hands a menu's colour on to everything that follows the theme.</summary>
public sealed class MenuTheme : Component
{
    private GameMenu menu = null!;
    private Theme theme = null!;

    protected override void CreateHook()
    {
        menu = Object.Get<GameMenu>()!;
        theme = Object.Get<Theme>()!;
        menu.ThemeHasChanged += Show;
    }

    protected override void DestroyHook() => menu.ThemeHasChanged -= Show;

    private void Show(Colour primary, Colour secondary) => theme.colour = primary;
}
