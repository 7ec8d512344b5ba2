using System.Text;
using Engine;

namespace Template;

public partial class TemplateSaveGameManager
{
    private const string PlatformStoredKey = "TemplateSaveGameManager_PlatformStored";

    /// <summary>
    /// This device has written the cloud copy and needs to read it no more. Lies beside the dictionary, so that no adopted copy brings it along.
    /// </summary>
    private static bool PlatformStored
    {
        get => Host.Preferences.GetInt(PlatformStoredKey) != 0;
        set => Host.Preferences.SetInt(PlatformStoredKey, value ? 1 : 0);
    }

    /// <summary>Keeps a copy of the save outside this device.</summary>
    public interface IPlatform
    {
        void Initialise();
        void Shutdown();

        /// <summary>This text has just been stored on the device.</summary>
        void Store(string contents);

        /// <summary>The copy handed over has been adopted or rejected.</summary>
        void LoadComplete();

        void Delete();
    }

    /// <summary>For devices without a cloud.</summary>
    public class EmptyPlatform : IPlatform
    {
        public void Initialise()
        {
        }

        public void Shutdown()
        {
        }

        public void Store(string contents)
        {
        }

        public void LoadComplete()
        {
        }

        public void Delete()
        {
        }
    }

    /// <summary>
    /// One saved game in the player's account. Until this device has written it once, it is read at the start and offered to the player.
    /// </summary>
    public class AndroidPlatform(TemplateSaveGameManager manager, ISavedGames cloud) : IPlatform
    {
        private const string SaveGameName = "SaveGame";
        private const double LongestReadingSeconds = 8;

        private State state = State.Initialising;
        private string? cachedContents;

        // Late answers to what it asked are ignored then.
        private bool isOver;

        private enum State
        {
            Initialising = 0,
            Unavailable = 1,

            /// <summary>Reading the copy, or the player has not decided about it.</summary>
            Loading = 2,
            Ready = 3,
            Saving = 4,
            Deleting = 5,
            Disabled = 6,
        }

        public void Initialise() => cloud.SignIn(signedIn =>
        {
            if (!signedIn || isOver)
                state = State.Unavailable;
            else if (PlatformStored)
                BecomeReady();
            else
                Load();
        });

        public void Shutdown() => isOver = true;

        public void Store(string contents)
        {
            if (state == State.Initialising)
                cachedContents = contents;
            else if (state == State.Unavailable)
                cachedContents = null;
            else if (state == State.Ready)
                Save(contents);
        }

        public void LoadComplete()
        {
            if (state != State.Loading)
                throw new InvalidOperationException("Platform is not loading");
            state = State.Ready;
        }

        public void Delete()
        {
            if (state != State.Ready)
                return;
            state = State.Deleting;
            cloud.FetchAll((succeeded, games) =>
            {
                var ours = succeeded ? games.FirstOrDefault(game => game.Filename == SaveGameName) : null;
                state = ours is null ? State.Ready : State.Disabled;
                if (ours is not null)
                    cloud.Delete(ours);
            });
        }

        private void BecomeReady()
        {
            state = State.Ready;
            if (cachedContents is { } contents)
                Save(contents);
            cachedContents = null;
        }

        private void Load()
        {
            state = State.Loading;
            cloud.Open(SaveGameName, (opened, game) =>
            {
                if (!opened)
                {
                    state = State.Unavailable;
                    return;
                }
                cloud.Read(game, (succeeded, content) =>
                {
                    if (!succeeded || isOver)
                        state = State.Unavailable;
                    else if (content.Length == 0)
                        BecomeReady();
                    else
                        _ = Offer(content, game.Description);
                });
            });
        }

        private async Task Offer(byte[] content, string description)
        {
            // Reading a large one takes time.
            var began = Host.Clock.Real;
            var copy = await Task.Run(() => new LocalGame(Encoding.UTF8.GetString(content), description));
            if (isOver)
                return;
            if (Host.Clock.Real - began > LongestReadingSeconds)
            {
                // With this save every start would take so long. The next start tries again.
                Host.Log.Warning($"The save in the cloud took more than {LongestReadingSeconds} seconds to read. It stays there.");
                state = State.Unavailable;
                return;
            }
            if (copy.DeserialiseException is not null)
            {
                // The device's own save will soon lie over it in the cloud.
                var aside = DataFolder.File(Host.DataFolder, "cloud-save.damaged");
                AtomicFile.Write(aside, content);
                Host.Log.Warning($"The save in the cloud cannot be read. It is kept as {aside}.");
            }
            manager.LoadedSaveGame(copy);
        }

        private void Save(string contents)
        {
            state = State.Saving;
            cloud.Open(SaveGameName, (opened, game) =>
            {
                if (!opened || isOver)
                {
                    state = State.Ready;
                    return;
                }
                // The text is written with escapes, so nothing in it needs more than ASCII.
                cloud.Commit(game, Game.DateName, Encoding.ASCII.GetBytes(contents), succeeded =>
                {
                    if (succeeded && manager.savingEnabled && !isOver)
                        PlatformStored = true;
                    state = State.Ready;
                });
            });
        }
    }
}
