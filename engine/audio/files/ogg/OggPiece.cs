namespace Tessaroon.Engine;

/// <summary>A contiguous part of a packet in an ogg file.</summary>
internal readonly record struct OggPiece(long Offset, int Length);
