/*
 * Offers the languages as a grid of choices in one toggle group and switches the texts when
 * another is chosen. The panel and the page both walk LanguageNodes.All, so one list decides
 * order, names and handlers. The identifier of a node serves as its language code and must equal
 * the code that Tour.Texts.Language uses.
 */
using Engine;
using Halvik;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

/// <summary>One choice for each language of the text tables, named by its code.</summary>
public class LanguageNodes : PopupNodes
{
    public readonly UiDataStorageNodeToggle en = new(), de = new(), fr = new(), es = new(), pt = new(), it = new(), pl = new(), tr = new(), ru = new(), ja = new(), ko = new(), zh = new();

    public (UiDataStorageNodeToggle Node, string Name)[] All =>
    [
        (en, "English"), (de, "Deutsch"), (fr, "Français"), (es, "Español"), (pt, "Português"), (it, "Italiano"),
        (pl, "Polski"), (tr, "Türkçe"), (ru, "Русский"), (ja, "日本語"), (ko, "한국어"), (zh, "中文"),
    ];
}

public static class LanguagePanel
{
    private const int Columns = 3;

    public static void Register() => PanelTour.Page<LanguagePage, LanguageNodes>("language", "Twelve languages; everything on the screen follows at once", Build);

    private static SceneObject Build(LanguageNodes languages)
    {
        var choices = new Box("Choices", Rect.Fill(20, 94, 20, 30)) { new ToggleGroup().As(out var group) };
        foreach (var (i, (node, name)) in languages.All.Index())
        {
            // Row 0 is at the top, but heights count from the bottom. Entry 7 gives x = 1 and y =
            // 2, so it spans .25 to .5 in height. Four rows fit; a thirteenth entry would fall
            // below the box.
            var (x, y) = (i % Columns, i / Columns);
            choices.Add(Choice(name, Rect.Part(x / 3f, .75f - y / 4f, (x + 1) / 3f, 1 - y / 4f, 5), group, node));
        }
        return Popup(languages, "loc_idle_settings_language", Colours.Hud, Rect.Centre(576, 440), Rect.Centre(508, 440), canBeLeft: true, choices);
    }
}

public class LanguagePage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : PopupPage<LanguageNodes>(scene, data, secondaryDataList)
{
    public override void Begin()
    {
        base.Begin();
        foreach (var (node, _) in Nodes.All)
        {
            var code = node.identifier;
            node.ticked.Value = Tour.Texts.Language == code;
            node.tickedAction += chosen =>
            {
                // A choice that loses its tick also reports here, with false, and must not switch
                // the language; nor does the current one need loading again.
                if (chosen && Tour.Texts.Language != code)
                    Tour.Speak(code);
            };
        }
    }
}
