/*
 * Connects switches, entry and link buttons, toggles, sliders and text fields to their data nodes
 * in both directions. Register stores the node; setup then wraps its values together with fallback
 * settings, which show while the node has assigned nothing. Refresh writes the resulting values to
 * the widget, while clicks and change events carry the player's input back to the node. Register
 * has to come before setup, because the wrappers and event handlers stay with the node that was
 * bound then. Handlers added in Setup are taken off again in Shutdown.
 */
using System.Numerics;
using Engine;
using Halvik.Helper;

namespace Halvik.Ui;

/// <summary>A knob that slides and a fill that grows with it.</summary>
public class UiSwitchPopulator : UiInteractablePopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeSwitch? switchData;
    public BoxTransform? slider;
    public AspectFitter? fillFitter;

    /// <summary>How far the knob goes, in parts of its own size.</summary>
    public Vector2 sliderOffset;
    public float fillRatio = 1;
    /// <summary>
    /// Seconds for the whole way; zero or less makes the knob arrive in one refresh.
    /// </summary>
    public float slideDuration = .25f;

    private BooleanValue stateValue = null!;
    /// <summary>
    /// The knob's place when off. Each position is computed afresh from it, so offsets don't add up
    /// over the frames.
    /// </summary>
    private Vector2 sliderPosition;
    /// <summary>
    /// sliderAlpha is the progress from 0 (off) to 1 (on). It starts at 0, so a switch that is on
    /// at first slides there.
    /// </summary>
    private float fillAspectRatio, sliderAlpha;

    public override UiDataStorageNode? Node => switchData;
    protected override UiDataStorageNodeInteractable? InteractableData => switchData;

    public override void Register(UiDataStorageNode node) => switchData = (UiDataStorageNodeSwitch)node;

    public override void Refresh()
    {
        base.Refresh();
        var goal = stateValue.Value ? 1f : 0f;
        // Largest step for this frame: with .25 seconds for the way and .05 passed it is .2, so
        // sliding takes five such frames. While the clock stands still the step is 0 and the knob
        // waits.
        var way = slideDuration > 0 ? PassedTime / slideDuration : 1;
        // Moves towards the goal without passing it: from .9 with a step of .2 only the missing .1
        // is added. A switch turned back halfway returns from where the knob is.
        sliderAlpha = Math.Clamp(sliderAlpha + Math.Clamp(goal - sliderAlpha, -way, way), 0, 1);
        if (slider.Live is { } knob)
            knob.AnchoredPosition = sliderPosition + knob.Size * sliderOffset * sliderAlpha;
        if (fillFitter.Live is { } fill)
            fill.aspect = float.Lerp(fillAspectRatio, fillRatio, sliderAlpha);
    }

    protected override void Initialise()
    {
        base.Initialise();
        stateValue = new BooleanValue(switchData!.state, switchData.DefaultState);
        // Has to be read before the first Refresh moves the knob, or a shifted place would count
        // as its off position.
        sliderPosition = slider.Live?.AnchoredPosition ?? default;
        fillAspectRatio = fillFitter.Live?.aspect ?? 0;
    }

    protected override void Feedback()
    {
        if (AcquireClick() is { } click)
            switchData!.OnPressed(click);
    }
}

/// <summary>Asks for a text on the device's keyboard, which is a sheet of its own.</summary>
public abstract class UiTextEntryButtonPopulatorBase : UiInteractablePopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeTextEntryButton? buttonData;
    public bool secure;

    private EntrySheet? keyboard;

    public override UiDataStorageNode? Node => buttonData;
    protected override UiDataStorageNodeInteractable? InteractableData => buttonData;

    protected abstract bool Multiline { get; }
    protected abstract int CharacterLimit { get; }
    protected abstract TextContent KeyboardType { get; }

    /// <summary>The last text that was entered.</summary>
    public abstract string CurrentText { get; protected set; }

    public override void Register(UiDataStorageNode node) => buttonData = (UiDataStorageNodeTextEntryButton)node;

    public override void OnPointerClick(Pointer pointer)
    {
        base.OnPointerClick(pointer);
        // Neither a pending question of this button nor a sheet opened elsewhere is replaced.
        // Before setup the node may still be missing.
        if (WasSetup && keyboard is null && EntrySheet.Open is null)
            keyboard = EntrySheet.Ask(new EntryQuestion(CurrentText, KeyboardType, buttonData!.Hint, Multiline, secure, CharacterLimit));
    }

    public override void Refresh()
    {
        base.Refresh();
        // Goes on only when a question exists and its sheet is no longer visible.
        if (keyboard is not { State: not EntryState.Visible } answer)
            return;
        // Dropped before the outcome is looked at, so a cancelled entry also frees the button for
        // the next click.
        keyboard = null;
        // Any other ending keeps the previous text and tells the node nothing.
        if (answer.State != EntryState.Done)
            return;
        // The setter may change the text, since the address populator hands it to its check by
        // reference. So the node gets the property and not the raw answer.
        CurrentText = answer.Text;
        buttonData!.OnChanged(CurrentText);
    }

    protected override void Feedback()
    {
        if (AcquireClick() is { } click)
            buttonData!.OnPressed(click);
    }

    protected override void Shutdown()
    {
        // A question still open would otherwise outlive the button that reads its answer.
        keyboard?.Cancel();
        base.Shutdown();
    }
}

