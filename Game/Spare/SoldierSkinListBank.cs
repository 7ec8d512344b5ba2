using Engine;

namespace Game;

/// <summary>Counts the uniforms for a carousel that makes its boxes itself. The wardrobe gives them their pictures.</summary>
public class SoldierSkinListBank : Component
{
    [Needed] public CustomizationData? customizationData;

    public int GetListLength() => customizationData!.SoldierSkins.Length;
    public Sprite? GetListContent(int index) => null;
}
