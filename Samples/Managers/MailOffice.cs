using System.Globalization;
using Engine;
using Halvik;
using Halvik.AssetManagement;

namespace Content.Managers;

public enum ParcelState
{
    NotOrdered,
    Waiting,
    Done,
    Missing,
}

/// <summary>Something that lies in a bundle until somebody asks for it.</summary>
public class Parcel(string asset, string title)
{
    public string Asset => asset;
    public string Title => title;
    public ParcelState State { get; set; }

    /// <summary>None if it is the bell.</summary>
    public Texture? Picture { get; set; }
}

/// <summary>Orders parcels one by one. They come through the asset manager, like everything else that is loaded.</summary>
public class MailOffice : Manager, BaseManager.IErrorHandler
{
    public const string Bell = "ships-bell";

    private const string Stamp = "stamp-anchor", ChecksumFile = "manifest-crc.txt";

    private readonly Queue<Parcel> toAskFor = [];
    private readonly Queue<(string Fault, Action SendAgain)> faults = [];
    private AssetBundleManager bundles = null!;
    private AssetManager assets = null!;
    private int ordered;

    public IReadOnlyList<Parcel> Parcels { get; } =
    [
        new("postcard-bus", "New faces"), new("postcard-mountains", "Mountains"), new("postcard-beach", "Jungle"), new(Bell, "Ship's bell"),
    ];

    /// <summary>Sticks on every postcard.</summary>
    public Texture? StampPicture { get; private set; }

    public bool HasMore => ordered < Parcels.Count;
    public bool IsWaiting { get; private set; }

    /// <summary>What is wrong with a parcel; empty if nothing is.</summary>
    public string Fault => faults.TryPeek(out var first) ? first.Fault : "";

    /// <summary>Asks for the next one. The first order also sets the bundles up.</summary>
    public void Order()
    {
        if (!HasMore)
            return;
        if (ordered == 0)
        {
            var folder = System.IO.Path.Combine(Sprite.BakedFolder, "Bundles");
            bundles.SetDownloadErrorHandler(this);
            bundles.Setup<FolderDownloader>(folder, uint.Parse(File.ReadAllText(System.IO.Path.Combine(folder, ChecksumFile)), NumberStyles.HexNumber | NumberStyles.AllowTrailingWhite, CultureInfo.InvariantCulture));
        }
        var parcel = Parcels[ordered++];
        parcel.State = ParcelState.Waiting;
        toAskFor.Enqueue(parcel);
    }

    public void SendAgain()
    {
        if (faults.TryDequeue(out var fault))
            fault.SendAgain();
    }

    void BaseManager.IErrorHandler.OnError(Manager manager, string message, Action recoveryAction) => faults.Enqueue((message, recoveryAction));

    void BaseManager.IErrorHandler.OnError(Manager manager, string title, string message, string confirm, Action recoveryAction) => faults.Enqueue((message, recoveryAction));

    protected override void OnInitialise()
    {
        base.OnInitialise();
        assets = Initialiser!.AcquireManager<AssetManager>();
        bundles = Initialiser.AcquireManager<AssetBundleManager>();
        RegisterForUpdate(UpdateType.Update);
    }

    protected override UpdateState OnUpdate()
    {
        // Before the lists are there, nobody knows that these assets lie in bundles.
        while (bundles.Ready && toAskFor.TryDequeue(out var parcel))
            Ask(parcel);
        IsWaiting = false;
        for (var i = 0; i < Parcels.Count; i++)
            IsWaiting |= Parcels[i].State == ParcelState.Waiting;
        return UpdateState.Updating;
    }

    private void Ask(Parcel parcel)
    {
        if (parcel.Asset == Bell)
        {
            Load<SoundClip>(parcel, static _ => { });
            return;
        }
        if (StampPicture is null)
            assets.LoadAsset(Stamp, new DefaultAsynchronousOperation<Texture>(picture => StampPicture = picture), persistDeactivate: true);
        Load<Texture>(parcel, picture => parcel.Picture = picture);
    }

    /// <summary>Parcels that are on their way arrive in the next shift.</summary>
    private void Load<T>(Parcel parcel, Action<T> keep) where T : class
    {
        var operation = new DefaultAsynchronousOperation<T>(asset =>
        {
            keep(asset);
            parcel.State = ParcelState.Done;
        });
        operation.failedAction += error =>
        {
            error.Log();
            parcel.State = ParcelState.Missing;
        };
        assets.LoadAsset(parcel.Asset, operation, persistDeactivate: true);
    }
}
