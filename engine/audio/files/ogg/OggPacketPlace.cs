namespace Tessaroon.Engine;

/// <summary>A packet in an ogg file, and what the pages around it tell.</summary>
/// <param name="Pieces">More than one where it goes on in another page.</param>
/// <param name="Number">Within its stream, whose first three packets hold no sound.</param>
/// <param name="First">Its first byte, which tells how much sound it holds.</param>
/// <param name="FollowsLoss">A page before it seems to be missing or damaged.</param>
internal readonly record struct OggPacketPlace(OggPiece[] Pieces, int Number, byte First, bool FollowsLoss)
{
    /// <summary>Where it ends, in frames of the stream; below 0 when the file does not say.</summary>
    public long Time { get; init; } = -1;
    /// <summary>The stream may end within it.</summary>
    public bool EndsStream { get; init; }
}
