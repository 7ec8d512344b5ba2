/*
 * Runs the flagpole station, where the answers to three questions are looked up in a tree of rules
 * that names one of four flags. Choose sends the answers through the rules and hoists the result;
 * a tap on a flag in the row asks the rules backwards and keeps the answers that lead there, which
 * LookOf uses to light the buttons. The arrays for flags, row, names and hoisted marks share one
 * index, which Flying and the wanted flag use too. Each change of an answer or wish renews the
 * switchboard, as the buttons take their looks only when they are made.
 */
using System.Numerics;
using Engine;
using Halvik.Gui;
using Halvik.Utilities.AssetManagement;

namespace Content.ProvingGround;

/// <summary>Three answers choose the flag. Tapping one of the row lights up those that lead to it.</summary>
public sealed class Flagpole : Station
{
    private const string Otherwise = "default";
    private const float Lowest = 2.4f, Highest = 5.2f, SecondsToRise = 1.6f;

    /// <summary>
    /// The first value of each question has two jobs. Together they are the answers at the start,
    /// which lead to flag 0, the one Flying starts with. IsNamed also fills in the other questions
    /// with them: were stormy first, the weather alone would settle the flag, and season and team
    /// would never be reached.
    /// </summary>
    private static readonly (string Name, string[] Values)[] questions = [("weather", ["sunny", "fair", "stormy"]), ("season", ["summer", "winter"]), ("team", ["sharks", "gulls"])];
    private static readonly (string Name, string Says, int Column)[] flags = [("sharks-sun", "Sharks", 0), ("gulls-sun", "Gulls", 4), ("snow", "Winter", 5), ("storm", "Storm", 1)];

    [Needed] public AssetMappingStorage mapping = null!;
    [Needed] public Flag flown = null!;
    [Needed] public SceneObject[] row = [];
    [Needed] public WorldText[] names = [];

    private readonly bool[] wasHoisted = new bool[flags.Length];

    private readonly int[] answers = new int[questions.Length];
    private Switchboard? board;
    private float risen;

    /// <summary>For each question the answers that lead to the flag that was tapped.</summary>
    private Dictionary<string, HashSet<string>> ways = [];
    /// <summary>
    /// Index into flags, or -1 when no flag is wished for.
    /// </summary>
    private int wanted = -1;

    public override string Title => "Flagpole";
    public override string Advice => "Which day hoists which flag? Hoist all four!";

    public override string Lesson => "Rules find the flag for each day.";

    public override bool IsReady => risen >= 1;

    public int Flying { get; private set; }

    public static Station Build(Yard yard)
    {
        var names = new WorldText[flags.Length];
        // ToArray runs this at once and only once, which fills names before the station gets them.
        // A lazy sequence would leave them empty and build the row again each time it was read.
        var row = flags.Select((flag, i) => new SceneObject($"Flag {flag.Name}", At.Point(i * 3.7f - 6.9f, 0, -1.6f))
        {
            new BoxCollider { centre = new(1.2f, 1.6f, 0), size = new(3.2f, 3.6f, 1) },
            yard.Workshop.Moving("Small flagpole", static (spot, _) => Signs.Flagpole(spot, 3.2f)),
            Cloth(flag.Column, 3, out _),
            Yard.Words("", new(1.4f, .4f, -.9f), 3.4f, .55f, out names[i]),
        }).ToArray();
        _ = new SceneObject("Flag station")
        {
            new SceneObject("Pole", At.Point(-1.6f, 0, 2.2f)) { yard.Workshop.Moving("Tall flagpole", static (spot, _) => Signs.Flagpole(spot, 5.4f)), Cloth(0, Highest, out var flown) },
            row, Yard.Person("Soldier 5", Clips.HandsBehind, At.Ground(-3.4f, 2.2f, 180)),
            new SceneObject("Mapping") { new AssetMappingStorage { asset = new() { text = Rules().Serialise() } }.As(out var mapping) },
            new Flagpole { mapping = mapping, flown = flown, row = row, names = names }.As(out var station),
        };
        return station;
    }

    public override void GetReady()
    {
        // The answers and the flag stay as they are; the flag only rises again. Mark counts it
        // straight away, so a new round starts with one of the four hoisted.
        risen = 0;
        Array.Clear(wasHoisted);
        Mark();
    }

    public override void AddSwitches(Switchboard board)
    {
        this.board = board;
        for (var i = 0; i < questions.Length; i++)
        {
            // The loop has one i for all its rounds, and the buttons run after it has ended.
            // Without this copy each of them would ask for question 3, which doesn't exist.
            var question = i;
            board.AddRow([.. questions[i].Values.Select((value, answer) => (value, LookOf(question, answer), (Action)(() => Choose(question, answer))))]);
        }
        GuiElementLabel.Create(board.Switches, wanted < 0 ? "Choose a day.\nStuck? Tap a flag." : "Press what glows,\nand this flag goes up.");
    }

