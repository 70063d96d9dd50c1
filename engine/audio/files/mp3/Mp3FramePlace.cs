namespace Tessaroon.Engine;

/// <summary>Position of a frame in an mp3 file.</summary>
/// <param name="Junk">Number of bytes since the previous frame that belong to no frame or tag.</param>
internal readonly record struct Mp3FramePlace(long At, int Length, Mp3Header Header, int Junk)
{
    /// <summary>Estimated number of damaged frames directly before this one.</summary>
    public int Lost { get; init; }
    /// <summary>Length of the sound data in bytes, without header and side information.</summary>
    public int SoundLength => Math.Max(0, Length - Header.InfoAt - Header.InfoLength);
}
