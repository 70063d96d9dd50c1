namespace Tessaroon;

public sealed partial class TextureManager
{
    /// <summary>A loaded picture with a texture for each way of drawing it: first the picture itself, then copies.</summary>
    public abstract class CustomImage(Texture? baseTexture, DateTime fileLastModified, bool isInternal)
    {
        private readonly Dictionary<ImageOptions, Texture> textures = [];

        /// <summary>Null when loading failed.</summary>
        public Texture? baseTexture { get; } = baseTexture;
        public DateTime fileLastModified { get; } = fileLastModified;
        /// <summary>Shared with the rest of the game: not ours to free.</summary>
        public bool isInternal { get; } = isInternal;
        /// <summary>Why there is no picture; asked for again, the file is not read again.</summary>
        public LoadResult status = LoadResult.Successful;
        /// <summary>Another level's picture may have the same name, and packages often give all files one time.</summary>
        public string filePath = "";
        public bool inUse;

        public virtual void Dispose()
        {
            foreach (Texture texture in textures.Values)
                if (!isInternal || texture != baseTexture) texture.Destroy();
            if (!isInternal) baseTexture?.Destroy();
            textures.Clear();
        }

        protected Texture? TextureFor(ImageOptions options)
        {
            if (textures.TryGetValue(options, out Texture? known) || baseTexture == null) return known;
            Texture texture = textures.Count == 0 ? baseTexture : Copy(baseTexture);
            texture.IsSmooth = options.HasFlag(ImageOptions.Smooth);
            return textures[options] = texture;
        }

        private static Texture Copy(Texture original) =>
            new(original.Width, original.Height, original.Pixels!, original.Name)
            {
                WrapX = original.WrapX,
                WrapY = original.WrapY,
                HasMipmaps = original.HasMipmaps,
            };
    }
}
