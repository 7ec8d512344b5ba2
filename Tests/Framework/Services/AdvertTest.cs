/*
 * Gives advert tests a manager, a scriptable network and a record of what callers hear. Before
 * each test, BeginAdverts renews the outside world, loads a scene and subscribes to the manager's
 * events. A test then calls Open, Load and Show, each of which writes its callbacks' words into
 * Heard. Begin may be called again to change scenes.
 */
using Game.Services;
using Halvik;
using Halvik.Utilities.Adverts;

namespace Tests.Framework.Services;

/// <summary>An advert manager over the real platform, below which plays the stand-in of the mediation.</summary>
public abstract class AdvertTest : HostTest
{
    protected static AdvertNetwork Network => Outside.Here.Adverts;

    /// <summary>What the caller of an advert has heard, in order.</summary>
    protected List<string> Heard { get; } = [];

    protected Adverts Manager { get; private set; } = null!;

    [SetUp]
    public void BeginAdverts()
    {
        Heard.Clear();
        Outside.Begin();
        Manager = Begin("Harbour");
        Manager.AdvertVisiblityHasChanged += visible => Heard.Add(visible ? "seen" : "gone");
        Manager.AdvertHasCompleted += type => Heard.Add($"{type} completed");
    }

    /// <summary>Starts a main scene, which takes over the manager of the one before.</summary>
    protected static Adverts Begin(string scene)
    {
        Host.Scenes.Register(scene, "", () => new SceneObject(scene) { new AdvertInitialiser() });
        // Loading alone is not enough: the step that follows lets the initialiser acquire its
        // managers before the last one found is asked for its own.
        Host.Scenes.Active = Host.Scenes.Load(scene);
        Steps(1);
        return Host.Scenes.FindAll<AdvertInitialiser>()[^1].GetManager<Adverts>()!;
    }

    /// <summary>Everything up to the first advert: platform, consent.</summary>
    protected void Open(bool ageConfirmed = true, bool consentGiven = true)
    {
        Assert.That(Manager.Activate(() => Heard.Add("ready"), () => Heard.Add("failed")), Is.True);
        Manager.UpdateConsent(ageConfirmed, consentGiven);
        Steps(3);
    }

    /// <summary>
    /// Needs Open first. A refused request fails the test at once, while a later loading error ends
    /// up in Heard.
    /// </summary>
    protected void Load(AdType type)
    {
        Assert.That(Manager.RequestAdvert(type, null, error => Heard.Add(error)), Is.True);
        Steps(3);
    }

    /// <summary>
    /// Returns whether the showing was accepted; how it ends is learnt from Heard after some steps.
    /// A reward is written as its name and amount, such as "Reward 1".
    /// </summary>
    protected bool Show(AdType type) => Manager.DisplayAdvert(
        type, () => Heard.Add("watched"), () => Heard.Add("cancelled"), Heard.Add, (name, amount) => Heard.Add($"{name} {amount}"), "quay");

    protected sealed class AdvertInitialiser : SceneInitialiser
    {
        private SaveGameManager? saves;

        public override SaveGameManager? SaveGameManager => saves;

        protected override void OnInitialise()
        {
            base.OnInitialise();
            // Comes before the advert manager, so that SaveGameManager is no longer null when that
            // one is acquired.
            saves = AcquireManager<SaveGameManager>();
            AcquireManager<Adverts>();
        }
    }

    protected sealed class Adverts : AdvertManager
    {
        /// <summary>
        /// Read during activation, so a test that wants other units has to set it before Activate.
        /// </summary>
        public string Banners { get; set; } = "banner-1,banner-2";

        public AppLovinMaxAdvertPlatform Platform { get; private set; } = null!;
        public override VersionNumber TransparencyTrackingVersion => new(0);

        protected override bool Activate(Action<bool> onActivated, out IAdvertPlatform platform)
        {
            // Kept in Platform as well, so that tests can read the consent values it was given.
            platform = Platform = new AppLovinMaxAdvertPlatform(Network, null);
            return platform.Initialise(this, "", "", Banners, "interstitial-1", "rewarded-1", onActivated);
        }

        protected override void Deactivate(IAdvertPlatform platform)
        {
        }
    }
}
