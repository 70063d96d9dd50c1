namespace Tessaroon.Engine;

/// <summary>Position of a packet in an ogg file, and what the pages around it say about it.</summary>
/// <param name="Pieces">More than one if the packet continues on another page.</param>
/// <param name="Number">Index in the stream, whose first three packets contain no sound.</param>
/// <param name="First">The packet's first byte, which tells how much sound it contains.</param>
/// <param name="FollowsLoss">Whether a page since the previous packet seems to be missing or damaged.</param>
internal readonly record struct OggPacketPlace(OggPiece[] Pieces, int Number, byte First, bool FollowsLoss)
{
    /// <summary>End of the packet in frames of the stream; negative if unknown.</summary>
    public long Time { get; init; } = -1;
    /// <summary>Whether this is the last packet of the stream, which may end within it.</summary>
    public bool EndsStream { get; init; }
}
