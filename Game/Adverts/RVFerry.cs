namespace Game.Demo;

/// <summary>The ferry that brings a crowd of recruits.</summary>
public class RVFerry : RVVehicle
{
    public void Restart()
    {
    }
}
