/*
 * Pairs a node's value with a component's own setting, so that populators can read one Value
 * without asking which of them applies. An assigned node value wins, otherwise Default shows. The
 * data events pass handlers straight on to the node's value, and AcquireDataChanged serves callers
 * that poll instead. The classes derived from ElementValue fix the value type and mostly add
 * nothing else.
 */
using System.Numerics;
using Engine;
using Halvik.Cache;
using Halvik.Localisation;

namespace Halvik.Ui;

public abstract partial class UiPopulator
{
    /// <summary>A node's value as a populator sees it: while it is not assigned, the component's own setting shows.</summary>
    public class ElementValue<TValue>(UiDataStorageNode.DataValue<TValue>? value, TValue defaultValue)
    {
        /// <summary>
        /// Starts true so that the first poll reports the default as new.
        /// </summary>
        private bool defaultChanged = true;

        public event Action<TValue, TValue>? onDefaultChanged;

        public event Action<TValue, TValue> onDataValueChanged
        {
            // In these accessors value is the handler, not the constructor's parameter. Without a
            // node value the handler is dropped silently. Otherwise the node's value holds it
            // until it is removed, so each adding needs its removal, or a destroyed populator
            // would still be called.
            add { if (DataValue is not null) DataValue.onChanged += value; }
            remove { if (DataValue is not null) DataValue.onChanged -= value; }
        }

        public event Action<TValue, TValue> onDataValueAssigned
        {
            add { if (DataValue is not null) DataValue.onAssigned += value; }
            remove { if (DataValue is not null) DataValue.onAssigned -= value; }
        }

        public event Action<TValue> onDataValueSet
        {
            add { if (DataValue is not null) DataValue.onSet += value; }
            remove { if (DataValue is not null) DataValue.onSet -= value; }
        }

        public event Action onDataValueUnset
        {
            add { if (DataValue is not null) DataValue.onUnset += value; }
            remove { if (DataValue is not null) DataValue.onUnset -= value; }
        }

        /// <summary>
        /// Has no setter, so handlers are removed from the same object they were added to.
        /// </summary>
        public UiDataStorageNode.DataValue<TValue>? DataValue { get; } = value;
        /// <summary>
        /// Setting this directly neither raises onDefaultChanged nor marks a change for polling;
        /// UpdateDefault does both.
        /// </summary>
        public TValue Default { get; set; } = defaultValue;

        public bool DataAssigned => DataValue is { Assigned: true };
        public TValue Value => DataAssigned ? DataValue!.Value : Default;

        /// <summary>
        /// Asking uses up the mark. With nothing assigned, the first call gives true and the next
        /// false, until UpdateDefault brings a different value. While data is assigned the mark for
        /// the default is left as it is.
        /// </summary>
        public bool AcquireDataChanged()
        {
            if (DataAssigned)
                return DataValue!.AcquireChanged();
            var result = defaultChanged;
            defaultChanged = false;
            return result;
        }

        /// <summary>For components whose own setting moves while the game runs.</summary>
        public void UpdateDefault(TValue newDefault)
        {
            // While data is assigned, the component shows the node's value, and taking that over
            // would lose the component's own setting.
            if (DataAssigned || EqualityComparer<TValue>.Default.Equals(Default, newDefault))
                return;
            // Raised before the change: going from 3 to 5, handlers receive 3 and 5 but still read
            // 3 from Value.
            onDefaultChanged?.Invoke(Default, newDefault);
            Default = newDefault;
            defaultChanged = true;
        }
    }

    public class BooleanValue(UiDataStorageNode.BooleanValue? value, bool defaultValue) : ElementValue<bool>(value, defaultValue);

    public class IntegerValue(UiDataStorageNode.IntegerValue? value, int defaultValue) : ElementValue<int>(value, defaultValue);

    public class FloatValue(UiDataStorageNode.FloatValue? value, float defaultValue) : ElementValue<float>(value, defaultValue);

