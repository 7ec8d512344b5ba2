using Engine;

namespace Game;

/// <summary>How loud the base may be from close by and from afar.</summary>
public class DragCameraZoomAudio : Component
{
    public string audioMixer = "";
    public float minSoundLevelQuiet, maxSoundLevelQuiet, minSoundLevelLoud, maxSoundLevelLoud;
    public VirtualCamera? vCam;
    public FollowZoom? zoom;
    public float lastZoomLevel;
}
