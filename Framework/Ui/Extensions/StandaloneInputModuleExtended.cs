using Engine;

namespace Halvik.Ui;

/// <summary>Also notices valid taps: down and up on the same element, or on the same button.</summary>
public class StandaloneInputModuleExtended : PointerModule
{
    private const string InvisibleUiTag = "InvisibleUI";

    private readonly List<TouchUiInteractionInfo> uiInteractionTouches = [];

    public event Action<TouchedObjectInfo>? validTapOnUiObjectEvent;

    /// <summary>What lay under the pointer, and the button it belongs to.</summary>
    public readonly record struct TouchedObjectInfo(SceneObject? touchedObject, SceneObject? relatedPressableObject)
    {
        public bool HasObject => touchedObject != null;
        public bool IsPressable => relatedPressableObject != null;

        /// <summary>The button if there is one, so that a tap on its label counts for it.</summary>
        public SceneObject? Target => relatedPressableObject.Live ?? touchedObject.Live;
    }

    public readonly record struct TouchUiInteractionInfo(TouchedObjectInfo OnTouchDownUiObject, int touchId);

    public override void Process()
    {
        // The left mouse button is finger 0 already, so touches are all there is.
        for (var i = 0; i < Host.Input.Touches.Count; i++)
        {
            var touch = Host.Input.Touches[i];
            if (touch.ForWorld)
                continue;
            if (touch.Phase == TouchPhase.Began)
                OnTouchDown(PointerOf(touch));
            else if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
                OnTouchUp(PointerOf(touch));
        }
        base.Process();
    }

    public static bool GetHasTouchedAndLiftedOnSameUiObject(TouchedObjectInfo down, TouchedObjectInfo up)
    {
        if (!down.HasObject)
            return false;
        return down.touchedObject == up.touchedObject || down.IsPressable && down.relatedPressableObject == up.relatedPressableObject;
    }

    protected static TouchedObjectInfo GetPressedObjectInfo(Pointer pointer)
    {
        var touched = pointer.Hit.Object;
        return new TouchedObjectInfo(touched, touched.Live?.GetAbove<PressButton>().Live?.Object);
    }

    private void OnTouchDown(Pointer pointer) => uiInteractionTouches.Add(new TouchUiInteractionInfo(GetPressedObjectInfo(pointer), pointer.Id));

    private void OnTouchUp(Pointer pointer)
    {
        var place = uiInteractionTouches.FindIndex(touch => touch.touchId == pointer.Id);
        if (place < 0)
            return;
        var down = uiInteractionTouches[place].OnTouchDownUiObject;
        uiInteractionTouches.RemoveAt(place);
        var up = GetPressedObjectInfo(pointer);
        if (GetHasTouchedAndLiftedOnSameUiObject(down, up) && up.touchedObject.Live?.Tag != InvisibleUiTag)
            validTapOnUiObjectEvent?.Invoke(up);
    }
}
