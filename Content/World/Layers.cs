using Engine;

namespace Content;

/// <summary>Layers that taps, cameras and later logic tell apart, and how a tree says them.</summary>
public static class Layers
{
    /// <summary>Where every box of the interface begins.</summary>
    public const int Interface = Box.InterfaceLayer;
    public const int Ground = 8;
    public const int People = 10;
    /// <summary>Whatever opens something when tapped. Trigger boxes never lie here.</summary>
    public const int Tappable = 14;
    /// <summary>Coins on their way to a counter, for a camera of their own.</summary>
    public const int FlyingCoins = 16;
    /// <summary>Arrows that call the player. Pictures of the base go without them.</summary>
    public const int Pointers = 17;
    public const int Statues = 19;
    public const int Heroes = 21;
    /// <summary>Models that are only drawn into pictures.</summary>
    public const int RenderTexture = 30;

    public static SceneObject On(this SceneObject thing, int layer)
    {
        thing.Layer = layer;
        return thing;
    }

    public static SceneObject Tagged(this SceneObject thing, string tag)
    {
        thing.Tag = tag;
        return thing;
    }
}
