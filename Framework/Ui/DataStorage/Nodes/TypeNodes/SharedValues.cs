/*
 * Turns the generic shared value into one concrete node class for each kind of data, from plain
 * numbers to sprites, fonts and layout modes. The classes add no code: reading, Assigned and
 * Override come from UiDataStorageNodeValue, and only the type argument differs. A value inside
 * another node names one of these classes as its reference and reads AssignedValue from it. Since
 * used starts as true, a fresh node counts as assigned and supplies the default of its type.
 */
using System.Numerics;
using Engine;
using Halvik.Cache;

namespace Halvik.Ui;

public class UiDataStorageNodeBooleanValue : UiDataStorageNodeValue<bool>;

public class UiDataStorageNodeIntegerValue : UiDataStorageNodeValue<int>;

public class UiDataStorageNodeFloatValue : UiDataStorageNodeValue<float>;

public class UiDataStorageNodeColourValue : UiDataStorageNodeValue<Colour>;

public class UiDataStorageNodeVector2Value : UiDataStorageNodeValue<Vector2>;

public class UiDataStorageNodeVector3Value : UiDataStorageNodeValue<Vector3>;

public class UiDataStorageNodeStringBoolPairValue : UiDataStorageNodeValue<UiDataStorageNode.StringBoolPair>;

public class UiDataStorageNodeStringIntPairValue : UiDataStorageNodeValue<UiDataStorageNode.StringIntPair>;

public class UiDataStorageNodeStringFloatPairValue : UiDataStorageNodeValue<UiDataStorageNode.StringFloatPair>;

public class UiDataStorageNodeCacheUrlValue : UiDataStorageNodeValue<CacheUrl>;

public class UiDataStorageNodeRectangleValue : UiDataStorageNodeValue<RectArea>;

/// <summary>
/// Null is a legal value here: while used is true, a node without a sprite is still assigned, and a
/// value that refers to it reads null instead of its own constant.
/// </summary>
public class UiDataStorageNodeSpriteValue : UiDataStorageNodeValue<Sprite?>;

public class UiDataStorageNodeSpriteArrayValue : UiDataStorageNodeValue<Sprite[]>;

public class UiDataStorageNodeTextureValue : UiDataStorageNodeValue<Texture?>;

public class UiDataStorageNodeVideoClipValue : UiDataStorageNodeValue<VideoClip?>;

public class UiDataStorageNodeMaterialValue : UiDataStorageNodeValue<Material?>;

public class UiDataStorageNodePrefabValue : UiDataStorageNodeValue<SceneObject?>;

public class UiDataStorageNodeRectTransformValue : UiDataStorageNodeValue<BoxTransform?>;

public class UiDataStorageNodeRectTransformChildValue : UiDataStorageNodeValue<UiDataStorageNode.RectTransformChild>;

public class UiDataStorageNodeFontValue : UiDataStorageNodeValue<Weight>;

/// <summary>
/// Holds the same Weight as the font node above but is a separate type, so a reference field for
/// one does not accept the other.
/// </summary>
public class UiDataStorageNodeTextMeshProFontValue : UiDataStorageNodeValue<Weight>;

public class UiDataStorageNodeFontStyleValue : UiDataStorageNodeEnumerationValue<UiDataStorageNode.TextStyle>;

public class UiDataStorageNodeTextMeshProFontStyleValue : UiDataStorageNodeEnumerationValue<UiDataStorageNode.TextStyle>;

public class UiDataStorageNodeTextAnchorValue : UiDataStorageNodeEnumerationValue<Align>;

public class UiDataStorageNodeTransformInsetValue : UiDataStorageNodeValue<RectTransformInset>;

public class UiDataStorageNodeAspectModeValue : UiDataStorageNodeEnumerationValue<AspectMode>;

public class UiDataStorageNodeInputContentTypeValue : UiDataStorageNodeEnumerationValue<UiDataStorageNodeInput.ContentType>;

public class UiDataStorageNodeButtonAnimationValue : UiDataStorageNodeEnumerationValue<UiDataStorageNodeButton.Animation>;
