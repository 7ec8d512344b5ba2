using Engine;

namespace Halvik.Ui;

/// <summary>A picture: what the game leaves open stays as the picture was designed.</summary>
public class UiDataStorageNodeImage : UiDataStorageNode
{
    public SpriteValue sprite = new();
    public ColourValue colour = new();
    public BooleanValue disabled = new();
    public MaterialValue material = new();
    public FloatValue fillAmount = new();
}

/// <summary>A picture that is no sprite, as a portrait or a download.</summary>
public class UiDataStorageNodeRawImage : UiDataStorageNode
{
    public TextureValue texture = new();
}

public class UiDataStorageNodeImageSequence : UiDataStorageNode
{
    public SpriteArrayValue spriteArray = new();
    public ColourValue colour = new();
    public BooleanValue disabled = new();
    public FloatValue speed = new();
    public IntegerValue index = new();
}

public class UiDataStorageNodeOutline : UiDataStorageNode
{
    public ColourValue colour = new();
}

/// <summary>Values of a graphic's material, each by its name in the shader.</summary>
public class UiDataStorageNodeMaterial : UiDataStorageNode
{
    public ColourShaderValue[] colourShaderValue = [];
    public FloatShaderValue[] floatShaderValue = [];

    public static T? FindShader<T>(T[] array, string shaderName) where T : class, IShaderName =>
        Array.Find(array, value => value.ShaderName == shaderName);
}

/// <summary>Colours of a mesh's material.</summary>
public class UiDataStorageNodeMesh : UiDataStorageNode
{
    [Stored] private ShaderColour[] shaderColourList = [];

    private Dictionary<string, ColourValue>? cachedShaderColourMap;

    public class ShaderColour : IRecord
    {
        public string id = "";
        public ColourValue colour = new();
    }

    /// <summary>Written where the node is made.</summary>
    public ShaderColour[] Colours
    {
        init => shaderColourList = value;
    }

    public Dictionary<string, ColourValue> ShaderColourMap
    {
        get
        {
            if (cachedShaderColourMap is not null)
                return cachedShaderColourMap;
            cachedShaderColourMap = [];
            foreach (var entry in shaderColourList)
                cachedShaderColourMap.Add(entry.id, entry.colour);
            return cachedShaderColourMap;
        }
    }
}

/// <summary>Names a film, in one of three ways; the latest counts.</summary>
public class UiDataStorageNodeVideoPlayer : UiDataStorageNode
{
    public StringValue url = new();
    public CacheUrlValue cacheUrl = new();
    public VideoClipValue videoClip = new();

    public event Action? VideoClipIsReady;
    public event Action? VideoClipHasReachedEnd;

    public void OnVideoClipReady() => VideoClipIsReady?.Invoke();
    public void OnVideoEndReached() => VideoClipHasReachedEnd?.Invoke();
}
