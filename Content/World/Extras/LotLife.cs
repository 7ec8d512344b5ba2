/*
 * Runs one lot through its states and moves people from its queue to its stations and out again.
 * Live lets each station run and, when one has room and the head of the queue is ready, calls a
 * group over; a station gives people back through SendOut, and HasArrived rewards them at the
 * exit. StepOn changes the state, by a tap or when the site's meter reports that the work is done.
 * Which of Built and Site is active is the whole state; there is no separate field for it.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>The queue and the stations of one lot, and the builders while it is a site.</summary>
public sealed class LotLife : IDestination
{
    private readonly Crowd crowd;
    private readonly SceneObject lot, built, site;
    private readonly Animator? animator;
    private readonly List<Training> stations = [];
    private readonly Place exit;
    /// <summary>
    /// How many train together. Crowding takes half of it off while the queue is shorter than a
    /// group: with a group of 6 and 4 people waiting, the queue looks like 1.
    /// </summary>
    private readonly int group;
    private readonly List<Extra> called = [];
    private bool hasBuilders;

    public LotLife(Crowd crowd, SceneObject lot)
    {
        this.crowd = crowd;
        this.lot = lot;
        built = lot.ChildNamed("Built")!;
        site = lot.ChildNamed("Site")!;
        animator = lot.Get<Animator>();
        exit = crowd.Plan[$"{lot.Name}/Exit"];
        // Both live and end with the scene.
        site.GetBelow<SiteMeter>(inactive: true)!.WorkIsDone += StepOn;
        group = Exercise.Of(lot.Name).Group;
        Queue = new WaitingLine([.. crowd.Plan.Row($"{lot.Name}/Queue")], crowd, new(0, 0, -1.3f));
        foreach (var child in built.Children)
        {
            if (child.Name.StartsWith("Station ", StringComparison.Ordinal))
                stations.Add(new Training(crowd, this, child, Exercise.Of(lot.Name)));
        }
        // Stations are filled before the queue, which gets only those who are still outside.
        foreach (var station in stations)
            station.Fill();
        for (var waiting = crowd.Chance.Next(2, 5); waiting > 0 && crowd.HasSomebodyOutside; waiting--)
            Queue.Put(crowd.Enter(asSoldier: true));
    }

    public string Name => lot.Name;
    public WaitingLine Queue { get; }
    public Vector3 Place => exit.Position;

    /// <summary>How long a queue looks to those who choose one. A group wants to be complete.</summary>
    public int Crowding => Queue.Count - (Queue.Count < group ? group / 2 : 0);
    public bool IsOpen => built.Active;

    public void Live()
    {
        var isOn = false;
        for (var i = 0; i < stations.Count; i++)
        {
            // Live comes before the look at Room, so a station that ends its run now can call the
            // next group in the same frame. On a closed lot Room is 0, because the stations below
            // Built are inactive.
            stations[i].Live();
            isOn |= stations[i].IsRunning;
            if (stations[i].Room > 0 && Queue.IsReady)
                CallTo(stations[i]);
        }
        animator.Live?.SetBool("on", isOn);
    }

    /// <summary>A group goes in together.</summary>
    private void CallTo(Training station)
    {
        called.Clear();
        // Room does not shrink until Call adds the trainees, hence the count of those already
        // called. Only the first had to stand at the front; the rest come from wherever they are
        // in the queue.
        while (called.Count < station.Room && Queue.Count > 0)
            called.Add(Queue.CallFirst());
        Crowd.NearestFirst(called, station.Place);
        for (var i = 0; i < called.Count; i++)
            station.Call(called[i], i * .6f);
    }

    public void SendOut(Extra person, float afterSeconds) => person.Send(exit.Position, exit.Yaw, this, afterSeconds);

    /// <summary>At the exit, with something learned.</summary>
    public void HasArrived(Extra person)
    {
        crowd.Reward(person);
        crowd.Lead(person);
    }

    /// <summary>From locked to a site, from a site to the finished lot, and back to the start.</summary>
    public void StepOn()
    {
        var place = lot.Transform.Position;
        if (built.Active)
        {
            // Goes first, so that IsOpen is already false when the queue and the stations let
            // their people go.
            built.Active = false;
            Queue.Close();
            foreach (var station in stations)
                station.Close();
            Host.Audio.Play("ui-locked");
        }
        else if (!site.Active)
        {
            site.Active = true;
            // The builders hang below the site and are hidden with it, so later rounds find them
            // there and hire nobody.
            if (!hasBuilders)
                Hire();
            Host.Audio.PlayOneOf("hammer", SoundGroups.Effects, .8, place);
        }
        else
        {
            site.Active = false;
            built.Active = true;
            Queue.Open();
            Host.Audio.Play("built");
            crowd.Celebrate(place);
        }
    }

    /// <summary>They stand below the site, and come and go with it.</summary>
    private void Hire()
    {
        hasBuilders = true;
        string[] work = [PersonAnimator.Hammer, PersonAnimator.Saw, PersonAnimator.Guide];
        for (var i = 0; i < work.Length; i++)
        {
            if (site.ChildNamed($"Builder {i + 1}").Live is not { } spot)
                continue;
            var builder = Host.Resources.Get<SceneObject>($"People/Builder {i + 1}")!.Copy(spot);
            builder.Get<Figure>()!.lift = .12f;
            // The work trigger is set just this once, so the animator has to keep its state while
            // the site is inactive.
            builder.Get<Animator>()!.keepsState = true;
            builder.Get<Animator>()!.SetTrigger(work[i]);
        }
    }
}
