using System.Numerics;

namespace Tests.EngineTests;

public class ControlTests : HostTest
{
    private Box screen = null!;

    [SetUp]
    public void MakeScreen()
    {
        screen = new Box("Screen") { new Canvas(), new CanvasRayCaster() };
        Host.Scenes.Active.Place(new SceneObject("Events") { new EventSystem() });
        Host.Scenes.Active.Place(screen);
    }

    [Test]
    public void AButtonActsOnceAndOnlyWhenAllowed()
    {
        var clicks = 0;
        var button = Add(new PressButton(), Rect.BottomLeft(0, 0, 100, 100));
        button.Clicked += () => clicks++;
        Tap(50, 50);
        Assert.That(clicks, Is.EqualTo(1));

        button.interactable = false;
        Assert.That(button.State, Is.EqualTo(PressState.Disabled));
        Tap(50, 50);
        button.interactable = true;
        screen.Add(new CanvasGroup { interactable = false });
        Tap(50, 50);
        Assert.That(clicks, Is.EqualTo(1));
    }

    [Test]
    public void AButtonSwitchedOffWhileHeldIsFreeWhenItReturns()
    {
        var button = Add(new PressButton(), Rect.BottomLeft(0, 0, 100, 100));
        Host.Input.Press(0, new Vector2(50, 50));
        Steps(1);
        Assert.That(button.State, Is.EqualTo(PressState.Pressed));
        button.Object.Active = false;
        button.Object.Active = true;
        Assert.That((button.IsHeld, button.State), Is.EqualTo((false, PressState.Normal)));
    }

    [Test]
    public void OfAGroupOneToggleIsOn()
    {
        var group = new ToggleGroup();
        screen.Add(group);
        var first = Add(new Toggle { group = group, isOn = true }, Rect.BottomLeft(0, 0, 100, 100));
        var second = Add(new Toggle { group = group }, Rect.BottomLeft(200, 0, 100, 100));
        Tap(250, 50);
        Assert.That((first.isOn, second.isOn), Is.EqualTo((false, true)));
        Tap(250, 50);
        Assert.That(second.isOn, "The last one stays on.");
    }

    [Test]
    public void ASliderFollowsTheFingerInWholeSteps()
    {
        var values = new List<float>();
        var slider = new Slider { minimum = 0, maximum = 10, wholeNumbers = true };
        var box = new Box("Slider", Rect.BottomLeft(0, 0, 100, 20)) { new PointerArea() };
        slider.track = box.BoxTransform;
        slider.Changed += values.Add;
        box.Add(slider);
        screen.Add(box);

        Host.Input.Press(0, new Vector2(32, 10));
        Steps(1);
        Host.Input.Move(0, new Vector2(500, 10));
        Steps(2);
        slider.value = 10;

        Assert.That(values, Is.EqualTo(new[] { 3f, 10f }));
    }

    [Test]
    public void ALongListHasRowsOnlyForWhatIsSeen()
    {
        var list = LongList(count: 1000);
        Steps(2);
        Assert.That(list.Shown.Select(one => one.Index), Is.EquivalentTo(new[] { 0, 1, 2, 3 }));

        Host.Input.Press(0, new Vector2(50, 250));
        for (var i = 1; i <= 20; i++)
        {
            Host.Input.Move(0, new Vector2(50, 250 + i * 20));
            Steps(1);
        }
        Host.Input.Release(0, new Vector2(50, 650));
        Steps(60);

        Assert.That(list.Shown.Count, Is.LessThanOrEqualTo(5));
        Assert.That(list.Shown.Min(one => one.Index), Is.GreaterThanOrEqualTo(3), "It was dragged, and glided on.");
        Assert.That(list.Shown.All(one => one.Row.Get<Row>()!.Index == one.Index));

        list.ScrollTo(999);
        Steps(2);
        Assert.That(list.Shown.Max(one => one.Index), Is.EqualTo(999));
        Assert.That(list.view!.Position.Y, Is.EqualTo(0).Within(1e-3));
    }

    [Test]
    public void APulledListSpringsBack()
    {
        var list = LongList(count: 10);
        Steps(2);
        Host.Input.Press(0, new Vector2(50, 250));
        Steps(1);
        for (var y = 240; y >= 100; y -= 20)
        {
            Host.Input.Move(0, new Vector2(50, y));
            Steps(1);
        }
        Assert.That(list.view!.Position.Y, Is.GreaterThan(1));
        Host.Input.Release(0, new Vector2(50, 100));
        Steps(90);
        Assert.That(list.view.Position.Y, Is.EqualTo(1).Within(1e-3));
    }

    [TestCase(TextContent.Standard, "Hi\u0007 you\n", "Hi you")]
    [TestCase(TextContent.WholeNumber, "-12a3.4", "-1234")]
    [TestCase(TextContent.DecimalNumber, "1.2.3", "1.23")]
    [TestCase(TextContent.Email, "a b@c@d.e", "ab@cd.e")]
    [TestCase(TextContent.Standard, "far too long for it", "far too lo")]
    public void AFieldTakesOnlyWhatFits(TextContent type, string typed, string kept)
    {
        var field = new TextField { type = type, characterLimit = 10, label = new Label() };
        var box = new Box("Field", Rect.BottomLeft(0, 0, 300, 40)) { new PointerArea(), field };
        box.Add(new Box("Text") { field.label });
        screen.Add(box);
        Tap(20, 20);
        Host.Input.Type(typed);
        Steps(1);
        Assert.That(field.text, Is.EqualTo(kept));
    }

    [Test]
    public void AFieldEditsWhereTheCaretStands()
    {
        var field = new TextField { label = new Label() };
        var box = new Box("Field", Rect.BottomLeft(0, 0, 300, 40)) { new PointerArea(), field };
        box.Add(new Box("Text") { field.label });
        screen.Add(box);
        var ended = "";
        field.Ended += text => ended = text;
        Tap(20, 20);
        Host.Input.Type("bus");
        Steps(1);
        Key(InputKey.Home);
        Host.Input.Type("the ");
        Steps(1);
        Key(InputKey.End);
        Key(InputKey.Backspace);
        Key(InputKey.Enter);
        Assert.That((field.text, ended, field.IsEditing), Is.EqualTo(("the bu", "the bu", false)));
    }

    private static void Key(InputKey key)
    {
        Host.Input.Key(key, true);
        Steps(1);
        Host.Input.Key(key, false);
        Steps(1);
    }

    private static void Tap(float x, float y)
    {
        Host.Input.Press(0, new Vector2(x, y));
        Steps(1);
        Host.Input.Release(0, new Vector2(x, y));
        Steps(2);
    }

    private T Add<T>(T control, Rect rect) where T : Component
    {
        screen.Add(new Box(typeof(T).Name, rect) { new PointerArea(), control });
        return control;
    }

    private RecyclingList LongList(int count)
    {
        var list = new RecyclingList { rowHeight = 100, row = new Box("Row", Rect.Top(100)) { new PointerArea(), new PressButton(), new Row() } };
        var content = new Box("Content", Rect.Top(0)) { list.row };
        var view = new ScrollView { content = content.BoxTransform, horizontal = false };
        list.view = view;
        screen.Add(new Box("List", Rect.BottomLeft(0, 0, 200, 320)) { new PointerArea(), view, list, content });
        list.Count = count;
        return list;
    }

    private sealed class Row : Component
    {
        public int Index { get; private set; } = -1;

        private void ScrollCellIndex(int index) => Index = index;
    }
}
