using System.Collections;
using Engine;
using Halvik.Utilities.Adverts;

namespace Template;

/// <summary>Fades in, lets the device ask whether the player may be tracked, and fades out again.</summary>
public class TrackingRequest : Component
{
    [Needed] public CanvasGroup canvasGroup = null!;
    public float fadeDuration = .2f;
    public AdvertManager? manager;

    /// <summary>One frame as long as the whole fade counts as none, or nobody would see it.</summary>
    private float DeltaTime => Host.Clock.UnscaledDelta < fadeDuration ? (float)Host.Clock.UnscaledDelta : 0;

    public void Initialise(AdvertManager advertManager) => manager = advertManager;

    public void Activate(Action? onComplete) => Run(Ask(onComplete));

    private IEnumerator Ask(Action? onComplete)
    {
        for (var timer = 0f; timer < fadeDuration;)
        {
            timer = Math.Min(timer + DeltaTime, fadeDuration);
            canvasGroup.alpha = timer / fadeDuration;
            yield return null;
        }
        if (!manager!.RequestTracking(GoOn))
            GoOn();

        void GoOn() => Run(Leave(onComplete));
    }

    private IEnumerator Leave(Action? onComplete)
    {
        for (var timer = fadeDuration; timer > 0;)
        {
            timer = Math.Max(timer - DeltaTime, 0);
            canvasGroup.alpha = timer / fadeDuration;
            yield return null;
        }
        onComplete?.Invoke();
        Object.Destroy();
    }
}
