/*
 * Lets the player name the base and pick a flag and a uniform from two carousels. Setup builds one
 * box for each selectable skin and listens for purchases, unlocked skins and changed lists.
 * Opening the menu turns the carousels to the saved choice, and closing it saves what stands in
 * the centre unless that is locked. The name is saved apart from this, as soon as typing ends.
 * Locks ask Locked and LockedColour for their state, refresh on UnlockedHasChanged, and call
 * Unlock when clicked.
 */
using Engine;
using Template;

namespace Game;

/// <summary>The wardrobe: the base's name, its flag, and everybody's uniform. What stands in the middle is worn once the menu closes.</summary>
public class CustomizationMenu : GameMenu
{
    public const string Id = "Customization";

    private const string Sheet = "idle";
    private const int ShortestName = 2, LongestName = 39;

    /// <summary>Shows what is typed, and the name that was saved.</summary>
    [Needed] public TextField? inputField;
    [Needed] public TextGraphic? baseNameEditText, uniformEditText, flagEditText;

    /// <summary>Each turns the boxes of one list; the first box is there from the start, the others are its copies.</summary>
    [Needed] public Carousel? flagListPositionCtrl, soldierListPositionCtrl;
    [Needed] public CustomizationBox? flaglistBox, soldierListBox;

    public Colour seasonPassLockedIconColour = Colour.Hex("#6B3FD0");

    /// <summary>
    /// A box has the same index as its skin in the manager's list, and that index is what the
    /// profile saves. Locks find their skin through it as well.
    /// </summary>
    private readonly List<CustomizationBox> soldierListBoxList = [], flagListBoxList = [];
    /// <summary>
    /// Kept from Setup, so that DestroyHook can unsubscribe from the same objects without going
    /// through the game manager.
    /// </summary>
    private PurchaseManager? purchases;
    private CustomisationManager? styles;

    public IdleGameManager iGameManager => (IdleGameManager)GameManager;
    public PurchaseManager PurchaseManager => GameManager.PurchaseManager;
    public CustomisationManager CustomisationManager => GameManager.CustomisationManager;

    /// <summary>The style pack was bought.</summary>
    public bool Purchased => PurchaseManager.HasFeatureBeenPurchased(IdleTemplateGameManager.PurchaseFeature.Customisation);

    /// <summary>Other locks hold than before.</summary>
    public event Action? UnlockedHasChanged;

    /// <summary>The menu was closed with another choice than it was opened with.</summary>
    public event Action? HasBeenDressed;

    private BaseCustomizationProfile Profile => iGameManager.baseCustomizationProfile!;

    // ---- Life ----

    public override void Setup(IdleTemplateGameManager gameManager)
    {
        base.Setup(gameManager);
        inputField!.characterLimit = LongestName;
        inputField.Ended += SetBaseName;
        BuildLists();
        (purchases, styles) = (PurchaseManager, CustomisationManager);
        purchases.RegisterFeaturePurchasedAction(IdleTemplateGameManager.PurchaseFeature.Customisation, OnCustomisationPurchased);
        styles.SkinHasUnlocked += OnSkinUnlocked;
        styles.ListsHaveChanged += Renew;
    }

