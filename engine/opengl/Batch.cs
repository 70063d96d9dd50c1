namespace Tessaroon.Engine.OpenGL;

/// <summary>Neighbours in drawing order that one call draws.</summary>
/// <param name="Record">Where the first one's record begins; meshes find theirs by their number.</param>
/// <param name="First">The first mesh or quad.</param>
/// <param name="LooksBehind">Its shader mixes with what is there, which has changed since the last one looked.</param>
internal readonly record struct Batch(
    BatchKind Kind, Shader Shader, MaterialValues Values, Texture? Picture, bool IsRepeated, int Record, int First, int Count,
    MaskUse Mask, bool LooksBehind = false)
{
    public int Stride => ShaderWriter.RecordHead + Values.Numbers.Length;

    /// <summary>
    /// None for one that the shader has only asked for since the batch was made, as one that turns out broken does.
    /// </summary>
    public Texture? TextureAt(int index) =>
        index == Values.MainTexture && Picture != null ? Picture : index < Values.Textures.Length ? Values.Textures[index] : null;

    /// <summary>The same calls to the device would draw both.</summary>
    public bool Takes(BatchKind kind, Shader shader, MaterialValues values, Texture? picture, bool isRepeated, MaskUse mask)
    {
        if (Kind != kind || Shader != shader || IsRepeated != isRepeated || Mask != mask) return false;
        if (Values == values && Picture == picture) return true;
        for (int i = 0; i < values.Textures.Length; i++)
            if (TextureAt(i) != (i == values.MainTexture && picture != null ? picture : values.Textures[i])) return false;
        return true;
    }
}
