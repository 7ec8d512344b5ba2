namespace Halvik;

/// <summary>Starts a scene whose only job is to end the game, once it has loaded and its owner is ready.</summary>
public class ExitInitialiser : SceneInitialiser
{
    private bool ready;
    private bool loaded;

    public override SaveGameManager? SaveGameManager => saveGameManager;

    protected SaveGameManager? saveGameManager { get; set; }

    protected void Ready()
    {
        ready = true;
        ExitWhenReady();
    }

    protected override void OnLoadingComplete()
    {
        loaded = true;
        ExitWhenReady();
    }

    private void ExitWhenReady()
    {
        if (ready && loaded)
            Exit();
    }
}
