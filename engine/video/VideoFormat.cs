/*
 * Turns the header line that ffmpeg writes ahead of the frames into the picture size and frame
 * rate, from which plane sizes and timestamps are calculated.
 */
namespace Tessaroon.Engine;

internal sealed record VideoFormat(int Width, int Height, double FramesPerSecond)
{
    /// <summary>
    /// Rounded up, so a width of 641 gives 321. A wrong plane size would shift every later read
    /// from the stream.
    /// </summary>
    public int ChromaWidth => (Width + 1) / 2;
    public int ChromaHeight => (Height + 1) / 2;

    /// <summary>Reads a line such as "YUV4MPEG2 W640 H360 F25:1 Ip"; null if size or frame rate is missing.</summary>
    public static VideoFormat? Parse(string line)
    {
        int width = 0, height = 0;
        double framesPerSecond = 0;
        foreach (string part in line.Split(' '))
        {
            // An empty line splits into one empty part, on which the slice below would throw.
            if (part.Length < 2) continue;
            string value = part[1..];
            // A failed parse sets 0, which the final check rejects.
            if (part[0] == 'W') _ = int.TryParse(value, out width);
            else if (part[0] == 'H') _ = int.TryParse(value, out height);
            else if (part[0] == 'F' && value.Split(':') is [var frames, var seconds]
                && int.TryParse(frames, out int numerator) && int.TryParse(seconds, out int denominator) && denominator > 0)
                framesPerSecond = (double)numerator / denominator;
        }
        return width > 0 && height > 0 && framesPerSecond > 0 ? new VideoFormat(width, height, framesPerSecond) : null;
    }
}
