/*
 * Keeps a list of characters on their way to this spot and checks it every frame. Add sends a
 * character here, and Remove calls it off again. Whoever comes near enough leaves the list and
 * goes through Passout, which pays and destroys. Entries whose character has vanished in the
 * meantime are dropped.
 */
using System.Numerics;
using Engine;
using Template;

namespace Game.Demo;

/// <summary>A plain way out for small worlds: whoever reaches it is paid and gone.</summary>
public class DemoExitController : WorldExitController
{
    private const float Near = 2;

    private readonly List<Character> tempCharacters = [];

    public override int Priority => 1;

    public override bool Add(Character character)
    {
        tempCharacters.Add(character);
        character.SetDestination(Transform.Position, Transform.Rotation);
        return true;
    }

    public override bool CanRemove(Character character) => tempCharacters.Contains(character);

    public override bool Remove(Character character)
    {
        if (!tempCharacters.Remove(character))
            return false;
        // Its own place becomes its destination, so it stops walking here.
        character.SetDestination(character.Transform.Position, character.Transform.Rotation);
        return true;
    }

    public override void Reset() => tempCharacters.Clear();

    protected override void FrameHook()
    {
        // Counts down so that RemoveAt shifts only entries already visited.
        for (var i = tempCharacters.Count - 1; i >= 0; i--)
        {
            var character = tempCharacters[i];
            if (character.Live is null)
            {
                tempCharacters.RemoveAt(i);
            }
            else if (Vector3.Distance(character.Transform.Position, Transform.Position) <= Near)
            {
                // Taken off the list before Passout destroys it. A distance of exactly 2 already
                // counts as arrived.
                tempCharacters.RemoveAt(i);
                Passout(character);
            }
            else if (!character.InPosition && character.GetHasReachedTheDestination())
            {
                // Its walk has ended, but too far away and not in position, so it is sent here
                // again.
                character.SetDestination(Transform.Position, Transform.Rotation);
            }
        }
    }

    public static void Passout(Character character)
    {
        // The object is destroyed last, because the graduation and the payment still work with the
        // character.
        character.OnGraduate();
        character.CollectGraduationMoney(character.GetGraduationMoney());
        character.Object.Destroy();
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
