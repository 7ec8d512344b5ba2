using Halvik;
using Halvik.Ui;

namespace Template;

public partial class TemplateUiManager
{
    /// <summary>What a panel is handed when it opens.</summary>
    public interface IPanelData;

    /// <summary>A panel that is hidden instead of unloaded.</summary>
    public new abstract class Panel(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList)
        : UiManager.Panel(scene, data, secondaryDataList)
    {
        /// <summary>The flag says whether it will be used again.</summary>
        public event Action<bool>? HasClosed;

        public abstract void Setup(bool recycled, BaseTemplateGameManager gameManager);

        public virtual void OnClose(bool recycle) => HasClosed?.Invoke(recycle);

        public virtual void OnEditorDestroy()
        {
        }
    }

    public abstract class Panel<TData>(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList)
        : Panel(scene, data, secondaryDataList) where TData : IPanelData
    {
        public sealed override void Setup(bool recycled, BaseTemplateGameManager gameManager) => throw new InvalidOperationException("This method must not be called");

        public abstract void Setup(bool recycled, BaseTemplateGameManager gameManager, TData data);
    }
}
