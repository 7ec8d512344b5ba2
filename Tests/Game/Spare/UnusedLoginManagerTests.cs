using Template;

namespace Tests.Game.Spare;

public class UnusedLoginManagerTests
{
    [Test]
    public void TheNamesOfOtherServicesSayThatTheyAreMissing()
    {
        foreach (var type in new[] { typeof(BeamableManager), typeof(BrainCloudManager), typeof(FirebaseDatabaseManager), typeof(PlayFabManager), typeof(SteamworksManager), typeof(HostCloudManager) })
        {
            var manager = (LoginManager)Activator.CreateInstance(type)!;
            Assert.Throws<NotImplementedException>(() => _ = manager.LoggedIn, type.Name);
            Assert.Throws<NotImplementedException>(() => manager.Logout(null), type.Name);
        }
        Assert.That(new HostCloudManager().Leaderboard, Is.Empty);
    }
}
