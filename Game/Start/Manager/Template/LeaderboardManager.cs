using Halvik;

namespace Template;

/// <summary>The best players. This build has no service for them, so the list stays empty.</summary>
public class LeaderboardManager : Manager
{
    private readonly List<Entry> leaderboard = [];

    public event Action LeaderboardHasChanged { add { } remove { } }

    /// <summary>Kept, and sent nowhere.</summary>
    public int Score { get; set; }

    public IEnumerable<Entry> Leaderboard => leaderboard;

    public void Refresh()
    {
    }

    public class Entry(string playerId, int score)
    {
        public string PlayerId { get; } = playerId;
        public int Score { get; } = score;
    }
}
