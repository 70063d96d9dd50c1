namespace Tessaroon;

public sealed partial class TextureManager
{
    /// <summary>What a level shows under one name, with a texture for each way of drawing it; all of them share the file's pixels.</summary>
    public abstract class CustomImage(PictureFile file)
    {
        private readonly Dictionary<ImageOptions, Texture> textures = [];

        public PictureFile file { get; } = file;
        /// <summary>Null when loading failed.</summary>
        public Texture? baseTexture { get; } = file.Take();
        public DateTime fileLastModified => file.lastModified;
        public bool isInternal => file.isInternal;
        public bool inUse;

        public virtual void Dispose()
        {
            foreach (Texture texture in textures.Values) texture.Destroy();
            baseTexture?.Destroy();
            textures.Clear();
            file.GiveBack();
        }

        protected Texture? TextureFor(ImageOptions options)
        {
            if (textures.TryGetValue(options, out Texture? known) || baseTexture == null) return known;
            Texture texture = textures.Count == 0 ? baseTexture : baseTexture.Alike();
            texture.IsSmooth = options.HasFlag(ImageOptions.Smooth);
            return textures[options] = texture;
        }
    }
}
