/*
 * Keeps a category of sound silent for as long as at least one named reason asks for it. The
 * reasons sit in a Shared object held by the host, so the static methods work with no manager at
 * hand, and a category's set is made on first use from the player's stored preference. When a set
 * changes, SetCategoryMuted hands over to the manager at work, which moves the master mixer and
 * triggers a notification. A manager whose mixers load later catches up through ApplyMute.
 */
using Engine;

namespace Halvik.AudioManagement;

public partial class AudioManager
{
    private const string MuteReason = "PlayerPreferences";

    public enum AudioCategory
    {
        Sfx = 0,
        Music = 1,
        /// <summary>
        /// Has its own reasons and its own volume parameter. Muting All leaves IsCategoryMuted(Sfx)
        /// and IsCategoryMuted(Music) as they were.
        /// </summary>
        All = 2,
    }

    /// <summary>Kept for the player's next game.</summary>
    public bool AllMuted { get => IsCategoryMuted(AudioCategory.All, MuteReason); set => SetPreference(AudioCategory.All, value); }
    /// <summary>
    /// Tells the player's own choice alone: with only another reason in force this is false, though
    /// IsCategoryMuted(Sfx) is true.
    /// </summary>
    public bool SfxMuted { get => IsCategoryMuted(AudioCategory.Sfx, MuteReason); set => SetPreference(AudioCategory.Sfx, value); }
    public bool MusicMuted { get => IsCategoryMuted(AudioCategory.Music, MuteReason); set => SetPreference(AudioCategory.Music, value); }

    private static Shared Own => Host.Own<Shared>();

    public static bool IsCategoryMuted(AudioCategory category) => Own.Reasons(category).isMuted;
    public static bool IsCategoryMuted(AudioCategory category, string reason) => Own.Reasons(category).IsMutedForReason(reason);

    /// <summary>Several may want silence, each for a reason of his own. True if this one is new, or was there and has gone.</summary>
    public static bool SetCategoryMuted(AudioCategory category, string reason, bool muted)
    {
        if (!Own.Reasons(category).SetReason(reason, muted))
            return false;
        Own.Live.Live?.UpdateMasterMixerMute(category);
        return true;
    }

    /// <summary>
    /// A new category needs an arm here, because ApplyMute asks for every enum value and Reasons
    /// looks up its keys.
    /// </summary>
    private static (string Parameter, string Preference) KeysOf(AudioCategory category) => category switch
    {
        AudioCategory.Sfx => (MasterSfxVolumeParameterKey, "muteSfxKey"),
        AudioCategory.Music => (MasterMusicVolumeParameterKey, "muteMusicKey"),
        AudioCategory.All => (MasterVolumeParameterKey, "muteAllKey"),
        _ => throw new ArgumentException("Invalid category=" + category),
    };

    private static void SetPreference(AudioCategory category, bool muted)
    {
        Host.Preferences.SetInt(KeysOf(category).Preference, muted ? 1 : 0);
        SetCategoryMuted(category, MuteReason, muted);
    }

    private void UpdateMasterMixerMute(AudioCategory category)
    {
        // One reason less is no sound yet, while others remain.
        var isMuted = IsCategoryMuted(category);
        // Before the master mixer has loaded there is no volume to move, yet the notification
        // still goes out.
        if (mixerParameterControls?.GetValueOrDefault(MasterMixerName) is { } master)
            master.SetParameterValue(KeysOf(category).Parameter, isMuted ? MixerMutedVolume : MixerRegularVolume);
        this.Trigger(new NotificationUpdateAudioMuteStatus(category, isMuted));
    }

    /// <summary>
    /// Writes the muted categories only, so the others keep the volume they were mixed at.
    /// </summary>
    private void ApplyMute()
    {
        foreach (var category in Enum.GetValues<AudioCategory>())
        {
            if (IsCategoryMuted(category))
                SetMixerParameterFloat(MasterMixerName, KeysOf(category).Parameter, MixerMutedVolume);
        }
    }

    public sealed class MuteReasons
    {
        private readonly HashSet<string> reasons = [];

        public bool isMuted => reasons.Count > 0;

        public bool AddReason(string reason) => reasons.Add(reason);
        public bool RemoveReason(string reason) => reasons.Remove(reason);
        /// <summary>
        /// True only if the set changed: adding a reason twice, or removing one that is absent,
        /// gives false, and SetCategoryMuted stops there.
        /// </summary>
        public bool SetReason(string reason, bool muted) => muted ? AddReason(reason) : RemoveReason(reason);
        public bool IsMutedForReason(string reason) => reasons.Contains(reason);
    }

    /// <summary>What is muted, and the manager at work, if there is one.</summary>
    private sealed class Shared
    {
        private readonly Dictionary<AudioCategory, MuteReasons> reasons = [];

        public AudioManager? Live { get; set; }

        public MuteReasons Reasons(AudioCategory category)
        {
            if (reasons.TryGetValue(category, out var known))
                return known;
            // Looked up first, so that an invalid category throws before an entry is stored.
            var (_, preference) = KeysOf(category);
            reasons[category] = known = new MuteReasons();
            known.SetReason(MuteReason, Host.Preferences.GetInt(preference) != 0);
            return known;
        }
    }
}

/// <summary>A kind of sound has been switched off or on.</summary>
public class NotificationUpdateAudioMuteStatus(AudioManager.AudioCategory audioCategory, bool mute) : BaseNotification
{
    public readonly AudioManager.AudioCategory audioCategory = audioCategory;
    public readonly bool mute = mute;
}
