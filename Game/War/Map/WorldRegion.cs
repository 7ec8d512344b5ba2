using Engine;

namespace Game;

/// <summary>A region of the map: its land takes the colour of its mission, and a flag stands where one can be started.</summary>
public class WorldRegion : Component
{
    private const string Prefix = "region_";

    /// <summary>So many are drawn on the map.</summary>
    public const int Count = 20;

    [Needed] public Graphic? region, marker;

    /// <summary>Named like its mission.</summary>
    public string ID => Prefix + Object.Name;

    public Colour Colour => region!.colour;

    /// <summary>Whoever decorates the region follows.</summary>
    public event Action? HasChanged;

    public static string IdOf(int code) => $"{Prefix}{code:00}";

    public void SetColour(Colour colour)
    {
        region!.colour = colour;
        HasChanged?.Invoke();
    }

    public void SetMarkerVisible(bool visible) => marker!.Object.Active = visible;
}
