/*
 * Plays the part of an advert network with timers alone. Request enters a type; Update, meant for
 * each frame, compares CanShow with the last answer and reports changes. Display mutes the sound
 * and runs Show, which waits out the advert and then calls back. The field display allows one
 * advert at a time, of whatever type.
 */
using System.Collections;
using Engine;
using Halvik.Utilities.Adverts;
using Template;

namespace Game.Adverts;

/// <summary>
/// Stands in for all adverts while a game is developed: they come by a fixed timetable, last a moment, and Escape cancels them.
/// The key A makes them available for half a minute.
/// </summary>
public sealed class SimulatedAdverts
{
    private const float BlockTime = 25, BannerBlockTime = 15, OfflineInterval = 30, OfflineTime = 5, OverrideTime = 30;
    private const double Length = 1.5;

    private readonly BasicTemplateGameManager manager;
    private readonly Action<AdType, bool> availabilityHasChanged;
    private readonly Dictionary<AdType, float> shownTimes = [];
    private readonly HashSet<AdType> requested = [], ready = [];
    private float bannerRequestTime, overrideTimer;
    private Routine? display;

    public SimulatedAdverts(BasicTemplateGameManager manager, Action<AdType, bool> availabilityHasChanged)
    {
        (this.manager, this.availabilityHasChanged) = (manager, availabilityHasChanged);
        // Counts as if each type had just been shown: all but banners are blocked for the first 25
        // seconds, unless A is pressed. It also gives CanShow an entry for every type.
        foreach (var type in Enum.GetValues<AdType>())
            shownTimes[type] = Now;
    }

    private static float Now => (float)Host.Clock.Real;

    public void Request(AdType type)
    {
        if (requested.Add(type) && type == AdType.Banner)
            bannerRequestTime = Now;
    }

    public bool CanShow(AdType type)
    {
        if (display is { IsOver: false })
            return false;
        if (type == AdType.Banner)
            return bannerRequestTime > 0 && Now - bannerRequestTime > BannerBlockTime;
        // Shown at second 97, a type is blocked until 122; 122 % 30 is 2, within the five dead
        // seconds, so it comes back just after 125. The override skips both rules.
        return overrideTimer > 0 || Now > shownTimes[type] + BlockTime && Now % OfflineInterval > OfflineTime;
    }

    public void Update(float seconds)
    {
        if (Host.Input.WentDown(InputKey.A))
            overrideTimer = OverrideTime;
        overrideTimer -= seconds;
        foreach (var type in requested)
        {
            var available = CanShow(type);
            // Add and Remove return true only on a change, so each change is reported once. The
            // callback must not Request a new type: that would alter the set under this loop,
            // which throws.
            if (available ? ready.Add(type) : ready.Remove(type))
                availabilityHasChanged(type, available);
        }
    }

    public bool Display(AdType type, Action? completeAction, Action? cancelledAction, string placement)
    {
        if (!CanShow(type))
            return false;
        var mute = manager.MuteSound();
        display = manager.Run(Show(type, placement, watched =>
        {
            if (watched)
                manager.AdvertManager.TrackDebugAdvert(type);
            mute.Dispose();
            (watched ? completeAction : cancelledAction)?.Invoke();
        }));
        return true;
    }

    private IEnumerator Show(AdType type, string placement, Action<bool> ended)
    {
        bool watched;
        using (manager.SetBusy(false, $"{type}<br><size=75%>\"{(string.IsNullOrEmpty(placement) ? "default placement" : placement)}\""))
        {
            var shown = 0.0;
            while (!Host.Input.Held(InputKey.Escape) && shown < Length)
            {
                yield return null;
                shown += Host.Clock.UnscaledDelta;
            }
            watched = shown >= Length;
        }
        // Both are set before the callback, so that it already finds the advert over and its pause
        // begun.
        shownTimes[type] = Now;
        display = null;
        ended(watched);
    }
}
