using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace Tessaroon.Engine;

/// <summary>
/// An ffmpeg process that decodes a video from a given time on and outputs raw frames. None of our libraries decodes video, so
/// levels play without their videos if ffmpeg is not installed.
/// </summary>
internal sealed class VideoDecoder : IDisposable
{
    /// <summary>Larger videos are scaled down: for a background, more pixels aren't worth their time and memory.</summary>
    private const int MaxHeight = 1080, MaxWidth = 2560;
    /// <summary>
    /// 4096 × 4096, twice as many as a 4K screen has. Limited because ffmpeg holds up to twenty unscaled frames.
    /// </summary>
    private const string MaxPixels = "16777216";
    /// <summary>
    /// Restricts ffmpeg to local video files. Levels come from strangers, and playlists and similar formats could open the
    /// player's other files, or web addresses.
    /// </summary>
    private static readonly string[] inputRestrictions =
        ["-protocol_whitelist", "file", "-format_whitelist", "mov,matroska,avi,asf,flv,mpeg,mpegts,ogg"];
    private static readonly byte[] frameHeader = new byte["FRAME\n".Length];
    private static bool hasReportedMissing;

    private readonly Process process;
    private readonly Stream output;

    private VideoDecoder(Process process)
    {
        this.process = process;
        output = process.StandardOutput.BaseStream;
    }

    /// <summary>Null if ffmpeg is missing or doesn't start.</summary>
    public static VideoDecoder? Start(string path, double fromSeconds)
    {
        string scale = $"min(1,min({MaxHeight}/ih,{MaxWidth}/iw))";
        string filter = $"scale='max(2,2*round(iw*{scale}/2))':'max(1,round(ih*{scale}))':out_color_matrix=bt709:out_range=tv,format=yuv420p";
        Process? process = Run("-loglevel", "quiet", "-threads", "4", "-max_pixels", MaxPixels, "-ss",
            fromSeconds.ToString("F3", CultureInfo.InvariantCulture),
            "-i", "file:" + path, "-an", "-sn", "-vf", filter, "-f", "yuv4mpegpipe", "-");
        return process == null ? null : new VideoDecoder(process);
    }

    /// <summary>Length of a video in seconds; 0 if unknown.</summary>
    public static double LengthSecondsOf(string path)
    {
        using Process? process = Run("-i", "file:" + path);
        if (process == null) return 0;
        const string label = "Duration: ";
        string info = process.StandardError.ReadToEnd();
        int index = info.IndexOf(label, StringComparison.Ordinal);
        if (index < 0) return 0;
        string length = info[(index + label.Length)..].Split(',')[0];
        return TimeSpan.TryParse(length, CultureInfo.InvariantCulture, out TimeSpan time) ? time.TotalSeconds : 0;
    }

    /// <summary>Must be read before the frames; null if the file contains no video that can be decoded.</summary>
    public VideoFormat? ReadFormat()
    {
        var line = new StringBuilder();
        for (int next = output.ReadByte(); next >= 0 && next != '\n'; next = output.ReadByte()) line.Append((char)next);
        return VideoFormat.Parse(line.ToString());
    }

    /// <summary>Reads the next frame; false after the last one.</summary>
    public bool Read(VideoFrame frame) =>
        TryFill(frameHeader) && TryFill(frame.Luma) && TryFill(frame.BlueChroma) && TryFill(frame.RedChroma);

    public void Dispose()
    {
        try
        {
            process.Kill();
        }
        catch (InvalidOperationException) { } // It has already ended.
        process.Dispose();
    }

    private bool TryFill(byte[] bytes) => output.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) == bytes.Length;

    private static Process? Run(params string[] arguments)
    {
        var start = new ProcessStartInfo("", ["-nostdin", "-hide_banner", .. inputRestrictions, .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        if (Programs.Start("ffmpeg", start) is { } process) return process;
        if (!hasReportedMissing) Log.Message("No ffmpeg program is installed: levels are played without their videos");
        hasReportedMissing = true;
        return null;
    }
}
