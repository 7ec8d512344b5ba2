using Halvik;

namespace Template;

/// <summary>What a season tells the main screen. None runs yet.</summary>
public partial class SeasonalPassManager
{
    private const string EventBuffKey = "EventDurationGoldBuffsKey";

    public event Action? EventBuffValueChanged;

    private SaveGameManager Save => ((SceneInitialiser)Initialiser!).SaveGameManager!;

    /// <summary>How much more the base earns until the season ends.</summary>
    public double EventDurationGoldBuffs
    {
        get => Save.GetDouble(EventBuffKey, 1);
        set
        {
            Save.SetDouble(EventBuffKey, value);
            EventBuffValueChanged?.Invoke();
        }
    }
}
