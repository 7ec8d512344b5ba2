using Engine;

namespace Content;

/// <summary>Shows the state of a control on its plate: lighter under the pointer, sunk while pressed, grey when off.</summary>
public class PlateLook : Component
{
    private const float sinksBy = 5;

    [Needed] public Control control = null!;
    [Needed] public Picture face = null!;

    /// <summary>Whatever lies on the plate and sinks with it.</summary>
    [Needed] public Box words = null!;

    public Colour colour = Colours.Neutral;
    public string sprite = "button";
    public string sunkSprite = "button-down";

    /// <summary>Keeps one look whatever happens, where all of them are shown beside each other.</summary>
    public ControlState? always;

    private Rect wordsAtRest;

    protected override void CreateHook()
    {
        var box = words.BoxTransform;
        wordsAtRest = new Rect(box.AnchorMinimum, box.AnchorMaximum, box.Pivot, box.AnchoredPosition, box.SizeDelta);
        control.StateHasChanged += Show;
        Show(control.State, atOnce: true);
    }

    protected override void DestroyHook() => control.StateHasChanged -= Show;

    private void Show(ControlState state, bool atOnce)
    {
        state = always ?? state;
        var sunk = state == ControlState.Pressed;
        face.sprite = sunk ? sunkSprite : sprite;
        face.colour = state switch
        {
            ControlState.Disabled => Colours.Off,
            ControlState.Pressed => colour.Times(.92f),
            ControlState.Highlighted => colour.Lighter(.1f),
            _ => colour,
        };
        ((BoxTransform)face.Transform).Place(Rect.Fill(0, sunk ? sinksBy : 0, 0, 0));
        words.BoxTransform.Place(wordsAtRest with { Position = wordsAtRest.Position - new System.Numerics.Vector2(0, sunk ? sinksBy : 0) });
        var size = state == ControlState.Highlighted ? 1.03f : 1;
        if (atOnce)
            face.Object.Parent!.Transform.LocalScale = new(size, size, 1);
        else if (sunk)
            Tween.Scale(face.Object.Parent!.Transform, new System.Numerics.Vector3(1.03f, .95f, 1), .06).InRealTime();
        else
            Tween.Scale(face.Object.Parent!.Transform, new System.Numerics.Vector3(size, size, 1), .18).With(Ease.BackOut).InRealTime();
    }
}
