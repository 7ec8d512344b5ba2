using System.Security.Cryptography;
using System.Text;
using Engine;
using Game;
using Halvik;

namespace Template;

/// <summary>
/// Which group a player belongs to. It is decided once, saved by name, and holds for good; a group that no longer exists
/// sends its players back to the common pool.
/// </summary>
public partial class IdleTemplateInitialiser
{
    private const string ExperimentKey = "TemplateInitialiser_Experiment";
    private const string ForcedExperimentKey = "TemplateInitialiser_ForcedExperiment";
    private const string DebugExperimentKey = "TemplateInitialiser_DebugExperiment";
    private const string PoolName = "Default Pool";
    private const string ControlName = "Control";

    [NotStored] private List<Experiment>? experimentList;

    /// <summary>The groups and their shares.</summary>
    [Needed] public IdleTemplateInitialiserData embeddedData = null!;

    /// <summary>
    /// The group that a person chose for a new save: the name of a mode, "Control" or "Default". None leaves it to the draw.
    /// </summary>
    public static string? WantedGroup
    {
        get => Host.Own<Wish>().Group;
        set => Host.Own<Wish>().Group = value;
    }

    /// <summary>What <see cref="WantedGroup"/> may be.</summary>
    public static IReadOnlyList<string> GroupNames { get; } = [.. Enum.GetNames<GameIdleTemplateInitialiser.ExperimentMode>(), ControlName, "Default"];

    /// <summary>The common pool, those it is compared with, and every group that is offered.</summary>
    public List<Experiment> ExperimentList => experimentList ??= MakeList();
    public Experiment DefaultExperiment => ExperimentList[0];

    public IdleTemplateInitialiserData.OperationMode ExperimentOperationMode => embeddedData.operationMode;
    public int ExperimentPercentage => embeddedData.individualPercentage;
    public int TotalPercentage => ExperimentList.Sum(GetExperimentPercentage);
    public GameIdleTemplateInitialiser.ExperimentMode? ForcedExperimentMode => embeddedData.ForcedExperimentMode;

    /// <summary>The group that every new player gets, without a draw.</summary>
    public Experiment? ForcedExperiment => WantedGroup switch
    {
        null => ForcedExperimentMode is { } mode ? ExperimentList.Find(entry => entry.Mode == mode) : null,
        "Default" => DefaultExperiment,
        ControlName => ExperimentList[1],
        var name => ExperimentList.Find(entry => entry.Mode?.ToString() == name),
    };

    public Experiment CurrentExperiment
    {
        get
        {
            // Whoever chose in the debug menu wants just that one.
            if (SaveGameManager!.HasKey(DebugExperimentKey))
                return Saved(DebugExperimentKey);
            if (FirstSession && ForcedExperiment is { } forced)
                Remember(ForcedExperimentKey, forced);
            if (SaveGameManager.HasKey(ForcedExperimentKey))
                return Saved(ForcedExperimentKey);
            if (!SaveGameManager.HasKey(ExperimentKey))
                Remember(ExperimentKey, OperationModeApplicable(ExperimentOperationMode) ? SelectExperiment() : DefaultExperiment);
            return OperationModeApplicable(ExperimentOperationMode) ? Saved(ExperimentKey) : DefaultExperiment;
        }
    }

    public int GetExperimentPercentage(Experiment entry)
    {
        if (!entry.Control)
            return entry.Deprecated ? 0 : ExperimentManager.ExperimentPercentage(entry);
        return entry == DefaultExperiment
            ? Math.Max(100 - ExperimentPercentage - ExperimentList.Where(other => !other.Control).Sum(GetExperimentPercentage), 0)
            : ExperimentPercentage;
    }

    public bool GetExperimentDisabled(Experiment entry) => ExperimentManager.ExperimentDisabled(entry);

    /// <summary>Draws a group by the shares. Players of other languages than English stay in the common pool.</summary>
    public Experiment SelectExperiment()
    {
        if (Locale.Language != "en")
            return DefaultExperiment;
        var drawn = Chance.Range(0, TotalPercentage);
        foreach (var entry in ExperimentList)
        {
            var share = GetExperimentPercentage(entry);
            if (drawn < share)
                return entry;
            drawn -= share;
        }
        return DefaultExperiment;
    }

