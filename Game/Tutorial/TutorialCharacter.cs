using Engine;

namespace Game;

/// <summary>Whoever gives the lessons. He has a child for each pose and shows one of them.</summary>
public class TutorialCharacter : Component
{
    public enum Pose
    {
        pose_01 = 0,
        pose_02 = 1,
        pose_03 = 2,
        pose_04 = 3,
        pose_05 = 4,
        pose_06 = 5,
        pose_07 = 6,
    }

    [Needed] public Transform? poses;

    public void SetPose(Pose pose)
    {
        var name = pose.ToString();
        foreach (var child in poses!.Object.Children)
            child.Active = child.Name == name;
    }
}
