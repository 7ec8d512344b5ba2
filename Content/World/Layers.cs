using Engine;

namespace Content;

/// <summary>Layers that taps, cameras and later logic tell apart, and how a tree says them.</summary>
public static class Layers
{
    public const int Ground = 8;
    public const int People = 10;
    /// <summary>Whatever opens something when tapped. Trigger boxes never lie here.</summary>
    public const int Tappable = 14;
    public const int Statues = 19;
    public const int Heroes = 21;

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
