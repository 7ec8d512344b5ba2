using System.Numerics;
using Engine;

namespace Content;

/// <summary>Fifteen soldiers fall in on the parade ground, are sent off with flags and march away to the north. Then the next block forms.</summary>
public sealed class Regiment : IDestination
{
    /// <summary>Seconds after the last one has fallen in.</summary>
    private const float Begin = 2, Off = Begin + 2.6f;

    private readonly Crowd crowd;
    private readonly Place[] places;
    private readonly Extra?[] block;
    private readonly List<Extra> marching = [];
    private readonly Animator? sendOff;
    private readonly float end;
    private float time, nextStep;
    private int there;

    public Regiment(Crowd crowd)
    {
        this.crowd = crowd;
        places = [.. crowd.Plan.Row("Parade ground/Place")];
        block = new Extra?[places.Length];
        end = crowd.Plan["March/End"].Z;
        sendOff = Host.Scenes.FindNamed("Send-off").Live?.Get<Animator>();
        for (var i = 0; i < places.Length && crowd.HasSomebodyOutside; i++)
        {
            var soldier = block[i] = crowd.Enter(asSoldier: true);
            soldier.Put(places[i].Position, 0);
            if (i < places.Length - 2)
            {
                there++;
                continue;
            }
            // The last two are just coming, so that a player soon sees a block march off.
            soldier.Put(new(places[i].X, 0, places[i].Z - 12), 0);
            soldier.Send(places[i].Position, 0, this, 3);
        }
    }

    public bool Invite(Extra person, float afterSeconds)
    {
        // The block before must be out of the way.
        if (marching.Count > 0 && marching[^1].Transform.Position.Z < places[0].Z + 9)
            return false;
        for (var i = 0; i < block.Length; i++)
        {
            if (block[i] != null)
                continue;
            block[i] = person;
            person.Send(places[i].Position, 0, this, afterSeconds);
            return true;
        }
        return false;
    }

    public void HasArrived(Extra person)
    {
        if (++there < places.Length)
            return;
        marching.AddRange(block!);
        Array.Clear(block);
        there = 0;
        time = nextStep = 0;
        foreach (var soldier in marching)
            soldier.Animator.SetTrigger(PersonAnimator.Salute);
        sendOff.Live?.SetTrigger(SendOff.Go);
        Host.Audio.PlayOneOf("drill-call", SoundGroups.Effects, .6, person.Transform.Position, 0);
    }

    public void Live()
    {
        if (marching.Count == 0)
            return;
        var before = time;
        time += Host.Clock.DeltaF;
        if (before < Begin && time >= Begin)
        {
            foreach (var soldier in marching)
            {
                soldier.Put(soldier.Transform.Position, 0);
                soldier.Agent.movesObject = false;
                soldier.Animator.SetTrigger(PersonAnimator.March);
            }
        }
        // A few steps on the spot, until all are in time.
        if (time < Off)
            return;
        var way = new Vector3(0, 0, Clips.MarchSpeed * Host.Clock.DeltaF * Math.Clamp((time - Off) * 4, 0, 1));
        for (var i = 0; i < marching.Count; i++)
            marching[i].Transform.Position += way;
        if (time > nextStep)
        {
            nextStep = MathF.Floor(time * 2) / 2 + .5f;
            Host.Audio.PlayOneOf("march-step", SoundGroups.Effects, .3, marching[7].Transform.Position);
        }
        // All leave together, deep inside the tunnel.
        if (marching[^1].Transform.Position.Z < end - 4)
            return;
        foreach (var soldier in marching)
            crowd.Leave(soldier);
        marching.Clear();
    }
}