    public override void IsTapped(SceneObject thing, Vector3 place)
    {
        var index = Array.IndexOf(row, thing);
        if (index < 0)
            return;
        // A tap on the flag that already flies takes the wish back. The ways are still fetched,
        // but LeadsToWanted ignores them while nothing is wanted.
        wanted = index == Flying ? -1 : index;
        ways = mapping.AssetMapping.ReverseQuery(flags[index].Name, includeAlias: true);
        Host.Audio.Play("ui-click");
        board.Live?.Renew();
    }

    public bool LeadsToWanted(int question, int answer)
    {
        var (name, values) = questions[question];
        // An answer leads there if the rules name it, or if they name the default branch and the
        // answer has no branch of its own. For the storm flag, stormy falls to the default, while
        // sunny and fair have branches and don't count. A question missing from ways has no say,
        // so nothing in it lights up.
        return wanted >= 0 && ways.TryGetValue(name, out var leading) && (leading.Contains(values[answer]) || leading.Contains(Otherwise) && !IsNamed(name, values[answer]));
    }

    public void Choose(int question, int answer)
    {
        answers[question] = answer;
        var query = new AssetMappingQuery();
        for (var i = 0; i < questions.Length; i++)
            query.Add(questions[i].Name, questions[i].Values[answers[i]]);
        var name = mapping.AssetMapping.Query(query);
        // Used as an index below without a check, so each asset named in Rules must also stand in
        // flags.
        var next = Array.FindIndex(flags, flag => flag.Name == name);
        // Many answers change nothing, such as the season on a stormy day; then the flag neither
        // sinks nor rises again.
        if (next != Flying)
        {
            (Flying, risen) = (next, 0);
            flown.Change(flags[next].Column);
            // Comes before the shout, which reads the count and IsSolved that Mark brings up to
            // date.
            Mark();
            shout.Say(IsSolved ? flags[next].Says + "!" : $"{wasHoisted.Count(static was => was)} of {flags.Length}", Transform.Position);
        }
        if (wanted == Flying)
        {
            wanted = -1;
            Host.Audio.Play("ui-claim");
        }
        board.Live?.Renew();
    }

    /// <summary>One learns their names by hoisting them.</summary>
    private void Mark()
    {
        wasHoisted[Flying] = true;
        for (var i = 0; i < names.Length; i++)
            (names[i].text, names[i].colour) = wasHoisted[i] ? (flags[i].Says, Palette.Yellow) : ("?", Colour.White);
        IsSolved |= !wasHoisted.Contains(false);
    }

    protected override void FrameHook()
    {
        if (risen >= 1)
            return;
        risen = Math.Min(1, risen + (float)Host.Clock.Delta / SecondsToRise);
        // Quick at first and slow near the top: halfway through the time, .5 * 1.5 = .75 of the
        // way is done, which is a height of 4.5.
        flown.Transform.LocalPosition = flown.Transform.LocalPosition with { Y = Lowest + (Highest - Lowest) * risen * (2 - risen) };
    }

    private static SceneObject Cloth(int column, float height, out Flag flag) => new("Cloth", At.Point(.08f, height, 0))
    {
        new MeshRenderer { moves = true }.As(out var cloth), new Flag { column = column, cloth = cloth }.As(out flag),
    };

    /// <summary>"Fair" is another word for sunny.</summary>
    private static AssetMapping Rules()
    {
        // Fair, summer and gulls go by the alias to sunny, then by the default of season to team,
        // and by its default to gulls-sun. Winter ends at snow without asking for the team.
        var rules = new AssetMapping();
        var weather = rules.rootParameter!;
        weather.Modify("weather");
        var (season, team) = (new AssetMapping.Parameter("season"), new AssetMapping.Parameter("team"));
        team.AddChild("sharks", new AssetMapping.Asset("sharks-sun"));
        team.AddChild(Otherwise, new AssetMapping.Asset("gulls-sun"));
        season.AddChild("winter", new AssetMapping.Asset("snow"));
        season.AddChild(Otherwise, team);
        weather.AddChild("sunny", season);
        weather.AddChild("fair", new AssetMapping.Alias("sunny"));
        weather.AddChild(Otherwise, new AssetMapping.Asset("storm"));
        return rules;
    }

    /// <summary>
    /// Lights an answer only where the chosen one doesn't already lead to the wanted flag, so what
    /// glows is what still has to be changed.
    /// </summary>
    private DebugLook LookOf(int question, int answer) =>
        answers[question] == answer ? Switchboard.Chosen
            : LeadsToWanted(question, answer) && !LeadsToWanted(question, answers[question]) ? Switchboard.Lit : Switchboard.Plain;

    /// <summary>Asked with the first answers to the others, which lead past all questions.</summary>
    private bool IsNamed(string question, string answer) => mapping.AssetMapping
        .FindAllKeys(new(questions.Where(other => other.Name != question).ToDictionary(other => other.Name, other => other.Values[0])), question).Contains(answer);
}
