using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>A value that a shader takes from its material.</summary>
/// <param name="Type">As written in the shader: float, int, vec2, vec4 or color.</param>
/// <param name="Offset">Index of its first number among the shader's packed values.</param>
/// <param name="Range">The range that the editor offers; the shader accepts other values too.</param>
public readonly record struct ShaderProperty(
    string Type, string Name, int Id, Vector4 Default, int Offset, (float Min, float Max)? Range = null)
{
    public int FloatCount => FloatCountOf(Type);

    public Type ValueType => Type switch
    {
        "float" => typeof(float),
        "int" => typeof(int),
        "vec2" => typeof(Vector2),
        "color" => typeof(Color),
        _ => typeof(Vector4),
    };

    internal static int FloatCountOf(string type) =>
        type switch { "float" or "int" => 1, "vec2" => 2, "vec4" or "color" => 4, _ => 0 };
}
