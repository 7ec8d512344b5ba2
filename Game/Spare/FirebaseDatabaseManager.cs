/*
 * Adds no members to UnusedLoginManager; all its behaviour is inherited from there.
 */
namespace Template;

public class FirebaseDatabaseManager : UnusedLoginManager;
