namespace Template;

/// <summary>The face of the idle economy: every feature reaches it through here.</summary>
public abstract partial class IdleTemplateGameManager : BasicTemplateGameManager
{
    private const string soundKey = "IdleGameManager_Sound";

    /// <summary>Features sold for good, by the ids of their purchase definitions.</summary>
    public new enum PurchaseFeature
    {
        StarterPack = 0,
        Customisation = 1,
        Mma = 2,
    }

    public new IdleTemplateInitialiser Initialiser => (IdleTemplateInitialiser)base.Initialiser!;

    public override string GameManagerKey => "IdleGameManager";
    public override float MaximumAdvertWaitTime => 1;

    public override bool SoundEnabled
    {
        get => SaveGameManager.GetBoolean(soundKey, true);
        set => SaveGameManager.SetBoolean(soundKey, value);
    }
}
