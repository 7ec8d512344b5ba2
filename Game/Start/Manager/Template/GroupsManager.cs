using Halvik;

namespace Template;

/// <summary>Groups of players. This build has no service for them, so nobody can join one.</summary>
public class GroupsManager : Manager
{
    public void RegisterNameProvider(INameProvider provider)
    {
    }

    public void UnregisterNameProvider()
    {
    }

    public bool JoinGroup(string groupShorthand, Action? joinRequirementsMet, Action? onComplete) => false;

    public bool LeaveGroup(Action? onComplete) => false;

    public interface INameProvider;

    public class Member(string id, string name)
    {
        public string Id { get; } = id;
        public string Name { get; } = name;
    }
}
