/*
 * Tests the populators that tie switches, sliders, text fields and entry buttons to their data
 * nodes, in both directions. Most tests call Show, which opens a panel around the control they
 * build, lets it settle for three frames and returns the panel's nodes. From there a test either
 * changes a node and reads the control, or works the control by finger or property and reads the
 * node. The test for addresses within a text needs no panel and makes its nodes directly.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class ControlPopulatorTests : PanelTest
{
    /// <summary>
    /// The builder gets the nodes before anything is shown, so starting values and links between
    /// nodes belong in there. What is set on the returned nodes counts as a change during play.
    /// </summary>
    private ControlData Show(Func<ControlData, SceneObject> build)
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        var panel = Open<ControlData>("controls", data => new Box("Screen") { new Canvas(), new GraphicRaycaster(), build(data) });
        Steps(3);
        return panel.GetPanelData<ControlData>()!;
    }

    [Test]
    public void ASwitchSlidesToItsStateAndFlipsOnceWithEachTap()
    {
        BoxTransform knob = null!;
        var data = Show(nodes =>
        {
            // Set before the populator exists, so the switch has to start as on.
            nodes.toggle.defaultState = true;
            var handle = new Box("Knob", Rect.Left(0, 40, 40));
            knob = handle.BoxTransform;
            return new Box("Switch", Rect.BottomLeft(0, 0, 100, 100))
            {
                new PointerArea(),
                new PressButton().As(out var button),
                new UiSwitchPopulator { switchData = nodes.toggle, button = button, slider = knob, sliderOffset = new Vector2(1.5f, 0) },
                handle,
            };
        });
        Steps(20);
        // The offset is in sizes of the knob, not in units: 1.5 times its 40 is 60. Off is at 0.
        Assert.That(knob.AnchoredPosition.X, Is.EqualTo(60));

        var flips = 0;
        data.toggle.toggledAction += () => flips++;
        Finger.Tap(new Vector2(50));
        // The knob slides, so it needs some frames before its resting place can be compared.
        Steps(20);
        Assert.That((flips, data.toggle.state.Value, knob.AnchoredPosition.X), Is.EqualTo((1, false, 0f)));
    }

    [Test]
    public void WhatItsOwnClickSwitchesOffHearsNothingOfItWhenItReturns()
    {
        var data = Show(nodes => new Box("Row")
        {
            new Box("Switch", Rect.BottomLeft(0, 0, 100, 100)) { new PointerArea(), new PressButton().As(out var toggle), new UiSwitchPopulator { switchData = nodes.toggle, button = toggle } },
            new Box("Mail", Rect.BottomLeft(100, 0, 100, 100)) { new PointerArea(), new PressButton().As(out var mail), new UiEmailEntryButtonPopulator { buttonData = nodes.mail, button = mail } },
            new Box("Card", Rect.BottomLeft(200, 0, 100, 100)) { new PointerArea(), new PressButton().As(out var card), new UiButtonDraggablePopulator { buttonData = nodes.card, button = card } },
        });
        // The array fixes the set of buttons before their handlers switch them off, so the later
        // loops work on the same three.
        var buttons = Host.Scenes.FindAll<PressButton>().ToArray();
        foreach (var button in buttons)
        {
            // Each button disappears in the middle of its own click, while its populator may still
            // have something to tell.
            button.Clicked += () => button.Object.Active = false;
            var centre = button.OnScreen().Centre;
            Finger.Drag(centre, centre + new Vector2(20), 2);
            // It still moves as it lets go.
            Finger.Lift(centre);
        }
        Assert.That(buttons.Select(button => button.Object.Active), Is.All.False);

        // Counting starts only now, with all three objects off. What is heard from here on can
        // only come from their return.
        var heard = 0;
        data.toggle.toggledAction += () => heard++;
        data.card.dragAction += _ => heard++;
        foreach (var button in buttons)
            button.Object.Active = true;
        Steps(2);
        // The mail button has no counter; an open entry sheet would be its late answer.
        Assert.That((heard, EntrySheet.Open), Is.EqualTo((0, (EntrySheet?)null)));
    }

    [Test]
    public void ARangeSetAtTheStartDoesNotChangeWhatTheGameChose()
    {
        Slider slider = null!;
        var data = Show(nodes =>
        {
            // The range and the value arrive together at the start. Neither the slider's own first
            // value nor a value cut to a half-applied range may be written back over the 30.
            nodes.volume.minimumValue.SetConstant(10);
            nodes.volume.maximumValue.SetConstant(50);
            nodes.volume.value.SetConstant(30);
            slider = new Slider();
            return new Box("Slider") { slider, new UiSliderPopulator { slider = slider, sliderData = nodes.volume } };
        });
        Assert.That((slider.value, data.volume.value.Value), Is.EqualTo((30f, 30f)));
        // Now the change comes from the slider, as if moved by the player, and has to reach the
        // node.
        slider.value = 45;
        Steps(1);
        Assert.That((slider.value, data.volume.value.Value), Is.EqualTo((45f, 45f)));
    }

    [Test]
    public void AFieldCutsWhateverComesToItsLimits()
    {
        TextField field = null!;
        var data = Show(nodes =>
        {
            var label = new Label();
            field = new TextField { label = label, severalLines = true, text = "what the designer wrote" };
            return new Box("Field") { field, new Box("Label") { label }, new UiInputPopulator { inputField = field, inputData = nodes.input } };
        });
        // A new limit cuts the text already in the field at once, without a frame between: "what
        // the " is nine characters with its last space.
        data.input.characterLimitValue.Value = 9;
        Assert.That(field.text, Is.EqualTo("what the "));
        data.input.lineLimitValue.Value = 2;
        // The bell character is dropped, the Windows line end becomes a single one, and the third
        // line goes because only two are allowed.
        data.input.stringValue.Value = "a\u0007b\r\nc\nd";
        Assert.That(field.text, Is.EqualTo("ab\nc"));
        field.Caret = field.text.Length;
        // The field holds four characters on two lines. The new line end and the null character
        // are dropped without ending the insertion, and the five places left take "e f g".
        field.Insert("\n\u0000e f g h i j");
        Assert.That(field.text, Is.EqualTo("ab\nce f g"));

        var typed = "";
        data.input.StringValueHasChanged += text => typed = text;
        field.text = "new";
        Assert.That((typed, data.input.stringValue.Value), Is.EqualTo(("new", "a\u0007b\r\nc\nd")), "The value carries only what the game puts in.");
    }

    /// <summary>
    /// Spaces around an address are removed without a warning. An incomplete address is kept as
    /// entered but warned of, and an empty entry brings back the hint with a warning.
    /// </summary>
    [TestCase(" me@bay.org ", "me@bay.org", false)]
    [TestCase("me@bay.", "me@bay.", true)]
    [TestCase("", "hint (en)", true)]
    public void AnAddressIsTrimmedAndWarnedOf(string entered, string shown, bool warns)
    {
        Picture alert = null!;
        var data = Show(nodes =>
        {
            nodes.mail.displayText = nodes.mailText;
            nodes.mail.unsetText = nodes.hint;
            alert = new Picture();
            return new Box("Mail", Rect.BottomLeft(0, 0, 100, 100))
            {
                new PointerArea(),
                new PressButton().As(out var button),
                new UiEmailEntryButtonPopulator { buttonData = nodes.mail, button = button, alertImage = alert },
                new Box("Alert") { alert },
            };
        });
        // Before anything has been entered the hint is shown without a warning, unlike after an
        // empty entry.
        Assert.That((data.mailText.text.Value, alert.enabled), Is.EqualTo(("hint (en)", false)));
        Finger.Tap(new Vector2(50));
        // The first sheet is cancelled to show that the button can open another one afterwards.
        EntrySheet.Open!.Cancel();
        Steps(1);
        Finger.Tap(new Vector2(50));
        EntrySheet.Open!.Text = entered;
        EntrySheet.Open.Finish();
        Steps(1);
        Assert.That((data.mailText.text.Value, alert.enabled), Is.EqualTo((shown, warns)));
    }

    /// <summary>
    /// Names in braces that the node does not know stay as they are. An empty text gives the bare
    /// address.
    /// </summary>
    [TestCase("{title}: {url} {other}", "Rules: https://bay.org {other}")]
    [TestCase("", "https://bay.org")]
    public void AnAddressShowsWithinItsText(string text, string shown)
    {
        var node = DataAsset.Make<UiDataStorageNodeUrlButton>();
        node.url = "https://bay.org";
        node.displayText = Text(text);
        node.titleText = Text("Rules");
        Assert.That(node.FormattedText, Is.EqualTo(shown));
        // Asking twice has to give the same string object, so the text is not built anew each
        // time.
        Assert.That(node.FormattedText, Is.SameAs(node.FormattedText));

        static UiDataStorageNodeLocalisationValue Text(string text)
        {
            var node = DataAsset.Make<UiDataStorageNodeLocalisationValue>();
            node.value = text;
            // The node belongs to no panel here, so its value is given a converter by hand.
            node.value.Initialise(new Plain());
            return node;
        }
    }

    /// <summary>
    /// Returns each key unchanged, so the expected texts can be written out directly.
    /// </summary>
    private sealed class Plain : Halvik.Localisation.ILocalisationConverter
    {
        public string Language => "en";
        public string LanguageCode => "en";
        public string ConvertLocalisationText(string key) => key;
    }

    private sealed class ControlData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeSwitch toggle = new();
        public readonly UiDataStorageNodeDraggableButton card = new();
        public readonly UiDataStorageNodeSlider volume = new();
        public readonly UiDataStorageNodeInput input = new();
        public readonly UiDataStorageNodeTextEntryButton mail = new();
        public readonly UiDataStorageNodeRawText mailText = new();
        public readonly UiDataStorageNodeLocalisationValue hint = new() { value = "hint" };
    }
}
