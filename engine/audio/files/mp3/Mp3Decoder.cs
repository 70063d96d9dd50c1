using Microsoft.Win32.SafeHandles;
using NLayer;

namespace Tessaroon.Engine;

/// <summary>Decodes the frames of a song with the mp3 library.</summary>
internal sealed class Mp3Decoder : IPacketDecoder
{
    /// <summary>Number of earlier frames to decode as well, because a frame can also affect the sound of the next two.</summary>
    private const int PrerollFrames = 2;
    private const int MaxSamples = 2 * 1152;
    private const int NoFrame = -1;

    private readonly Mp3Song song;
    private readonly FileWindow window;
    private readonly MpegFrameDecoder decoder = new();
    private readonly Mp3Frame frame = new();
    private readonly float[] sound = new float[MaxSamples];
    private int nextFrame = NoFrame;

    public Mp3Decoder(Mp3Song song, SafeFileHandle file)
    {
        (this.song, window) = (song, new FileWindow(file));
        Mp3ShortBlocks.FixLookupTable(decoder, song.SampleRate);
    }

    public ReadOnlySpan<float> Decode(int index)
    {
        if (index != nextFrame) SeekTo(Math.Max(0, index - PrerollFrames));
        int samples = 0;
        while (nextFrame <= index) samples = LoadFrame(nextFrame++) ? decoder.DecodeFrame(frame, sound, 0) : 0;
        if (song.Channels == 1 || song[index].Header.Channels == 2) return sound.AsSpan(0, samples);
        for (int i = samples - 1; i >= 0; i--) sound[2 * i] = sound[2 * i + 1] = sound[i];
        return sound.AsSpan(0, samples * 2);
    }

    public void Reset() => nextFrame = NoFrame;

    /// <summary>Prepares the decoder for a frame, and loads the earlier frames that may contain some of its data.</summary>
    private void SeekTo(int index)
    {
        frame.ClearReservoir();
        decoder.Reset();
        nextFrame = index;
        for (int bytes = 0; nextFrame > 0 && bytes < Mp3Frame.MaxReservoirBytes; nextFrame--) bytes += song[nextFrame - 1].SoundDataLength;
        while (nextFrame < index) LoadFrame(nextFrame++);
    }

    private bool LoadFrame(int index)
    {
        Mp3FramePosition position = song[index];
        if (position.LostFramesBefore > 0) frame.ClearReservoir();
        return frame.Load(position.Header, window.Read(position.Offset, position.Length));
    }
}
