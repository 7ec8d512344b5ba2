/*
 * Compares whether the selector's current state is among the listed ones with what was last
 * applied, and acts only when that differs, so a change between two listed states leaves the
 * ground alone.
 */
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>A ground that stays while one page follows another on it.</summary>
public class Backdrop : UiSelectorPopulator
{
    [Needed] public ScreenMotion? ground;
    public string[] states = [];

    private bool shows;

    public override void Refresh()
    {
        if (shows == states.Contains(selectorData!.CurrentStateString))
            return;
        shows = !shows;
        if (!shows)
            ground!.Leave();
        else if (ground!.Object.Active)
            ground.Come();
        else
            ground.Object.Active = true;
    }
}
