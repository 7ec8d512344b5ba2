using Engine;

namespace Content;

/// <summary>Hears what the clips of a vehicle have to say, beside its animator.</summary>
public sealed class News : Component
{
    public event Action? HasArrived, HasLeft;

    private void OnArrive() => HasArrived?.Invoke();

    private void OnTravelFinished() => HasArrived?.Invoke();

    private void OnLeave() => HasLeft?.Invoke();

    private void OnLaunchFinished() => HasLeft?.Invoke();

    public static News Of(SceneObject vehicle)
    {
        var news = new News();
        vehicle.Add(news);
        return news;
    }
}
