using Engine;

namespace Game;

/// <summary>Something that happens at a place of the world. The world is another scene, so the place is known by its name.</summary>
public abstract class TutorialActionAtPlace : TutorialAction
{
    /// <summary>The name of an object in the world, or two names with a stroke between them: the second lies below the first. Empty for none.</summary>
    public string place = "";

    public static SceneObject? FindPlace(string place)
    {
        var names = place.Split('/');
        var found = Host.Scenes.FindNamed(names[0]).Live;
        return names.Length > 1 ? found.Live?.FindNamed(names[1]) : found;
    }

    protected Transform? Find(Transform? known)
    {
        if (known.Live is not null || place.Length == 0)
            return known.Live;
        var found = FindPlace(place);
        if (found.Live is null)
            Host.Log.Warning($"A lesson wants to show '{place}', which the world doesn't have.");
        return found.Live?.Transform;
    }
}

public class TutorialActionSetArrowLocation : TutorialActionAtPlace
{
    public Transform? showArrowLocation;

    public override void Execute(TutorialController controller) => controller.ShowWorld3DArrow(Find(showArrowLocation));
}

public class TutorialActionBlockUI : TutorialAction
{
    public override void Execute(TutorialController controller) => controller.ShowBlocker();
}

public class TutorialActionDisableUIBlocker : TutorialAction
{
    public override void Execute(TutorialController controller) => controller.HideBlocker();
}

public class TutorialActionResetUIArrow : TutorialActionDisableUIBlocker;

public class TutorialActionShowUIButtons : TutorialAction
{
    public bool showUIButtons;

    public override void Execute(TutorialController controller)
    {
        controller.GameManager.SetUIButtonsEnabled(showUIButtons);
        controller.Leave(LessonTraces.Buttons, !showUIButtons);
    }
}
