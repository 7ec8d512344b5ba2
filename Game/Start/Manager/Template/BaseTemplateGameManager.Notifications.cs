/*
 * Runs local reminders in two phases. From OnInitialise until InitialiseNotificationManager,
 * channels is a list that SetupNotifications and others may add to; then the list goes to the
 * notifications manager and registration closes. After that, reminders are scheduled at the end of
 * the start and again on each return from a pause. The player's wish and the moment the reminders
 * began are kept in the save, so they outlast a restart.
 */
using Engine;
using Halvik.Extensions;
using Halvik.Localisation;

namespace Template;

/// <summary>Reminders: their channels while the game starts, and what calls the player back.</summary>
public abstract partial class BaseTemplateGameManager
{
    /// <summary>
    /// Whether this key exists matters as much as its value: without it the player counts as never
    /// asked, so NotificationsEnabled starts from true and NotificationsDisabled is false.
    /// </summary>
    private const string NotificationsEnabledKey = "BaseTemplateGameManager_NotificationsEnabled";
    private const string RequestCountKey = "BaseTemplateGameManager_EnableNotificationsRequestCount";
    private const string ScheduledRemindersKey = "BasicTemplateGameManager_ScheduledReminderNotifications";
    /// <summary>
    /// Epoch seconds from which the first three reminders are counted. Written together with the
    /// flag above and kept from then on.
    /// </summary>
    private const string RemindersBeganKey = "BasicTemplateGameManager_ReminderNotificationsBegan";
    private const string NotificationSheet = "notifications";
    private const string ReminderChannel = "reminder";
    /// <summary>
    /// Counted for each title: with saved counts 0, 1 and 2 the request is shown, with 3 it is not.
    /// </summary>
    private const int MaximumRequests = 3;

    /// <summary>Only while channels can still be registered.</summary>
    private List<NotificationChannel>? channels;
    private GameNotificationsManager? gameNotificationsManager;

    public event Action? NotificationManagerHasInitialised;

    /// <summary>
    /// A return from a pause schedules reminders only once this is true, so nothing is scheduled
    /// there before the channels exist.
    /// </summary>
    public bool NotificationManagerInitialised { get; set; }

    public GameNotificationsManager GameNotificationsManager
    {
        get
        {
            // Made on first use, so merely reading a property that needs it can create it. The
            // object is placed in the active scene and then moved to the initialiser's scene, so
            // it does not stay with whichever scene happened to be active.
            if (gameNotificationsManager == null)
            {
                gameNotificationsManager = new GameNotificationsManager();
                var holder = Host.Scenes.Active.Place(new SceneObject("Game Notifications Manager") { gameNotificationsManager });
                TemplateInitialiser.Scene.TransferRootGameObjects([holder]);
            }
            return gameNotificationsManager;
        }
    }

    public virtual bool ShowReminderNotifications => false;

    public virtual bool NotificationsEnabled
    {
        // Both the saved wish and the manager's own switch must be on. A saved refusal settles it
        // at once, without touching the manager.
        get => SaveGameManager.GetBoolean(NotificationsEnabledKey, true) && GameNotificationsManager.LocalNotificationsEnabled;
        set
        {
            GameNotificationsManager.LocalNotificationsEnabled = value;
            SaveGameManager.SetBoolean(NotificationsEnabledKey, value);
        }
    }

    /// <summary>The player said no. Whoever was never asked has not.</summary>
    public virtual bool NotificationsDisabled => SaveGameManager.HasKey(NotificationsEnabledKey) && !SaveGameManager.GetBoolean(NotificationsEnabledKey, true);

    /// <summary>Asks a player without reminders for them, a few times for each title at most.</summary>
    public void RequestEnableNotifications(string title, string body, string button)
    {
        // Only a player whose reminders are off is asked, and that includes one whose wish is on
        // while the manager's switch is off.
        if (NotificationsEnabled)
            return;
        var counts = SaveGameManager.GetDictionary<string, int>(RequestCountKey) ?? [];
        var count = counts.GetValueOrDefault(title);
        if (count >= MaximumRequests)
            return;
        ShowEnableNotificationsRequest(title, body, button);
        counts[title] = count + 1;
        SaveGameManager.SetDictionary(RequestCountKey, counts);
    }

    protected virtual void ShowEnableNotificationsRequest(string title, string body, string button)
    {
    }

    // ---- Channels ----

    public void RegisterNotificationChannel(
        string id, string nameKey, string descriptionKey, NotificationStyle style, bool showsBadge, bool showLights, bool vibrates, bool highPriority,
        PrivacyMode privacy, long[]? vibrationPattern) =>
        RegisterNotificationChannel(new NotificationChannel(
            id, NotificationText(nameKey), NotificationText(descriptionKey), style, showsBadge, showLights, vibrates, highPriority, privacy, vibrationPattern));

    /// <summary>
    /// Throws outside the registration phase, when channels is null, instead of losing a channel
    /// that would come too late.
    /// </summary>
    public void RegisterNotificationChannel(NotificationChannel channel) => (channels ?? throw new InvalidOperationException(
        "RegisterNotificationChannel must be called after this manager is initialised and before the notification manager is initialised")).Add(channel);

    /// <summary>
    /// Called from SetupScene, which the start runs before InitialiseNotificationManager, so
    /// channels registered in an override are still in time.
    /// </summary>
    protected virtual void SetupNotifications()
    {
        if (ShowReminderNotifications)
            RegisterNotificationChannel(ReminderChannel, "reminder_name", "reminder_description", NotificationStyle.Popup, false, false, false, false, PrivacyMode.Public, null);
    }

