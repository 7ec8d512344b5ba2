/*
 * Looks at the key of a text node in every frame and plays a sound when it has changed to one of
 * two known keys; other keys pass in silence.
 */
using Engine;
using Halvik.Ui;

namespace Content.Store;

/// <summary>The sound of each short line, when its words come up.</summary>
public class ShortLineSounds : Component
{
    [Needed] public UiDataStorageNodeText message = null!;

    private string shown = "";

    protected override void FrameHook()
    {
        // A text that is not assigned counts as an empty key, so the same message sounds again
        // once the node has been cleared in between.
        var key = message.text.Assigned ? message.text.Value.Key : "";
        if (key == shown)
            return;
        // Kept before the sound is chosen, so it plays once for a change and not in every frame.
        shown = key;
        if (key == "loc_iap_popup_cancelled")
            Host.Audio.Play("ui-back", SoundGroups.Interface);
        else if (key == "loc_iap_popup_connection")
            Host.Audio.Play("ui-cannot-buy", SoundGroups.Interface);
    }
}
