namespace Game;

/// <summary>Says what a video brings.</summary>
public class VideoRewardPopup : GameMenu
{
    public void Show(AdPowerUp adPowerUp)
    {
    }
}
