using Engine;

namespace Game;

/// <summary>How many soldiers the base holds.</summary>
public class PopulationCounterUi : Component
{
    [Needed] public Label? populationText, populationCounter;

    private (int Now, int Most) shown = (-1, -1);

    public string PopulatorText { get => populationText!.text; set => populationText!.text = value; }

    public void TogglePopulationSign(bool toggle) => Object.Active = toggle;

    /// <summary>Asked in every frame: a text is made only for new numbers.</summary>
    public void SetPopulationCount(int currentPop, int maxPop)
    {
        if (shown == (currentPop, maxPop))
            return;
        shown = (currentPop, maxPop);
        populationCounter!.text = $"{currentPop}/{maxPop}";
    }
}