public class UiTextEntryButtonPopulator : UiTextEntryButtonPopulatorBase
{
    public bool multiline;

    /// <summary>0 means no limit.</summary>
    public int characterLimit;
    public TextContent keyboardType;

    protected override bool Multiline => multiline;
    protected override int CharacterLimit => characterLimit;
    protected override TextContent KeyboardType => keyboardType;
    public override string CurrentText { get; protected set; } = "";
}

/// <summary>Shows a warning beside an address that can't be one.</summary>
public class UiEmailEntryButtonPopulator : UiTextEntryButtonPopulatorBase
{
    private const int LongestAddress = 254;

    public Graphic? alertImage;

    private string? currentText = "";

    protected override bool Multiline => false;
    protected override int CharacterLimit => LongestAddress;
    protected override TextContent KeyboardType => TextContent.Email;

    public override string CurrentText
    {
        get => currentText ?? "";
        protected set
        {
            currentText = value;
            // Works on the stored text through the reference. An address that fails is still kept
            // and reported to the node; only the warning differs.
            var valid = EmailHelper.ValidateAddress(ref currentText);
            if (alertImage.Live is { } alert)
                alert.enabled = !valid;
        }
    }

    protected override bool Setup()
    {
        // Nothing has been entered yet, so the warning stays off until the first answer is
        // checked.
        if (alertImage.Live is { } alert)
            alert.enabled = false;
        return base.Setup();
    }
}

public class UiUrlButtonPopulator : UiInteractablePopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeUrlButton? buttonData;
    [Needed] public HalvikTextMeshPro? text;

    public override UiDataStorageNode? Node => buttonData;
    protected override UiDataStorageNodeInteractable? InteractableData => buttonData;

    public override void Register(UiDataStorageNode node) => buttonData = (UiDataStorageNodeUrlButton)node;

    public override void Refresh()
    {
        base.Refresh();
        text!.text = buttonData!.FormattedText;
    }

    /// <summary>
    /// Without a text component the populator switches itself off, so Refresh can rely on having
    /// one.
    /// </summary>
    protected override bool Setup() => text != null && base.Setup();

    protected override void Feedback()
    {
        if (AcquireClick() is { } click)
            buttonData!.OnPressed(click);
    }
}

public class UiTogglePopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeToggle? toggleData;
    [Needed] public Toggle? toggle;

    /// <summary>Shown while ticked.</summary>
    public SceneObject? toggleOnGameObject;

    private BooleanValue ticked = null!;

    public override UiDataStorageNode? Node => toggleData;
    public Toggle? ToggleComponent => toggle;

    public override void Register(UiDataStorageNode node) => toggleData = (UiDataStorageNodeToggle)node;

    /// <summary>
    /// Runs in every frame, also after a click: unless the node has taken the new state, the old
    /// one is written back.
    /// </summary>
    public override void Refresh() => toggle!.isOn = ticked.Value;

    protected override bool Setup()
    {
        if (toggle == null || toggleData == null)
            return false;
        toggle.Changed += OnChanged;
        ticked = new BooleanValue(toggleData.ticked, toggle.isOn);
        // Set directly, because Refresh touches only the toggle, whose Changed need not fire when
        // its state stays the same.
        ShowTick(ticked.Value);
        return true;
    }

    protected override void Shutdown()
    {
        if (toggle.Live is { } widget)
            widget.Changed -= OnChanged;
        base.Shutdown();
    }

    private void OnChanged(bool value)
    {
        ShowTick(value);
        toggleData!.OnTickedChanged(value);
    }

    private void ShowTick(bool on)
    {
        if (toggleOnGameObject.Live is { } tick)
            tick.Active = on;
    }
}

/// <summary>
/// Passes one rule to the group, whether all its toggles may be off; nothing goes back to the node.
/// </summary>
public class UiToggleGroupPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeToggleGroup? toggleGroupData;
    [Needed] public ToggleGroup? toggleGroup;

    private BooleanValue allowSwitchOff = null!;

    public override UiDataStorageNode? Node => toggleGroupData;
    public ToggleGroup? ToggleGroupComponent => toggleGroup;

    public override void Register(UiDataStorageNode node) => toggleGroupData = (UiDataStorageNodeToggleGroup)node;

    public override void Refresh() => toggleGroup!.allowsNone = allowSwitchOff.Value;

    protected override bool Setup()
    {
        if (toggleGroup == null || toggleGroupData == null)
            return false;
        allowSwitchOff = new BooleanValue(toggleGroupData.allowSwitchOff, toggleGroup.allowsNone);
        return true;
    }
}

