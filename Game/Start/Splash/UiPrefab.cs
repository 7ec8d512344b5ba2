/*
 * Base for pieces of interface whose parts are switched and filled directly. An Element wraps a
 * scene object and runs Activate or Deactivate when its state changes, while Message adds texts
 * that go through the owner's Localise. Missing objects and labels are skipped silently.
 */
using Engine;

namespace Template;

/// <summary>A piece of interface that stands on its own, without panels and nodes.</summary>
public abstract class UiPrefab : Component
{
    public abstract string Localise(string key, IReadOnlyDictionary<string, string>? substitutionMap);

    public interface IElement
    {
        bool SetActive(bool active);
    }

    /// <summary>A part that can be shown and hidden.</summary>
    public class Element : IElement, IRecord
    {
        public UiPrefab? owner;
        public SceneObject? gameObject;

        public bool Active => gameObject.Live is { Active: true };

        /// <summary>Says whether that changed anything.</summary>
        public virtual bool SetActive(bool active)
        {
            // With no live object, or with the state already as asked, no hook runs.
            if (gameObject.Live is not { } shown || shown.Active == active)
                return false;
            // Set before the hooks, so an override of them works on an object already switched.
            shown.Active = active;
            if (active)
                Activate();
            else
                Deactivate();
            return true;
        }

        /// <summary>
        /// Without a live owner the key itself comes back and is shown.
        /// </summary>
        public string Localise(string key, IReadOnlyDictionary<string, string>? substitutionMap) => owner.Live?.Localise(key, substitutionMap) ?? key;

        protected virtual void Activate()
        {
        }

        protected virtual void Deactivate()
        {
        }
    }

    /// <summary>A text with one button below it.</summary>
    public class Message : Element
    {
        public PressButton? button;
        public Label? text;
        public Label? buttonText;

        public void SetText(string message, string buttonLabel, IReadOnlyDictionary<string, string>? substitutionMap)
        {
            if (text.Live is { } words)
                words.text = Localise(message, substitutionMap);
            if (buttonText.Live is { } label)
                label.text = Localise(buttonLabel, substitutionMap);
        }
    }
}
