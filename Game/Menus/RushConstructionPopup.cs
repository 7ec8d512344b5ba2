/*
 * Shows how long a site still needs and what finishing it now costs, and carries out that
 * purchase. Show picks the building and writes all texts; from then on FrameHook calls Renew to
 * keep price, button and countdown current. The popup closes after a purchase or once the site is
 * done by itself, and both ways set isClosing so that FrameHook does not close it again.
 */
using System.Globalization;
using System.Text;
using Engine;
using Halvik;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>Finishes a site at once, for gems.</summary>
public class RushConstructionPopup : GameMenu
{
    private const int MinutesThreshold = 7200;

    public Picture? icon;
    [Needed] public Animator? animator;
    public TextGraphic? buyText;
    [Needed] public HalvikButton? buyButton;

    /// <summary>Whose site is to be finished.</summary>
    public Building? CurrentBuilding { get; private set; }

    private readonly StringBuilder stringBuilder = new();
    /// <summary>
    /// Read once in Setup, while the labels still hold their keys. After WriteAll they hold
    /// translated text, from which no key could be recovered.
    /// </summary>
    private readonly Dictionary<TextGraphic, string> keys = [];
    /// <summary>
    /// Renew stores the price here, and OnRushClicked compares the balance with it.
    /// </summary>
    private int rushBuildCost, shownSeconds;
    private bool isClosing;

    public override void Setup(IdleTemplateGameManager gameManager)
    {
        base.Setup(gameManager);
        // The labels are built with keys of texts.
        foreach (var label in Object.GetAllBelow<TextGraphic>(inactive: true))
        {
            if (label.text.Length > 0)
                keys[label] = label.text;
        }
        buyButton!.Clicked += OnRushClicked;
    }

    /// <summary>Again whenever it opens, and in another language.</summary>
    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        if (CurrentBuilding.Live is { } building)
            WriteAll(building);
    }

    public void Show(Building building)
    {
        CurrentBuilding = building;
        // Without this reset, a popup used a second time would no longer close by itself.
        isClosing = false;
        WriteAll(building);
    }

    private void WriteAll(Building building)
    {
        // Goes first, because title, price and description may be among these labels and get their
        // own text afterwards.
        foreach (var (label, key) in keys)
            label.text = Localise(key, "idle");
        Write(titleText, Localise(building.AreaName, "buildings"));
        var theme = building.BuildingsController!.GetBuildingTheme(building.AreaId);
        if (icon.Live is { } picture)
            picture.sprite = theme.themeIcon;
        if (leftGradientImage.Live is { } left)
            left.colour = theme.primaryColour;
        if (rightGradientImage.Live is { } right)
            right.colour = theme.secondaryColour;
        // Differs from any count of zero or more, so Renew writes its texts even if the second has
        // not changed.
        shownSeconds = -1;
        Renew(building);
    }

    protected override void FrameHook()
    {
        if (CurrentBuilding.Live is not { } building)
            return;
        Renew(building);
        // Done: closes, once no menu slides.
        if (building.RemainingBuildTime > 0 && building.BuildState == Building.BuildingState.Building || isClosing || !GameManager.GameMenuController!.MenuFullyOpened)
            return;
        isClosing = true;
        Close();
    }

    private void Renew(Building building)
    {
        rushBuildCost = building.GetRushBuildCost();
        // Set before the early return, since the balance can change within the same second.
        animator!.SetBool("Interactable", GameManager.HardCurrency >= rushBuildCost);
        // 12.3 seconds count as 13, so the texts are rewritten about once a second and not in
        // every frame.
        var seconds = (int)Math.Ceiling(building.RemainingBuildTime);
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        Write(buyText, hardCurrencyPrefix + rushBuildCost.ToString(CultureInfo.InvariantCulture));
        stringBuilder.Clear();
        UiManager.FormatTimeDynamic(stringBuilder, (float)building.RemainingBuildTime, MinutesThreshold);
        Write(descriptionText, string.Format(CultureInfo.InvariantCulture, Localise("loc_buildings_construction_description"), stringBuilder, hardCurrencyPrefix + Short(rushBuildCost)));
    }

    public void OnRushClicked()
    {
        // The site may have been finished before the click arrives.
        if (CurrentBuilding.Live is not { BuildState: Building.BuildingState.Building } building)
            return;
        if (GameManager.HardCurrency < rushBuildCost)
        {
            GameManager.ShowIapStorePanel();
            return;
        }
        // If the rush is refused, the popup stays open.
        if (!GameManager.BuildingsController!.RushBuildingCompletion(building))
            return;
        HapticFeedback.ImpactVibrate(HapticFeedback.ImpactStyle.Heavy);
        isClosing = true;
        Close();
    }
}
