/*
 * Builds the lawn from the plan's "Statue" places, pairing place i with theme i of SeasonThemes.
 * Each place gets a base, an inactive figure and a touch box, and the last two go into the statue
 * list by season. One SeasonalPassStatues is shared by the drops, bubble, dust and fanfare, which
 * is how they hear of the same arrivals.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The lawn behind the lots: a stone base for each season's statue, and the statues that were earned.</summary>
public static class SeasonStatues
{
    public static SceneObject Build(GroundPlan plan, Workshop workshop)
    {
        var statues = new SeasonalPassStatues();
        var lawn = new SceneObject("Statues") { workshop.Still(Furniture.StatueLawn) };
        var list = new List<SeasonalPassStatues.Statue>();
        foreach (var (i, place) in plan.Row("Statue").Index())
        {
            // The plan may not have more places than there are themes, or this index throws.
            var (season, _, model) = SeasonThemes.All[i];
            lawn.Add(new SceneObject(place.Name, At.Point(place.Position, place.Yaw))
            {
                workshop.Still($"Statue base {i % 3}", (spot, dress) => Signs.StatueBase(spot, dress, i % 3 * 2)), new BoxCollider { size = new(1.9f, 1, 1.9f), blocksWay = true },
                // Their faces turn to the view.
                new SceneObject($"{season}", At.Point(0, .9f, 0, 45 - place.Yaw), active: false)
                {
                    workshop.Moving($"Statue {season}", (spot, _) => model(spot)), new StatueDrop { statues = statues },
                }.As(out var figure),
                new SceneObject("Touch", At.Point(0, 1.8f, 0)) { new BoxCollider { size = new(2.2f, 3.6f, 2.2f) }.As(out var touch) }.On(Layers.Statues),
            });
            // The figure must stay a direct child of its base, since the bubble and the dust take
            // their position from its parent.
            list.Add(new() { id = season, @object = figure, collider = touch });
        }
        statues.statueList = [.. list];
        lawn.Add(statues);
        lawn.Add(StatueBubble.Build(statues));
        lawn.Add(StatueDust.Build(statues));
        lawn.Add(new SeasonFanfare { statues = statues });
        return lawn;
    }
}
