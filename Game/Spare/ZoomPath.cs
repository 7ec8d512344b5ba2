using Engine;

namespace Game;

/// <summary>What belongs to a prepared flight of the view.</summary>
public class ZoomPath : Component
{
    public VirtualCamera? cam;
    public Animator? anim;
    public SceneObject[] disableObjects = [];
    public bool isPerspectiveCam;
}
