/*
 * Derives the track's colour from the knob's position in every late frame, so the colour keeps
 * pace with whatever moves the knob. The sound hangs on the node's toggledAction instead, which is
 * heard only while this component is enabled.
 */
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>The track of a switch turns green as its knob slides over, and a press can be heard.</summary>
public class SwitchTrack : Component
{
    private const float Off = -2, Travel = 48;

    [Needed] public UiDataStorageNodeSwitch node = null!;
    [Needed] public PressButton button = null!;
    [Needed] public Box knob = null!;
    [Needed] public Picture track = null!;
    [Needed] public CanvasGroup group = null!;

    /// <summary>
    /// Lies outside the clamped range 0 to 1, so the first late frame paints the track wherever the
    /// knob stands.
    /// </summary>
    private float shown = -1;

    protected override void EnableHook() => node.toggledAction += Sound;

    protected override void DisableHook() => node.toggledAction -= Sound;

    protected override void LateFrameHook()
    {
        group.alpha = button.interactable ? 1 : .5f;
        // With the knob at 22 the share is (22 + 2) / 48 = 0.5, halfway between the two colours.
        var share = Math.Clamp((knob.BoxTransform.AnchoredPosition.X - Off) / Travel, 0, 1);
        if (share == shown)
            return;
        shown = share;
        track.colour = Colour.Mix(Colours.Off, Colours.Buy, share);
    }

    private void Sound() => Host.Audio.Play(node.state.Value ? "ui-toggle-on" : "ui-toggle-off");
}
