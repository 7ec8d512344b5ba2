/*
 * Plays the game through its customisation menu and compares the textures on the soldier and flag
 * materials with what should be worn. Begin sets the clock and starts the game, Dress turns both
 * lists and closes the menu, and Worn reads the result back as positions in the full skin data, or
 * -1 if no skin matches. Dress counts in the menu's own lists, which may leave out season skins,
 * so the two kinds of position can differ. Time has to be played between the steps for menus and
 * purchases to take effect.
 */
using Game;
using Game.Services;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Styles;

/// <summary>What is worn is what was chosen, whatever happens around the wardrobe.</summary>
public class WardrobeTests : LineTest
{
    private CustomisationManager Styles => Base.CustomisationManager;
    /// <summary>
    /// Usable only while the customisation menu is the current one. Another menu makes the cast
    /// throw, and with none open the result is null.
    /// </summary>
    private CustomizationMenu Menu => (CustomizationMenu)Base.GameMenuController!.CurrentMenu!;

    /// <summary>
    /// The day is set before the start, so that the game finds the right season from its first
    /// moment. Purchases are then told not to ask the player, and this is repeated here because a
    /// restart goes through Begin as well.
    /// </summary>
    private void Begin(DateTime day)
    {
        Host.Clock.Wall = day;
        StartGame();
        Outside.Here.Store.Buy.AsksPlayer = false;
    }

    /// <summary>Which uniform and which flag of all there are.</summary>
    private (int Uniform, int Flag) Worn => (
        Array.FindIndex(Styles.CustomisationData.SoldierSkins, skin => skin.texture == Host.Resources.Get<Material>("mat_soldier_01")!.Texture("_MainTex")),
        Array.FindIndex(Styles.CustomisationData.FlagSkins, skin => skin.texture == Host.Resources.Get<Material>("mat_flag_01")!.Texture("_Flag")));

    /// <summary>
    /// Takes positions in the lists of the menu. A locked skin can be turned to as well, but after
    /// closing the menu the former one is still worn.
    /// </summary>
    private void Dress(int uniform, int flag)
    {
        Base.OpenPanel(CustomizationMenu.Id);
        PlayFor(.5);
        Menu.soldierListPositionCtrl!.TurnTo(uniform);
        Menu.flagListPositionCtrl!.TurnTo(flag);
        PlayFor(.2);
        Menu.Close();
        PlayFor(.5);
    }

    private void BuyStylePack() => Base.PurchaseManager.PurchaseFeature(IdleTemplateGameManager.PurchaseFeature.Customisation, false, null, "");

    [Test]
    public void TheStylePackOpensNameFlagsAndUniforms()
    {
        Begin(new(2026, 1, 2, 12, 0, 0, DateTimeKind.Utc));
        Dress(3, 4);
        Assert.That(Worn, Is.EqualTo((0, 0)), "What is locked in the middle is not worn.");
        Base.OpenPanel(CustomizationMenu.Id);
        Menu.SetBaseName("My own base");
        Assert.That(Base.baseCustomizationProfile!.CustomName, Is.EqualTo(BaseCustomizationProfile.NoName));
        PlayFor(.5);
        Menu.Close();
        PlayFor(.5);

        BuyStylePack();
        PlayFor(1);
        Dress(3, 4);

        Assert.That(Worn, Is.EqualTo((3, 4)));
        // Skins tied to a season are left out and the rest keep their order.
        Assert.That(Styles.SoldierSkinList, Is.EqualTo(Styles.CustomisationData.SoldierSkins.Where(skin => skin.seasonPassId.Length == 0)), "No season runs.");
    }

    [Test]
    public void WhoeverPressesTheNameIsShownWhatItCostsBeforeHeTypes()
    {
        Begin(new(2026, 1, 2, 12, 0, 0, DateTimeKind.Utc));
        var screen = Host.Scenes.Find<TemplateUiManager>()!.GetManagedObjects<IdleTemplateGameManager.MainMenuPanel>().Single();
        Base.OpenPanel(CustomizationMenu.Id);
        PlayFor(.5);
        Finger.Tap(Menu.inputField!, after: 20);
        // Without the pack the tap opens the offer instead of the text field. After the purchase
        // the same tap starts the typing.
        Assert.That((Menu.inputField!.IsActive, screen.CurrentMenuState), Is.EqualTo((false, IdleTemplateGameManager.MenuState.NonConsumable)));

        screen.PanelData.nonConsumableBuyButton.OnPressed(null);
        PlayFor(1);
        // The thanks.
        Finger.Escape();
        Finger.Tap(Menu.inputField, after: 20);
        Assert.That((Menu.inputField.IsActive, screen.CurrentMenuState), Is.EqualTo((true, IdleTemplateGameManager.MenuState.None)));
    }

