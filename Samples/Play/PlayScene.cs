using Engine;

namespace Content;

/// <summary>The game from its start, played by a hand that taps what a player would tap.</summary>
public static class PlayScene
{
    public static void Register()
    {
        Register("plays-itself", "The game from its start, played fast by nobody", 10);
        Register("plays-itself-slowly", "The same at the game's own speed", 1);
    }

    private static void Register(string name, string shows, double speed) => Host.Scenes.Register(name, shows, () => TappingHand.Start(speed));
}
