namespace Tessaroon.Engine;

/// <summary>A decoded frame of a video: luma, and two chroma planes of half its width and height.</summary>
internal sealed class VideoFrame(VideoFormat format)
{
    public byte[] Luma { get; } = new byte[format.Width * format.Height];
    public byte[] BlueChroma { get; } = new byte[format.ChromaWidth * format.ChromaHeight];
    public byte[] RedChroma { get; } = new byte[format.ChromaWidth * format.ChromaHeight];
    /// <summary>When the frame is shown, counted from the start of the video and including earlier loops.</summary>
    public double TimestampSeconds { get; set; }
}
