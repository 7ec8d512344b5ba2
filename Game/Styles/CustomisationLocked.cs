using Engine;

namespace Game;

/// <summary>A lock over one box of a carousel or over the name. It is there as long as it holds.</summary>
public class CustomisationLocked : Component
{
    [Needed] public CustomizationMenu? menu;
    [Needed] public PressButton? button;
    [Needed] public Picture? icon;
    public Section section;

    /// <summary>What it covers; nothing for the name.</summary>
    public CustomizationBox? @object;

    private Colour ownColour;

    public enum Section
    {
        Name,
        Uniform,
        Flag,
    }

    protected override void CreateHook()
    {
        ownColour = icon!.colour;
        button!.Clicked += OnClick;
        menu!.UnlockedHasChanged += Refesh;
        // Copies are made before the menu is set up; its event calls this later.
        if (menu.GameManager.Live is not null)
            Refesh();
    }

    protected override void DestroyHook()
    {
        button!.Clicked -= OnClick;
        menu!.UnlockedHasChanged -= Refesh;
    }

    public void Refesh()
    {
        Object.Active = menu!.Locked(section, @object);
        icon!.colour = menu.LockedColour(section, @object) ?? ownColour;
    }

    public void OnClick() => menu!.Unlock(section, @object);
}
