using System.Numerics;

namespace Engine;

public enum Blend
{
    Opaque,
    /// <summary>Pixels below half alpha are left out.</summary>
    CutOut,
    Alpha,
    Additive,
    /// <summary>Takes as much as the alpha already drawn allows, and uses it up. Shadows that never darken twice.</summary>
    TargetAlpha,
}

/// <summary>A program for the graphics card, in its own language. The window builds it at first use.</summary>
public sealed class Shader(string name, string vertex, string fragment)
{
    public string Name { get; } = name;
    public string Vertex { get; } = vertex;
    public string Fragment { get; } = fragment;
    public IDisposable? OnCard { get; set; }
}

/// <summary>A shader with its values. Shared by many, or copied for one owner.</summary>
public sealed class Material(string name, Shader? shader = null)
{
    private readonly Dictionary<string, Vector4> values = [];
    private readonly Dictionary<string, Texture> textures = [];

    public string Name { get; } = name;

    /// <summary>None means the ordinary look of whatever it is used for.</summary>
    public Shader? Shader { get; } = shader;
    public Blend Blend { get; init; } = Blend.Alpha;

    /// <summary>Rises with each real change of a value or texture.</summary>
    public int Version { get; private set; }

    public IReadOnlyDictionary<string, Vector4> Values => values;
    public IReadOnlyDictionary<string, Texture> Textures => textures;

    public Texture? Main
    {
        get => Texture("_MainTex");
        set => Set("_MainTex", value);
    }

    /// <summary>The same as they are kept, so that drawing can walk them without making anything.</summary>
    internal Dictionary<string, Vector4> ValueTable => values;
    internal Dictionary<string, Texture> TextureTable => textures;

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));
    public void Set(string name, Colour value) => Set(name, value.ToVector());

    public void Set(string name, Vector4 value)
    {
        if (values.TryGetValue(name, out var old) && old == value)
            return;
        values[name] = value;
        Version++;
    }

    public void Set(string name, Texture? texture)
    {
        if (Texture(name) == texture)
            return;
        if (texture is null)
            textures.Remove(name);
        else
            textures[name] = texture;
        Version++;
    }

    public bool Has(string name) => values.ContainsKey(name) || textures.ContainsKey(name);
    public float Number(string name) => Vector(name).X;
    public Vector4 Vector(string name) => values.GetValueOrDefault(name);
    public Texture? Texture(string name) => textures.GetValueOrDefault(name);

    public Colour Colour(string name)
    {
        var value = Vector(name);
        return new Colour(value.X, value.Y, value.Z, value.W);
    }

    /// <summary>A copy for one owner, who may change it freely.</summary>
    public Material Copy(string? newName = null)
    {
        var copy = new Material(newName ?? Name, Shader) { Blend = Blend };
        foreach (var (key, value) in values)
            copy.values[key] = value;
        foreach (var (key, texture) in textures)
            copy.textures[key] = texture;
        return copy;
    }
}