    public bool OperationModeApplicable(IdleTemplateInitialiserData.OperationMode mode) => mode != IdleTemplateInitialiserData.OperationMode.IosOnly;

    public string GetPhaseExperimentName(string name) => $"{RuntimeConfiguration.Live?.experimentPhase ?? default} {name}";

    public string GetOriginalExperimentName(string name) => name.Replace(GetPhaseExperimentName(""), "");

    private List<Experiment> MakeList()
    {
        List<Experiment> list = [new(PoolName) { Initialiser = this }, new(GetPhaseExperimentName(ControlName)) { Initialiser = this }];
        foreach (var entry in embeddedData.experimentList)
        {
            entry.Initialiser = this;
            var mode = ExperimentOperationMode == IdleTemplateInitialiserData.OperationMode.Both ? entry.operationMode : ExperimentOperationMode;
            if (entry.EnumValid && OperationModeApplicable(mode) && !GetExperimentDisabled(entry))
                list.Add(entry);
        }
        return list;
    }

    private Experiment Saved(string key)
    {
        var name = SaveGameManager!.GetString(key);
        return ExperimentList.Find(entry => entry.ModeName == name) ?? DefaultExperiment;
    }

    private void Remember(string key, Experiment entry)
    {
        if (SaveGameManager!.GetString(key) == entry.ModeName)
            return;
        SaveGameManager.SetString(key, entry.ModeName ?? "");
        // At once: whoever is killed at the splash would be drawn anew.
        SaveGameManager.Save();
    }

    /// <summary>Players of a group that takes no new ones stay in it when a new phase begins.</summary>
    private void PatchDeprectatedExperiments()
    {
        if (!SaveGameManager!.HasKey(ExperimentKey))
            return;
        var saved = SaveGameManager.GetString(ExperimentKey);
        foreach (var entry in ExperimentList.Where(entry => entry is { Deprecated: true, EnumValid: true }))
        {
            if (!Enum.GetNames<ExperimentPhase>().Any(phase => saved == $"{phase} {entry.Mode}"))
                continue;
            SaveGameManager.SetString(ExperimentKey, GetPhaseExperimentName(entry.Mode.ToString()!));
            return;
        }
    }

    private sealed class Wish
    {
        public string? Group { get; set; }
    }

    /// <summary>A group of players.</summary>
    public class Experiment : IRecord
    {
        public string modeString = "";
        /// <summary>Names the group in the shown version and in experiment variables.</summary>
        public string hash = "";
        public IdleTemplateInitialiserData.OperationMode operationMode = IdleTemplateInitialiserData.OperationMode.Both;
        public int customPercentage;
        /// <summary>Keeps its players and takes no new ones.</summary>
        public bool deprecated;
        /// <summary>Names design data of the group's own.</summary>
        public string metaDataStorage = "";

        private string? modeName;
        private GameIdleTemplateInitialiser.ExperimentMode? mode;

        public Experiment()
        {
        }

        /// <summary>A group that gets nothing special.</summary>
        public Experiment(string name) => (Name, Control) = (name, true);

        public Experiment(GameIdleTemplateInitialiser.ExperimentMode mode)
        {
            modeString = mode.ToString();
            hash = Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(modeString)))[..6];
        }

        [SerialiseIgnore] public IdleTemplateInitialiser? Initialiser { get; set; }
        [SerialiseIgnore] public bool Control { get; }
        [SerialiseIgnore] public string? Name { get; }
        public string Hash => hash;
        public bool Deprecated => deprecated;
        public int CustomPercentage => customPercentage;
        public bool EnumValid => Mode is not null;
        public GameIdleTemplateInitialiser.ExperimentMode? Mode =>
            mode ??= !Control && Enum.TryParse<GameIdleTemplateInitialiser.ExperimentMode>(modeString, out var parsed) ? parsed : null;

        /// <summary>What saves hold.</summary>
        public string? ModeName => Control ? Name : modeName ??= EnumValid ? Initialiser.Live?.GetPhaseExperimentName(modeString) : null;
    }
}
