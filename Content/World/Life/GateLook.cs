/*
 * Listens to the Entrance on its own object and answers each passing with dust and a sound at the
 * Queue concerned. The Celebration is looked for above; where none is live, only the sound
 * remains.
 */
using Engine;
using Game;

namespace Content;

/// <summary>In a puff of dust, a recruit becomes a soldier.</summary>
public sealed class GateLook : Component
{
    private Entrance entrance = null!;
    private Celebration? celebration;

    protected override void StartHook()
    {
        entrance = Object.Get<Entrance>()!;
        celebration = Object.GetAbove<Celebration>();
        entrance.SomebodyHasPassed += Show;
    }

    protected override void DestroyHook()
    {
        if (entrance.Live is not null)
            entrance.SomebodyHasPassed -= Show;
    }

    private void Show(Queue gate)
    {
        var place = gate.Transform.Position;
        celebration.Live?.Puff(place, 9);
        Host.Audio.Play("gate", SoundGroups.Effects, .4, position: place);
    }
}
