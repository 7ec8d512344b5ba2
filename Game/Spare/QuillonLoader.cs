using Engine;

namespace Template.YantricHelper;

/// <summary>Brings another publisher's objects into the scene, where a build ships them, and leaves.</summary>
public class QuillonLoader : Component
{
    public SceneObject? quillonPrefab;
    public SceneObject? inactivityScreenPrefab;

    protected override void CreateHook()
    {
        quillonPrefab.Live?.Copy();
        inactivityScreenPrefab.Live?.Copy();
        Object.Destroy();
    }
}
