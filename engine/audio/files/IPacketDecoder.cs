namespace Tessaroon.Engine;

/// <summary>Decodes the packets of a <see cref="PacketSong"/>, fastest in their order.</summary>
internal interface IPacketDecoder
{
    /// <summary>Returns interleaved samples, valid until the next call; none if too much data is missing.</summary>
    ReadOnlySpan<float> Decode(int packet);

    /// <summary>Resets the decoder after a packet that it failed to decode.</summary>
    void Reset();
}
