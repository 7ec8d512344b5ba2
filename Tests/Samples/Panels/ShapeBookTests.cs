/*
 * Opens the book of shapes as a panel, then walks its text fields with the Tab key and reads the
 * page for texts without room. The base class brings Ui, Read and the list of problems.
 */
using Content.Panels;
using Halvik;
using Tests.Content;

namespace Tests.Samples.Panels;

public class ShapeBookTests : PanelReading
{
    private ShapeBookPage page = null!;

    [SetUp]
    public void OpenTheBook()
    {
        PanelsScene.Register();
        ShapeBookPage? opened = null;
        // The callback keeps the page and begins it; the wait below ends once it has been called.
        Ui.Load("panel-shapes", new DefaultAsynchronousOperation<ShapeBookPage>(loaded => (opened = loaded).Begin()));
        StepUntil(() => opened is not null, 1 / 60.0);
        page = opened!;
    }

    [Test]
    public void TabLeadsFromFieldToFieldAndBackWithShift()
    {
        Steps(3);
        var fields = Host.Scenes.FindAll<TextField>();
        List<int> visited = [Active()];
        // Three times forward and once back: from field 0 to 1, 2 and round to 0, then with shift
        // to 2.
        foreach (var back in (bool[])[false, false, false, true])
        {
            Host.Input.Key(InputKey.LeftShift, back);
            Host.Input.Key(InputKey.Tab, true);
            Steps(1);
            Host.Input.Key(InputKey.Tab, false);
            Steps(1);
            visited.Add(Active());
        }
        Assert.That(visited, Is.EqualTo(new[] { 0, 1, 2, 0, 2 }));

        // Gives -1 when no field is active, which would fail the comparison.
        int Active() => fields.FindIndex(field => field.IsActive);
    }

    [Test]
    public void EveryShapeHasRoomForItsText()
    {
        Read(page, "");

        Assert.That(problems, Is.Empty, string.Join('\n', problems));
    }
}
