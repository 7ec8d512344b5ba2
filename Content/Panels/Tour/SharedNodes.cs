/*
 * Builds the one data asset of palette colours, delays and currency prefixes that the tour's
 * panels share. TourScene registers Build under Storage, and PanelTour.Page hands the same key to
 * the panels it registers, so both sides must keep using the constant.
 */
using Engine;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>What all panels share: the palette, delays, and the signs before amounts.</summary>
public static class SharedNodes
{
    public const string Storage = "data_ui_shared";

    public static UiDataStorageAsset Build()
    {
        var asset = PanelScenes.Storage(
            Palette("colour_ink", Colours.Ink), Palette("colour_cream", Colours.Cream), Palette("colour_gold", Colours.Gold),
            Palette("colour_buy", Colours.Buy), Palette("colour_gems", Colours.Gems), Palette("colour_reward", Colours.Reward),
            Palette("colour_stop", Colours.Stop), Palette("colour_off", Colours.Off),
            new UiDataStorageNodeFloatValue { identifier = "delay_popup", value = .25f },
            new UiDataStorageNodeFloatValue { identifier = "delay_reward", value = 2 },
            new UiDataStorageNodeStringValue { identifier = "currencyPrefixString" },
            new UiDataStorageNodeStringValue { identifier = "hardCurrencyPrefixString" });
        // Flags the asset as global before it is handed out. The two prefix nodes above carry an
        // identifier only, with no value set here.
        asset.globalData = true;
        return asset;
    }

    private static UiDataStorageNodeColourValue Palette(string name, Colour colour) => new() { identifier = name, value = colour };
}
