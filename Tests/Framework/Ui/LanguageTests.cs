/*
 * Checks that texts are translated again when the language changes, whether the key was designed
 * into the label, assigned to the node, read through a reference or put together from a
 * substitution. Four labels stand for these four sources, and their expected texts carry the
 * current language in brackets.
 */
using Halvik.Localisation;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class LanguageTests : PanelTest
{
    [Test]
    public void EveryTextFollowsALanguageChangeWhereverItsKeyCameFrom()
    {
        var labels = new[] { "own key", "", "", "" }.Select(text => new HalvikTextMeshPro { text = text }).ToArray();
        var panel = Open<SignData>("signs", nodes =>
        {
            nodes.shared.text.referenceValue = nodes.word;
            nodes.inside.text.SetConstant(new LocalisationString("the {word}"));
            nodes.inside.substitutionList = [nodes.word];
            UiDataStorageNodeText[] texts = [nodes.designed, nodes.set, nodes.shared, nodes.inside];
            return new Box("Signs") { texts.Select((text, i) => new Box("Sign") { labels[i], new UiTextMeshProPopulator { textData = text, text = labels[i] } }) };
        });
        var data = panel.GetPanelData<SignData>()!;
        data.set.text.Value = "set key";
        Steps(2);
        foreach (var language in (string[])["en", "de"])
        {
            // Lent to another text meanwhile.
            data.word.Override(new LocalisationString("lent"));
            Manager.Language = language;
            Manager.LanguageChanged();
            // The override ends after the language has changed, so the word has to come back in
            // the new language and not as it last was.
            data.word.CancelOverride();
            Steps(2);
            // Substituted word and surrounding text are both translated, hence the language twice
            // in the last entry. In the second round no "(en)" may remain, so translation has to
            // start from the key and not from the shown text.
            Assert.That(labels.Select(label => label.text), Is.EqualTo(new[] { $"own key ({language})", $"set key ({language})", $"word ({language})", $"the word ({language}) ({language})" }));
        }
    }

    private sealed class SignData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeText designed = new(), set = new(), shared = new(), inside = new();
        public readonly UiDataStorageNodeLocalisationValue word = new() { value = new LocalisationString("word") };
    }
}
