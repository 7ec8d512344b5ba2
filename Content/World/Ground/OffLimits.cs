namespace Content;

/// <summary>
/// Where nobody walks: sea, woods, roadway, hills. Together with walls and fences it leaves one connected ground
/// from the bus stop and the ferry through the gates to the lots, the west side, the parade ground and the jetties.
/// </summary>
public static class OffLimits
{
    /// <summary>All walkable places lie inside; beyond it there is no ground at all.</summary>
    public static readonly Field Ground = new("Walkable ground", -72, -40, 82, 96);

    public static readonly Field[] Fields =
    [
        new("Roadway", -72, -40, 82, -38.1f),
        new("Hill in the west", -72, -35.2f, -41, -19.2f),
        new("Hill in the east", 40.4f, -35.6f, 62, -33),
        new("Lawn by the road", 1, -35.8f, 40.4f, -33),
        new("Lawn behind the yard", 1.2f, -28.9f, 51, -23.4f),
        new("Woods in the west", -72, -19.2f, -68.5f, 96),
        new("Woods behind the special forces", -68.5f, 48, -51.2f, 96),
        new("Corner in the north-west", -51.2f, 61, -44.2f, 96),
        new("Woods behind the statues", -44.2f, 69, -1.8f, 96),
        new("Woods in the north", -1.8f, 61, 49.4f, 96),
        new("West of the marching road", 49.4f, 61, 50.4f, 96),
        new("East of the marching road", 59.6f, 72.4f, 82, 96),
        new("Shore at the harbour house", 69.8f, 62, 82, 72.4f),
        new("Beach", 51.3f, -28.9f, 82, 12),
        // Who comes with the ferry walks out of its cabin and over the deck.
        new("Sea off the ferry landing", 69, -35.6f, 82, -28.9f),
        new("Sea beside the ferry", 61, -35.6f, 69, -32.4f),
        new("Sea before the ferry", 61, -29.6f, 69, -28.9f),
        new("Water before jetty 1", 62.7f, 12, 82, 22.7f),
        new("Water before jetty 2", 62.7f, 25.3f, 82, 32.7f),
        new("Water before jetty 3", 62.7f, 35.3f, 82, 42.7f),
        new("Water before jetty 4", 62.7f, 45.3f, 82, 52.7f),
        new("Water behind jetty 4", 62.7f, 55.3f, 82, 62),
        new("Sea", 79.6f, 12, 82, 62),
    ];
}
