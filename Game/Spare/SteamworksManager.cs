/*
 * Adds a public applicationId to UnusedLoginManager, and no behaviour.
 */
namespace Template;

public class SteamworksManager : UnusedLoginManager
{
    public uint applicationId;
}
