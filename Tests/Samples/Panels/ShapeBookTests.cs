using Content.Panels;
using Halvik;
using Tests.Content;

namespace Tests.Samples.Panels;

public class ShapeBookTests : PanelReading
{
    [Test]
    public void EveryShapeHasRoomForItsText()
    {
        PanelsScene.Register();
        ShapeBookPage? page = null;
        Ui.Load("panel-shapes", new DefaultAsynchronousOperation<ShapeBookPage>(opened => (page = opened).Begin()));
        StepUntil(() => page is not null, 1 / 60.0);

        Read(page!, "");

        Assert.That(problems, Is.Empty, string.Join('\n', problems));
    }
}
