using System.Collections;
using Engine;
using Template;

namespace Game;

/// <summary>
/// Shows the game's own menus, one at a time, by their ids. A menu rises from below while the one before it drops away.
/// Each is made at its first opening and kept for the rest of the scene.
/// </summary>
public class GameMenuController : Component
{
    /// <summary>Filled by every menu that opens.</summary>
    [Needed] public Box? root;
    public float transitionDuration = .3f;
    [Needed] public Curve? slideInCurve, slideOutCurve;
    public MenuEntry[] menuPrefabs = [];

    /// <summary>Makes room for the banner while there is one.</summary>
    public SceneObject? bannerSpacer;

    private readonly Dictionary<string, GameMenu> menuInstances = [];
    private uint cullingMask = uint.MaxValue;
    private GameMenu? currentMenu, incoming, outgoing;
    private string currentId = "";
    private Building? shownBuilding;
    private Routine? slide;
    private bool animating, hidesWorld;

    public class MenuEntry : IRecord
    {
        public string key = "";

        /// <summary>The path of its template object, which is made at the first opening.</summary>
        public string menuPrefab = "";
    }

    public event Action<GameMenu?>? TransitionDoneAction;

    public IdleTemplateGameManager? GameManager { get; private set; }
    public bool MenuOpen => currentMenu.Live is not null;
    public bool MenuFullyOpened => MenuOpen && !animating;
    public bool MenuFullyClosed => !MenuOpen && !animating;
    public GameMenu? CurrentMenu => currentMenu.Live;

    /// <summary>The store covers the screen. The world shows again once store and menu are closed.</summary>
    public bool IsCovered
    {
        get;
        set
        {
            field = value;
            ShowWorld(!hidesWorld);
        }
    }

    /// <summary>The next change of menus is not followed by an advert.</summary>
    public bool SkipAdvert { get; set; }

    public void Setup(IdleTemplateGameManager gameManager)
    {
        GameManager = gameManager;
        cullingMask = gameManager.MainCam.Live?.layers ?? uint.MaxValue;
        MakeRoomForBanner(gameManager.BannerVisible);
        gameManager.BannerVisibilityHasChanged -= MakeRoomForBanner;
        gameManager.BannerVisibilityHasChanged += MakeRoomForBanner;
    }

    protected override void DestroyHook()
    {
        if (GameManager.Live is { } manager)
            manager.BannerVisibilityHasChanged -= MakeRoomForBanner;
    }

    private void MakeRoomForBanner(bool visible)
    {
        if (bannerSpacer.Live is { } spacer)
            spacer.Active = visible;
    }

    public SceneObject? GetMenuPrefab(string key) => Array.Find(menuPrefabs, entry => entry.key == key) is { } entry ? Host.Resources.Get<SceneObject>(entry.menuPrefab) : null;

    public bool Knows(string menuId) => Array.Exists(menuPrefabs, entry => entry.key == menuId);

    // ---- Opening and closing ----

    /// <summary>None while a menu slides.</summary>
    public GameMenu? OpenMenu(string menuId) => Open<GameMenu>(menuId, null);

    public GameMenu? OpenVideoRewardPopup(string menuId, AdPowerUp adPowerUp) => Open<VideoRewardPopup>(menuId, popup => popup.Show(adPowerUp));

    public GameMenu? OpenRushConstructionPopUp(string menuId, Building building) => Open<RushConstructionPopup>(menuId, popup => popup.Show(building));

    private GameMenu? Open<T>(string menuId, Action<T>? show) where T : GameMenu
    {
        if (animating)
            return null;
        if (MenuOpen && currentId == menuId)
            return ShowAnew(show);
        var menu = (T)(menuInstances.GetValueOrDefault(menuId).Live ?? Make(menuId));
        show?.Invoke(menu);
        var before = currentMenu;
        (currentMenu, currentId, shownBuilding) = (menu, menuId, GameManager!.CurrentBuilding);
        Transition(menu, before);
        return menu;
    }

