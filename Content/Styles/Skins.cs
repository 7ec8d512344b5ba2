/*
 * Makes the lists of uniforms and flags for the wardrobe from short strings of colours. Register
 * hands the resources a factory that fills both lists in step: first the picture that the game's
 * material already has, then the fixed colours, then one pair for each known season in the design
 * data. Sew and Dye turn colours into tiny textures, and Uniform and Cloth wrap such a texture in
 * a skin, with a function that takes its photo from a figure or a flagpole.
 */
using Engine;
using Game;
using Template;

namespace Content;

/// <summary>
/// The flags and uniforms that players may choose: eight of each for the style pack, then one of each for every season.
/// Saves keep positions among those that a player may choose, his seasons' included. So another one for everybody comes behind the
/// seasons': at the end of <see cref="Register"/>.
/// </summary>
public static class Skins
{
    /// <summary>Helmet, shirt, trousers and pack.</summary>
    private static readonly string[] uniforms =
    [
        "F5F7FA 6FC3F2 F2E9D8 3F7FB8", "E2503C F5F2EA 3F6FB5 E2503C", "2B3140 D8324A 343B4C 2B3140", "7A4BD0 FFCB3D 5A3A9C FFCB3D",
        "FF8F2E 1FA79A 23424A FF8F2E", "F57FB0 8A4A72 F9D3E2 F57FB0", "FFE04A 2B3140 F5F7FA 2B3140",
    ];

    /// <summary>Stripes from top to bottom.</summary>
    private static readonly string[] flags =
    [
        "8A5BE0 FFCB3D 8A5BE0 FFCB3D 8A5BE0", "FF8F2E 2F3E63 FF8F2E", "1FA79A FFF4DC F57FB0 FFF4DC 1FA79A", "2B3140 B8E03A 2B3140",
        "D8324A 7FD0F5 D8324A", "5A3A9C E0568E FF8F2E FFE04A", "5FCB3A FFF4DC 5FCB3A FFF4DC 5FCB3A FFF4DC",
    ];

    /// <summary>
    /// A uniform here must be exactly four colours of six digits, because Register cuts it by
    /// character positions. A flag may have any number of stripes. A season whose type has no entry
    /// adds neither uniform nor flag.
    /// </summary>
    private static readonly Dictionary<SeasonPassEventType, (string Uniform, string Flag)> seasons = new()
    {
        [SeasonPassEventType.OldMovies] = ("22252D C9CDD6 3A3E4A F5F7FA", "22252D F5F7FA 8F95A3 22252D"),
        [SeasonPassEventType.MightyJungle] = ("2C7A3A 6FCB3A 3E5F2A A8E05A", "2C7A3A A8E05A 2C7A3A 6FCB3A"),
        [SeasonPassEventType.Pajama] = ("A9C7F5 8FA6F0 6B7FE0 F5F7FA", "6B7FE0 A9C7F5 6B7FE0 A9C7F5 6B7FE0 A9C7F5"),
        [SeasonPassEventType.Ghost] = ("F8F9FF EDEFFB D5D8EE 6B3FD0", "2F2350 F8F9FF 6B3FD0"),
        [SeasonPassEventType.Arctic] = ("FFFFFF BFE9FB 35B2E6 FFFFFF", "FFFFFF 35B2E6 FFFFFF BFE9FB"),
        [SeasonPassEventType.JollyGood] = ("1F2430 B0394B 2B3140 E9B23C", "B0394B 1F2430 E9B23C 1F2430 B0394B"),
        [SeasonPassEventType.Resolution] = ("FFE04A F2673A F2673A F5F7FA", "F2673A FFE04A F5F7FA F2673A"),
        [SeasonPassEventType.Dry] = ("F0D9A0 E8C078 B9824A D9502F", "D9502F F0D9A0 E8C078 B9824A"),
        [SeasonPassEventType.DeadlySafari] = ("D9BE8C A98F5A 7A6238 5A4A30", "7A6238 D9BE8C 7A6238"),
        [SeasonPassEventType.CherryBlossom] = ("FBC4D8 F7A3C0 A8536F FFFFFF", "F7A3C0 FFF4F8 F7A3C0 FFF4F8"),
        [SeasonPassEventType.Monsoon] = ("FFD93B FFD93B 2F86C8 2F86C8", "2F86C8 FFD93B 7FC4EE 2F86C8"),
    };

    /// <summary>A season that comes again brings the same clothes with another hat and pack, and a flag with another hem.</summary>
    private static readonly string[] trims = ["", "E9B23C", "D8324A", "1FA79A", "7A4BD0", "2F3E63"];

