/*
 * Gives a scene of one bare object with no content.
 */
using Engine;

namespace Content;

public static class EmptyScene
{
    public static SceneObject Build() => new("Nothing");
}
