/*
 * Finds an element by its id and eases the scroll view to it. Select stores the locator and
 * registers OnUpdate, which recomputes the target from the locator's position each time until
 * EaseTo says it is reached, or a drag cancels it. The first update after creation only sets
 * ready; until then Select returns false and the caller has to ask again.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Scrolls to an element by its name: one of its own locators, or an element of a list.</summary>
public class ScrollViewSelector : HostBehaviour
{
    private const float PositionDifferenceEpsilon = 5e-5f;

    [Needed] public ScrollRect scrollRect = null!;
    [Needed] public BoxTransform content = null!;
    public ScrollViewLocator[] locatorList = [];
    public UiLocatorContainerPopulator[] locatorContainerList = [];

    /// <summary>The part of the way that is left after a second; 0 jumps.</summary>
    public float smoothing;

    private readonly Dictionary<string, IUiLocator> locatorMap = [];
    private IUiLocator? currentLocator;
    private bool ready;

    public bool Cancelled { get; private set; }
    public bool Finished { get; private set; }

    /// <summary>Tells whether the view can scroll yet, not whether anything has that name.</summary>
    public bool Select(string id)
    {
        if (!ready)
            return false;
        currentLocator = Find(id);
        // If an update is already running, the new locator simply replaces its target. An unknown
        // id ends that update too, as it then finds no locator.
        if (currentLocator.Live is not null && !IsRegisteredForUpdate(UpdateType.Update))
        {
            Cancelled = Finished = false;
            RegisterForUpdate(UpdateType.Update);
        }
        return true;
    }

    public void SetNormalizedPosition(Vector2 position) => scrollRect.NormalisedPosition = position;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Add throws on a repeated key, so the ids in locatorList must differ.
        foreach (var locator in locatorList)
            locatorMap.Add(locator.locatorId, locator);
        RegisterForUpdate(UpdateType.Update);
    }

    protected override UpdateState OnUpdate()
    {
        if (!ready)
        {
            ready = true;
            return UpdateState.Finished;
        }
        if (scrollRect.Dragging)
        {
            Cancelled = true;
            return UpdateState.Finished;
        }
        // It may have been removed on the way.
        if (currentLocator.Live is not { } locator)
            return UpdateState.Finished;
        // Stays registered and waits until the element becomes active.
        if (!locator.Active)
            return UpdateState.Updating;
        var view = scrollRect.View.Size;
        var hidden = content.Size - view;
        // Example for the height: content 300 high from -300, view 100, locator at -100. The way
        // is -100 - 100 + 300 = 100 of 200 hidden, so the target is .5 and the locator stands at
        // the view's top edge.
        var way = locator.Position - view - content.Area.Minimum;
        var target = Vector2.Clamp(new Vector2(hidden.X > 0 ? way.X / hidden.X : 0, hidden.Y > 0 ? way.Y / hidden.Y : 0), Vector2.Zero, Vector2.One);
        if (!scrollRect.EaseTo(target, smoothing, PositionDifferenceEpsilon))
            return UpdateState.Updating;
        Finished = true;
        return UpdateState.Finished;
    }

    /// <summary>
    /// Its own locators win over the lists, and among the lists the first match in array order. The
    /// lists are asked anew on each call.
    /// </summary>
    private IUiLocator? Find(string id)
    {
        if (locatorMap.TryGetValue(id, out var own))
            return own;
        foreach (var container in locatorContainerList)
        {
            if (container.GetLocators().TryGetValue(id, out var listed))
                return listed;
        }
        return null;
    }
}

/// <summary>A place in a scroll view's content that can be scrolled to.</summary>
public class ScrollViewLocator : HostBehaviour, IUiLocator
{
    public string locatorId = "";
    public bool overridePivot;
    public Vector2 pivot = new(.5f);

    public string Id => locatorId;
    public BoxTransform RectTransform => (BoxTransform)Transform;
    public bool Active => ActiveAndEnabled;

    /// <summary>
    /// Relative to the parent, and read by the selector as a place within the content. With
    /// overridePivot, the chosen point of the box is used instead of its origin.
    /// </summary>
    public Vector2 Position =>
        new Vector2(Transform.LocalPosition.X, Transform.LocalPosition.Y) + (overridePivot ? RectTransform.Area.At(pivot) : Vector2.Zero);
}
