using Engine;

namespace Halvik.Ui;

/// <summary>Keeps a button's flag, colours and materials in step with its node.</summary>
public abstract class UiInteractablePopulator : UiFeedbackPopulator, IPointerClick
{
    [Needed] public PressButton? button;

    /// <summary>Further pictures and texts that follow the state, beside the button's own.</summary>
    public Graphic[] imageChangeList = [];
    public ImageChangeFlags imageChangeFlags;

    protected Pointer? pointerData;

    private readonly List<Follower> followers = [];
    private BooleanValue interactableValue = null!;

    [Flags]
    public enum ImageChangeFlags
    {
        None = 0,
        Colour = 1,
        Material = 2,
    }

    protected abstract UiDataStorageNodeInteractable? InteractableData { get; }

    protected override bool Setup()
    {
        if (button == null || InteractableData == null)
            return false;
        Initialise();
        return true;
    }

    protected virtual void Initialise()
    {
        interactableValue = new BooleanValue(InteractableData!.pressEnabled, button!.interactable);
        followers.Clear();
        if (imageChangeFlags == ImageChangeFlags.None)
            return;
        if (button.target.Live is { } own)
            followers.Add(new Follower(own, InteractableData));
        foreach (var graphic in imageChangeList)
        {
            if (graphic.Live is { } listed)
                followers.Add(new Follower(listed, InteractableData));
        }
    }

    public override void Refresh()
    {
        var on = interactableValue.Value;
        button!.interactable = on;
        foreach (var follower in followers)
            follower.Show(on, imageChangeFlags);
    }

    public virtual void OnPointerClick(Pointer pointer)
    {
        // The button's own click may have just switched it off.
        if (ActiveAndEnabled)
            pointerData = pointer;
    }

    /// <summary>The click of this frame, if the button takes it. Asking forgets it.</summary>
    protected Pointer? AcquireClick()
    {
        var click = pointerData;
        pointerData = null;
        return button!.IsInteractable ? click : null;
    }

    protected override void OnDisabled()
    {
        pointerData = null;
        base.OnDisabled();
    }

    /// <summary>One graphic with its looks for both states.</summary>
    private sealed class Follower
    {
        private readonly Graphic graphic;
        private readonly ColourValue colour, disabledColour;
        private readonly MaterialValue material, disabledMaterial;

        public Follower(Graphic graphic, UiDataStorageNodeInteractable node)
        {
            this.graphic = graphic;
            var designed = graphic.Live is IHasAlpha faded ? faded.OpaqueColour : graphic.colour;
            colour = new ColourValue(node.colour, designed);
            disabledColour = new ColourValue(node.disabledColour, designed);
            var isText = graphic.Live is HalvikTextMeshPro;
            var usual = graphic.Live is HalvikTextMeshPro text ? text.OriginalMaterial : graphic.material;
            material = new MaterialValue(isText ? node.textMaterial : node.material, usual);
            disabledMaterial = new MaterialValue(isText ? node.disabledTextMaterial : node.disabledMaterial, usual);
        }

        public void Show(bool on, ImageChangeFlags flags)
        {
            if (graphic.Destroyed)
                return;
            if ((flags & ImageChangeFlags.Colour) != 0)
                graphic.colour = (on ? colour : disabledColour).Value;
            if ((flags & ImageChangeFlags.Material) == 0)
                return;
            var shown = (on ? material : disabledMaterial).Value;
            if (graphic.Live is HalvikTextMeshPro text)
                text.SetOverrideMaterial(shown);
            else
                graphic.material = shown;
        }
    }
}

/// <summary>A graphic whose colour is read with its own alpha in it. Written back like that, it would fade twice.</summary>
public interface IHasAlpha
{
    Colour OpaqueColour { get; }
}
