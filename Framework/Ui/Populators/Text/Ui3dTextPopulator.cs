/*
 * Setup joins the node's words to the text designed on the sign, Refresh formats them onto it, and
 * Shutdown lets them go.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Shows a text node on a sign in the world.</summary>
public class Ui3dTextPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeText? textData;
    [Needed] public WorldText? textMesh;

    /// <summary>
    /// Set only when Setup succeeds; Refresh and Shutdown count on it.
    /// </summary>
    private NodeWords words = null!;

    public override UiDataStorageNode? Node => textData;

    /// <summary>
    /// Another type of node fails at the cast.
    /// </summary>
    public override void Register(UiDataStorageNode node) => textData = (UiDataStorageNodeText)node;

    public override void Refresh() => textMesh.Live?.text = textData!.Format(words.Text);

    protected override bool Setup()
    {
        if (textData == null || textMesh == null)
            return false;
        words = NodeWords.Of(textData, textMesh.text);
        return true;
    }

    protected override void Shutdown() => words.Forget();
}
