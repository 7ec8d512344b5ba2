/*
 * Runs PanelCheck over the scenes whose names start with panel- or uiscene_, and over one panel
 * built wrong on purpose. The first test gathers the problems of all these panels before it
 * asserts, so one run shows the whole list. The second registers a panel with BadNodes as its data
 * and looks for its mistakes in the messages.
 */
using Content;
using Halvik.Ui;

namespace Tests.Content;

/// <summary>Looks over every panel of the game, and over one with each kind of mistake.</summary>
public class PanelCheckTests : HostTest
{
    [Test]
    public void EveryPanelIsBoundWithoutGaps()
    {
        GameData.Register();
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        var problems = new List<string>();
        var panels = 0;
        foreach (var scene in Host.Scenes.Known.Where(scene => scene.Name.StartsWith("panel-") || scene.Name.StartsWith("uiscene_")))
        {
            panels++;
            problems.AddRange(PanelCheck.Problems(scene.Name, scene.Build().Single()));
        }
        // An empty list of problems would also come from finding no panels, for instance after a
        // change of the name prefixes.
        Assert.That(panels, Is.GreaterThan(1));
        Assert.That(problems, Is.Empty, string.Join('\n', problems));
    }

    [Test]
    public void MistakesAreNamedWithPanelAndObject()
    {
        // Sign has data but no label, Door binds a property instead of a field, and Flag has a
        // label but no data. Lamp and Post name the state On without giving it a picture or a
        // text, and Drum has a grid of height zero.
        PanelScenes.Register<BadNodes>("bad", "", bad => new Box("Yard")
        {
            new Box("Sign") { new UiRawTextMeshProPopulator { textData = bad.words } },
            new Box("Door") { new UiRawTextMeshProPopulator { textData = bad.Forgotten, text = new Label() } },
            new Box("Flag") { new UiRawTextMeshProPopulator { text = new Label() } },
            new Box("Lamp") { new UiSelectorPopulatorImage { selectorData = bad.door, stateList = [new() { state = "On" }] } },
            new Box("Drum") { new HalvikImageSheet { gridWidth = 4, gridHeight = 0 } },
            new Box("Post") { new UiSelectorPopulatorText { selectorData = bad.door, text = new PlainLabel(), stateList = [new() { state = "On" }] } },
        });
        var problems = PanelCheck.Problems("bad", Host.Scenes.Known.Single(scene => scene.Name == "bad").Build().Single());

        // The exact count also catches a problem reported twice or without cause.
        Assert.That(problems, Has.Count.EqualTo(9), string.Join('\n', problems));
        Assert.That(problems, Has.Some.Contains("bad/Yard/Sign").And.Some.Contains("text"));
        Assert.That(problems, Has.Some.Contains("bad/Yard/Door").And.Some.Contains("no field"));
        Assert.That(problems, Has.Some.Contains("bad/Yard/Flag").And.Some.Contains("textData"));
        Assert.That(problems, Has.Some.Contains("no picture").And.Some.Contains("imageData for the state 'On'"));
        Assert.That(problems, Has.Some.Contains("4 by 0"));
        Assert.That(problems, Has.Some.Contains("bad/Yard/Post").And.Some.Contains("textData for the state 'On'"));
        Assert.That(problems, Has.Some.Contains("MoreNodes"));
        Assert.That(problems, Has.Some.Contains("'door'"));
    }

    private sealed class BadNodes : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeRawText words = new();
        /// <summary>
        /// Nothing in the panel above uses this field or the next; a problem naming their type is
        /// expected.
        /// </summary>
        public readonly MoreNodes more = new();
        public readonly MoreNodes evenMore = new();
        [WaitedFor] public readonly UiDataStorageNodeSelectorToggle door = new();

        /// <summary>Only fields are filed.</summary>
        public UiDataStorageNodeRawText Forgotten { get; } = new();
    }

    private sealed class MoreNodes : UiDataStorageNodePanel;
}
