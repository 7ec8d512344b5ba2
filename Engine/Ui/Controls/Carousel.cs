using System.Numerics;

namespace Engine;

/// <summary>Boxes on a circular list: drag them round; the one in the centre is the chosen one.</summary>
public class Carousel : Component, IPointerDrag
{
    /// <summary>The boxes, in order. They stand below this object.</summary>
    public BoxTransform[] boxes = [];
    public float distance = 300;

    /// <summary>The size of the outer boxes beside the one in the centre.</summary>
    public float outerScale = .7f;

    private float place, target, dragStart, placeStart;
    private bool dragging;
    private int chosen = -1;

    public event Action<int>? Chosen;

    /// <summary>The box in the centre.</summary>
    public int Centre => boxes.Length == 0 ? -1 : Wrap((int)MathF.Round(place));

    public void JumpTo(int index)
    {
        place = target = index;
        Arrange();
    }

    /// <summary>Turns to a box the shorter way round.</summary>
    public void TurnTo(int index)
    {
        var way = Wrap(index - (int)MathF.Round(target));
        target = MathF.Round(target) + (way > boxes.Length / 2 ? way - boxes.Length : way);
    }

    public void OnBeginDrag(Pointer pointer) => (dragging, dragStart, placeStart) = (true, pointer.Position.X, place);

    public void OnDrag(Pointer pointer)
    {
        var scale = Canvas.Of(Object).Live?.ScaleFactor ?? 1;
        place = placeStart - (pointer.Position.X - dragStart) / Math.Max(distance * scale, 1);
    }

    public void OnEndDrag(Pointer pointer)
    {
        dragging = false;
        target = MathF.Round(place);
    }

    protected override void EnableHook() => Arrange();

    protected override void FrameHook()
    {
        if (!dragging)
        {
            if (place == target)
                return;
            place += (target - place) * Math.Min((float)Host.Clock.UnscaledDelta * 10, 1);
            if (MathF.Abs(place - target) < .002f)
                place = target;
        }
        Arrange();
    }

    private void Arrange()
    {
        for (var i = 0; i < boxes.Length; i++)
        {
            var way = i - place;
            way -= MathF.Round(way / boxes.Length) * boxes.Length;
            boxes[i].AnchoredPosition = boxes[i].AnchoredPosition with { X = way * distance };
            boxes[i].LocalScale = Vector3.One * (1 + (outerScale - 1) * Math.Min(MathF.Abs(way), 1));
        }
        if (Centre == chosen)
            return;
        chosen = Centre;
        Chosen?.Invoke(chosen);
    }

    private int Wrap(int index) => (index % boxes.Length + boxes.Length) % boxes.Length;
}
