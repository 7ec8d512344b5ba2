using Game;
using Halvik;
using Halvik.Ui;
using Template;
using Tests.Game.Economy;

namespace Tests.Game.Start.Experiments;

public class ExperimentPanelTests : EconomyTest
{
    private sealed class SignNodes : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeSelectorIdleExperiment group = new();
        public readonly UiDataStorageNodeRawText raiders = new(), all = new();
    }

    [TestCase("Raid", "To the boats!")]
    [TestCase("PrestigeMap1", "Nobody knows")]
    [TestCase("Control", "Good morning!")]
    [TestCase("Default", "Good morning!")]
    public void APanelShowsEachGroupItsOwnText(string group, string shown)
    {
        Group = group;
        StartGame();
        Label sign = null!;
        UiManager.Panel? opened = null;
        PanelScenes.Register<SignNodes>("sign", "", nodes => new Box("Sign")
        {
            new Canvas(), new Label { text = "Nobody knows" }.As(out sign),
            new UiSelectorPopulatorRawTextMeshPro { selectorData = nodes.group, text = sign, stateList = [new() { state = "Alpha Raid", textData = nodes.raiders }, new() { state = "default", textData = nodes.all }] },
        });
        ((UiManager)Base.Initialiser.GetManager<TemplateUiManager>()!).Load("sign", new DefaultAsynchronousOperation<UiManager.Panel>(panel => opened = panel));
        StepUntil(() => opened is not null);
        var nodes = opened!.GetPanelData<SignNodes>()!;
        (nodes.raiders.text.Value, nodes.all.text.Value) = ("To the boats!", "Good morning!");
        Steps(2);

        Assert.That(sign.text, Is.EqualTo(shown));
        Assert.That(() => nodes.group.CurrentStateString = "default", Throws.InvalidOperationException);
    }
}
