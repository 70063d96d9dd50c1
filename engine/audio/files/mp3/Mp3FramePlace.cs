namespace Tessaroon.Engine;

/// <summary>A frame in an mp3 file.</summary>
/// <param name="Junk">So many bytes before it belong to no frame.</param>
internal readonly record struct Mp3FramePlace(long At, int Length, Mp3Header Header, int Junk)
{
    /// <summary>How many frames seem to be damaged before it.</summary>
    public int Lost { get; init; }
    /// <summary>In bytes, without what says how it is coded.</summary>
    public int SoundLength => Math.Max(0, Length - Header.InfoAt - Header.InfoLength);
}
