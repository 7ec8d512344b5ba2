/*
 * Collects soldiers and sends them off in full blocks. Add puts a character on a waiting list and
 * sends it towards the parade ground; FrameHook moves whoever is near from that list into the
 * current regiment. When the regiment is full, AddToRegiment starts its march and at once creates
 * the next one at the same place. Only characters on the waiting list can be removed, for those
 * who have fallen in belong to their regiment.
 */
using System.Numerics;
using Engine;
using Template;

namespace Game;

/// <summary>Gathers soldiers who have learned enough into blocks that march away. It takes everybody whom no other exit takes.</summary>
public class RegimentController : WorldExitController
{
    /// <summary>Whoever comes this close falls in.</summary>
    private const float Near = 10;

    /// <summary>Where the way to the parade ground ends, before anybody falls in.</summary>
    private const float AssemblyBehind = 3;

    public int rows = 3, columns = 5;
    public float spacing = 1.5f, speed = 1;
    [Needed] public WaypointPath? path;
    public Animator? falloutAnimator;

    private readonly List<Character> tempCharacters = [];
    private Regiment? currentRegiment;

    public override int Priority => 1;

    /// <summary>A block is complete and says goodbye.</summary>
    public event Action<Regiment>? RegimentIsLeaving;

    /// <summary>
    /// Turns true at the first goodbye, and Reset leaves it as it is.
    /// </summary>
    public bool HasSentOff { get; private set; }

    public override bool Add(Character character)
    {
        tempCharacters.Add(character);
        // The goal lies 3 behind the centre, within the 10 of Near, so whoever gets there falls
        // in.
        character.SetDestination(Transform.Position - Transform.Forward * AssemblyBehind, Transform.Rotation);
        return true;
    }

    /// <summary>Whoever has fallen in stays.</summary>
    public override bool CanRemove(Character character) => tempCharacters.Contains(character);

    public override bool Remove(Character character) => tempCharacters.Remove(character);

    public override void Reset()
    {
        // Only the block that is still filling is destroyed; those already sent off are no longer
        // held here. The next frame creates a new one.
        currentRegiment.Live?.Object.Destroy();
        currentRegiment = null;
        tempCharacters.Clear();
    }

    protected override void FrameHook()
    {
        if (currentRegiment.Live is null)
            CreateRegiment();
        // Runs backwards because entries are removed on the way. Characters that no longer exist
        // leave the list without falling in.
        for (var i = tempCharacters.Count - 1; i >= 0; i--)
        {
            var character = tempCharacters[i];
            if (character.Live is not null && Vector3.Distance(character.Transform.Position, Transform.Position) > Near)
                continue;
            tempCharacters.RemoveAt(i);
            if (character.Live is not null)
                AddToRegiment(character);
        }
    }

    public void CreateRegiment()
    {
        // The settings are copied now, so a later change to them reaches only the next block.
        currentRegiment = new Regiment { rows = rows, columns = columns, spacing = spacing, speed = speed, path = path, falloutAnimator = falloutAnimator };
        Object.Scene!.Place(new SceneObject("Regiment", At.Point(Transform.Position, Transform.EulerAngles.Y)) { currentRegiment });
    }

    public void AddToRegiment(Character character)
    {
        // The local keeps the full block for the handler, since CreateRegiment replaces the field
        // before the goodbye comes.
        var regiment = currentRegiment!;
        regiment.Add(character);
        if (!regiment.IsFull)
            return;
        regiment.IsSayingGoodbye += () =>
        {
            HasSentOff = true;
            RegimentIsLeaving?.Invoke(regiment);
        };
        regiment.March();
        CreateRegiment();
    }

    public override void Restart()
    {
    }

    public override void OnUpgradeLevelChanged(IdleUpgrade upgrade, int level)
    {
    }

    public override void OnAreaUpgradeLevelChanged(IdleUpgrade upgrade, string areaId, int level)
    {
    }

    public override void OnHardCurrencyItemLevelChanged(MetaDataStorageIdleHardCurrencyItem item, int level)
    {
    }
}
