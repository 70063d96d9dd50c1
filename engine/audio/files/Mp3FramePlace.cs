namespace Tessaroon.Engine;

/// <summary>A frame in an mp3 file.</summary>
/// <param name="Lost">How many before it seem to be damaged.</param>
internal readonly record struct Mp3FramePlace(long At, int Length, Mp3Header Header, int Lost)
{
    /// <summary>In bytes, without what says how it is coded.</summary>
    public int SoundLength => Math.Max(0, Length - Header.InfoAt - Header.InfoLength);
}
