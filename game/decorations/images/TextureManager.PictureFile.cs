namespace Tessaroon;

public sealed partial class TextureManager
{
    /// <summary>
    /// A picture file as it was read once, for all entries that show it: a level may name it in many ways. It goes with the last of them.
    /// </summary>
    /// <param name="isInternal">Shared with the rest of the game: not ours to free.</param>
    public sealed class PictureFile(Texture? picture, DateTime lastModified, LoadResult status, bool isInternal)
    {
        private int users;

        public DateTime lastModified { get; } = lastModified;
        /// <summary>Why there is no picture; asked for again, the file is not read again.</summary>
        public LoadResult status { get; } = status;
        public bool isInternal { get; } = isInternal;
        public bool isGone { get; private set; }

        /// <summary>Null when there is no picture.</summary>
        public Texture? Take()
        {
            users++;
            return picture?.Alike();
        }

        public void GiveBack()
        {
            if (--users > 0) return;
            isGone = true;
            if (!isInternal) picture?.Destroy();
        }
    }
}
