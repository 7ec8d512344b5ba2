namespace Engine;

/// <summary>
/// Data outside any scene, with stored and run-time fields like components. Nobody sees it before
/// its hooks have run: constructor, stored fields, after-load hook, creation hook, enable hook.
/// </summary>
public abstract class DataAsset : EngineObject
{
    private bool alive;

    public string Name { get; set; } = "";

    protected virtual void AfterLoadHook() { }
    protected virtual void CreateHook() { }
    protected virtual void EnableHook() { }
    protected virtual void DisableHook() { }
    protected virtual void DestroyHook() { }

    /// <summary>Makes an asset; its stored values are filled in before its hooks run.</summary>
    public static T Make<T>(Action<T>? fill = null) where T : DataAsset, new()
    {
        var asset = new T();
        fill?.Invoke(asset);
        asset.Begin();
        return asset;
    }

    public static DataAsset Make(Type type)
    {
        var asset = (DataAsset)Activator.CreateInstance(type, nonPublic: true)!;
        asset.Begin();
        return asset;
    }

    /// <summary>Copies assets together: references among them lead to the copies, all others are kept.</summary>
    public static List<DataAsset> Copy(IReadOnlyList<DataAsset> assets)
    {
        var twins = new Copies().Assets(assets);
        foreach (var twin in twins)
            twin.Begin();
        return twins;
    }

    public void Destroy()
    {
        if (!Destroyed)
            Host.Destruction.Later(this);
    }

    public void DestroyNow()
    {
        if (Destroyed)
            return;
        End();
        Guard(DestroyHook, nameof(DestroyHook));
        Destroyed = true;
    }

    /// <summary>Runs the hooks that bring the asset alive. Doing it twice does nothing.</summary>
    public void Begin()
    {
        if (alive)
            return;
        alive = true;
        Guard(AfterLoadHook, nameof(AfterLoadHook));
        Guard(CreateHook, nameof(CreateHook));
        Guard(EnableHook, nameof(EnableHook));
    }

    internal void End()
    {
        if (!alive)
            return;
        alive = false;
        Guard(DisableHook, nameof(DisableHook));
    }

    private void Guard(Action hook, string name)
    {
        try
        {
            hook();
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, $"{GetType().Name} '{Name}'", name);
        }
    }
}

public static class DataAssetCopying
{
    public static T Copy<T>(this T asset) where T : DataAsset => (T)DataAsset.Copy([asset])[0];
}
