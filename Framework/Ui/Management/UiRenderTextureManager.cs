namespace Halvik.Ui;

/// <summary>Draws things of the world into pictures for panels.</summary>
public class UiRenderTextureManager : Manager;