    public static void Register() => Host.Resources.Register(CustomizationData.ResourcePath, () => DataAsset.Make<CustomizationData>(data =>
    {
        // Position 0 is the material's own picture, 1 to 7 come from the array, and the seasons
        // begin at 8. The flags below keep the same count, so both arrays should grow together.
        data.SoldierSkins = [Uniform(Host.Resources.Get<Material>(Uniforms.MaterialPath)!.Texture(Uniforms.Picture)!), .. uniforms.Select(colours => Uniform(Sew(colours)))];
        data.FlagSkins = [Cloth(Host.Resources.Get<Material>(Flag.MaterialPath)!.Texture(Flag.Picture)!), .. flags.Select(colours => Cloth(Dye(colours)))];
        // Counts how often each type has come so far, in the order of the design data. Changing
        // that order changes which edition gets which trim, and the positions too.
        var editions = new Dictionary<SeasonPassEventType, int>();
        foreach (var season in Host.Resources.Get<MetaDataStorageIdle>(PlayerGroups.DesignData)!.GetDataStorage<MetaDataStorageIdleSeasonalPassEvents>())
        {
            if (!seasons.TryGetValue(season.EventType, out var colours))
                continue;
            var edition = editions[season.EventType] = editions.GetValueOrDefault(season.EventType) + 1;
            // The first edition gets the empty trim and so its plain colours, the second gets
            // "E9B23C", and the seventh starts over with the plain ones.
            var trim = trims[(edition - 1) % trims.Length];
            // Characters 7 to 19 are shirt and trousers with the space between them. A second
            // Ghost season turns "F8F9FF EDEFFB D5D8EE 6B3FD0" into "E9B23C EDEFFB D5D8EE E9B23C".
            data.SoldierSkins = [.. data.SoldierSkins, Uniform(Sew(trim.Length == 0 ? colours.Uniform : $"{trim} {colours.Uniform[7..20]} {trim}"), season.EventId)];
            // The trim is added above and below instead of replacing a stripe, so the three
            // stripes of Ghost become five.
            data.FlagSkins = [.. data.FlagSkins, Cloth(Dye(trim.Length == 0 ? colours.Flag : $"{trim} {colours.Flag} {trim}"), season.EventId)];
        }
    }));

    /// <summary>Four cuts, each a little lighter or darker, so that a crowd isn't stamped out.</summary>
    private static Texture Sew(string colours)
    {
        var parts = colours.Split(' ');
        // There is one shade for each cut, so Uniforms.Cuts may not exceed the four values here,
        // or the loop below runs past their end.
        ReadOnlySpan<float> shades = [1, .94f, .9f, 1.05f];
        var pixels = new byte[parts.Length * Uniforms.Cuts * 4];
        // Columns are the parts and rows the cuts. With four parts, pixel 5 is column 1 and row 1:
        // the shirt's colour times .94.
        for (var i = 0; i < parts.Length * Uniforms.Cuts; i++)
            BitConverter.TryWriteBytes(pixels.AsSpan(i * 4), Colour.Hex(parts[i % parts.Length]).Times(shades[i / parts.Length]).ToBytes());
        // Without smoothing, neighbouring colours don't bleed into each other on so small a
        // picture.
        return new Texture("uniforms", parts.Length, Uniforms.Cuts, pixels) { Smooth = false };
    }

    /// <summary>
    /// One pixel for each stripe in a single column, so all stripes of a flag are equally high and
    /// more of them means narrower ones.
    /// </summary>
    private static Texture Dye(string colours)
    {
        var stripes = colours.Split(' ');
        var pixels = new byte[stripes.Length * 4];
        for (var i = 0; i < stripes.Length; i++)
            BitConverter.TryWriteBytes(pixels.AsSpan(i * 4), Colour.Hex(stripes[i]).ToBytes());
        return new Texture("flag", 1, stripes.Length, pixels);
    }

    // ---- Photos ----

    private static CustomizationData.Skin Uniform(Texture picture, string season = "") => new()
    {
        texture = picture, seasonPassId = season,
        photo = () => PhotoStudio.Take(
            new SceneObject("Uniform") { new Figure { dress = Uniforms.Cut(new(), picture, 0) }, new ShowsHisClothes() }, new(0, 1.52f, 0), 1.78f, 280, 420, Angles.Turn(6, 200)),
    };

    /// <summary>
    /// The photo is a function, so making the list builds no pole. Each call builds a new one
    /// around the same texture.
    /// </summary>
    private static CustomizationData.Skin Cloth(Texture picture, string season = "") => new()
    {
        texture = picture, seasonPassId = season, photo = () => PhotoStudio.Take(Pole(picture), new(1.3f, 2.55f, 0), 2.9f, 280, 420, Angles.Turn(4, 0)),
    };

    private static SceneObject Pole(Texture picture)
    {
        const float height = 5;
        var workshop = new Workshop(new Dress());
        var pole = new SceneObject("Flag")
        {
            workshop.Moving("Pole", static (spot, _) => Signs.Flagpole(spot, height)),
            new SceneObject("Cloth", At.Point(0, height - .1f, 0)) { new MeshRenderer { mesh = Flag.Weave(picture, 0), moves = true } },
        };
        workshop.Finish();
        return pole;
    }

    /// <summary>Arms a little out, so that the pack and the belt are seen.</summary>
    private sealed class ShowsHisClothes : Component, IPoseSource
    {
        public void WritePose(ref FigurePose pose) => pose = FigurePose.Standing with { LeftArm = new(6, 34, 24), RightArm = new(6, 34, 24), LeftLeg = new(0, 5), RightLeg = new(0, 5), Look = 6 };
    }
}
