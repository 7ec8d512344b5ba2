namespace Halvik;

public abstract class PushNotificationManager : Manager
{
    public abstract void Initialise();
}
