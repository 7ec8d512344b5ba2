using Engine;
using Halvik.DataManagement;
using Halvik.Helper;
using Halvik.Ui;
using Template;

namespace Content;

/// <summary>
/// The tables of records and texts that come with the game. Each has a folder of its name below Sheets;
/// a class that names a sheet in there gets its records without further code.
/// </summary>
public static class GameData
{
    public static void Register()
    {
        Host.Resources.Register("Configuration/AppConfig", () => DataAsset.Make<ApplicationConfiguration>());
        DefaultMaterials.Register();
        LayerNames.Set(Layers.RenderTexture, UiRenderTextureManager.RenderLayerName);
        // No version before this one wrote saves, so the list of their keys is complete without any.
        Host.Resources.Register(TemplateSaveGameManagerData.Path, () => DataAsset.Make<TemplateSaveGameManagerData>(old => old.complete = true));
        DesignSheets.Register<LocalisationDataStorage>("data_template_localisation");
        DesignSheets.Register<LocalisationDataStorage>("data_game_localisation");
        DesignSheets.Register<MetaDataStorageIdle>(PlayerGroups.DesignData);
        DesignSheets.Register<MetaDataStorageTemplate>("data_template");
        DesignSheets.Register<MetaDataStorageChangelog>("metadata_changelog");
        DesignSheets.Register<MetaDataStorageSale>("metadata_sale");
        DesignSheets.Register<Game.Services.StoreCatalogue>("data_store_catalogue");
        Store.Goods.Register();
    }
}
