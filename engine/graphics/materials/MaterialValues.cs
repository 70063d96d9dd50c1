using System.Numerics;
using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>A material's values and textures, in the order that its shader expects.</summary>
internal sealed class MaterialValues
{
    public Vector4[] Numbers = [];
    public Texture?[] Textures = [];
    /// <summary>Index of the texture that a sprite replaces with its own; -1 if the shader has none.</summary>
    public int MainTexture = -1;

    private ShaderText? text;
    private int revision;

    /// <summary>Whether the material hasn't changed since its values were copied here.</summary>
    public bool IsOf(Material material) => revision == material.Revision && text == material.Shader.Text;

    public void Fill(Material material)
    {
        (text, revision) = (material.Shader.Text, material.Revision);
        if (Numbers.Length != text.ValueLength) Numbers = new Vector4[text.ValueLength];
        if (Textures.Length != text.Textures.Count) Textures = new Texture?[text.Textures.Count];
        Span<float> floats = MemoryMarshal.Cast<Vector4, float>(Numbers.AsSpan());
        for (int i = 0; i < text.Properties.Count; i++)
        {
            ShaderProperty property = text.Properties[i];
            Vector4 value = material.Find(property.Id) ?? property.Default;
            if (property.Type == "color") value = new Vector4(value.X * value.W, value.Y * value.W, value.Z * value.W, value.W);
            for (int k = 0; k < property.Length; k++) floats[property.Place + k] = value[k];
        }
        MainTexture = -1;
        for (int i = 0; i < Textures.Length; i++)
        {
            int id = text.Textures[i].Id;
            Textures[i] = material.GetTexture(id);
            if (id == Shader.MainTexture) MainTexture = i;
        }
    }
}
