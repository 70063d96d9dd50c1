namespace Tessaroon.Engine;

/// <summary>Position of a packet in an ogg file, and what the pages around it say about it.</summary>
/// <param name="Pieces">More than one if the packet continues on another page.</param>
/// <param name="IndexInStream">Index in the stream, whose first three packets contain no sound.</param>
/// <param name="FirstByte">The packet's first byte, which tells how much sound it contains.</param>
/// <param name="FollowsLoss">Whether a page since the previous packet seems to be missing or damaged.</param>
internal readonly record struct OggPacketPosition(OggPiece[] Pieces, int IndexInStream, byte FirstByte, bool FollowsLoss)
{
    /// <summary>End of the packet in frames of the stream; negative if unknown.</summary>
    public long EndFrame { get; init; } = -1;
    /// <summary>Whether this is the last packet of the stream, which may end within it.</summary>
    public bool EndsStream { get; init; }
}
