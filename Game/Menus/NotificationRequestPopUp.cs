/*
 * Asks whether reminders may be sent and stores the answer in NotificationsEnabled. The caller
 * picks the texts with SetText, which keeps the keys so that OnMenuEnabled can translate them
 * again at each opening. The buy button leads to OnEnableClicked and the closing button to
 * DisableNotifications.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>Asks for leave to remind the player of something. The cross means no, for all reminders.</summary>
public class NotificationRequestPopUp : GameMenu
{
    public Picture? icon;
    public TextGraphic? buyText;
    [Needed] public HalvikButton? buyButton;

    private string id = "", bodyKey = "", buyKey = "", sheet = "";

    public override void Setup(IdleTemplateGameManager gameManager)
    {
        base.Setup(gameManager);
        // The handlers are added without a guard, so Setup may run only once for each popup; a
        // second run would log every answer twice.
        buyButton!.Clicked += OnEnableClicked;
        closeButton!.Clicked += DisableNotifications;
    }

    /// <summary>Again whenever it opens, and in another language.</summary>
    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        WriteAll();
    }

    public void SetText(string titleKey, string bodyKey, string buyKey, string sheet)
    {
        (id, this.bodyKey, this.buyKey, this.sheet) = (titleKey, bodyKey, buyKey, sheet);
        WriteAll();
    }

    private void WriteAll()
    {
        Translate(titleText, id);
        Translate(descriptionText, bodyKey);
        Translate(buyText, buyKey);

        void Translate(TextGraphic? label, string key)
        {
            // Before SetText has run the keys are empty, and the labels keep their text.
            if (key.Length > 0)
                Write(label, Localise(key, sheet));
        }
    }

    public void OnEnableClicked()
    {
        GameManager.NotificationsEnabled = true;
        GameManager.AnalyticsManager.LogDesignEvent("Building Notifications", "Enabled", "In PopUp");
        Close();
    }

    /// <summary>
    /// Overwrites the setting with false even if reminders were allowed before.
    /// </summary>
    public void DisableNotifications()
    {
        GameManager.NotificationsEnabled = false;
        GameManager.AnalyticsManager.LogDesignEvent("Building Notifications", "Disabled", "In PopUp");
    }

    public override bool BuyPressed(UpgradeCell? cell, Vector2 pos, IdleUpgrade upgrade)
    {
        GameManager.AnalyticsManager.LogDesignEvent("EnableNotifications", id);
        return base.BuyPressed(cell, pos, upgrade);
    }
}
