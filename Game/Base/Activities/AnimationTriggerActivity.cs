/*
 * Plays one trigger on the first engaged trainee and places him exactly on the station, after the
 * shared start has set the run going.
 */
using Engine;

namespace Game;

/// <summary>Somebody trains by himself, on the spot.</summary>
public class AnimationTriggerActivity : Activity
{
    public string animationTrigger = "";

    public override void StartActivity()
    {
        base.StartActivity();
        var trainee = CurrentCharacters[0];
        trainee.SetTrigger(animationTrigger);
        trainee.ResetTrigger(Character.PTIdle);
        (trainee.Transform.Position, trainee.Transform.Rotation) = (Transform.Position, Transform.Rotation);
    }
}
