using System.Security.Cryptography;
using System.Text;
using Halvik.Helper;

namespace Halvik;

/// <summary>The player's Facebook account, and what Facebook may track.</summary>
public class FacebookManager : Manager
{
    public const string AdvertiserTrackingEnabledKey = "FacebookManager_AdvertiserTrackingEnabled";

    // Without a W, and 64 of them, so that each is as likely as any other.
    private const string NonceCharset = "0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._";

    [Flags]
    public enum LoginOption
    {
        Profile = 1,
        Email = 2,
        Friends = 4,
    }

    /// <summary>Given by whoever acquires the manager. Without it, nobody can log in and nothing is passed on.</summary>
    public IFacebookSdk? Sdk { get; set; }

    public string UserId { get; set; } = "";
    public string Username { get; set; } = "";

    public bool GdprApplicable => Locale.GdprRegion;
    public bool Initialised => Sdk is { IsInitialised: true };
    public bool LoggedIn => Sdk is { IsLoggedIn: true };
    public string AccessToken => Sdk?.AccessToken ?? "";

    /// <summary>Where the European rules apply, nothing is tracked before the player has chosen.</summary>
    public bool AdvertiserTrackingEnabled
    {
        get => PlayerPrefsHelper.GetBoolean(AdvertiserTrackingEnabledKey, !GdprApplicable);
        set => PlayerPrefsHelper.SetBoolean(AdvertiserTrackingEnabledKey, value);
    }

    /// <summary>Once in a run. A second call does nothing and answers nobody.</summary>
    public void Initialise(bool forceEnableTracking, Action? onComplete)
    {
        if (Sdk is not { IsInitialised: false } sdk)
            return;
        sdk.Initialise(() =>
        {
            if (forceEnableTracking)
                AdvertiserTrackingEnabled = true;
            if (LoggedIn)
                ReadUserDetails();
            SetAdvertiserTrackingEnabled(AdvertiserTrackingEnabled);
            sdk.FetchDeferredAppLink(static _ => { });
            onComplete?.Invoke();
        });
    }

    public void Login(LoginOption options, Action<bool>? onComplete)
    {
        var permissions = new List<string>();
        if (options.HasFlag(LoginOption.Profile))
            permissions.Add("public_profile");
        if (options.HasFlag(LoginOption.Email))
            permissions.Add("email");
        if (options.HasFlag(LoginOption.Friends))
            permissions.Add("user_friends");
        if (Sdk is not { } sdk)
        {
            onComplete?.Invoke(false);
            return;
        }
        sdk.LogInWithReadPermissions(permissions, result =>
        {
            var valid = IsValid(result);
            if (valid)
                ReadUserDetails();
            onComplete?.Invoke(valid);
        });
    }

    public void SetAdvertiserTrackingEnabled(bool enabled) => Sdk?.SetAdvertiserTrackingEnabled(enabled);

    public void UpdateGdpr(bool allowTracking)
    {
        AdvertiserTrackingEnabled = allowTracking;
        SetAdvertiserTrackingEnabled(AdvertiserTrackingEnabled);
    }

    /// <summary>"LDU" is limited data use; for country and state 0 Facebook finds out itself where the player is.</summary>
    public void UpdateCcpa(bool doNotSell) => Sdk?.SetDataProcessingOptions(doNotSell ? ["LDU"] : [], 0, 0);

    public static string GetRandomNonce(int length)
    {
        if (length <= 0)
            throw new ArgumentException("Length must be > 0.", nameof(length));
        return string.Concat(RandomNumberGenerator.GetBytes(length).Select(one => NonceCharset[one % NonceCharset.Length]));
    }

    public static string GenerateSHA256NonceFromRawNonce(string rawNonce) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(rawNonce)));

    private void ReadUserDetails() => Sdk!.Get("/me", result =>
    {
        if (!IsValid(result))
            return;
        UserId = $"{result!.Entries.GetValueOrDefault("id")}";
        Username = $"{result.Entries.GetValueOrDefault("name")}";
    });

    private static bool IsValid(FacebookResult? result) => result is { Cancelled: false, Error: "" };
}
