using Engine;

namespace Game;

/// <summary>
/// The player has left the view alone for a while: he may be watching what he has just sent off. Nor does it move by itself: while one
/// pan runs, another is ignored.
/// </summary>
public class TutorialConditionViewRests : TutorialCondition
{
    private const double Seconds = 5;

    public override bool GetIsVerified(TutorialController controller) =>
        Host.Input.IdleSeconds >= Seconds && controller.GameManager.CameraController.Live is not { IsPanning: true };
}

/// <summary>Nobody has come closer to the base or gone further away.</summary>
public class TutorialConditionUsualDistance : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.CameraController.Live is { IsAtUsualDistance: true };
}
