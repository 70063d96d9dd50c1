namespace Tessaroon.Engine;

/// <summary>A decoded frame of a video: brightness, and two colour planes of half its width and height.</summary>
internal sealed class VideoFrame(VideoFormat format)
{
    public byte[] Brightness { get; } = new byte[format.Width * format.Height];
    public byte[] Blue { get; } = new byte[format.ColorWidth * format.ColorHeight];
    public byte[] Red { get; } = new byte[format.ColorWidth * format.ColorHeight];
    /// <summary>When the frame is shown, counted from the start of the video and including earlier loops.</summary>
    public double Seconds { get; set; }
}
