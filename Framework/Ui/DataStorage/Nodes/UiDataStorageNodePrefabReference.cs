/*
 * Loads a template by its name and puts it into the inherited prefab value. Setting Reference
 * starts the load with this node as its receiver, and the callbacks below take the outcome.
 */
using Engine;
using Halvik.AssetManagement;

namespace Halvik.Ui;

/// <summary>Its template is named, and loaded when it is needed.</summary>
public class UiDataStorageNodePrefabReference : UiDataStorageNodePrefab, IAsynchronousOperation<SceneObject>
{
    [Stored] private StringValue prefabReference = new();

    private AssetManager.IHandle? handle;

    public event Action<SceneObject>? onLoaded;

    public virtual string Reference
    {
        set
        {
            if (prefabReference.Assigned && prefabReference.Value == value)
                return;
            prefabReference.Value = value;
            // The earlier load is given up before the next begins, since both would write to the
            // same prefab.
            handle?.Cancel();
            handle = Manager!.AssetManager.LoadAsset(value, this);
        }
    }

    public virtual void OnComplete(SceneObject data)
    {
        prefab.Value = data;
        handle = null;
        // Comes last, so that a listener finds the template in place and may set another Reference
        // without its new handle being cleared here.
        onLoaded?.Invoke(data);
    }

    public virtual void OnFailed(IError error)
    {
        error.Log();
        prefab.Unset();
        handle = null;
    }

    public virtual void OnException(Exception exception)
    {
        prefab.Unset();
        handle = null;
    }

    public virtual void OnCancel() => handle = null;

    public override void OnShutdown()
    {
        // Listeners go before the cancel, so nothing it sets off can reach them.
        onLoaded = null;
        handle?.Cancel();
        base.OnShutdown();
    }
}
