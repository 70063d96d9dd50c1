namespace Tessaroon.Engine;

/// <param name="JunkBytesBefore">Number of bytes since the previous frame that belong to no frame or tag.</param>
internal readonly record struct Mp3FramePosition(long Offset, int Length, Mp3Header Header, int JunkBytesBefore)
{
    /// <summary>Estimated number of damaged frames directly before this one.</summary>
    public int LostFramesBefore { get; init; }
    /// <summary>Length of the sound data in bytes, without header and side information.</summary>
    public int SoundDataLength => Math.Max(0, Length - Header.SideInfoOffset - Header.SideInfoLength);
}