    /// <summary>The menu stays; it only turns to another building, if it was asked for one.</summary>
    private GameMenu ShowAnew<T>(Action<T>? show) where T : GameMenu
    {
        var menu = currentMenu!;
        show?.Invoke((T)menu);
        if (shownBuilding != GameManager!.CurrentBuilding && GameManager.CurrentBuilding.Live is not null)
        {
            shownBuilding = GameManager.CurrentBuilding;
            menu.OnMenuEnabled();
        }
        return menu;
    }

    private GameMenu Make(string menuId)
    {
        var template = GetMenuPrefab(menuId).Live ?? throw new InvalidOperationException($"There is no menu '{menuId}'. The GameMenuController's menuPrefabs list them all.");
        var instance = template.Copy(root);
        instance.Active = false;
        var menu = instance.Get<GameMenu>().Live ?? throw new InvalidOperationException($"The menu '{menuId}' has no GameMenu on its object.");
        menu.Setup(GameManager!);
        menuInstances[menuId] = menu;
        return menu;
    }

    /// <summary>Ignored while a menu slides.</summary>
    public void CloseMenu()
    {
        if (animating)
            return;
        var before = currentMenu;
        Forget();
        Transition(null, before);
    }

    /// <summary>At once, also in the middle of a slide, and without a word to the menu.</summary>
    public void ForceCloseMenu()
    {
        if (animating)
        {
            slide?.Stop();
            animating = false;
            Put(incoming, 0);
            Retire(outgoing);
        }
        if (currentMenu.Live is { } menu)
        {
            menu.Object.Active = false;
            menu.ResetTopPanel();
        }
        Forget();
        ShowWorld(true);
    }

    private void Forget() => (currentMenu, currentId, shownBuilding) = (null, "", null);

    /// <summary>The next opening makes the menu anew.</summary>
    public void DestroyMenu(string menuId)
    {
        if (!menuInstances.TryGetValue(menuId, out var menu) || menu == currentMenu)
            return;
        menuInstances.Remove(menuId);
        menu.Shutdown();
        menu.Object.Destroy();
    }

    // ---- The slide ----

    public void Transition(GameMenu? slideIn, GameMenu? slideOut)
    {
        (incoming, outgoing) = (slideIn, slideOut);
        animating = true;
        if (slideIn.Live is { } menu)
        {
            menu.Object.Active = true;
            menu.OnMenuEnabled();
        }
        ShowWorld(true);
        Put(slideIn, Below);
        slide = Run(Slide());
    }

    /// <summary>The whole screen's height, so that nothing stays in sight beside the banner.</summary>
    private float Below => -((BoxTransform)Transform).Height;

    private IEnumerator Slide()
    {
        for (var time = 0f; time <= transitionDuration; time += (float)Host.Clock.UnscaledDelta)
        {
            var part = Math.Clamp(time / transitionDuration, 0, 1);
            UpdatePosition(BoxOf(incoming), Below, 0, slideInCurve!.At(part));
            UpdatePosition(BoxOf(outgoing), 0, Below, slideOutCurve!.At(part));
            yield return Wait.EndOfFrame;
        }
        Put(incoming, 0);
        Retire(outgoing);
        animating = false;
        if (incoming.Live is { IsFullScreen: true })
            ShowWorld(false);
        TransitionDoneAction?.Invoke(incoming.Live);
    }

    public void UpdatePosition(BoxTransform? gameMenu, float a, float b, float t)
    {
        if (gameMenu.Live is { } box)
            box.AnchoredPosition = box.AnchoredPosition with { Y = a + (b - a) * Math.Clamp(t, 0, 1) };
    }

    private void Put(GameMenu? menu, float y) => UpdatePosition(BoxOf(menu), y, y, 1);

    private static BoxTransform? BoxOf(GameMenu? menu) => menu.Live?.Transform as BoxTransform;

    private void Retire(GameMenu? menu)
    {
        if (menu.Live is not { } gone)
            return;
        Put(gone, Below);
        if (!gone.Object.Active)
            return;
        gone.Object.Active = false;
        gone.OnMenuDisabled();
    }

    /// <summary>Behind a menu that covers everything, nothing of the world is drawn.</summary>
    private void ShowWorld(bool isShown)
    {
        hidesWorld = !isShown;
        if (GameManager.Live?.MainCam.Live is { } camera)
            camera.layers = isShown && !IsCovered ? cullingMask : 0;
    }
}
