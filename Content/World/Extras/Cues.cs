using Engine;

namespace Content;

/// <summary>Hears from the clips of a set piece when its trainees appear, which move they copy and when they may go.</summary>
public sealed class Cues : Component
{
    [NotStored] public Training? training;

    private void OnSpawn() => training!.Appear();

    private void OnGotoExit() => training!.Finish();

    private void ShowMove(float move) => training!.Copy((int)move);
}
