namespace Tessaroon;

public sealed partial class TextureManager
{
    /// <summary>How a picture is drawn when it is enlarged.</summary>
    [Flags]
    public enum ImageOptions
    {
        None = 0,
        Smooth = 1,
    }
}
