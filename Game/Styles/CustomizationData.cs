using Engine;

namespace Game;

/// <summary>All flags and uniforms, the standard ones first.</summary>
public class CustomizationData : DataAsset
{
    public const string ResourcePath = "CustomizationData";

    public Skin[] SoldierSkins = [];
    public Skin[] FlagSkins = [];

    public class Skin : IRecord
    {
        public Texture? texture;

        /// <summary>The season whose reward unlocks it; nothing for one that everybody may choose.</summary>
        public string seasonPassId = "";

        /// <summary>Takes its picture, once somebody wants to see it.</summary>
        [NotStored] public Func<Sprite?>? photo;

        public Sprite? sprite => field ??= photo?.Invoke();
    }
}
