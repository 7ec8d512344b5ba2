using Engine;
using Game;
using Halvik.Ui;

namespace Content;

/// <summary>Lets the plate of the running mission drop in, jump when troops land, call for the player when a boat is full, and its time turn orange when it gets short.</summary>
public sealed class WarHudLook : Component
{
    private const float EnterSeconds = .35f, JumpSeconds = .4f;

    private static readonly Colour late = Colour.Hex("#E2570F");

    [Needed] public Animator animator = null!;
    [Needed] public WarHUD hud = null!;
    [Needed] public SceneObject plate = null!, pennant = null!, arrived = null!, call = null!;
    [Needed] public Picture card = null!;
    [Needed] public Breath breath = null!;
    [Needed] public Label time = null!;
    [Needed] public HalvikButton tap = null!;

    private float shown, jump = 1;

    protected override void CreateHook() => Put();

    protected override void EnableHook()
    {
        tap.Clicked += hud.OnTap;
        hud.TroopsHaveArrived += Jump;
    }

    protected override void DisableHook()
    {
        tap.Clicked -= hud.OnTap;
        hud.TroopsHaveArrived -= Jump;
    }

    private void Jump()
    {
        jump = 0;
        Host.Audio.Play("ui-claim", SoundGroups.Interface);
    }

    protected override void LateFrameHook()
    {
        var goal = animator.GetBool("Spawn") ? 1 : 0;
        if (shown == goal && goal == 0)
            return;
        var step = (float)Host.Clock.UnscaledDelta;
        if (shown != goal || jump < 1)
        {
            shown = Math.Clamp(shown + (goal - .5f) * 2 * step / EnterSeconds, 0, 1);
            jump = MathF.Min(jump + step / JumpSeconds, 1);
            Put();
        }
        if (pennant.Active != hud.CallsToHarbour)
            Call(hud.CallsToHarbour);
        // Orange can't be read on the green of the call.
        var colour = animator.GetBool("Time") && !pennant.Active ? late : Colours.Ink;
        if (time.colour != colour)
            time.colour = colour;
    }

    /// <summary>A full boat waits for the player.</summary>
    private void Call(bool calls)
    {
        pennant.Active = call.Active = breath.enabled = calls;
        arrived.Active = !calls;
        card.colour = calls ? Colours.Buy : Colours.Cream;
    }

    private void Put()
    {
        plate.Active = shown > 0;
        var size = shown * (1 + .18f * MathF.Sin(shown * MathF.PI)) * (1 + .12f * MathF.Sin(jump * MathF.PI));
        plate.Transform.LocalScale = new(size, size, 1);
    }
}
