using Engine;

namespace Halvik.Ui;

public abstract partial class UiDataStorageNode
{
    /// <summary>From each template to its copy, for one run of copying.</summary>
    public sealed class ReferenceMap
    {
        private readonly OrderedDictionary<UiDataStorageNode, UiDataStorageNode> map = [];

        /// <summary>Every copy, in the order they were made.</summary>
        public IEnumerable<UiDataStorageNode> RemappedNodes => map.Values;

        public void AddMapping(UiDataStorageNode originalNode, UiDataStorageNode remapNode) => map.Add(originalNode, remapNode);

        /// <summary>The copy of a template, or the node itself when it was not copied.</summary>
        public TNode? Remap<TNode>(TNode? originalNode) where TNode : UiDataStorageNode =>
            originalNode.Live is { } node && map.TryGetValue(node, out var copy) ? (TNode)copy : originalNode;

        public bool TryRemap<TNode>(ref TNode? originalNode) where TNode : UiDataStorageNode
        {
            if (originalNode.Live is not { } node || !map.TryGetValue(node, out var copy))
                return false;
            originalNode = (TNode)copy;
            return true;
        }
    }
}
