/*
 * Holds the ids of an online sheet and passes on requests to fetch it. FetchSheet does no work
 * itself: it raises FetchSheetCalled with the given editor, and nothing happens without a
 * subscriber.
 */
using Engine;

namespace Halvik.Google;

/// <summary>Which online sheet a tool fetches the design data from.</summary>
public class GoogleSheetsDataStorageAsset : HostScriptableObject
{
    [GoogleSheetsUrl(gid: false)] public string sheetId = "";
    [GoogleSheetsUrl(gid: true)] public string masterSheetGid = "";
    public bool busy;
    public bool allowFetch;

    public event Action<EngineObject>? FetchSheetCalled;

    public void FetchSheet(EngineObject editor) => FetchSheetCalled?.Invoke(editor);
}

public class GoogleSheetsUrlAttribute(bool gid) : PropertyAttribute
{
    public readonly bool Gid = gid;
}
