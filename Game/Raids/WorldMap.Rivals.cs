/*
 * Keeps the rivals' buttons on the map in step with the raid manager. The index of a button in
 * pvpButtons is the key of its rival in Players, so the order below pvpRoot decides whom a button
 * shows and opens. SetupRivals wires the presses and the status event, RefreshPVPPlayers redraws,
 * and Shutdown lets go of the event.
 */
using Engine;

namespace Game;

/// <summary>The rivals' waters in the east of the map.</summary>
public partial class WorldMap
{
    /// <summary>Holds a button for each place, in their order.</summary>
    public Transform? pvpRoot;

    private PressButton[] pvpButtons = [];

    partial void SetupRivals()
    {
        if (pvpRoot.Live is not { } root)
            return;
        // Without raids the whole branch is hidden and pvpButtons stays empty.
        if (GameManager.PVPManager is not { } raids)
        {
            root.Object.Active = false;
            return;
        }
        pvpButtons = [.. root.Object.GetAllBelow<PressButton>()];
        foreach (var button in pvpButtons)
            button.Clicked += () => OnPvpButtonPressed(button);
        raids.OnStatusChanged += RefreshPVPPlayers;
        RefreshPVPPlayers();
    }

    partial void RefreshRivals()
    {
        if (GameManager.PVPManager is not null)
            RefreshPVPPlayers();
    }

    public override void Shutdown()
    {
        base.Shutdown();
        // Harmless when SetupRivals left early, since removing a handler that was never added does
        // nothing.
        if (GameManager.PVPManager is { } raids)
            raids.OnStatusChanged -= RefreshPVPPlayers;
    }

    /// <summary>
    /// Needs a raid manager; SetupRivals and RefreshRivals check for one before they call.
    /// </summary>
    public void RefreshPVPPlayers()
    {
        // May call this again by its event, and then finds nothing more to change.
        GameManager.PVPManager!.Update();
        for (var place = 0; place < pvpButtons.Length; place++)
        {
            var button = pvpButtons[place];
            var isTaken = GameManager.PVPManager.Players.TryGetValue(place, out var rival);
            button.Object.Active = isTaken;
            if (!isTaken || button.Object.Get<RaidPlayerUI>().Live is not { } shown)
                continue;
            shown.Trophies = rival!.trophy;
            // The same test decides in OnPvpButtonPressed which dialog opens.
            shown.Shield = !GameManager.PVPManager.GetCanAttackPlayer(rival);
            shown.PlayerName = rival.playerTag;
        }
    }

    public void OnPvpButtonPressed(PressButton button)
    {
        // Looks the rival up at the press, so a place emptied since the last redraw opens nothing.
        if (!GameManager.PVPManager!.Players.TryGetValue(Array.IndexOf(pvpButtons, button), out var rival))
            return;
        if (GameManager.PVPManager.GetCanAttackPlayer(rival))
            GameManager.OpenBattleDialog(rival, GameManager.RaidTroops, true);
        else
            GameManager.OpenShieldedMenu(rival);
    }
}
