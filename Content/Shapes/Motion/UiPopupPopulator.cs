using Halvik.Ui;

namespace Content;

/// <summary>Shows and hides a popup by its node, with the popup's own motion.</summary>
public class UiPopupPopulator : UiEnablePopulator
{
    [Engine.Needed] public PopupMotion motion = null!;

    public override void Refresh()
    {
        // Until somebody decides, it stays as it was designed.
        if (!enableData!.enabledSelf.Assigned)
            return;
        if (enableGameObject!.Active == enableData.enabledSelf.Value)
        {
            // It was on its way out when it was wanted again.
            if (enableGameObject.Active)
                motion.Come();
            return;
        }
        if (enableGameObject.Active)
            motion.Leave();
        else
            enableGameObject.Active = true;
    }
}
