using Engine;

namespace Game;

/// <summary>A step of a lesson: a text, what it waits for, and what happens when that has come.</summary>
public class TutorialState : DataAsset
{
    /// <summary>Names its text, and the step in reports: it never changes. Without a text it begins with "quiet_".</summary>
    public string id = "";

    /// <summary>The player may tap and drag the world meanwhile.</summary>
    public bool inputEnabled;

    public TutorialCharacter.Pose characterPose;
    public List<TutorialCondition> conditions = [];
    public List<TutorialAction> actions = [];

    protected TutorialController TutorialController { get; private set; } = null!;

    public bool NeedsTap => conditions.Exists(condition => condition.Live is TutorialConditionTap);

    public virtual void Setup(TutorialController controller) => TutorialController = controller;

    public virtual bool GetCanStart() => true;

    public virtual void Start()
    {
        TutorialController.GameManager.SetInputEnabled(inputEnabled);
        TutorialController.SetText(id);
        TutorialController.SetCharacterPose(characterPose);
    }

    public virtual void Stop()
    {
    }
}

/// <summary>Something that a step or a whole lesson waits for. Whatever it has counted it keeps, so no other step shares it.</summary>
public class TutorialCondition : DataAsset
{
    public virtual bool GetIsVerified(TutorialController controller) => true;

    /// <summary>Asks each of them: some begin to count when they are first asked.</summary>
    internal static bool AllHold(List<TutorialCondition> conditions, TutorialController controller)
    {
        var hold = true;
        foreach (var condition in conditions)
            hold &= condition.GetIsVerified(controller);
        return hold;
    }
}

/// <summary>Something that happens when a step ends.</summary>
public class TutorialAction : DataAsset
{
    public virtual void Execute(TutorialController controller)
    {
    }
}
