/*
 * Keeps people in two lists: tmpCharacters for those still walking up, and characters for those
 * who hold a place, the first at index 0. Enqueue fills the one, and Receive moves people to the
 * other through EnqueueInternal once they are near and there is room. ServeFirst counts the first
 * one's wait, and Release asks the OnWaitDone handlers before it lets him go. Joining enables the
 * component, and RestIfEmpty disables it when both lists are empty. The slots must have been
 * computed, by SetUp, Size or PrecachePositions, before anybody is enqueued.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A line of people in front of a building or a gate. They walk up to its end, step forward one place at a time, and the
/// first waits until everybody asked lets him in.
/// </summary>
public class Queue : Component
{
    /// <summary>May put somebody else in the place of the first, as when a recruit becomes a soldier.</summary>
    public delegate bool WaitDoneDelegate(Queue queue, ref Character character);

    public struct CharacterSlot
    {
        public Vector3 position;
        public Quaternion rotation;
    }

    private const int BusyFrom = 3;

    public float waitTime;
    public int numSpaces = 5;
    public float spacing = 1.5f;

    /// <summary>The line that the places follow; without one they lie straight ahead of the queue's object.</summary>
    public WaypointPath? path;

    private readonly List<Character> characters = [], tmpCharacters = [];
    private Delegate[] invocationList = [];
    private WaitDoneDelegate? onWaitDone;
    private CharacterSlot[] slots = [];
    private Quaternion entryRotation;
    private Entrance? entrance;
    private bool havePopCap, isEntranceQueue, paused;
    private float time, updateTime, targetUpdateTime;

    public Building? Building { get; private set; }

    public float WaitTime { get => waitTime; set => waitTime = value; }

    public WaitDoneDelegate? OnWaitDone
    {
        get => onWaitDone;
        set
        {
            onWaitDone = value;
            // Split up here so that Release can combine the answers of the handlers; calling the
            // delegate as a whole would return only the last one's answer.
            invocationList = value?.GetInvocationList() ?? [];
        }
    }

    /// <summary>How many places it has.</summary>
    public int Size
    {
        get => numSpaces;
        set
        {
            // The slots are compared too: before they are first computed there are none, so
            // setting the number it has already still creates them.
            if (numSpaces == value && slots.Length == value)
                return;
            // 0 or less becomes 1, because the slot lookups fall back on the last slot and need
            // one to exist.
            numSpaces = Math.Max(1, value);
            PrecachePositions();
        }
    }

    public bool HasSpace => characters.Count < numSpaces;
    public bool IsEmpty => characters.Count == 0;
    public int Spaces => numSpaces - characters.Count;

    /// <summary>Those on their way counted; below 0 when more are coming than can stay.</summary>
    public int PotentialSpaces => Spaces - tmpCharacters.Count;

    public bool NobodyInRange
    {
        get
        {
            // Each is measured from his own place: with 5 places 1.5 apart, anybody within 7.5 of
            // his counts as in range. An empty queue gives true.
            for (var i = 0; i < characters.Count; i++)
            {
                if (Vector3.Distance(characters[i].Transform.Position, GetPosition(i)) <= spacing * numSpaces)
                    return false;
            }
            return true;
        }
    }

    protected override void CreateHook() => enabled = false;

    public void SetUp(Building building, BuildingsController buildingsController)
    {
        Building = building;
        entrance = (building as Entrance).Live ?? buildingsController.Object.GetBelow<Entrance>(inactive: true);
        // Only a queue that belongs to the entrance itself holds its first one back while the base
        // is full.
        isEntranceQueue = building == entrance;
        havePopCap = true;
        if (slots.Length == 0)
            PrecachePositions();
    }

    // ---- Places ----

    public void PrecachePositions()
    {
        if (slots.Length != numSpaces)
            slots = new CharacterSlot[numSpaces];
        var length = path.Live?.Length ?? 0;
        var ahead = Transform.Forward;
        for (var i = 0; i < slots.Length; i++)
        {
            var distance = i * spacing;
            if (path.Live is { } line)
            {
                var turn = line.TurnAt(MathF.Min(distance, length));
                // Places beyond the end of the path go straight on in its last direction. With a
                // path 2.5 long and a spacing of 1.5, the third place has distance 3 and lies .5
                // past the end.
                slots[i].position = line.PlaceAt(MathF.Min(distance, length)) + Vector3.Transform(Vector3.UnitZ, turn) * MathF.Max(0, distance - length);
                slots[i].rotation = turn * Angles.Turn(0, 180);
            }
            else
            {
                slots[i].position = Transform.Position + ahead * distance;
                // The places lead away from the front, so whoever looks against that direction
                // faces the front.
                slots[i].rotation = Angles.Towards(-ahead);
            }
        }
        entryRotation = Angles.Towards(-ahead);
    }

    /// <summary>
    /// In a full line this is the last place, so newcomers head for the end instead of an index
    /// past the array.
    /// </summary>
    public CharacterSlot GetNextSlot() => slots[Math.Min(characters.Count, slots.Length - 1)];
    public Vector3 GetEntryPosition(Vector3 from) => GetNextSlot().position;
    public Vector3 GetPosition(int index) => slots[Math.Min(index, slots.Length - 1)].position;
    public Quaternion GetRotation(int index) => slots[Math.Min(index, slots.Length - 1)].rotation;

    /// <summary>The line that a queue gets which has none.</summary>
    public void SetPath()
    {
        if (path.Live is not null)
            return;
        // This sets only the line; the places follow it from the next PrecachePositions on.
        path = Object.Add<WaypointPath>();
        path.points = [new Waypoint(Vector3.Zero, Vector3.UnitZ), new Waypoint(new(0, 0, 2.5f), Vector3.UnitZ)];
    }

    // ---- Coming and going ----

    public void Enqueue(Character character)
    {
        // He holds no place yet and takes up none of Spaces, only of PotentialSpaces.
        tmpCharacters.Add(character);
        character.SetDestination(GetEntryPosition(character.Transform.Position), entryRotation);
        enabled = true;
    }

    public void EnqueueInternal(Character character)
    {
        if (characters.Count == 0)
        {
            // The counter belongs to whoever is first, so an empty line starts it anew for him.
            time = 0;
            ResetUpdateTime();
            enabled = true;
        }
        characters.Add(character);
        character.SetDestination(GetPosition(characters.Count - 1), GetRotation(characters.Count - 1));
        if (characters.Count >= BusyFrom && Building.Live is { Initialised: true } building)
            building.GameManager.AdsController.Live?.OnQueueBusy(building.AreaId, characters.Count, Spaces);
    }

    public Character Peek() => characters[0];

    /// <summary>
    /// Needs somebody in the line, as Peek does. The wait counter isn't touched here; Release sets
    /// it back after the call.
    /// </summary>
    public Character Dequeue()
    {
        var first = characters[0];
        characters.RemoveAt(0);
        RestIfEmpty();
        UpdatePositions();
        return first;
    }

    public void UpdatePositions()
    {
        for (var i = 0; i < characters.Count; i++)
            characters[i].StepToDestination(GetPosition(i), GetRotation(i));
    }

    public void LeaveQueueEarly(Character character)
    {
        characters.Remove(character);
        RestIfEmpty();
        UpdatePositions();
    }

    public void BringCharacterHere(int index) => characters[index].SetDestination(GetPosition(index), GetRotation(index));

    public void OverrideTargetActivity(Activity activity)
    {
        for (var i = 0; i < characters.Count; i++)
            characters[i].OverrideActivity(activity);
    }

    public void Pause(bool paused) => this.paused = paused;

    public void Abandon(Character character)
    {
        // Somebody still walking up holds no place, so nobody has to step forward for him.
        if (tmpCharacters.Remove(character))
        {
            RestIfEmpty();
            character.SetIdle();
            return;
        }
        var place = characters.IndexOf(character);
        if (place < 0)
            return;
        // The next one must wait his full time and not inherit what the first had waited.
        if (place == 0)
            time = 0;
        LeaveQueueEarly(character);
        character.SetIdle();
    }

    /// <summary>Somebody who vanishes must not hold up those behind him.</summary>
    internal void Forget(Character character)
    {
        // Somebody who is not in the line gives -1, so the wait starts again only when the first
        // one goes.
        if (characters.IndexOf(character) == 0)
            time = 0;
        if (characters.Remove(character))
            UpdatePositions();
        tmpCharacters.Remove(character);
        RestIfEmpty();
    }

    public void Reset()
    {
        time = 0;
        enabled = false;
        characters.Clear();
        tmpCharacters.Clear();
    }

    public void ResetUpdateTime()
    {
        updateTime = 0;
        targetUpdateTime = Chance.Range(.2f, .3f);
    }

    private void RestIfEmpty()
    {
        if (characters.Count == 0 && tmpCharacters.Count == 0)
            enabled = false;
    }

    // ---- Each frame ----

    protected override void FrameHook()
    {
        // The slower half of the work is done now and then, and never by all queues at once.
        var executeSecondaryUpdate = updateTime >= targetUpdateTime;
        if (executeSecondaryUpdate)
            ResetUpdateTime();
        else
            updateTime += Host.Clock.DeltaF;

        if (characters.Count > 0)
        {
            // On false the rest of the frame is dropped: nobody is brought back to his place, and
            // those walking up are not received until the base has space.
            if (!ServeFirst())
                return;
            for (var i = 0; executeSecondaryUpdate && i < characters.Count; i++)
            {
                // Somebody who has arrived where he was sent but is not in position is sent to his
                // place once more.
                if (!characters[i].InPosition && characters[i].GetHasReachedTheDestination())
                    BringCharacterHere(i);
            }
        }
        if (executeSecondaryUpdate)
            Receive();
    }

    /// <summary>False when the base is full: then the gate rests.</summary>
    private bool ServeFirst()
    {
        var first = characters[0];
        if (paused)
        {
            // Progress is reported as 0 during a pause, but time is kept, and the wait goes on
            // from there afterwards.
            first.UpdateActivityProgress(0);
            return true;
        }
        // The wait counts only while he stands in his place, not while he steps forward.
        if (!first.InPosition)
            return true;
        var hasSpace = !isEntranceQueue || Building!.GameManager.IsSpaceInBase;
        // With a waitTime of 0 this holds at once, so the division further down is never reached
        // with 0.
        if (time >= waitTime)
        {
            if (!hasSpace)
                return false;
            Release(first);
            return true;
        }
        // Time runs on while the base is full, but progress is then no longer reported, once SetUp
        // has set havePopCap.
        time += Host.Clock.DeltaF;
        if (hasSpace || !havePopCap)
            first.UpdateActivityProgress(Math.Clamp(time / waitTime, 0, 1));
        return true;
    }

    private void Release(Character first)
    {
        var isReady = true;
        // All are asked, also after a refusal.
        foreach (WaitDoneDelegate handler in invocationList)
            isReady &= handler(this, ref first);
        // Whoever was put in the first one's place stands there also when somebody refused.
        if (characters.Count > 0)
            characters[0] = first;
        // He stays first and time stays at its end, so the handlers are asked again in the next
        // frame in which he may go.
        if (!isReady)
            return;
        Dequeue();
        time = 0;
        // By now this may be the one whom a handler put in his place, and it is he who goes on.
        first.FinishedWaiting(Building);
    }

    private void Receive()
    {
        // Backwards, so that removing an entry doesn't shift those still to be looked at.
        for (var i = tmpCharacters.Count - 1; i >= 0; i--)
        {
            var character = tmpCharacters[i];
            var next = GetNextSlot();
            // Two spacings from the end are near enough, which is 3 at a spacing of 1.5.
            if (Vector3.Distance(character.Transform.Position, next.position) <= 2 * spacing)
            {
                if (HasSpace)
                {
                    tmpCharacters.RemoveAt(i);
                    EnqueueInternal(character);
                    character.QueueJoined(this);
                }
                else if (!character.IsPatient && (!isEntranceQueue || !entrance!.GetExpressCheckinActive()))
                {
                    // The line is full and he won't wait. The patient, and everybody at the
                    // entrance during express check-in, stay in tmpCharacters and are looked at
                    // again next time.
                    tmpCharacters.RemoveAt(i);
                    character.QueueNotJoined(this);
                    RestIfEmpty();
                }
            }
            else if (character.GetHasReachedTheDestination())
            {
                // He has reached the end as it was when he was sent, but the line has grown or
                // shrunk since.
                character.SetDestination(next.position, entryRotation);
            }
        }
    }
}
