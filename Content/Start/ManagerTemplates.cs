/*
 * Registers a factory for the object that holds the interface sounds. Its UiSoundManager pairs
 * each kind of button sound listed with the name of a clip, so a new kind needs an entry of its
 * own here.
 */
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>What is designed into managers. A manager without a template here begins empty.</summary>
public static class ManagerTemplates
{
    public static void Register() => Host.Resources.Register("Managers/Interface sounds", () => new SceneObject("Interface sounds")
    {
        new UiSoundManager
        {
            buttonSoundList =
            [
                new() { sound = UiSoundManager.ButtonSound.Click, clip = "ui-click" },
                new() { sound = UiSoundManager.ButtonSound.Tap, clip = "ui-tap" },
                new() { sound = UiSoundManager.ButtonSound.Open, clip = "ui-open" },
                new() { sound = UiSoundManager.ButtonSound.Close, clip = "ui-close" },
            ],
        },
    });
}
