using Halvik;
using Halvik.Ui;
using Template;

namespace Content.ProvingGround;

/// <summary>The field needs little: the bus for its notices, and texts in the player's language.</summary>
public sealed class ProvingGroundInitialiser : SceneInitialiser
{
    public override SaveGameManager? SaveGameManager => null;

    public TemplateUiManager Ui { get; private set; } = null!;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        Ui = AcquireManager<TemplateUiManager>();
        AcquireManager<UiSoundManager>();
        Ui.SetDataMananger(AcquireManager<TemplateDataManager>());
    }
}
