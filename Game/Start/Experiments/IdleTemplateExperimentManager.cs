/*
 * Gives each usable group in the embedded data two variables, an off switch and a percentage, and
 * keeps them in a map by group so that both can be looked up together.
 */
namespace Template;

/// <summary>Adds the share and the off switch of each group of players.</summary>
public partial class IdleTemplateExperimentManager : BaseTemplateExperimentManager
{
    private readonly Dictionary<IdleTemplateInitialiser.Experiment, (IVariable<bool> Disabled, IVariable<int> Percentage)> experimentMap = [];

    /// <summary>
    /// A group without an entry in the map counts as not disabled, but its percentage below is 0.
    /// </summary>
    public bool ExperimentDisabled(IdleTemplateInitialiser.Experiment entry) => experimentMap.TryGetValue(entry, out var group) && group.Disabled.Value;
    public int ExperimentPercentage(IdleTemplateInitialiser.Experiment entry) => experimentMap.TryGetValue(entry, out var group) ? group.Percentage.Value : 0;

    protected override void CreateVariables(TemplateExperimentDefaults defaults)
    {
        base.CreateVariables(defaults);
        experimentMap.Clear();
        var groups = ((IdleTemplateInitialiser)TemplateInitialiser).embeddedData;
        foreach (var entry in groups.experimentList)
        {
            // Of two groups with the same mode only the first can be drawn.
            if (entry.Mode is null || experimentMap.Keys.Any(known => known.Mode == entry.Mode))
                continue;
            var share = groups.customPercentages ? entry.CustomPercentage : groups.individualPercentage;
            // The prefix takes 5 of the 12 characters an id may have, so a Hash longer than 7
            // makes this throw. Hashes must also differ between groups, as they serve as ids.
            experimentMap.Add(entry, (CreateBooleanVariable("noex_" + entry.Hash, false, true), CreateIntegerVariable(entry.Hash, share, true)));
        }
    }
}
