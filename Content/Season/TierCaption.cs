/*
 * Writes the tier into the localised pattern once a UiManager is live and the tier's text is
 * assigned. LateFrameHook compares each frame but formats just when something is new, and a
 * language change clears the memory to force that.
 */
using System.Globalization;
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>"Tier 7", in the player's language.</summary>
public sealed class TierCaption : Component
{
    [Needed] public Label label = null!;
    [Needed] public UiDataStorageNodeRawText tier = null!;

    private UiManager? manager;
    private string? shown;

    protected override void StartHook()
    {
        manager = Host.Scenes.Find<UiManager>();
        if (manager.Live is { } known)
            known.LanguageHasChanged += Forget;
    }

    protected override void DestroyHook()
    {
        if (manager.Live is { } known)
            known.LanguageHasChanged -= Forget;
    }

    private void Forget() => shown = null;

    protected override void LateFrameHook()
    {
        // Compares the string object, not its letters, which is cheap each frame. A new object
        // with equal text merely formats again.
        if (manager.Live is not { } known || !tier.text.Assigned || ReferenceEquals(shown, tier.text.Value))
            return;
        shown = tier.text.Value;
        label.text = string.Format(CultureInfo.InvariantCulture, known.LocalisationConverter.ConvertLocalisationText("loc_idle_season_pass_tier"), shown);
    }
}
