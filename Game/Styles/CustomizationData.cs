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
        public string sprite = "";

        /// <summary>The season whose reward unlocks it; nothing for one that everybody may choose.</summary>
        public string seasonPassId = "";
    }
}
