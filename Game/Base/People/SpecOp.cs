namespace Game;

/// <summary>One of the special forces, on his way to their house or off duty around it.</summary>
public class SpecOp : Character
{
    protected override bool IsSoldier => false;
}
