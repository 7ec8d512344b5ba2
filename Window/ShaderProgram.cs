using System.Numerics;
using Raylib_cs;

namespace Window;

/// <summary>A program on the graphics card and the places of its values. It is built at first use: most scenes need only some.</summary>
internal sealed unsafe class ShaderProgram(string name, string vertex, string fragment) : CardResource
{
    private readonly Dictionary<string, int> places = [];
    private uint id;
    private string refusal = "";

    /// <summary>Comes before any value is set.</summary>
    public void Use()
    {
        if (!IsThere)
            Build();
        if (id == 0)
            throw new InvalidOperationException($"The graphics card refuses the shader '{name}':\n{refusal}");
        Rlgl.EnableShader(id);
    }

    /// <summary>Once for each window, also when the card refuses: asking it again would hold up every frame.</summary>
    private void Build()
    {
        places.Clear();
        LibraryLog.TakeShaderWords();
        id = Raylib.LoadShaderFromMemory(vertex, fragment).Id;
        refusal = LibraryLog.TakeShaderWords();
        if (id == Rlgl.GetShaderIdDefault())
            id = 0;
        HasBeenSent();
    }

    public void Set(string name, float value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Float, 1);
    public void Set(string name, int value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Int, 1);
    public void Set(string name, Vector2 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec2, 1);
    public void Set(string name, Vector3 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec3, 1);
    public void Set(string name, Vector4 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec4, 1);

    /// <summary>The library reads matrices the other way round.</summary>
    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(Place(name), Matrix4x4.Transpose(value));

    public void Set(string name, int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Set(name, slot);
    }

    public bool Has(string name) => Place(name) >= 0;

    private int Place(string name)
    {
        if (places.TryGetValue(name, out var place))
            return place;
        var bytes = System.Text.Encoding.UTF8.GetBytes(name + '\0');
        fixed (byte* text = bytes)
            place = Rlgl.GetLocationUniform(id, (sbyte*)text);
        places[name] = place;
        return place;
    }

    protected override void Unload()
    {
        if (id != 0)
            Rlgl.UnloadShaderProgram(id);
    }
}
