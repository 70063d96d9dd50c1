using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace Tessaroon.Engine;

/// <summary>
/// One run of an ffmpeg program, which decodes a file from some time on and writes bare frames. No library that we use
/// decodes video; where the program is not installed nothing is decoded.
/// </summary>
internal sealed class VideoDecoder : IDisposable
{
    /// <summary>Larger videos are shrunk: a background is not worth the time and memory that more of them cost.</summary>
    private const int MostRows = 1080, MostColumns = 2560;
    /// <summary>Before it is shrunk, since the program holds up to twenty such frames: 4096 each way, more than any screen has.</summary>
    private const string MostPixels = "16777216";
    /// <summary>
    /// Levels come from strangers: playlists and the like would open other files of the player, or addresses.
    /// </summary>
    private static readonly string[] onlyFilms =
        ["-protocol_whitelist", "file", "-format_whitelist", "mov,matroska,avi,asf,flv,mpeg,mpegts,ogg"];
    private static readonly byte[] frameHeader = new byte["FRAME\n".Length];
    private static bool hasToldMissing;

    private readonly Process process;
    private readonly Stream output;

    private VideoDecoder(Process process)
    {
        this.process = process;
        output = process.StandardOutput.BaseStream;
    }

    /// <summary>Null when the program is missing.</summary>
    public static VideoDecoder? Start(string path, double fromSeconds)
    {
        string share = $"min(1,min({MostRows}/ih,{MostColumns}/iw))";
        string filter = $"scale='max(2,2*round(iw*{share}/2))':'max(1,round(ih*{share}))':out_color_matrix=bt709:out_range=tv,format=yuv420p";
        Process? process = Run("-loglevel", "quiet", "-threads", "4", "-max_pixels", MostPixels, "-ss", fromSeconds.ToString("F3", CultureInfo.InvariantCulture),
            "-i", "file:" + path, "-an", "-sn", "-vf", filter, "-f", "yuv4mpegpipe", "-");
        return process == null ? null : new VideoDecoder(process);
    }

    /// <summary>0 when it cannot be told.</summary>
    public static double LengthOf(string path)
    {
        using Process? process = Run("-i", "file:" + path);
        if (process == null) return 0;
        const string mark = "Duration: ";
        string about = process.StandardError.ReadToEnd();
        int at = about.IndexOf(mark, StringComparison.Ordinal);
        if (at < 0) return 0;
        string length = about[(at + mark.Length)..].Split(',')[0];
        return TimeSpan.TryParse(length, CultureInfo.InvariantCulture, out TimeSpan time) ? time.TotalSeconds : 0;
    }

    /// <summary>Comes before the frames; null when the file holds no video.</summary>
    public VideoFormat? ReadFormat()
    {
        var line = new StringBuilder();
        for (int next = output.ReadByte(); next >= 0 && next != '\n'; next = output.ReadByte()) line.Append((char)next);
        return VideoFormat.Parse(line.ToString());
    }

    /// <summary>False after the last frame.</summary>
    public bool Read(VideoFrame frame) =>
        Fill(frameHeader) && Fill(frame.Brightness) && Fill(frame.Blue) && Fill(frame.Red);

    public void Dispose()
    {
        try
        {
            process.Kill();
        }
        catch (InvalidOperationException) { } // It has ended by itself.
        process.Dispose();
    }

    private bool Fill(byte[] bytes) => output.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) == bytes.Length;

    private static Process? Run(params string[] arguments)
    {
        var start = new ProcessStartInfo("", ["-nostdin", "-hide_banner", .. onlyFilms, .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        if (Programs.Start("ffmpeg", start) is { } process) return process;
        if (!hasToldMissing) Log.Message("No ffmpeg program is installed: levels are played without their videos");
        hasToldMissing = true;
        return null;
    }
}
