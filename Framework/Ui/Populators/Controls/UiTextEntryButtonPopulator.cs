/*
 * Lets its public fields decide how the text is asked for, and keeps an entered text just as it
 * came.
 */
using Engine;

namespace Halvik.Ui;

public class UiTextEntryButtonPopulator : UiTextEntryButtonPopulatorBase
{
    public bool multiline;

    /// <summary>0 means no limit.</summary>
    public int characterLimit;
    public TextContent keyboardType;

    protected override bool Multiline => multiline;
    protected override int CharacterLimit => characterLimit;
    protected override TextContent KeyboardType => keyboardType;
    public override string CurrentText { get; protected set; } = "";
}
