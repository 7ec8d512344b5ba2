using Template;

namespace Game;

/// <summary>This game is an idle game, so nobody has decided how another one would keep its sound setting.</summary>
public class StandaloneGameManager : StandaloneTemplateGameManager
{
    public override bool SoundEnabled
    {
        get => throw new NotImplementedException("Only the idle game manager keeps a sound setting.");
        set => throw new NotImplementedException("Only the idle game manager keeps a sound setting.");
    }
}