    public class ColourValue(UiDataStorageNode.ColourValue? value, Colour defaultValue) : ElementValue<Colour>(value, defaultValue);

    public class Vector3Value(UiDataStorageNode.Vector3Value? value, Vector3 defaultValue) : ElementValue<Vector3>(value, defaultValue);

    public class StringValue(UiDataStorageNode.StringValue? value, string defaultValue) : ElementValue<string>(value, defaultValue);

    public class StringBoolPairValue(UiDataStorageNode.StringBoolPairValue? value, UiDataStorageNode.StringBoolPair defaultValue)
        : ElementValue<UiDataStorageNode.StringBoolPair>(value, defaultValue);

    public class StringIntPairValue(UiDataStorageNode.StringIntPairValue? value, UiDataStorageNode.StringIntPair defaultValue)
        : ElementValue<UiDataStorageNode.StringIntPair>(value, defaultValue);

    public class StringFloatPairValue(UiDataStorageNode.StringFloatPairValue? value, UiDataStorageNode.StringFloatPair defaultValue)
        : ElementValue<UiDataStorageNode.StringFloatPair>(value, defaultValue);

    public class RectangleValue(UiDataStorageNode.RectangleValue? value, RectArea defaultValue) : ElementValue<RectArea>(value, defaultValue);

    public class SpriteValue(UiDataStorageNode.SpriteValue? value, Sprite? defaultValue) : ElementValue<Sprite?>(value, defaultValue);

    /// <summary>
    /// Arrays are compared by reference, so UpdateDefault takes a new array with the same sprites
    /// as a change.
    /// </summary>
    public class SpriteArrayValue(UiDataStorageNode.SpriteArrayValue? value, Sprite[] defaultValue) : ElementValue<Sprite[]>(value, defaultValue);

    public class TextureValue(UiDataStorageNode.TextureValue? value, Texture? defaultValue) : ElementValue<Texture?>(value, defaultValue);

    public class VideoClipValue(UiDataStorageNode.VideoClipValue? value, VideoClip? defaultValue) : ElementValue<VideoClip?>(value, defaultValue);

    public class MaterialValue(UiDataStorageNode.MaterialValue? value, Material? defaultValue) : ElementValue<Material?>(value, defaultValue);

    public class PrefabValue(UiDataStorageNode.PrefabValue? value, SceneObject? defaultValue) : ElementValue<SceneObject?>(value, defaultValue);

    public class RectTransformValue(UiDataStorageNode.RectTransformValue? value, BoxTransform? defaultValue) : ElementValue<BoxTransform?>(value, defaultValue);

    /// <summary>
    /// Takes a plain transform as fallback and wraps it, because the node's value is of the wrapper
    /// type.
    /// </summary>
    public class RectTransformChildValue(UiDataStorageNode.RectTransformChildValue? value, BoxTransform? defaultValue)
        : ElementValue<UiDataStorageNode.RectTransformChild>(value, new UiDataStorageNode.RectTransformChild(defaultValue));

    public class FontValue(UiDataStorageNode.DataValue<Weight>? value, Weight defaultValue) : ElementValue<Weight>(value, defaultValue);

    public class CacheUrlValue(UiDataStorageNode.DataValue<CacheUrl>? value, CacheUrl defaultValue) : ElementValue<CacheUrl>(value, defaultValue);

    public class EnumerationValue<TEnumeration>(UiDataStorageNode.EnumerationValue<TEnumeration>? value, TEnumeration defaultValue)
        : ElementValue<TEnumeration>(value, defaultValue) where TEnumeration : struct, Enum;

    public class LocalisationValue : ElementValue<LocalisationString>
    {
        /// <summary>The component's own text counts as a key.</summary>
        public LocalisationValue(UiDataStorageNode.LocalisationValue? value, string defaultValue) : base(value, new LocalisationString(defaultValue))
        {
            // The fallback text is built in the base call, so it can get the node's converter only
            // here. Without a node value or converter it stays uninitialised.
            if (value?.Converter is { } converter)
                Default.Initialise(converter);
        }
    }
}
