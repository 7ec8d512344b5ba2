/*
 * Keeps an export path and an indentation choice, and hands the choice to an action that must be
 * set through SetExportAction before Export runs.
 */
using Halvik.Io.Path;

namespace Halvik.Json;

/// <summary>Remembers where a tool writes the design data to.</summary>
public class DataStorageExportAsset : HostScriptableObject
{
    [Engine.Stored] private string tempExportPath = "";
    public bool indented;
    private Action<bool>? exportAction;

    [SerialiseIgnore]
    public SystemPath? exportPath
    {
        // The empty text stands for no path, since SystemPath refuses one.
        get => tempExportPath == "" ? null : new SystemPath(tempExportPath);
        set => tempExportPath = value?.pathString ?? "";
    }

    public void SetExportAction(Action<bool> action) => exportAction = action;

    public void Export() => (exportAction ?? throw new NullReferenceException("Set an export action first."))(indented);
}
