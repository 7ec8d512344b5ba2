using Engine;

namespace Game;

/// <summary>Counts the flags for a carousel that makes its boxes itself. The wardrobe gives them their pictures.</summary>
public class FlagListBank : Component
{
    [Needed] public CustomizationData? customizationData;

    public int GetListLength() => customizationData!.FlagSkins.Length;
    public Sprite? GetListContent(int index) => null;
}
