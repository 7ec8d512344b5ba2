using Engine;

namespace Content;

/// <summary>Put it on a screen to say what plays while the screen is the topmost one that asks. An empty name asks for silence.</summary>
public sealed class MusicWish : Component
{
    public const string Base = "music-base", War = "music-war", Season = "music-season";

    public string clip = "";

    /// <summary>Worlds lie below all canvases.</summary>
    internal int Layer { get; private set; }

    protected override void EnableHook()
    {
        Layer = Canvas.Of(Object).Live?.order ?? int.MinValue;
        Music.Here.Ask(this);
    }

    protected override void DisableHook() => Music.Here.Forget(this);
}
