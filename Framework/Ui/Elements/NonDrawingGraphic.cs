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
            // What lies too far away to be seen can't be pressed either.
            if (hole.Live is { } open && open.Contains(screenPoint, camera) && (camera.Live is not { } eye || eye.ToScreen(open.Position).Z <= eye.far))
                return false;
        }
        return base.IsAt(screenPoint, camera);
    }
}
