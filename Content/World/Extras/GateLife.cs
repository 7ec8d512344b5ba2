/*
 * Keeps the lanes at the gates filled and moving. The constructor builds a lane for each gate of
 * the ground plan and puts the first people in; Invite sends later ones to a queue. Live takes
 * DeltaF off each wait, so it has to run once a frame, and sends the first in line through the
 * gate with this object as destination. HasArrived then dresses that person as a soldier and hands
 * them to Crowd.Lead.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Ten queues before the gates. Behind the barrier, everybody gets a uniform.</summary>
public sealed class GateLife : IDestination
{
    private sealed class Lane(WaitingLine line, Place gate, Animator? booth)
    {
        public WaitingLine Line => line;
        public Place Gate => gate;
        public Animator? Booth => booth;
        public float Wait { get; set; }
    }

    private readonly Crowd crowd;
    private readonly List<Lane> lanes = [];

    public GateLife(Crowd crowd)
    {
        this.crowd = crowd;
        var booths = Host.Scenes.FindNamed("Entrance")!.GetAllBelow<Animator>(inactive: true);
        for (var i = 0; i < GroundPlan.Lanes; i++)
        {
            var gate = crowd.Plan[$"Gate {i + 1}"];
            // Booths belong to gates by their order below Entrance, and a gate beyond the last
            // booth gets null. The random first wait, up to 16 seconds, keeps the gates from
            // opening in step.
            var lane = new Lane(new WaitingLine([.. crowd.Plan.Row($"Gate {i + 1}/Place")], crowd), gate, i < booths.Count ? booths[i] : null) { Wait = crowd.Chance.NextSingle() * 16 };
            lanes.Add(lane);
            for (var waiting = crowd.Chance.Next(3, 7); waiting > 0; waiting--)
                lane.Line.Put(crowd.Enter(asSoldier: false));
        }
    }

    /// <summary>To one of the shorter queues.</summary>
    public bool Invite(Extra person, float afterSeconds = 0)
    {
        WaitingLine? best = null;
        // Four random draws, perhaps of one lane twice; false means that none of those drawn had
        // room.
        for (var i = 0; i < 4; i++)
        {
            var line = lanes[crowd.Chance.Next(lanes.Count)].Line;
            if (line.HasRoom && (best is null || line.Count < best.Count))
                best = line;
        }
        best?.Invite(person, afterSeconds);
        return best is not null;
    }

    public void Live()
    {
        for (var i = 0; i < lanes.Count; i++)
        {
            var lane = lanes[i];
            lane.Wait -= Host.Clock.DeltaF;
            if (lane.Wait > 0 || !lane.Line.IsReady)
                continue;
            // Short queues are served slowly, so that none of them runs dry.
            lane.Wait = (14 + crowd.Chance.NextSingle() * 14) * (lane.Line.Count < 4 ? 1.8f : 1);
            lane.Booth.Live?.SetTrigger(BoothAnimator.Open);
            Host.Audio.Play("gate", SoundGroups.Effects, .4, position: lane.Gate.Position);
            lane.Line.CallFirst().Send(lane.Gate.Position + new Vector3(0, 0, 2.4f), 0, this, .35f);
        }
    }

    public void HasArrived(Extra person)
    {
        crowd.Dress(person, asSoldier: true);
        crowd.Lead(person);
    }
}
