/*
 * Derives an asset type from DataAsset and adds no members.
 */
using Engine;

namespace Halvik.DataManagement;

public class DataStorageSettingsAsset : DataAsset;
