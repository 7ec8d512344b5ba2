using System.Numerics;
using Engine;

namespace Content;

/// <summary>The white line round the shore of the chosen island.</summary>
public sealed class RegionEdge : Graphic
{
    private const float Width = 9;
    private const int Copies = 24;

    private int region;

    public RegionEdge()
    {
        takesPointers = false;
        material = ElementMaterials.Silhouette;
    }

    public override Texture? MainTexture => region == 0 ? null : MapPictures.Here.Of("coast", region).Sprite.Page.Texture;

    /// <param name="region">0 for none.</param>
    public void Show(int region)
    {
        if (this.region == region)
            return;
        this.region = region;
        MarkVertices();
    }

    /// <summary>The island's own picture all round itself, of which only the rim is seen.</summary>
    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (region == 0)
            return;
        var coast = MapPictures.Here.Of("coast", region);
        mesh.Use(coast.Sprite);
        var corner = new Vector2(Area.X + coast.Corner.X, Area.Maximum.Y - coast.Corner.Y - coast.Size.Y);
        for (var copy = 0; copy < Copies; copy++)
        {
            var (up, across) = MathF.SinCos(copy * MathF.Tau / Copies);
            PictureMesh.Plain(mesh, new RectArea(corner + new Vector2(across, up) * Width, coast.Size), coast.Sprite, colour);
        }
    }
}
