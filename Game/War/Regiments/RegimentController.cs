using Engine;
using Template;

namespace Game;

/// <summary>Gathers soldiers who have learned enough into blocks that march away. It takes everybody whom nothing better takes.</summary>
public class RegimentController : WorldExitController
{
    /// <summary>Whoever comes this close falls in.</summary>
    private const float Near = 10;

    /// <summary>Where the way to the parade ground ends, before anybody falls in.</summary>
    private const float AssemblyBehind = 3;

    /// <summary>So many blocks find room to wait behind the ground.</summary>
    private const int BlocksBehind = 2;

    public int rows = 3, columns = 5;
    public float spacing = 1.5f, speed = 1;
    [Needed] public WaypointPath? path;
    public Animator? falloutAnimator;

    private readonly List<Character> tempCharacters = [], early = [];
    private Regiment? currentRegiment, leavingRegiment;

    public override int Priority => 1;

    /// <summary>A block is complete and says goodbye.</summary>
    public event Action<Regiment>? RegimentIsLeaving;

    public override bool Add(Character character)
    {
        tempCharacters.Add(character);
        character.SetDestination(Transform.Position - Transform.Forward * AssemblyBehind, Transform.Rotation);
        return true;
    }

    /// <summary>A block that leaves stays together.</summary>
    public override bool CanRemove(Character character) => tempCharacters.Contains(character) || currentRegiment.Live?.Has(character) == true;

    public override bool Remove(Character character)
    {
        early.Remove(character);
        return tempCharacters.Remove(character) || currentRegiment.Live?.Remove(character) == true;
    }

    public override void Reset()
    {
        currentRegiment.Live?.Object.Destroy();
        leavingRegiment.Live?.Object.Destroy();
        (currentRegiment, leavingRegiment) = (null, null);
        tempCharacters.Clear();
        early.Clear();
    }

    protected override void FrameHook()
    {
        if (currentRegiment.Live is null)
            CreateRegiment();
        else if (currentRegiment!.IsFull && early.Count >= Math.Min(WantedSoon, PlacesBehind))
            SendOff();
        // Those who have waited longest fall in first.
        for (var waited = early.Count; waited > 0 && IsFree; waited--)
        {
            var character = early[0];
            early.RemoveAt(0);
            if (tempCharacters.Remove(character) && character.Live is not null)
                AddToRegiment(character);
            if (waited == 1 || !IsFree)
                MoveUp();
        }
        for (var i = tempCharacters.Count - 1; i >= 0; i--)
        {
            var character = tempCharacters[i];
            if (character.Live is null)
            {
                tempCharacters.RemoveAt(i);
                early.Remove(character);
            }
            else if (System.Numerics.Vector3.Distance(character.Transform.Position, Transform.Position) <= Near && !early.Contains(character))
            {
                if (IsFree)
                {
                    tempCharacters.RemoveAt(i);
                    AddToRegiment(character);
                }
                else
                {
                    early.Add(character);
                    WaitBehind(early.Count - 1);
                }
            }
        }
    }

    /// <summary>The next block falls in on the same ground, so the one before must be out of the way.</summary>
    private bool IsFree => !IsSendingOff && !currentRegiment!.IsFull;

    public bool IsSendingOff => leavingRegiment.Live is { HasLeftGround: false };

    public bool HasSentOff { get; private set; }

    private void MoveUp()
    {
        for (var i = 0; i < early.Count; i++)
            WaitBehind(i);
    }

    private int PlacesBehind => BlocksBehind * rows * columns;

    /// <summary>In the rows of the next blocks, right behind the ground. There is no room for more: everybody else stays where he is.</summary>
    private void WaitBehind(int place)
    {
        if (early[place].Live is not { } character)
            return;
        var position = place < PlacesBehind ? currentRegiment!.GetPosition(place) - Transform.Forward * (rows * spacing) : character.Transform.Position;
        character.SetDestination(position, Transform.Rotation);
    }

    public void CreateRegiment()
    {
        currentRegiment = new Regiment { rows = rows, columns = columns, spacing = spacing, speed = speed, path = path, falloutAnimator = falloutAnimator };
        Object.Scene!.Place(new SceneObject("Regiment", At.Point(Transform.Position, Transform.EulerAngles.Y)) { currentRegiment });
    }

    public void AddToRegiment(Character character) => currentRegiment!.Add(character);

    private void SendOff()
    {
        leavingRegiment = currentRegiment!;
        leavingRegiment.March();
        HasSentOff = true;
        leavingRegiment.IsSayingGoodbye += () => RegimentIsLeaving?.Invoke(leavingRegiment);
        CreateRegiment();
    }

    /// <summary>Boats find their crews here. So a full block stands until there are enough behind it, or as many as there is room for.</summary>
    private int WantedSoon
    {
        get
        {
            var wanted = 0;
            if (currentRegiment!.Slots[0].character.Live is { } soldier)
            {
                foreach (var exit in soldier.WorldExitControllers)
                    wanted += exit.Live?.WantsSoon ?? 0;
            }
            return wanted;
        }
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
