using System.Numerics;
using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>A material's values and textures, in the order that its shader expects.</summary>
internal sealed class MaterialValues
{
    public Vector4[] Vectors = [];
    public Texture?[] Textures = [];
    /// <summary>Index of the texture that a sprite replaces with its own; -1 if the shader has none.</summary>
    public int MainTextureIndex = -1;

    private ShaderSource? source;
    private int revision;

    /// <summary>Whether the material hasn't changed since its values were copied here.</summary>
    public bool IsUpToDate(Material material) => revision == material.Revision && source == material.Shader.Source;

    public void CopyFrom(Material material)
    {
        (source, revision) = (material.Shader.Source, material.Revision);
        if (Vectors.Length != source.VectorCount) Vectors = new Vector4[source.VectorCount];
        if (Textures.Length != source.Textures.Count) Textures = new Texture?[source.Textures.Count];
        Span<float> floats = MemoryMarshal.Cast<Vector4, float>(Vectors.AsSpan());
        for (int i = 0; i < source.Properties.Count; i++)
        {
            ShaderProperty property = source.Properties[i];
            Vector4 value = material.Find(property.Id) ?? property.Default;
            if (property.Type == "color") value = new Vector4(value.X * value.W, value.Y * value.W, value.Z * value.W, value.W);
            for (int k = 0; k < property.FloatCount; k++) floats[property.Offset + k] = value[k];
        }
        MainTextureIndex = -1;
        for (int i = 0; i < Textures.Length; i++)
        {
            int id = source.Textures[i].Id;
            Textures[i] = material.GetTexture(id);
            if (id == Shader.MainTextureId) MainTextureIndex = i;
        }
    }
}
