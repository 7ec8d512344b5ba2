using System.Collections;
using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Shows the state of a control on its plate: lighter under the pointer, sunk while pressed, grey when off. What is off answers a press by shaking.</summary>
public class PlateLook : Component
{
    private const float SinksBy = 5, ShakesBy = 6, ShakeSeconds = .25f;
    private const int Times = 3;

    [Needed] public Control control = null!;
    [Needed] public Picture face = null!;

    /// <summary>Whatever lies on the plate and sinks with it.</summary>
    [Needed] public Box words = null!;

    public Colour colour = Colours.Neutral;
    public string sprite = "button";
    public string sunkSprite = "button-down";

    /// <summary>Keeps one look whatever happens, where all of them are shown beside each other.</summary>
    public ControlState? always;

    private bool isDimmed;
    private Rect wordsAtRest;
    private Routine? shaking;

    /// <summary>Grey like something that is off, though it still takes presses.</summary>
    public bool IsDimmed
    {
        get => isDimmed;
        set
        {
            if (isDimmed == value)
                return;
            isDimmed = value;
            Show(control.State, atOnce: true);
        }
    }

    /// <summary>The same control may sell for coins now and for gems later.</summary>
    public void Paint(Colour wanted)
    {
        if (colour == wanted)
            return;
        colour = wanted;
        Show(control.State, atOnce: true);
    }

    private BoxTransform Plate => (BoxTransform)face.Object.Parent!.Transform;

    public void Refuse()
    {
        if (shaking is null or { IsOver: true })
            shaking = Run(Shake());
    }

    protected override void CreateHook()
    {
        var box = words.BoxTransform;
        wordsAtRest = new Rect(box.AnchorMinimum, box.AnchorMaximum, box.Pivot, box.AnchoredPosition, box.SizeDelta);
        control.StateHasChanged += Show;
        if (control.Live is HalvikButton button)
            button.PressHasStarted += Answer;
        Show(control.State, atOnce: true);
    }

    protected override void DestroyHook()
    {
        control.StateHasChanged -= Show;
        if (control.Live is HalvikButton button)
            button.PressHasStarted -= Answer;
    }

    private void Answer(bool valid)
    {
        if (!valid)
            Refuse();
    }

    private IEnumerator Shake()
    {
        for (var passed = 0.0; passed < ShakeSeconds; passed += Host.Clock.UnscaledDelta)
        {
            Plate.AnchoredPosition = new Vector2(MathF.Sin((float)passed / ShakeSeconds * Times * MathF.Tau) * ShakesBy, 0);
            yield return null;
        }
        Plate.AnchoredPosition = default;
    }

    private void Show(ControlState state, bool atOnce)
    {
        state = always ?? state;
        var sunk = state == ControlState.Pressed;
        face.sprite = sunk ? sunkSprite : sprite;
        face.colour = state switch
        {
            ControlState.Disabled => Colours.Off,
            _ when isDimmed => sunk ? Colours.Off.Times(.92f) : Colours.Off,
            ControlState.Pressed => colour.Times(.92f),
            ControlState.Highlighted => colour.Lighter(.1f),
            _ => colour,
        };
        ((BoxTransform)face.Transform).Place(Rect.Fill(0, sunk ? SinksBy : 0, 0, 0));
        words.BoxTransform.Place(wordsAtRest with { Position = wordsAtRest.Position - new Vector2(0, sunk ? SinksBy : 0) });
        var size = state == ControlState.Highlighted ? 1.03f : 1;
        if (atOnce)
            Plate.LocalScale = new(size, size, 1);
        else if (sunk)
            Tween.Scale(Plate, new Vector3(1.03f, .95f, 1), .06).InRealTime();
        else
            Tween.Scale(Plate, new Vector3(size, size, 1), .18).With(Ease.BackOut).InRealTime();
    }
}
