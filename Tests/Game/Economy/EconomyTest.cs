using Content;
using Game;

namespace Tests;

/// <summary>The game's own start, manager and tables in front of an empty world.</summary>
public abstract class EconomyTest : HostTest
{
    protected IdleGameManager Base { get; private set; } = null!;

    protected void StartGame()
    {
        PaceGame.Register();
        Base = PaceGame.Start();
    }
}
