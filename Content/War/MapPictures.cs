using System.Globalization;
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>The baked pieces of the world map: where each lies, and the shores that fingers hit. Read when the map is first needed.</summary>
public sealed class MapPictures
{
    private const float PixelsPerUnit = 1.5f;

    /// <summary>The picture of the numbers needs no more detail than a finger.</summary>
    private const int UnitsPerCode = 2;

    /// <summary>The cliff that is drawn below each shore belongs to its island.</summary>
    private const int Cliff = 28;

    private static readonly Lazy<MapPictures> read = new(static () => new MapPictures(Sprite.BakedFolder));

    private readonly Dictionary<string, Piece> pieces = [];
    private readonly Dictionary<int, Vector2[]> shores = [];

    public static readonly Vector2 Size = new(2000, 1110);

    /// <summary>A picture and its place on the map, from the upper left corner.</summary>
    public readonly record struct Piece(Sprite Sprite, Vector2 Corner)
    {
        public Vector2 Size => Sprite.Size;
        public Rect Place => Rect.TopLeft(Corner.X, Corner.Y, Size.X, Size.Y);
    }

    private MapPictures(string folder)
    {
        Sea = Load("map-sea");
        Codes = new Texture("regions", 1, 1);
        var page = new SpritePage("map", Load("map"));
        foreach (var line in File.ReadLines(Path.Combine(folder, "map.txt")))
        {
            var words = line.Split(' ');
            switch (words[0])
            {
                case "picture":
                    var numbers = Numbers(words, 2);
                    pieces[words[1]] = new Piece(new Sprite(words[1], page, new RectArea(numbers[0], numbers[1], numbers[2], numbers[3]), PixelsPerUnit), new Vector2(numbers[4], numbers[5]));
                    break;
                case "shore":
                    shores[int.Parse(words[1], CultureInfo.InvariantCulture)] = Points(words, 2);
                    break;
                case "route":
                    Route = Points(words, 1);
                    break;
            }
        }
        Codes = DrawCodes();

        Texture Load(string name) => PngReader.ReadTexture(File.ReadAllBytes(Path.Combine(folder, name + ".png")), name, 4096);
    }

    public static MapPictures Here => read.Value;

    public Texture Sea { get; }

    /// <summary>The number of each region as its red, and 0 at sea.</summary>
    public Texture Codes { get; }

    /// <summary>The dots of the way from region to region.</summary>
    public Vector2[] Route { get; } = [];

    public IEnumerable<int> Regions => shores.Keys;
    public IReadOnlyList<Vector2> Shore(int region) => shores[region];

    /// <summary>The region that a mission is called after, or 0.</summary>
    public int RegionOf(string missionId) => shores.Keys.FirstOrDefault(region => WorldRegion.IdOf(region) == missionId);

    public Piece this[string name] => pieces[name];
    public Piece Of(string kind, int region) => pieces[$"{kind}-{region:00}"];

    private static float[] Numbers(string[] words, int first) => [.. words.Skip(first).Select(word => float.Parse(word, CultureInfo.InvariantCulture))];

    private static Vector2[] Points(string[] words, int first) => [.. Numbers(words, first).Chunk(2).Select(pair => new Vector2(pair[0], pair[1]))];

    /// <summary>Fills each shore row by row, between the points where it crosses the row, and the cliff below it. Then the landmarks, which rise over other islands' sea.</summary>
    private Texture DrawCodes()
    {
        int width = (int)Size.X / UnitsPerCode, height = (int)Size.Y / UnitsPerCode;
        var pixels = new byte[width * height * 4];
        var crossings = new List<float>();
        foreach (var (region, shore) in shores)
        {
            for (var y = 0; y < height; y++)
            {
                var row = (y + .5f) * UnitsPerCode;
                crossings.Clear();
                for (var i = 0; i < shore.Length; i++)
                {
                    var (from, to) = (shore[i], shore[(i + 1) % shore.Length]);
                    if (from.Y <= row != to.Y <= row)
                        crossings.Add(from.X + (row - from.Y) / (to.Y - from.Y) * (to.X - from.X));
                }
                crossings.Sort();
                for (var i = 0; i + 1 < crossings.Count; i += 2)
                {
                    for (var x = Math.Max((int)(crossings[i] / UnitsPerCode), 0); x < Math.Min((int)(crossings[i + 1] / UnitsPerCode), width); x++)
                    {
                        for (var down = y; down < Math.Min(y + Cliff / UnitsPerCode, height); down++)
                            pixels[(down * width + x) * 4] = (byte)region;
                    }
                }
            }
        }
        foreach (var region in shores.Keys)
        {
            var landmark = Of("landmark", region);
            var (from, to) = (landmark.Corner / UnitsPerCode, Vector2.Min((landmark.Corner + landmark.Size) / UnitsPerCode, new(width, height)));
            for (var y = (int)from.Y; y < (int)to.Y; y++)
            {
                for (var x = (int)from.X; x < (int)to.X; x++)
                {
                    if (pixels[(y * width + x) * 4] == 0)
                        pixels[(y * width + x) * 4] = (byte)region;
                }
            }
        }
        return new Texture("regions", width, height, pixels) { Smooth = false };
    }
}
