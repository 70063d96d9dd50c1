namespace Tessaroon;

/// <summary>A sound file on its way into memory; whoever no longer wants it may stop the decoding.</summary>
public sealed class AudioClipData(string path)
{
    public string path { get; } = path;
    /// <summary>The file was decoded to its end.</summary>
    public bool loaded { get; private set; }
    public bool stop { get; private set; }

    public void StopLoading()
    {
        Log.Message($"stopped loading {path}");
        stop = true;
    }
}
