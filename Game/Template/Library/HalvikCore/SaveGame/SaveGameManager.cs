/*
 * Adds no members to Manager; only the type itself is distinct.
 */
namespace Halvik;

public class SaveGameManager : Manager;
