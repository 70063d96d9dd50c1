namespace Tessaroon.Engine;

/// <summary>Turns the packets of a <see cref="PacketSong"/> into sound, fastest in their order.</summary>
internal interface IPacketDecoder
{
    /// <summary>Channels side by side; holds until the next call. Nothing where too much is missing.</summary>
    ReadOnlySpan<float> Decode(int packet);

    /// <summary>Behind a packet that was too much for it.</summary>
    void BeginAnew();
}
