using System.Numerics;
using Raylib_cs;

namespace Window;

/// <summary>A program on the graphics card and the places of its values.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly uint id;
    private readonly Dictionary<string, int> places = [];

    public ShaderProgram(string name, string vertex, string fragment)
    {
        var shader = Raylib.LoadShaderFromMemory(vertex, fragment);
        id = shader.Id;
        if (id == 0 || id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The graphics card refuses the shader '{name}'. Its own words stand in the log above.");
    }

    public void Use() => Rlgl.EnableShader(id);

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

    public void Dispose() => Rlgl.UnloadShaderProgram(id);
}