    /// <summary>
    /// Outer spaces are cut off and markup is kept as typed. A name that is too short, empty or too
    /// long leaves the old one in place, also in the input field.
    /// </summary>
    [TestCase("My own base", "My own base")]
    [TestCase("  Camp <b>7</b>  ", "Camp <b>7</b>")]
    [TestCase("X", "Old")]
    [TestCase("", "Old")]
    [TestCase("A name that is far too long for any board here", "Old")]
    public void OnlyFittingNamesAreTaken(string typed, string expected)
    {
        Begin(new(2026, 1, 2, 12, 0, 0, DateTimeKind.Utc));
        BuyStylePack();
        PlayFor(1);
        Base.OpenPanel(CustomizationMenu.Id);
        Menu.SetBaseName("Old");

        Menu.SetBaseName(typed);

        Assert.That((Base.baseCustomizationProfile!.CustomName, Menu.inputField!.text), Is.EqualTo((expected, expected)));
        // Signs show the name with rich text off, so "<b>7</b>" appears as written. Not.Empty is
        // needed because All would also pass if no sign were found.
        Assert.That(Host.Scenes.FindAll<NameSign>().SelectMany(sign => sign.Object.GetAllBelow<Label>()).Select(label => (label.text, label.rich)), Is.Not.Empty.And.All.EqualTo((expected, false)));
    }

    [TestCase(11)]
    [TestCase(12)]
    public void WhatIsWornIsWhatWasChosenThroughSeasonsAndRestarts(int seed)
    {
        Begin(new(2026, 1, 10, 12, 0, 0, DateTimeKind.Utc));
        // The test keeps its own account beside the game: what should be worn, whether the pack is
        // bought and which seasons are won. The seed makes the same deeds return in each run, so a
        // failing step can be repeated.
        var (luck, chosen, isBought, won) = (new Random(seed), (Uniform: 0, Flag: 0), false, new HashSet<string>());
        for (var step = 0; step < 24; step++)
        {
            var deed = luck.Next(7);
            // A deed whose condition fails goes to the default and changes clothes instead, for
            // example 0 once the pack is bought, or 3 on an odd step. Deeds 4 to 6 go there
            // directly.
            switch (deed)
            {
                case 0 when !isBought:
                    BuyStylePack();
                    PlayFor(1);
                    isBought = true;
                    break;
                case 1 when Base.SeasonalPassManager.inEvent:
                    // Wins the skins of the running season without touching the pack, which is
                    // remembered apart.
                    Styles.UnlockSeasonPassSkin(Styles.CurrentSeasonPassId);
                    won.Add(Styles.CurrentSeasonPassId);
                    break;
                case 2:
                    // The season ends, and the next one begins on its day.
                    Host.Clock.Pass(33 * 86400);
                    PlayFor(3);
                    Base.SeasonalPassManager.UnclaimedRewardsClaimed();
                    Base.CloseAllMenus();
                    PlayFor(1.5);
                    break;
                case 3 when step % 2 == 0:
                    // Kept because Begin sets the clock anew. The game goes on one hour later, in
                    // the same data folder, and must still show what was chosen.
                    var now = Host.Clock.Wall;
                    Host.Quit();
                    Host.End();
                    Host.Begin(new HostOptions { DataFolder = DataFolder });
                    Begin(now.AddHours(1));
                    PlayFor(1);
                    break;
                default:
                    var (uniform, flag) = (luck.Next(Styles.SoldierSkinList.Count), luck.Next(Styles.FlagSkinList.Count));
                    Dress(uniform, flag);
                    // Uniform and flag are judged apart: a locked one leaves the former choice,
                    // while the other may still change. List positions are turned into positions
                    // in the full data, since the lists change with the season but Worn does not
                    // count by them.
                    chosen = (MayWear(Styles.SoldierSkinList[uniform], uniform) ? Array.IndexOf(Styles.CustomisationData.SoldierSkins, Styles.SoldierSkinList[uniform]) : chosen.Uniform,
                        MayWear(Styles.FlagSkinList[flag], flag) ? Array.IndexOf(Styles.CustomisationData.FlagSkins, Styles.FlagSkinList[flag]) : chosen.Flag);
                    break;
            }
            Assert.That(Worn, Is.EqualTo(chosen), $"step {step}, deed {deed}, {Host.Clock.Wall:d MMM}");
        }

        // The first of each list is free. A season skin needs its own season won, and the pack
        // does not help there; any other needs the pack.
        bool MayWear(CustomizationData.Skin skin, int position) => position == 0 || (skin.seasonPassId.Length > 0 ? won.Contains(skin.seasonPassId) : isBought);
    }
}
