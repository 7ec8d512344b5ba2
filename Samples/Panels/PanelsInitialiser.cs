/*
 * Acquires the managers for panels, texts, sound and render textures, and joins the texts to the
 * user interface. When loading is complete it hands Ui to open. PanelsScene sets open to load a
 * single panel.
 */
using Engine;
using Halvik;
using Halvik.Ui;
using Template;

namespace Content.Panels;

/// <summary>Brings the managers that panels need, and opens one.</summary>
public sealed class PanelsInitialiser : SceneInitialiser
{
    [Needed] public Action<UiManager> open = null!;

    public override SaveGameManager? SaveGameManager => null;

    public TemplateUiManager Ui { get; private set; } = null!;
    public TemplateDataManager Texts { get; private set; } = null!;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        Ui = AcquireManager<TemplateUiManager>();
        Texts = AcquireManager<TemplateDataManager>();
        AcquireManager<UiSoundManager>();
        AcquireManager<UiRenderTextureManager>();
        Ui.SetDataMananger(Texts);
    }

    protected override void OnLoadingComplete()
    {
        base.OnLoadingComplete();
        // Ui is null until OnInitialise has run, so open must not come earlier.
        open(Ui);
    }
}
