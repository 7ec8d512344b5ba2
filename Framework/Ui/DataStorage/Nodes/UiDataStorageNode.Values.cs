/*
 * Declares the concrete values that nodes hold as fields, each tying a data type to the shared
 * node class it may refer to. Most inherit everything from DataValue: what the game sets wins,
 * then the reference, then the constant. LocalisationValue differs, because it owns a mutable
 * string object and has to be given a converter through Initialise before its texts can be
 * translated. The small records here are the compound data that some of these values carry.
 */
using System.Numerics;
using Engine;
using Halvik.Cache;
using Halvik.Localisation;

namespace Halvik.Ui;

public abstract partial class UiDataStorageNode
{
    public class BooleanValue : ReferringValue<bool, UiDataStorageNodeBooleanValue>;

    public class IntegerValue : ReferringValue<int, UiDataStorageNodeIntegerValue>;

    public class FloatValue : ReferringValue<float, UiDataStorageNodeFloatValue>;

    public class ColourValue : ReferringValue<Colour, UiDataStorageNodeColourValue>;

    /// <summary>
    /// Carries, besides the colour, the shaderName of the material property it drives.
    /// </summary>
    public class ColourShaderValue : ShaderValue<Colour, UiDataStorageNodeColourValue>;

    public class FloatShaderValue : ShaderValue<float, UiDataStorageNodeFloatValue>;

    public class Vector3Value : ReferringValue<Vector3, UiDataStorageNodeVector3Value>;

    public class StringValue : ReferringValue<string, UiDataStorageNodeStringValue>
    {
        /// <summary>
        /// Empty is not unset: the empty text counts as set by the game and hides the reference and
        /// the constant until Unset is called.
        /// </summary>
        public void SetEmpty() => Value = "";
    }

    /// <summary>Names a parameter of an animator and the value to give it.</summary>
    public readonly record struct StringBoolPair(string Key, bool Value);

    public readonly record struct StringIntPair(string Key, int Value);

    public readonly record struct StringFloatPair(string Key, float Value);

    public class StringBoolPairValue : ReferringValue<StringBoolPair, UiDataStorageNodeStringBoolPairValue>
    {
        /// <summary>
        /// The default pair has a null Key, not an empty one, and still counts as set.
        /// </summary>
        public void SetEmpty() => Value = default;
    }

    public class StringIntPairValue : ReferringValue<StringIntPair, UiDataStorageNodeStringIntPairValue>
    {
        public void SetEmpty() => Value = default;
    }

    public class StringFloatPairValue : ReferringValue<StringFloatPair, UiDataStorageNodeStringFloatPairValue>
    {
        public void SetEmpty() => Value = default;
    }

    public class RectangleValue : ReferringValue<RectArea, UiDataStorageNodeRectangleValue>;

    /// <summary>
    /// Setting null is a real assignment: Assigned turns true and Value returns null, even if the
    /// reference holds a sprite. Call Unset to let the reference show again.
    /// </summary>
    public class SpriteValue : ReferringValue<Sprite?, UiDataStorageNodeSpriteValue>;

    public class SpriteArrayValue : ReferringValue<Sprite[], UiDataStorageNodeSpriteArrayValue>;

    public class TextureValue : ReferringValue<Texture?, UiDataStorageNodeTextureValue>;

    public class VideoClipValue : ReferringValue<VideoClip?, UiDataStorageNodeVideoClipValue>;

    public class MaterialValue : ReferringValue<Material?, UiDataStorageNodeMaterialValue>;

    public class PrefabValue : ReferringValue<SceneObject?, UiDataStorageNodePrefabValue>;

    public class RectTransformValue : ReferringValue<BoxTransform?, UiDataStorageNodeRectTransformValue>;

    public class RectTransformChildValue : ReferringValue<RectTransformChild, UiDataStorageNodeRectTransformChildValue>;

