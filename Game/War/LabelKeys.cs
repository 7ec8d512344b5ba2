using Engine;
using Template;

namespace Game;

/// <summary>Labels that were built with a key of a text table. They are written anew at each opening, for the language may have changed.</summary>
internal sealed class LabelKeys(string sheet)
{
    private List<(TextGraphic Label, string Key)>? labels;

    public void Write(SceneObject root, IdleTemplateGameManager game)
    {
        labels ??= [.. root.GetAllBelow<TextGraphic>(inactive: true).Where(label => IsKey(label.text)).Select(label => (label, label.text))];
        foreach (var (label, key) in labels)
            label.text = game.Localise(key, sheet);
    }

    private static bool IsKey(string text) => text.Length > 0 && text.All(letter => letter is '_' or (>= 'a' and <= 'z'));
}
