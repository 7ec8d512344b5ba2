/*
 * Gives each subject of the game's texts a record type of its own, tied to its sheet by the
 * attribute; the types add nothing to LocalisationDataStorageNode, so all behaviour comes from
 * there.
 */
using Halvik.DataManagement;

namespace Template;

// Texts of the game by subject. Their rows may as well lie together in one sheet.
[DataStorageNode.Sheet("Buildings")] public class LocalisationBuildings : LocalisationDataStorageNode;
[DataStorageNode.Sheet("Classes")] public class LocalisationClasses : LocalisationDataStorageNode;
/// <summary>
/// The string in the attribute names the sheet, not the class name, so a sheet that is renamed
/// needs its string here changed with it.
/// </summary>
[DataStorageNode.Sheet("FTUE")] public class LocalisationFTUE : LocalisationDataStorageNode;
[DataStorageNode.Sheet("Modifiers")] public class LocalisationModifiers : LocalisationDataStorageNode;
[DataStorageNode.Sheet("Notifications")] public class LocalisationNotifications : LocalisationDataStorageNode;
[DataStorageNode.Sheet("VideoRewards")] public class LocalisationVideoRewards : LocalisationDataStorageNode;
[DataStorageNode.Sheet("Worlds")] public class LocalisationWorlds : LocalisationDataStorageNode;
[DataStorageNode.Sheet("Zones")] public class LocalisationZones : LocalisationDataStorageNode;
[DataStorageNode.Sheet("Achievements")] public class LocalisationAchievements : LocalisationDataStorageNode;
[DataStorageNode.Sheet("Domination")] public class LocalisationDomination : LocalisationDataStorageNode;