    protected override void DestroyHook()
    {
        // In a restart the game manager no longer knows them.
        purchases.Live?.UnregisterFeaturePurchasedAction(OnCustomisationPurchased);
        if (styles.Live is { } known)
        {
            known.SkinHasUnlocked -= OnSkinUnlocked;
            known.ListsHaveChanged -= Renew;
        }
        base.DestroyHook();
    }

    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        Write(titleText, Localise("loc_idle_customization_title"));
        Write(descriptionText, Localise("loc_idle_customization_description"));
        Write(baseNameEditText, Localise("loc_idle_customization_base_name"));
        Write(uniformEditText, Localise("loc_idle_customization_uniform"));
        Write(flagEditText, Localise("loc_idle_customization_flag"));
        Paint(topPanelColour);
        ShowName();
        ShowChoice();
    }

    public override void Close()
    {
        base.Close();
        // The old choice is read before the setters run. They refuse a locked skin, so closing on
        // one keeps the former choice and raises no event for it.
        var (flag, uniform) = (Profile.CustomFlag, Profile.CustomUniform);
        SetFlag(flagListPositionCtrl!.Centre);
        SetUniform(soldierListPositionCtrl!.Centre);
        if ((flag, uniform) != (Profile.CustomFlag, Profile.CustomUniform))
            HasBeenDressed?.Invoke();
    }

    public void OnCustomisationPurchased() => UnlockedHasChanged?.Invoke();
    public void OnSkinUnlocked() => UnlockedHasChanged?.Invoke();

    // ---- The carousels ----

    private void Renew()
    {
        BuildLists();
        // An open menu turns back to the saved choice, since the boxes may now show other skins. A
        // closed one does this when it opens.
        if (Object.ActiveInHierarchy)
            ShowChoice();
    }

    private void BuildLists()
    {
        Build(flagListBoxList, flaglistBox!, CustomisationManager.FlagSkinList);
        Build(soldierListBoxList, soldierListBox!, CustomisationManager.SoldierSkinList);
        // Raised only after both lists are built, because a lock looks up its box by position and
        // would otherwise judge by a half-finished list.
        UnlockedHasChanged?.Invoke();
    }

    private static void Build(List<CustomizationBox> boxes, CustomizationBox first, List<CustomizationData.Skin> skins)
    {
        if (boxes.Count == 0)
            boxes.Add(first);
        // At least one box stays, as it is the pattern for later copies. Five boxes and three
        // skins lose two boxes; with no skins the first box remains and keeps its picture.
        while (boxes.Count > Math.Max(skins.Count, 1))
        {
            // At once: the carousel counts its children.
            boxes[^1].Object.DestroyNow();
            boxes.RemoveAt(boxes.Count - 1);
        }
        while (boxes.Count < skins.Count)
            boxes.Add(first.Object.Copy(first.Object.Parent).Get<CustomizationBox>()!);
        // Old boxes get their picture anew too, because a skin may have moved to another position.
        for (var i = 0; i < skins.Count; i++)
            boxes[i].picture!.sprite = skins[i].sprite;
    }

    private void ShowChoice()
    {
        // A saved position outside the list, as when a season's skin is gone, shows the first box
        // instead.
        flagListPositionCtrl!.JumpTo(Within(Profile.CustomFlag, flagListBoxList));
        soldierListPositionCtrl!.JumpTo(Within(Profile.CustomUniform, soldierListBoxList));

        static int Within(int position, List<CustomizationBox> boxes) => position >= 0 && position < boxes.Count ? position : 0;
    }

    public void SetFlag(int flag)
    {
        // The range is checked first, as the box is looked up by the same index. A refused
        // position leaves the profile untouched.
        if (flag < 0 || flag >= flagListBoxList.Count || Locked(CustomisationLocked.Section.Flag, flagListBoxList[flag]))
            return;
        Profile.CustomFlag = flag;
        iGameManager.RefreshStyle();
    }

    public void SetUniform(int uniform)
    {
        if (uniform < 0 || uniform >= soldierListBoxList.Count || Locked(CustomisationLocked.Section.Uniform, soldierListBoxList[uniform]))
            return;
        Profile.CustomUniform = uniform;
        iGameManager.RefreshStyle();
    }

    // ---- The name ----

    private void ShowName() => inputField!.text = Profile.CustomName is var name and not BaseCustomizationProfile.NoName ? name : "";

    /// <summary>The prompt is no text of the field, so nobody can save it by mistake.</summary>
    public void SetBaseName(string typed)
    {
        var name = typed.Trim();
        // Length counts after trimming: " A " has one character and is refused, "Al" is accepted.
        // Without the style pack no name is saved.
        if (name.Length is >= ShortestName and <= LongestName && Purchased)
            Profile.CustomName = name;
        // Puts the saved name back into the field, so a refused entry vanishes and an accepted one
        // appears trimmed.
        ShowName();
        iGameManager.UpdateBaseName();
    }

    // ---- Locks ----

    private (List<CustomizationBox> Boxes, Func<int, bool?> SeasonIsLocked) Of(CustomisationLocked.Section section) => section == CustomisationLocked.Section.Flag
        ? (flagListBoxList, CustomisationManager.SeasonPassFlagSkinLocked) : (soldierListBoxList, CustomisationManager.SeasonPassSoldierSkinLocked);

    /// <param name="box">Nothing for the name.</param>
    public bool Locked(CustomisationLocked.Section section, CustomizationBox? box)
    {
        if (section == CustomisationLocked.Section.Name)
            return !Purchased;
        var (boxes, seasonIsLocked) = Of(section);
        var position = boxes.IndexOf(box!);
        // The first position is free for everybody. A season's skin depends only on whether that
        // season's reward was unlocked, so the style pack does not open it. Other skins give null
        // here and depend on the pack, and so does a box that is not in the list, whose position
        // is -1.
        return position != 0 && (seasonIsLocked(position) ?? !Purchased);
    }

    /// <summary>Nothing where the lock keeps its colour.</summary>
    public Colour? LockedColour(CustomisationLocked.Section section, CustomizationBox? box)
    {
        if (section == CustomisationLocked.Section.Name)
            return null;
        var (boxes, seasonIsLocked) = Of(section);
        // Only a season's skin that is still locked gives a colour; null and false both leave the
        // lock as it is.
        return seasonIsLocked(boxes.IndexOf(box!)) == true ? seasonPassLockedIconColour : null;
    }

    /// <summary>Opens the popup or menu that sells what is locked.</summary>
    public void Unlock(CustomisationLocked.Section section, CustomizationBox? box)
    {
        // The colour tells the two kinds of lock apart: without one the style pack is offered,
        // with one the season pass.
        if (LockedColour(section, box) is null)
            GameManager.ShowCustomisation();
        else
            GameManager.ShowSeasonPassPopup();
    }
}
