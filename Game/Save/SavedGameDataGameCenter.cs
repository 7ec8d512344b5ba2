namespace Game;

/// <summary>A save that another device has left in the cloud.</summary>
public record SavedGameDataGameCenter
{
    public string deviceName = "";
    public string name = "";
    public double modificationDate;
}
