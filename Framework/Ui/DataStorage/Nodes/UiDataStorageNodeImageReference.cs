using Engine;
using Halvik.AssetManagement;

namespace Halvik.Ui;

/// <summary>Stands on a template object and holds one sprite, which can then be loaded by name.</summary>
public class SpriteReference : Component
{
    public Sprite? sprite;
}

/// <summary>A picture chosen by name. An unknown name leaves the designed picture.</summary>
public class UiDataStorageNodeImageReference : UiDataStorageNodeImage, IAsynchronousOperation<SpriteReference>
{
    [Stored] private StringValue imageReference = new();

    private AssetManager.IHandle? handle;

    public virtual string Reference
    {
        set
        {
            if (imageReference.Assigned && imageReference.Value == value)
                return;
            imageReference.Value = value;
            handle.Live?.Cancel();
            // The game's own pictures are at hand already.
            if (Sprite.Find(value) is { } baked)
                sprite.Value = baked;
            else
                handle = Manager!.AssetManager.LoadAsset(value, this);
        }
    }

    public void Unset()
    {
        handle.Live?.Cancel();
        sprite.Unset();
        imageReference.Unset();
    }

    public virtual void OnComplete(SpriteReference spriteReference)
    {
        sprite.Value = spriteReference.sprite;
        handle = null;
    }

    public virtual void OnFailed(IError error)
    {
        Host.Log.Warning($"There is no picture '{imageReference.Value}' for '{identifier}'; the designed one stays.");
        GiveUp();
    }

    public virtual void OnException(Exception exception)
    {
        Host.Faults.Report(exception, $"Picture '{imageReference.Value}' of '{identifier}'", nameof(Reference));
        GiveUp();
    }

    public virtual void OnCancel() => handle = null;

    public override void OnShutdown()
    {
        handle.Live?.Cancel();
        base.OnShutdown();
    }

    /// <summary>Unset, so that the same name may be tried again.</summary>
    private void GiveUp()
    {
        imageReference.Unset();
        sprite.Unset();
        handle = null;
    }
}
