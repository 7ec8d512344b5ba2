/*
 * Lines soldiers up in a grid, waits until all stand, pays for them and carries them along a path
 * until the block is destroyed. Add gives each soldier the next place, and March, called once the
 * block is full, switches the frames on. FrameHook then goes through three phases, kept in ready
 * and marches: waiting for stragglers, stepping on the spot, and walking. SayGoodbye runs once,
 * between the first and the second.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>A block of soldiers. When all stand in place it is paid, and marches off.</summary>
public class Regiment : Component
{
    /// <summary>Seconds on the spot, until all are in step.</summary>
    private const float StepSeconds = 2.5f;

    private const float WholeWay = .98f;

    public int rows = 3, columns = 5;
    public float spacing = 1.5f, speed = 1;
    public WaypointPath? path;
    public Animator? falloutAnimator;

    private readonly List<CharacterSlot> characterSlots = [];
    private bool ready, marches;
    private float curDistance, delay;

    public class CharacterSlot
    {
        public required Character character;
        public Vector3 position;
        public Quaternion rotation;

        /// <summary>Stands in place. Whoever got lost on the way is sent once more.</summary>
        public bool isReady
        {
            // Reading this has a side effect: a soldier who has arrived without being in position
            // gets a new destination. One who no longer exists counts as ready, or the block would
            // wait for him for ever.
            get
            {
                if (character.Live is null || character.InPosition)
                    return true;
                if (character.GetHasReachedTheDestination())
                    character.SetDestination(position - Vector3.UnitZ * 3, rotation);
                return false;
            }
        }
    }

    public bool IsFull => characterSlots.Count == rows * columns;
    public IReadOnlyList<CharacterSlot> Slots => characterSlots;

    /// <summary>All coins that its soldiers brought to the base: the pay for each training, and the bonus at their goodbye.</summary>
    public double Earned { get; private set; }

    public event Action? IsSayingGoodbye;

    protected override void CreateHook() => enabled = false;

    public void Add(Character character)
    {
        // The place is worked out once, from where the regiment stands now, so the regiment must
        // not move while it fills.
        var slot = new CharacterSlot { character = character, position = GetPosition(characterSlots.Count), rotation = Angles.Towards(Transform.Forward) };
        characterSlots.Add(slot);
        character.SetDestination(slot.position, slot.rotation);
    }

    /// <summary>Row by row from the front, each from left to right, round the middle.</summary>
    public Vector3 GetPosition(int index)
    {
        // The division is in whole numbers. With 3 rows, 5 columns and spacing 1.5, index 7 gives
        // row 1 and column 2, the regiment's own position; index 0 lies 3 to the left and 1.5 to
        // the front.
        float row = index / columns, column = index % columns;
        return Transform.Position + Transform.Right * (spacing * (column - (columns - 1) / 2f)) - Transform.Forward * (spacing * (row - (rows - 1) / 2f));
    }

    public void March()
    {
        ready = false;
        enabled = true;
    }

    protected override void FrameHook()
    {
        if (!ready)
        {
            ready = true;
            // The loop ends at the first soldier who is not ready, so a frame sends at most one
            // straggler.
            for (var i = 0; i < characterSlots.Count && ready; i++)
                ready = characterSlots[i].isReady;
            if (ready)
                SayGoodbye();
            return;
        }
        if (!marches)
        {
            delay += Host.Clock.DeltaF;
            marches = delay > StepSeconds;
            return;
        }
        UpdateTransform();
    }

    private void SayGoodbye()
    {
        double money = 0;
        foreach (var slot in characterSlots)
        {
            if (slot.character.Live is not { } soldier)
                continue;
            // From here on the regiment moves only its own transform, so the soldiers join its
            // object and their agents stop.
            soldier.Object.MoveTo(Object);
            soldier.AgentActive = false;
            soldier.SetTrigger("March");
            soldier.OnGraduate();
            money += soldier.GetGraduationMoney();
        }
        // With 15 slots this is index 7, the middle of the block.
        if (characterSlots[(int)(characterSlots.Count * .5f)].character.Live is { } middle)
        {
            Earned = money + middle.GraduationPay(money);
            middle.CollectGraduationMoney(money);
        }
        falloutAnimator.Live?.SetTrigger("go");
        IsSayingGoodbye?.Invoke();
    }

    public void UpdateTransform()
    {
        var length = path!.Length;
        curDistance = Math.Clamp(curDistance + Host.Clock.DeltaF * speed, 0, length);
        Transform.Position = path.PlaceAt(curDistance);
        Transform.Rotation = path.TurnAt(curDistance);
        // A path of length 100 ends at 98. Destroying the regiment takes its soldiers along
        // through DestroyHook.
        if (curDistance < length * WholeWay)
            return;
        Object.Destroy();
    }

    protected override void DestroyHook()
    {
        foreach (var slot in characterSlots)
            slot.character.Live?.Object.Destroy();
    }
}
