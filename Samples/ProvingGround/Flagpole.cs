using Engine;
using Halvik.Gui;
using Halvik.Utilities.AssetManagement;

namespace Content.ProvingGround;

/// <summary>Three questions choose the flag. Tapping a flag of the row shows which answers lead to it.</summary>
public sealed class Flagpole : Station
{
    private static readonly (string Name, string[] Values)[] questions = [("weather", ["sunny", "fair", "stormy"]), ("season", ["summer", "winter"]), ("team", ["sharks", "gulls"])];
    private static readonly (string Name, int Column)[] flags = [("sharks-sun", 0), ("gulls-sun", 4), ("snow", 5), ("storm", 1)];

    [Needed] public AssetMappingStorage mapping = null!;
    [Needed] public Flag flown = null!;
    [Needed] public SceneObject[] row = [];

    private readonly int[] answers = new int[3];
    private readonly GuiElementButton[] buttons = new GuiElementButton[3];
    private readonly Dictionary<string, HashSet<string>> leads = [];
    private GuiElementLabel? reading;
    private string known = "";

    public override string Title => "Flagpole";
    public override string Advice => "Three switches choose the flag. Tap a flag to see what leads to it.";

    public static Station Build(Yard yard)
    {
        var row = flags.Select((flag, i) => new SceneObject($"Flag {flag.Name}", At.Point(i * 3.4f - 5.6f, 0, -1.2f))
        {
            new BoxCollider { centre = new(1.2f, 1.8f, 0), size = new(3, 3.6f, 1) },
            yard.Workshop.Moving("Small flagpole", static (spot, _) => Signs.Flagpole(spot, 3.2f)),
            Cloth(flag.Column, 3, out _),
        }).ToArray();
        _ = new SceneObject("Flag station")
        {
            new SceneObject("Pole", At.Point(5.4f, 0, 2.6f)) { yard.Workshop.Moving("Tall flagpole", static (spot, _) => Signs.Flagpole(spot, 7)), Cloth(0, 6.8f, out var flown) },
            row,
            new SceneObject("Mapping") { new AssetMappingStorage { asset = new() { text = Rules().Serialise() } }.As(out var mapping) },
            new Flagpole { mapping = mapping, flown = flown, row = row }.As(out var station),
        };
        return station;
    }

    public override void AddSwitches(IGuiElementGroup board)
    {
        for (var i = 0; i < questions.Length; i++)
        {
            var question = i;
            buttons[i] = GuiElementButton.Create(board, Words(i), () =>
            {
                answers[question] = (answers[question] + 1) % questions[question].Values.Length;
                Hoist();
            });
        }
        reading = GuiElementLabel.Create(board, " ");
        Hoist();
    }

    public override void IsTapped(SceneObject thing, System.Numerics.Vector3 place)
    {
        var index = Array.IndexOf(row, thing);
        if (index < 0)
            return;
        var ways = mapping.AssetMapping.ReverseQuery(flags[index].Name, includeAlias: true);
        known = string.Join(", ", ways.Values.Select(values => string.Join(" or ", values)));
        reading?.text = known;
    }

    private static SceneObject Cloth(int column, float height, out Flag flag) => new("Cloth", At.Point(.08f, height, 0))
    {
        new MeshRenderer { moves = true }.As(out var cloth), new Flag { column = column, cloth = cloth }.As(out flag),
    };

    /// <summary>"Fair" is another word for sunny.</summary>
    private static AssetMapping Rules()
    {
        var rules = new AssetMapping();
        var weather = rules.rootParameter!;
        weather.Modify("weather");
        var (season, team) = (new AssetMapping.Parameter("season"), new AssetMapping.Parameter("team"));
        team.AddChild("sharks", new AssetMapping.Asset("sharks-sun"));
        team.AddChild("default", new AssetMapping.Asset("gulls-sun"));
        season.AddChild("winter", new AssetMapping.Asset("snow"));
        season.AddChild("default", team);
        weather.AddChild("sunny", season);
        weather.AddChild("fair", new AssetMapping.Alias("sunny"));
        weather.AddChild("default", new AssetMapping.Asset("storm"));
        return rules;
    }

    private static string Label(string question, string answer) => $"{question}: {answer}";

    private string Words(int question) => Label(questions[question].Name, questions[question].Values[answers[question]]);

    private void Hoist()
    {
        var query = new AssetMappingQuery();
        for (var i = 0; i < questions.Length; i++)
            query.Add(questions[i].Name, questions[i].Values[answers[i]]);
        var name = mapping.AssetMapping.Query(query);
        flown.Change(flags.First(flag => flag.Name == name).Column);
        reading?.text = name;
        for (var i = 0; i < buttons.Length; i++)
            buttons[i]?.text = Words(i);
    }
}
