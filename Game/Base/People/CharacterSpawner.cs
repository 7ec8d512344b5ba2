/*
 * Brings characters into the world in groups and hands them to the gate queue. Spawn starts the
 * routine LetOff, which after a first delay lets one off at each point, round after round, until
 * its count is used up or Abort is called. Each goes through LetOffOne and Send to the static
 * Spawn, which takes him from the pool and equips him. Setup has to find the gates, exits and
 * controller beforehand, and StartHook sees to the first time.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Template;

namespace Game;

/// <summary>Lets people off at its points, a group at a time, and sends each to the gates.</summary>
public class CharacterSpawner : Component
{
    /// <summary>Draws templates at random; otherwise takes them in order, each once.</summary>
    public bool random = true;

    /// <summary>
    /// Counts only when random is set; otherwise the length of characterPrefabs decides.
    /// </summary>
    public int numberToSpawn = 16;
    public float initialSpawnDelay = 1, spawnDelay = 2;
    public Transform[] spawnTransforms = [];
    public SceneObject[] characterPrefabs = [];

    /// <summary>Everybody was promised to the player, so nobody turns away at a full gate.</summary>
    public bool bringsPatient;

    /// <summary>Comes first, once.</summary>
    public SceneObject? VIPCharacter;

    private BuildingsController? buildingsController;
    private List<WorldExitController> worldExitControllers = [];
    private Entrance? entrance;
    private bool abort;

    /// <summary>Somebody has just got off.</summary>
    public event Action<Character>? SomebodyHasCome;

    public int NumberToSpawn { get => numberToSpawn; set => numberToSpawn = value; }
    public bool Spawning { get; set; }

    protected override void StartHook() => Setup();

    /// <summary>Finds the world's gates and exits. Asked again after a change of world.</summary>
    public void Setup()
    {
        buildingsController = Host.Scenes.Find<BuildingsController>();
        worldExitControllers = WorldExitController.FindAll();
        entrance = Host.Scenes.Find<Entrance>();
    }

    public void Spawn()
    {
        Spawning = true;
        abort = false;
        Run(LetOff());
    }

    /// <summary>
    /// The flag stops a group that is halfway through, as when a listener of SomebodyHasCome calls
    /// this; StopRoutines ends the waiting between groups.
    /// </summary>
    public void Abort()
    {
        Spawning = false;
        abort = true;
        StopRoutines();
    }

    public static Character Spawn(
        SceneObject template, Vector3 position, Quaternion rotation, BuildingsController? buildingsController, List<WorldExitController> worldExits, Queue? queue)
    {
        var character = Pool.GetObject<Character>(template, Character.charactersRoot, position, rotation);
        // Comes before JoinQueue, because setting it draws his class and resets both lists of
        // areas.
        character.BuildingsController = buildingsController;
        character.WorldExitControllers = worldExits;
        if (queue.Live is { } line)
            character.JoinQueue(line);
        return character;
    }

    private IEnumerator LetOff()
    {
        var count = random ? numberToSpawn : characterPrefabs.Length;
        var index = 0;
        yield return initialSpawnDelay;
        while (!abort)
        {
            // The count falls for each point served, even if the base was full and nobody came.
            // With 16 people and three points there are six rounds, the last with one person.
            for (var i = 0; i < spawnTransforms.Length && count > 0 && !abort; i++, index++, count--)
                LetOffOne(spawnTransforms[i], index);
            if (count <= 0)
                break;
            yield return spawnDelay;
        }
        Spawning = false;
    }

    private void LetOffOne(Transform point, int index)
    {
        // He stands before the check for space, so he comes even to a full base, and uses up one
        // of the count.
        if (VIPCharacter.Live is { } visitor)
        {
            VIPCharacter = null;
            Send(visitor, point);
            return;
        }
        if (buildingsController.Live?.GameManager.Live is not { IsSpaceInBase: true } manager)
            return;
        var character = Send(characterPrefabs[random ? Chance.Range(0, characterPrefabs.Length) : index % characterPrefabs.Length], point);
        // The tutorial follows one soldier. Recycle clears FirstCharacter when he goes, so a later
        // arrival can take over during the first phase.
        if (manager.FirstCharacter.Live is null && TutorialController.active && manager.TutorialController.Live is { IsFirstPhase: true })
            manager.FirstCharacter = character;
    }

    private Character Send(SceneObject template, Transform point)
    {
        var character = Spawn(template, point.Position, point.Rotation, buildingsController, worldExitControllers, entrance.Live?.GetAvaliableQueue());
        character.IsPatient = bringsPatient;
        // Raised last, so that listeners find him with his queue, if there is one, and his
        // patience already set.
        SomebodyHasCome?.Invoke(character);
        return character;
    }
}
