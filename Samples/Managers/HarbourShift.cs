using System.Collections;
using Engine;
using Halvik;
using Halvik.AssetManagement;
using Halvik.AudioManagement;
using Halvik.Ui;
using Template;

namespace Content.Managers;

/// <summary>Starts a shift. Whatever both shifts ask for never stops: the radio, the fog, the mail, the tide gauge and the roster.</summary>
public abstract class HarbourShift : SceneInitialiser
{
    /// <summary>Long enough to read the name of the game.</summary>
    private const double SplashSeconds = 1.2;

    public HarbourSplash? splash;

    public abstract string Title { get; }
    public abstract string NextScene { get; }

    public override SaveGameManager? SaveGameManager => null;

    public IReadOnlyList<BaseManager> Managers => AcquiredManagers;

    protected override IEnumerator StartRoutine()
    {
        // Setting up the managers takes the whole frame, so the splash is drawn before it.
        if (splash != null)
            Host.Present();
        return base.StartRoutine();
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        // The fog is a panel, and panels need these.
        AcquireManager<TemplateUiManager>().SetDataMananger(AcquireManager<TemplateDataManager>());
        AcquireManager<UiSoundManager>();
        AcquireManager<AudioManager>();
        AcquireManager<AssetBundleManager>();
        AcquireManager<HarbourFog>();
        AcquireManager<Radio>();
        AcquireManager<MailOffice>();
        AcquireManager<TideGauge>();
        AcquireManager<Roster>();
    }

    protected override void PrepareLoadAssets(Action<bool>? completionAction)
    {
        if (splash == null)
            base.PrepareLoadAssets(completionAction);
        else
            Run(ShowSplash(completionAction));
    }

    protected override void OnLoadingComplete() => splash.Live?.Leave();

    private static IEnumerator ShowSplash(Action<bool>? completionAction)
    {
        yield return Wait.Real(SplashSeconds);
        completionAction?.Invoke(true);
    }
}

public class DayShift : HarbourShift
{
    public override string Title => "Day shift";
    public override string NextScene => HarbourScenes.NightShift;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        AcquireManager<IceCreamStand>();
    }
}

public class NightShift : HarbourShift
{
    public override string Title => "Night shift";
    public override string NextScene => HarbourScenes.DayShift;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        AcquireManager<Lighthouse>();
    }
}
