using Engine;

namespace Content;

/// <summary>Marks a tile that a new player doesn't have until its lesson is given.</summary>
public sealed class NewTile : Component
{
    [Needed] public string lesson = "";

    /// <summary>Where it will stand there is a free place.</summary>
    public bool HasRoom { get; set; }
}
