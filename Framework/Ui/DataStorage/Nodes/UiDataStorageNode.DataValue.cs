using Engine;

namespace Halvik.Ui;

public abstract partial class UiDataStorageNode
{
    public interface IDataValue
    {
        bool Assigned { get; }
        void RemapReference(ReferenceMap referenceMap);
        bool AcquireChanged();
    }

    /// <summary>
    /// One value of a node. What the game sets comes first, then a shared value node, then the designer's constant.
    /// The order of its events is a contract: assigned, changed, set.
    /// </summary>
    public abstract class DataValue<T> : IDataValue, IRecord
    {
        private protected T? currentValue;
        private bool currentValueSet;
        [Stored] private protected T? constantValue;
        [Stored] private bool constantValueSet;
        private bool changed = true;

        public event Action<T, T>? onAssigned;
        public event Action<T, T>? onChanged;
        public event Action<T>? onSet;
        public event Action? onUnset;

        protected abstract UiDataStorageNodeValue<T>? Reference { get; }

        public abstract void RemapReference(ReferenceMap referenceMap);

        /// <summary>The designer's value, written where the node is made.</summary>
        public T Constant
        {
            get => constantValue!;
            init => SetConstant(value);
        }

        public virtual bool Assigned => currentValueSet || constantValueSet || Reference.Live is { Assigned: true };

        public virtual T Value
        {
            get
            {
                if (currentValueSet)
                    return currentValue!;
                if (Reference.Live is { Assigned: true } reference)
                    return reference.AssignedValue;
                return constantValueSet ? constantValue! : throw new InvalidOperationException(
                    "Value has not been set. Either use the element's default value or check the value of 'Assigned' to see is a value is set");
            }
            set => Write(value);
        }

        public virtual bool AcquireChanged()
        {
            var result = changed;
            changed = false;
            return result;
        }

        /// <summary>Removes what the game has set, so that the reference or the constant shows again.</summary>
        public void Unset()
        {
            if (!currentValueSet)
                return;
            Assign(default!);
            currentValueSet = false;
            onUnset?.Invoke();
        }

        internal void SetConstant(T value)
        {
            constantValue = value;
            constantValueSet = true;
        }

        private protected void Write(T value)
        {
            var wasSet = currentValueSet;
            currentValueSet = true;
            Assign(value);
            if (!wasSet)
                onSet?.Invoke(value);
        }

        private void Assign(T value)
        {
            var previous = currentValue!;
            currentValue = value;
            onAssigned?.Invoke(previous, value);
            // A listener may have written again: what counts is the value held now.
            if (EqualityComparer<T>.Default.Equals(previous, currentValue))
                return;
            changed = true;
            onChanged?.Invoke(previous, currentValue!);
        }
    }

    public interface IShaderName
    {
        string ShaderName { get; }
    }

    /// <summary>A value that drives a named property of a material.</summary>
    public abstract class ShaderValue<T> : DataValue<T>, IShaderName
    {
        public string shaderName = "";

        public string ShaderName => shaderName;
    }

    /// <summary>Refers to a shared node, as <see cref="ReferringValue{T, TNode}"/> does.</summary>
    public abstract class ShaderValue<T, TNode> : ShaderValue<T> where TNode : UiDataStorageNodeValue<T>
    {
        public TNode? referenceValue;

        protected override UiDataStorageNodeValue<T>? Reference => referenceValue;
        public override void RemapReference(ReferenceMap referenceMap) => referenceMap.TryRemap(ref referenceValue);
    }

    public abstract class EnumerationValue<T> : DataValue<T> where T : struct, Enum;

    /// <inheritdoc cref="ShaderValue{T, TNode}"/>
    public abstract class EnumerationValue<T, TNode> : EnumerationValue<T> where T : struct, Enum where TNode : UiDataStorageNodeValue<T>
    {
        public TNode? referenceValue;

        protected override UiDataStorageNodeValue<T>? Reference => referenceValue;
        public override void RemapReference(ReferenceMap referenceMap) => referenceMap.TryRemap(ref referenceValue);
    }

    /// <summary>The usual value: its reference is a shared node of one kind.</summary>
    public abstract class ReferringValue<T, TNode> : DataValue<T> where TNode : UiDataStorageNodeValue<T>
    {
        public TNode? referenceValue;

        protected override UiDataStorageNodeValue<T>? Reference => referenceValue;
        public override void RemapReference(ReferenceMap referenceMap) => referenceMap.TryRemap(ref referenceValue);
    }
}
