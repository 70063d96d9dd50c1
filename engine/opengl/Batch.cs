namespace Tessaroon.Engine.OpenGL;

/// <summary>Consecutive things in drawing order that are drawn by one call.</summary>
/// <param name="Record">Offset of the first record; meshes find theirs by their number.</param>
/// <param name="First">Index of the first mesh or quad.</param>
/// <param name="LooksBehind">
/// Whether the picture drawn so far must be copied first: the shader mixes with it, and it may have changed since the last copy.
/// </param>
internal readonly record struct Batch(
    BatchKind Kind, Shader Shader, MaterialValues Values, Texture? Picture, bool IsRepeated, int Record, int First, int Count,
    MaskUse Mask, bool LooksBehind = false)
{
    public int Stride => ShaderWriter.RecordHead + Values.Numbers.Length;

    /// <summary>
    /// Null if the texture isn't set, or if a broken shader was replaced by one with more textures since the batch was made.
    /// </summary>
    public Texture? TextureAt(int index) =>
        index == Values.MainTexture && Picture != null ? Picture : index < Values.Textures.Length ? Values.Textures[index] : null;

    /// <summary>Whether the same draw call can include something with these settings.</summary>
    public bool Takes(BatchKind kind, Shader shader, MaterialValues values, Texture? picture, bool isRepeated, MaskUse mask)
    {
        if (Kind != kind || Shader != shader || IsRepeated != isRepeated || Mask != mask) return false;
        if (Values == values && Picture == picture) return true;
        for (int i = 0; i < values.Textures.Length; i++)
            if (TextureAt(i) != (i == values.MainTexture && picture != null ? picture : values.Textures[i])) return false;
        return true;
    }
}