    /// <summary>The game is ready: its reminders begin with the channels registered so far.</summary>
    public void InitialiseNotificationManager()
    {
        // Without a registered channel the notifications manager is not initialised and
        // NotificationManagerInitialised stays false.
        if (channels is { Count: > 0 } registered)
        {
            GameNotificationsManager.Initialise(registered);
            // Closes registration: from here on RegisterNotificationChannel throws.
            channels = null;
            // An earlier refusal is put on the freshly initialised manager before the listeners
            // run, so they find the right switch.
            if (NotificationsDisabled)
                GameNotificationsManager.LocalNotificationsEnabled = false;
            NotificationManagerInitialised = true;
            NotificationManagerHasInitialised.SafeInvoke();
        }
        // Cleared in either case: listeners that ran are not called a second time, and those that
        // waited in vain are let go.
        NotificationManagerHasInitialised = null;
    }

    /// <summary>Now, or once reminders have begun. Where they never will, the action is dropped.</summary>
    public void WhenNotificationManagerInitialised(Action action)
    {
        if (GameNotificationsManager.Initialised)
            action();
        else if (channels is not null)
            NotificationManagerHasInitialised += action;
    }

    // ---- Reminders ----

    public static int GetNotificationId(string channel, string id) => GameNotificationsManager.GetNotificationId(channel, id);
    public static int GetNotificationId(string channel, uint id) => GameNotificationsManager.GetNotificationId(channel, id);

    /// <summary>
    /// The delay is in seconds from now by the wall clock. Channel and id together give the number
    /// of the notification.
    /// </summary>
    public void ScheduleNotification(bool reschedule, string channel, string id, double delay, string titleKey, string bodyKey, string smallIcon, string largeIcon) =>
        Schedule(reschedule, channel, GetNotificationId(channel, id), Host.Clock.Wall.AddSeconds(delay), titleKey, bodyKey, smallIcon, largeIcon);

    public void ScheduleNotification(bool reschedule, string channel, uint id, double delay, string titleKey, string bodyKey, string smallIcon, string largeIcon) =>
        Schedule(reschedule, channel, GetNotificationId(channel, id), Host.Clock.Wall.AddSeconds(delay), titleKey, bodyKey, smallIcon, largeIcon);

    /// <param name="deliveryTime">By the local calendar.</param>
    public void ScheduleNotification(bool reschedule, string channel, uint id, DateTime deliveryTime, string titleKey, string bodyKey, string smallIcon, string largeIcon) =>
        Schedule(reschedule, channel, GetNotificationId(channel, id), Host.Clock.Wall + (deliveryTime - Host.Clock.Local), titleKey, bodyKey, smallIcon, largeIcon);

    /// <summary>
    /// Needs the same channel and id that were used for scheduling, since the number is worked out
    /// from both.
    /// </summary>
    public void CancelNotification(string channel, string id) => GameNotificationsManager.CancelNotification(GetNotificationId(channel, id));
    public void CancelNotification(string channel, uint id) => GameNotificationsManager.CancelNotification(GetNotificationId(channel, id));

    /// <summary>Calls the player back after one, two and three days, and then with ever new words after four.</summary>
    protected virtual void ScheduleReminderNotifications()
    {
        if (!ShowReminderNotifications)
            return;
        // The beginning is saved once, at the first call that finds notifications enabled. Later
        // starts leave it alone, or the first three reminders would move ahead with every start.
        if (GameNotificationsManager.LocalNotificationsEnabled && !SaveGameManager.GetBoolean(ScheduledRemindersKey))
        {
            SaveGameManager.SetDouble(RemindersBeganKey, RealEpochSeconds);
            SaveGameManager.SetBoolean(ScheduledRemindersKey, true);
        }
        // A restart drops them, so each start schedules again those that still lie ahead.
        var passed = Math.Max(RealEpochSeconds - SaveGameManager.GetDouble(RemindersBeganKey), 0);
        // These three share the saved beginning, so the ones whose time has gone by are skipped in
        // Remind.
        for (uint id = 0; id < 3; id++)
            Remind(id, "", passed);
        // Counts from now instead of the saved beginning, so it lies a full 96 hours ahead each
        // time. The suffix picks the words: a draw of 3 gives "_03".
        Remind(3, $"_{Chance.Range(0, 5):00}", 0);

        void Remind(uint id, string suffix, double since)
        {
            // Ids 0 to 3 give 24, 48, 72 and 96 hours. With 100000 seconds passed, id 0 has 86400
            // - 100000, which is below zero, and is left out; id 1 has 172800 - 100000 and comes
            // in 72800 seconds.
            var hours = (id + 1) * 24;
            var delay = hours * 3600 - since;
            if (delay > 0)
                ScheduleNotification(id < 3, ReminderChannel, id, delay, $"reminder_{hours:00}h_title{suffix}", $"reminder_{hours:00}h_body{suffix}", "reminder_small", "reminder_large");
        }
    }

    /// <summary>
    /// Every overload ends here. Title and body are turned into text now, at scheduling, and not
    /// when the reminder appears.
    /// </summary>
    private void Schedule(bool reschedule, string channel, int id, DateTime time, string titleKey, string bodyKey, string smallIcon, string largeIcon) =>
        GameNotificationsManager.ScheduleNotification(new LocalNotification(id, channel, NotificationText(titleKey), NotificationText(bodyKey), time)
        {
            SmallIcon = smallIcon, LargeIcon = largeIcon, Again = reschedule,
        });

    private string NotificationText(string key) => DataManager.ConvertLocalisationText(LocalisationHelper.FormatLocalisationKey(NotificationSheet, key));
}
