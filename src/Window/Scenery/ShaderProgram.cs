using System.Numerics;
using Raylib_cs;

namespace Ruckus.Window;

/// <summary>A shader and the places of its values.</summary>
sealed unsafe class ShaderProgram(string vertex, string fragment)
{
    readonly Shader shader = Load(vertex, fragment);
    readonly Dictionary<string, int> places = [];

    public void Use() => Rlgl.EnableShader(shader.Id);

    public void Set(string name, Vector4 value) => Rlgl.SetUniform(PlaceOf(name), &value, (int)ShaderUniformDataType.Vec4, 1);
    public void SetTexture(string name, int slot) => Rlgl.SetUniform(PlaceOf(name), &slot, (int)ShaderUniformDataType.Int, 1);

    public void SetAll(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* data = values)
            Rlgl.SetUniform(PlaceOf(name), data, (int)ShaderUniformDataType.Vec4, values.Length);
    }

    static Shader Load(string vertex, string fragment)
    {
        var shader = Raylib.LoadShaderFromMemory(vertex, fragment);
        return shader.Id != Rlgl.GetShaderIdDefault() ? shader : throw new InvalidOperationException("A shader doesn't compile; the log says where.");
    }

    int PlaceOf(string name) => places.TryGetValue(name, out var place) ? place : places[name] = Raylib.GetShaderLocation(shader, name);
}
