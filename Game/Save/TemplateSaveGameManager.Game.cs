using Engine;
using Halvik.Json;

namespace Template;

public partial class TemplateSaveGameManager
{
    /// <summary>Everything a player has: the game that is played, or a copy of one that waits to be adopted.</summary>
    public abstract class Game
    {
        /// <summary>When it was saved, for people to read.</summary>
        public string Name { get; protected init; } = "";

        /// <summary>Why its text could not be read. Then it is empty.</summary>
        public Exception? DeserialiseException { get; protected init; }

        public abstract IEnumerable<string> Keys { get; }
        public abstract bool IsDebug { get; }
        public abstract string DebugInformation { get; }

        public static string DateName => GetDateName(Host.Clock.Local);

        public static string GetDateName(DateTime dateTime) => dateTime.ToLongDateString() + " " + dateTime.ToShortTimeString();
    }

    /// <summary>A game in memory.</summary>
    public class LocalGame : Game
    {
        public LocalGame()
        {
            Name = DateName;
            Database = [];
        }

        /// <summary>Reads a stored text; whoever needs it asks for <see cref="Game.DeserialiseException"/>.</summary>
        public LocalGame(string contents, string? name = null, bool debug = false)
        {
            (Name, Debug) = (name ?? DateName, debug);
            try
            {
                Database = JsonDotNetHelper.DeserialiseObject<Dictionary<string, object>>(contents, includePrivateVariables: true, rethrowException: true) ?? [];
            }
            catch (Exception exception)
            {
                (Database, DeserialiseException) = ([], exception);
            }
        }

        /// <summary>Made by a debug operation. The cloud knows nothing of it.</summary>
        public bool Debug { get; }

        public Dictionary<string, object> Database { get; }

        public string Contents => JsonDotNetHelper.SerialiseLater(Database)();

        public override IEnumerable<string> Keys => Database.Keys;
        public override bool IsDebug => Debug;
        public override string DebugInformation => Contents;
    }
}
