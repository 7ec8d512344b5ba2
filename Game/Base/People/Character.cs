using Engine;
using Template;

namespace Game;

/// <summary>A soldier of the base.</summary>
public partial class Character : Component
{
    public string ClassId { get; set; } = "";

    /// <summary>The areas in which a training of his has begun.</summary>
    public List<AreaId> AreasVisited { get; } = [];
    public int AreasCompleted => AreasVisited.Count;

    /// <summary>What he earned so far; a share of it is paid once more when he leaves.</summary>
    public double graduationMoney;
}
