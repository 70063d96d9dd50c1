namespace Tessaroon.Engine;

/// <summary>One picture of a video as it comes from the decoder: brightness, and two planes of colour at half the size.</summary>
internal sealed class VideoFrame(VideoFormat format)
{
    public byte[] Brightness { get; } = new byte[format.Width * format.Height];
    public byte[] Blue { get; } = new byte[format.ColorWidth * format.ColorHeight];
    public byte[] Red { get; } = new byte[format.ColorWidth * format.ColorHeight];
    /// <summary>When it is shown, counted from the video's start through all its rounds.</summary>
    public double Seconds { get; set; }
}
