/*
 * Loads a shader and keeps the place of each value after its first lookup by name. Values go to
 * the shader that is in use, so Use must come before Set, SetAll and SetTexture.
 */
using System.Numerics;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>A shader and the places of its values.</summary>
sealed unsafe class Program
{
    readonly uint id;
    readonly Dictionary<string, int> places = [];

    public Program(string vertex, string fragment) => id = Raylib.LoadShaderFromMemory(vertex, fragment).Id;

    public void Use() => Rlgl.EnableShader(id);

    public void Set(string name, Vector4 value) => Rlgl.SetUniform(PlaceOf(name), &value, (int)ShaderUniformDataType.Vec4, 1);

    public void SetAll(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* data = values)
            Rlgl.SetUniform(PlaceOf(name), data, (int)ShaderUniformDataType.Vec4, values.Length);
    }

    public void SetTexture(string name, int slot) => Rlgl.SetUniform(PlaceOf(name), &slot, (int)ShaderUniformDataType.Int, 1);

    int PlaceOf(string name) => places.TryGetValue(name, out var place) ? place : places[name] = Raylib.GetShaderLocation(new Shader { Id = id }, name);

    /// <summary>The columns of a matrix, which a shader multiplies points with.</summary>
    public static void Columns(in Matrix4x4 m, Span<Vector4> into)
    {
        // Vectors are rows in System.Numerics, so a column dotted with (x, y, z, 1) gives one
        // coordinate. A shift by 5 along x makes the first column (1, 0, 0, 5). The fourth column
        // matters only for projections; spans of three leave it out.
        into[0] = new(m.M11, m.M21, m.M31, m.M41);
        into[1] = new(m.M12, m.M22, m.M32, m.M42);
        into[2] = new(m.M13, m.M23, m.M33, m.M43);
        if (into.Length > 3)
            into[3] = new(m.M14, m.M24, m.M34, m.M44);
    }
}
