using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content.Store;

/// <summary>Slides down from the upper edge of the screen with its clock, and back.</summary>
public class SlidesIn : UiAnimatePopulatorCurve
{
    /// <summary>How far it comes.</summary>
    public float way = 170;

    private Vector2 place;

    protected override void Initialise()
    {
        base.Initialise();
        place = ((BoxTransform)Transform).AnchoredPosition;
    }

    protected override void RefreshAnimate()
    {
        var box = (BoxTransform)Transform;
        var left = 1 - CurrentCurveValue;
        box.AnchoredPosition = place + new Vector2(0, left * left * way);
    }
}

/// <summary>The sound of each short line, when its words come up.</summary>
public class ShortLineSounds : Component
{
    [Needed] public UiDataStorageNodeText message = null!;

    private string shown = "";

    protected override void FrameHook()
    {
        var key = message.text.Assigned ? message.text.Value.Key : "";
        if (key == shown)
            return;
        shown = key;
        if (key == "loc_iap_popup_cancelled")
            Host.Audio.Play("ui-back", SoundGroups.Interface);
        else if (key == "loc_iap_popup_connection")
            Host.Audio.Play("ui-cannot-buy", SoundGroups.Interface);
    }
}

/// <summary>Plays whenever its page comes up.</summary>
public class SoundWhenShown : Component
{
    [Needed] public string clip = "";

    protected override void EnableHook() => Host.Audio.Play(clip, SoundGroups.Interface);
}

/// <summary>Shows a name where a number would stand, if there is none.</summary>
public class InsteadOf : Component
{
    [Needed] public Label number = null!, name = null!;

    protected override void LateFrameHook() => name.enabled = string.IsNullOrWhiteSpace(number.text);
}

/// <summary>Leaves room for a strip of adverts at the lower edge.</summary>
public class RoomForBanner : UiSelectorPopulator
{
    public float height = 60;

    public override void Refresh()
    {
        var lower = selectorData!.CurrentStateString == nameof(UiDataStorageNodeSelectorToggle.State.On) ? height : 0;
        var box = (BoxTransform)Transform;
        if (box.OffsetMinimum.Y != lower)
            box.OffsetMinimum = new Vector2(0, lower);
    }
}

/// <summary>Each piece that arrives sounds, and lets the counter swell.</summary>
public class Arrivals : Component
{
    [Needed] public SpriteBurst burst = null!;

    /// <summary>What arrives, as counters call it.</summary>
    public string kind = "";

    /// <summary>Played in turn.</summary>
    public string[] clips = [];

    private int next;

    protected override void CreateHook() => burst.PieceHasArrived += () =>
    {
        RewardGoal.For(kind).Live?.Receive();
        if (clips.Length > 0)
            Host.Audio.Play(clips[next++ % clips.Length], SoundGroups.Interface);
    };
}
