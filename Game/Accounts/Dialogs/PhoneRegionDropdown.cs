using System.Text;
using Engine;
using Halvik;
using Halvik.DataManagement;

namespace Template;

/// <summary>All countries with their calling codes: the player's own first, then by name.</summary>
public class PhoneRegionDropdown : Dropdown
{
    // Letters with their accents, and what they count as among others.
    private const string Accented = "ÁÄÅÇÉÍÎÖØÜÀÂÃÆÈÊËÏÑÓÔÕÙÚĄĘĞİŁŃŚŞŻЁ", Bare = "AAACEIIOOUAAAAEEEINOOOUUAEGILNSSZЕ";

    /// <summary>Holds a row for each country that can be seen, and no more.</summary>
    [Needed] public RecyclingList rows = null!;

    private LocalisationDataStorage localisationData = null!;
    private string language = "";

    public string SelectedCode
    {
        get => value < options.Count ? options[value] : "";
        set
        {
            if (options.IndexOf(value) is var index and >= 0)
                this.value = index;
        }
    }

    public string FormatText(string text, bool current) => $"{(current ? text : GetCountryName(text))} +{PhoneBook.CallingCode(text)}";

    public override void Open()
    {
        list.Active = true;
        rows.totalCount = options.Count;
        rows.ScrollTo(value);
        rows.RefreshRows();
    }

    public override void Close() => list.Live?.Active = false;

    internal string RowText(int index) => EntryText(index);

    internal void Choose(int index)
    {
        value = index;
        Close();
    }

    protected override string CaptionText() => value < options.Count ? FormatText(options[value], true) : "";
    protected override string EntryText(int index) => FormatText(options[index], false);

    protected override void CreateHook()
    {
        localisationData = Host.Resources.Get<LocalisationDataStorage>("data_template_localisation")!;
        base.CreateHook();
        Fill();
    }

    protected override void EnableHook()
    {
        // The player may have chosen another language since.
        if (language != Locale.Language)
            Fill();
        base.EnableHook();
    }

    private void Fill()
    {
        var selected = SelectedCode;
        language = Locale.Language;
        options = [.. PhoneBook.Regions.OrderBy(region => region != Locale.Region).ThenBy(region => Plain(GetCountryName(region)), StringComparer.Ordinal)];
        SelectedCode = selected;
    }

    private string GetCountryName(string code) => localisationData.Translate("loc_countrynames_" + code.ToLowerInvariant());

    /// <summary>Ägypten stands beside Afghanistan, not behind Zypern.</summary>
    private static string Plain(string name)
    {
        var plain = new StringBuilder(name.Length);
        foreach (var letter in name.ToUpperInvariant())
            plain.Append(Accented.IndexOf(letter) is var index and >= 0 ? Bare[index] : letter);
        return plain.ToString();
    }
}
