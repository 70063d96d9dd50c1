namespace Tessaroon.Engine.OpenGL;

/// <summary>Consecutive things in drawing order that are drawn by one call.</summary>
/// <param name="RecordOffset">Offset of the first record; meshes find theirs by their number.</param>
/// <param name="FirstItem">Index of the first mesh or quad.</param>
/// <param name="CopiesBackground">
/// Whether the picture drawn so far must be copied first: the shader mixes with it, and it may have changed since the last copy.
/// </param>
internal readonly record struct Batch(
    BatchKind Kind, Shader Shader, MaterialValues Values, Texture? Picture, bool IsRepeated, int RecordOffset, int FirstItem, int Count,
    MaskUse Mask, bool CopiesBackground = false)
{
    public int BaseRecordLength => ShaderWriter.RecordHeaderLength + Values.Vectors.Length;

    /// <summary>
    /// Null if the texture isn't set, or if a broken shader was replaced by one with more textures since the batch was made.
    /// </summary>
    public Texture? TextureAt(int index) =>
        index == Values.MainTextureIndex && Picture != null ? Picture : index < Values.Textures.Length ? Values.Textures[index] : null;

    /// <summary>Whether the same draw call can include something with these settings.</summary>
    public bool CanInclude(BatchKind kind, Shader shader, MaterialValues values, Texture? picture, bool isRepeated, MaskUse mask)
    {
        if (Kind != kind || Shader != shader || IsRepeated != isRepeated || Mask != mask) return false;
        if (Values == values && Picture == picture) return true;
        for (int i = 0; i < values.Textures.Length; i++)
            if (TextureAt(i) != (i == values.MainTextureIndex && picture != null ? picture : values.Textures[i])) return false;
        return true;
    }
}
