namespace Tessaroon;

/// <summary>The textures that a level provides for its tiles.</summary>
public static class TrackTextures
{
    /// <summary>Changes when a picture file may have been replaced. Tiles may then show an outdated texture.</summary>
    public static int ReplacedPictureCount => scnGame.instance.OrNull()?.imgHolder.replacedPictureCount ?? 0;

    extension(LevelData level)
    {
        public Texture? trackTexture => LoadTrackTexture(level.trackSettings["trackTexture"] as string);

        /// <summary>Loads a texture from the current level's folder, using the game scene's image cache.</summary>
        public static Texture? LoadTrackTexture(string? name)
        {
            if (scnGame.instance.OrNull() is not { } game || LevelFiles.Find(game.levelFilePath, name, out _) is not { } path)
                return null;
            Texture? texture = game.imgHolder.AddTexture(name!, out _, path)?.GetTexture(TextureManager.ImageOptions.None);
            if (texture != null) texture.WrapX = texture.WrapY = WrapMode.Repeat;
            return texture;
        }
    }
}
