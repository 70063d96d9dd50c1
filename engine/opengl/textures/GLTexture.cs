namespace Tessaroon.Engine.OpenGL;

/// <summary>The device's copy of a texture.</summary>
internal sealed class GLTexture(TextureStore store, Texture source, uint id)
{
    public TextureStore Store { get; } = store;
    /// <summary>Weak, so that textures that nothing uses any more are removed from memory, and then freed here.</summary>
    public WeakReference<Texture> Source { get; } = new(source);
    public uint Id { get; } = id;
    public int Revision { get; set; } = -1;
    /// <summary>The framebuffers that cameras and effects draw into; null unless this is a render texture.</summary>
    public GLTarget? Target { get; set; }
}
