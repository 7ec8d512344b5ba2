/*
 * Each update mixes the two colours by Factor and writes the result to the graphics and mesh
 * renderers among its own object's components, not to those of its children.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Paints everything that its object shows: pictures, words and meshes.</summary>
public class TweenColor : Tweener
{
    public Colour StartColor = Colour.White, EndColor = Colour.Black;

    public override void UpdateTween()
    {
        // Alpha is mixed along with the rest.
        var mixed = Vector4.Lerp(StartColor.ToVector(), EndColor.ToVector(), Factor);
        var colour = new Colour(mixed.X, mixed.Y, mixed.Z, mixed.W);
        for (var i = 0; i < Object.Components.Count; i++)
        {
            if (Object.Components[i].Live is Graphic graphic)
                graphic.colour = colour;
            else if (Object.Components[i].Live is MeshRenderer mesh)
                mesh.tint = colour;
        }
    }
}
