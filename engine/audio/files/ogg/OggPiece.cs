namespace Tessaroon.Engine;

/// <summary>Bytes of a packet that stand together in an ogg file.</summary>
internal readonly record struct OggPiece(long At, int Length);