    /// <summary>The one typeface of the game comes in weights: they are its fonts, for both kinds of text.</summary>
    public class FontValue : ReferringValue<Weight, UiDataStorageNodeFontValue>;

    public class TextMeshProFontValue : ReferringValue<Weight, UiDataStorageNodeTextMeshProFontValue>;

    public class FontStyleValue : EnumerationValue<TextStyle, UiDataStorageNodeFontStyleValue>;

    public class TextMeshProFontStyleValue : EnumerationValue<TextStyle, UiDataStorageNodeTextMeshProFontStyleValue>;

    public class TextAnchorValue : EnumerationValue<Align, UiDataStorageNodeTextAnchorValue>;

    public class TransformInsetValue : ReferringValue<RectTransformInset, UiDataStorageNodeTransformInsetValue>;

    public class InputContentTypeValue : EnumerationValue<UiDataStorageNodeInput.ContentType, UiDataStorageNodeInputContentTypeValue>;

    /// <summary>
    /// The styles are bits and combine: Bold | Italic is 3, so test for one with a mask and not
    /// with equality.
    /// </summary>
    [Flags]
    public enum TextStyle
    {
        Normal = 0,
        Bold = 1,
        Italic = 2,
    }

    /// <summary>A place named by a root and, if given, the name of an object below it.</summary>
    public readonly record struct RectTransformChild(BoxTransform? RootRectTransform, string? Child = null)
    {
        /// <summary>
        /// Falls back to the root when no child is named, when none of that name is found, or when
        /// the found object's transform is not a BoxTransform. A misspelt name therefore yields the
        /// root and no error; a null root yields null.
        /// </summary>
        public BoxTransform? RectTransform => string.IsNullOrEmpty(Child)
            ? RootRectTransform
            : RootRectTransform.Live?.Object.FindNamed(Child).Live?.Transform.Live as BoxTransform ?? RootRectTransform;
    }

    public class CacheUrlValue : ReferringValue<CacheUrl, UiDataStorageNodeCacheUrlValue>
    {
        public void SetEmpty() => Value = new CacheUrl();
    }

    /// <summary>
    /// A text by its key. It keeps one string object of its own and copies keys into it, so what the game passed may change afterwards.
    /// </summary>
    public class LocalisationValue : DataValue<LocalisationString>
    {
        public UiDataStorageNodeLocalisationValue? referenceValue;

        /// <summary>
        /// Both strings exist from the start so that Initialise can reach them and the setter can
        /// copy into one. Filling the fields directly leaves the set flags false, so a new value is
        /// still unassigned.
        /// </summary>
        public LocalisationValue()
        {
            constantValue = new LocalisationString("");
            currentValue = new LocalisationString("");
        }

        public ILocalisationConverter? Converter { get; private set; }

        protected override UiDataStorageNodeValue<LocalisationString>? Reference => referenceValue;

        public override LocalisationString Value
        {
            get => base.Value;
            set
            {
                // Unset leaves currentValue null, so the next write has to build a new string. It
                // takes the stored Converter, which is why Initialise must have run by then.
                if (currentValue is null)
                    currentValue = new LocalisationString(Converter!, value.Key);
                else
                    currentValue.Copy(value);
                // The key is already in the object when Write raises the events, so listeners read
                // the new text from it.
                Write(currentValue);
            }
        }

        public override void RemapReference(ReferenceMap referenceMap) => referenceMap.TryRemap(ref referenceValue);

        public void Initialise(ILocalisationConverter localisationConverter)
        {
            // Kept as well as passed on, because a string made after Unset needs it too.
            Converter = localisationConverter;
            constantValue?.Initialise(localisationConverter);
            currentValue?.Initialise(localisationConverter);
        }

        /// <summary>Forgets the translation after a change of language.</summary>
        public void Refresh()
        {
            // Only this value's own strings are refreshed; the text of a referenced node is not
            // touched from here.
            constantValue?.Refresh();
            currentValue?.Refresh();
        }
    }
}
