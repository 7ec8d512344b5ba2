/*
 * Offers a leaderboard that stays empty: scores and event handlers are discarded, and each read of
 * Leaderboard makes a new list.
 */
namespace Template;

public class HostCloudManager : UnusedLoginManager
{
    public event Action LeaderboardHasChanged { add { } remove { } }

    public List<LeaderboardManager.Entry> Leaderboard => [];

    public void RefreshLeaderboard()
    {
    }

    public void PostScore(int score)
    {
    }
}
