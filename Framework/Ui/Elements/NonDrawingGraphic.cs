using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Blocks touches without being seen, except within its holes.</summary>
public class NonDrawingGraphic : PointerArea
{
    public List<BoxTransform> holeList = [];

    public void AddHole(BoxTransform hole) => holeList.Add(hole);
    public void RemoveHole(BoxTransform hole) => holeList.RemoveAll(one => one == hole);

    public override bool IsAt(Vector2 screenPoint, Camera? camera)
    {
        foreach (var hole in holeList)
        {
            if (hole.Live is { } open && open.Contains(screenPoint, camera))
                return false;
        }
        return base.IsAt(screenPoint, camera);
    }
}