public class UiSliderPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeSlider? sliderData;
    [Needed] public Slider? slider;

    private FloatValue sliderValue = null!;

    public override UiDataStorageNode? Node => sliderData;
    public Slider? SliderComponent => slider;

    public override void Register(UiDataStorageNode node) => sliderData = (UiDataStorageNodeSlider)node;

    /// <summary>
    /// Carries the value only; the range is read once, in Setup.
    /// </summary>
    public override void Refresh() => slider!.value = sliderValue.Value;

    protected override bool Setup()
    {
        if (slider == null || sliderData == null)
            return false;
        // The fallback is read before the range changes: if a value of 5 meets a new maximum of 3,
        // the slider may move but the fallback stays 5.
        sliderValue = new FloatValue(sliderData.value, slider.value);
        // Before listening: a new range may move the old value, which is not what the player chose.
        slider.minimum = new FloatValue(sliderData.minimumValue, slider.minimum).Value;
        slider.maximum = new FloatValue(sliderData.maximumValue, slider.maximum).Value;
        slider.Changed += OnChanged;
        return true;
    }

    protected override void Shutdown()
    {
        if (slider.Live is { } widget)
            widget.Changed -= OnChanged;
        base.Shutdown();
    }

    private void OnChanged(float value) => sliderData!.OnSliderChanged(value);
}

public class UiInputPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeInput? inputData;
    [Needed] public TextField? inputField;

    private StringValue stringValue = null!;
    private EnumerationValue<UiDataStorageNodeInput.ContentType> contentType = null!;
    private IntegerValue characterLimitValue = null!, lineLimitValue = null!;
    private BooleanValue canEdit = null!;

    /// <summary>
    /// Refresh runs at the start, on enabling and when an observed value changes, not in every
    /// frame.
    /// </summary>
    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => inputData;

    public override void Register(UiDataStorageNode node) => inputData = (UiDataStorageNodeInput)node;

    public override void Refresh()
    {
        inputField!.content = ToField(contentType.Value);
        inputField.characterLimit = characterLimitValue.Value;
        inputField.lineLimit = lineLimitValue.Value;
        inputField.interactable = canEdit.Value;
        if (inputData!.AcquireSelected())
            inputField.Select();
    }

    protected override bool Setup()
    {
        if (inputField == null || inputData == null)
            return false;
        stringValue = new StringValue(inputData.stringValue, inputField.text);
        contentType = new EnumerationValue<UiDataStorageNodeInput.ContentType>(inputData.contentType, FromField(inputField.content));
        characterLimitValue = new IntegerValue(inputData.characterLimitValue, inputField.characterLimit);
        lineLimitValue = new IntegerValue(inputData.lineLimitValue, inputField.lineLimit);
        canEdit = new BooleanValue(inputData.canEdit, inputField.interactable);
        // Written before the handlers are added, so the starting text is not reported to the node
        // as typing.
        inputField.text = stringValue.Value;
        inputField.Changed += inputData.OnChanged;
        inputField.Ended += inputData.OnComplete;
        // The text has a handler of its own instead of being observed, so a change of text doesn't
        // write the other settings again.
        stringValue.onDataValueChanged += ShowText;
        return true;
    }

    protected override void Shutdown()
    {
        stringValue.onDataValueChanged -= ShowText;
        if (inputField.Live is { } widget)
        {
            widget.Changed -= inputData!.OnChanged;
            widget.Ended -= inputData.OnComplete;
        }
        base.Shutdown();
    }

    protected override void RegisterObservers()
    {
        RegisterForObservation(contentType);
        RegisterForObservation(characterLimitValue);
        RegisterForObservation(lineLimitValue);
        RegisterForObservation(canEdit);
    }

    protected override void UnregisterObservers()
    {
        UnregisterForObservation(contentType);
        UnregisterForObservation(characterLimitValue);
        UnregisterForObservation(lineLimitValue);
        UnregisterForObservation(canEdit);
    }

    private void ShowText(string old, string text) => inputField!.text = text;

    private static TextContent ToField(UiDataStorageNodeInput.ContentType type) => type switch
    {
        UiDataStorageNodeInput.ContentType.IntegerNumber => TextContent.WholeNumber,
        UiDataStorageNodeInput.ContentType.DecimalNumber => TextContent.DecimalNumber,
        UiDataStorageNodeInput.ContentType.Alphanumeric => TextContent.LettersAndDigits,
        UiDataStorageNodeInput.ContentType.Name => TextContent.Name,
        UiDataStorageNodeInput.ContentType.EmailAddress => TextContent.Email,
        UiDataStorageNodeInput.ContentType.Password => TextContent.Password,
        UiDataStorageNodeInput.ContentType.Pin => TextContent.Code,
        _ => TextContent.Standard,
    };

    /// <summary>
    /// Searches for the first type that ToField turns into this content, so one table serves both
    /// directions: Code gives Pin. Where several types lead to the same content the first in value
    /// order wins, and without a match Find returns the type's zero value.
    /// </summary>
    private static UiDataStorageNodeInput.ContentType FromField(TextContent content) =>
        Array.Find(Enum.GetValues<UiDataStorageNodeInput.ContentType>(), type => ToField(type) == content);
}
