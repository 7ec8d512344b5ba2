/*
 * Builds a desk of three cards: missions from a sheet, languages to choose from, and values that
 * are kept. The scene "texts" holds only TextsInitialiser, which names "texts-desk" as its asset
 * scene. The methods for the cards return their box and hand out the controls inside it, and Build
 * passes these to LogBook, which fills them and reacts to them. What the cards show at first is
 * therefore mostly a template or a placeholder.
 */
using Engine;
using Halvik.DataManagement;
using static Content.Shapes;

namespace Content;

/// <summary>Records and texts as they come from the sheets, in any language, and values that outlive the program.</summary>
public static class TextsScene
{
    private static readonly Colour theme = Colour.Hex("#159BB0");
    /// <summary>
    /// The heads and the rows share these columns, so both stay in line. Measured from the right,
    /// the reward takes 8 to 100, the troops 106 to 170 and the time 178 to 268. The name in a row
    /// ends at 274, so a wider column means moving the others and that margin.
    /// </summary>
    private static readonly Rect timeColumn = Rect.RightColumn(90, 178), troopsColumn = Rect.RightColumn(64, 106), rewardColumn = Rect.RightColumn(92, 8);

    public static void Register()
    {
        // LogBook asks the resources for the storage by this same name, so the two must change
        // together.
        DesignSheets.Register<MissionStorage>("data_texts_scene");
        Host.Scenes.Register("texts", "Records and texts from sheets, in every language, and values that are kept", () => new SceneObject("Texts")
        {
            new TextsInitialiser { assetSceneName = "texts-desk" },
        }, SceneData.In("texts"));
        // The name has to match the assetSceneName given above.
        Host.Scenes.Register("texts-desk", "", Build);
    }

    /// <summary>
    /// As an iterator it builds nothing until somebody enumerates it. The cards are made before the
    /// first object is yielded, because LogBook needs the controls they hand out.
    /// </summary>
    private static IEnumerable<SceneObject> Build()
    {
        // The row is an inactive template that LogBook copies for each mission. Its children
        // "name", "time", "troops" and "reward" are looked up by those names, so renaming one
        // breaks the filling of the rows.
        var missions = Missions(out var row);
        var languages = Languages(out var current, out var choice);
        var kept = Kept(out var count, out var fewer, out var more, out var toggle, out var field, out var save, out var saved);
        yield return new("Pointer events") { new EventSystem() };
        yield return new Box("Desk")
        {
            new Canvas(), new WindowScaler(), new CanvasRayCaster(),
            Page(theme), missions, languages, kept,
            new Box("Title", Rect.Top(64)) { new Picture { sprite = "strip", colour = theme, takesPointers = false }, Title("loc_idle_hud_missions", Rect.Fill(), 36) },
            new LogBook
            {
                missionRow = row, languageChoice = choice, currentLanguage = current,
                count = count, fewer = fewer, more = more, toggle = toggle, field = field, save = save, saved = saved,
            },
        };
    }

    /// <summary>One row for each record of the sheet "Missions".</summary>
    private static Box Missions(out Box row) => new Seat("Missions", Rect.TopLeft(24, 84, 600, 612), Rect.TopCentre(516, 276, 72))
    {
        Card("Paper", Rect.Fill()),
        new Box("Head", Rect.Top(44, 10, 14)) { Words("loc_domination_mission_time", timeColumn), Words("loc_domination_mission_troops", troopsColumn), Words("loc_domination_mission_reward", rewardColumn) },
        new Box("View", Rect.Fill(14, 54, 14, 16))
        {
            new BoxMask(), new PointerArea(),
            new Box("Rows", Rect.Top(100))
            {
                new VerticalGroup { spacing = 6, controlsWidth = true, expandsWidth = true }, new SizeFitter { height = FitSize.Preferred },
                new Box("Mission", Rect.Top(52), active: false)
                {
                    new Picture { sprite = "round-8", colour = theme.Lighter(.8f), takesPointers = false },
                    Icon("boat", Rect.Left(8, 40, 40)), Text("name", Rect.Fill(54, 0, 274, 0), 22),
                    Text("time", timeColumn, 22), Text("troops", troopsColumn, 22), Text("reward", rewardColumn, 22),
                }.As(out row),
            }.As(out var rows),
            new ScrollView { content = rows },
        },
    };

    /// <summary>
    /// Takes the key of a text and one of the shared columns, and so forms the head above that
    /// column.
    /// </summary>
    private static Box Words(string key, Rect column) => Text(key, column, 18, Colours.Soft, weight: Weight.Medium);

    /// <summary>
    /// The one choice "?" is a template that LogBook copies beside itself and then hides. The cells
    /// fill the card exactly in fours: 608 less 16 at both sides is 576, or 4 × 138 + 3 × 8, and
    /// 516 less 32 is 484, or 4 × 115 + 3 × 8.
    /// </summary>
    private static Box Languages(out Label current, out Box choice) => new Seat("Languages", Rect.TopRight(24, 84, 608, 316), Rect.TopCentre(516, 300, 354))
    {
        Card("Paper", Rect.Fill()),
        Text("loc_idle_settings_language", Rect.Top(44, 8, 20), 28), Text("", Rect.Top(44, 8, 20), out current, 24, Colours.Soft, Align.Right),
        new Box("Choices", Rect.Fill(16, 56, 16, 18))
        {
            new GridGroup { spacing = new(8, 8) }.As(out var grid), new GridForWindow { grid = grid, wide = new(138, 52), tall = new(115, 50) },
            new ToggleGroup().As(out var group),
            Choice("?", Rect.TopLeft(0, 0, 138, 52), group, out _).As(out choice),
        },
    };

    /// <summary>
    /// LogBook replaces the "0" and the empty text beside the save button. In the line of troops,
    /// measured from the right, plus takes 0 to 60, the number 66 to 184 and minus 190 to 250,
    /// which leaves gaps of 6. The card starts 12 below the languages, at 84 + 316 + 12 = 412, and
    /// ends at 696 like the missions, so a new height for one affects the others.
    /// </summary>
    private static Box Kept(out Label count, out PressButton fewer, out PressButton more, out Toggle toggle, out TextField field, out PressButton save, out Label saved) =>
        new Seat("Kept", Rect.TopRight(24, 412, 608, 284), Rect.TopCentre(516, 290, 662))
        {
            Card("Paper", Rect.Fill()),
            new Box("Lines", Rect.Fill(20, 14, 20, 20))
            {
                new VerticalGroup { spacing = 10, controlsWidth = true, expandsWidth = true },
                new Box("Troops", Rect.Top(56))
                {
                    Text("loc_idle_population", Rect.Left(0, 200, 40)),
                    Button("", Colours.Neutral, Rect.Right(190, 60, 56), out fewer, "minus", 24), Title("0", Rect.Right(66, 118, 50), out count, 32), Button("", Colours.Neutral, Rect.Right(0, 60, 56), out more, "plus", 24),
                },
                new Box("Music", Rect.Top(56)) { Text("loc_idle_settings_music", Rect.Left(0, 300, 40)), Switch(Rect.Right(2, 96, 52), out toggle) },
                new Box("Name", Rect.Top(52)) { Text("loc_gdpr_name", Rect.Left(0, 150, 40)), Field("…", Rect.Fill(160, 0, 0, 0), out field, limit: 24) },
                new Box("Save", Rect.Top(60)) { Text("", Rect.Fill(0, 0, 230, 0), out saved, 20, Colours.Soft, weight: Weight.Medium), Button("loc_shared_save", Colours.Buy, Rect.Right(0, 216, 60), out save, "check", 28) },
            },
        };
}
