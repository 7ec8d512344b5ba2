/*
 * Picks a colour by the current language at every read, so a change of language needs no
 * rebuilding. AfterLoadHook indexes entryList into map, and Value looks there before it turns to
 * the shared reference and then to the node's own colour. An override still beats them all,
 * because AssignedValue tests it before it asks Value.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>A colour that each language may choose for itself.</summary>
public class UiDataStorageNodeLocalisedColourValue : UiDataStorageNodeColourValue
{
    public UiDataStorageNodeColourValue? reference;
    public Entry[] entryList = [];

    private readonly Dictionary<string, Entry> map = [];

    public class Entry : IRecord
    {
        public string language = "";
        public Colour value;
        public bool used;
        public UiDataStorageNodeColourValue? reference;

        public bool Assigned => reference.Live is { Assigned: true } || used;
        /// <summary>
        /// The shared colour wins even when used is true; the entry's own value shows only without
        /// an assigned reference.
        /// </summary>
        public Colour AssignedColour => reference.Live is { Assigned: true } shared ? shared.AssignedValue : value;
    }

    public override bool Assigned => map.TryGetValue(CurrentLanguage, out var entry)
        ? entry.Assigned
        : reference.Live is { } shared ? shared.Assigned : base.Assigned;

    protected override Colour Value => map.TryGetValue(CurrentLanguage, out var entry) && entry.Assigned
        ? entry.AssignedColour
        : reference.Live is { Assigned: true } shared ? shared.AssignedValue : value;

    private string CurrentLanguage => Manager.Live is { } manager ? manager.LocalisationConverter.Language : Locale.Language;

    protected override void AfterLoadHook()
    {
        base.AfterLoadHook();
        map.Clear();
        // A later entry replaces an earlier one of the same language: "DE" and "de" share one key.
        foreach (var entry in entryList)
            map[entry.language.ToLowerInvariant()] = entry;
    }
}
