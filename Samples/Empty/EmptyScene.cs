/*
 * Gives a scene with nothing but a camera and its background colour.
 */
using Engine;

namespace Content;

public static class EmptyScene
{
    public static SceneObject Build() => new("Camera") { new Camera { background = Colour.Hex("#97CF5C") } };
}
