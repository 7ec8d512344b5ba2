/*
 * Watches whether an object is active and, when it turns active during the tutorial, shrinks the
 * visible buttons below it and pops them up one at a time with a sound.
 */
using System.Collections;
using Engine;
using Game;
using Halvik.Ui;

namespace Content;

/// <summary>At the end of his first lesson a player gets the tiles one after another.</summary>
public sealed class TilesArrive : Component
{
    private const double Apart = .8, Pops = .3;

    [Needed] public SceneObject seen = null!;

    /// <summary>
    /// Starts as true, so tiles that are there from the beginning don't count as arriving.
    /// </summary>
    private bool wasSeen = true;

    protected override void LateFrameHook()
    {
        if (seen.Active == wasSeen)
            return;
        wasSeen = seen.Active;
        if (wasSeen && TutorialController.active)
            Run(OneByOne(seen));
    }

    public static IEnumerator OneByOne(SceneObject place)
    {
        var tiles = place.GetAllBelow<HalvikButton>().FindAll(static button => CanvasGroup.AlphaOf(button.Object) > 0).ConvertAll(static button => button.Transform);
        // All shrink before the first wait; otherwise the later ones would stand at full size
        // until their turn.
        foreach (var tile in tiles)
            tile.LocalScale = new(.01f, .01f, 1);
        foreach (var tile in tiles)
        {
            Host.Audio.Play("ui-popup-in", SoundGroups.Interface, .3);
            Tween.Scale(tile, 1, Pops).With(Ease.BackOut).InRealTime();
            yield return Wait.Real(Apart);
        }
    }
}
