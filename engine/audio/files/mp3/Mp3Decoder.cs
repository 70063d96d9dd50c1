using Microsoft.Win32.SafeHandles;
using NLayer;

namespace Tessaroon.Engine;

/// <summary>Decodes the frames of a song with the mp3 library.</summary>
internal sealed class Mp3Decoder : IPacketDecoder
{
    /// <summary>Number of earlier frames to decode as well, because a frame can also affect the sound of the next two.</summary>
    private const int Lead = 2;
    private const int MostSamples = 2 * 1152;
    private const int None = -1;

    private readonly Mp3Song song;
    private readonly FileWindow window;
    private readonly MpegFrameDecoder decoder = new();
    private readonly Mp3Frame frame = new();
    private readonly float[] sound = new float[MostSamples];
    private int next = None;

    public Mp3Decoder(Mp3Song song, SafeFileHandle file)
    {
        (this.song, window) = (song, new FileWindow(file));
        Mp3ShortBlocks.Mend(decoder, song.SampleRate);
    }

    public ReadOnlySpan<float> Decode(int index)
    {
        if (index != next) Begin(Math.Max(0, index - Lead));
        int samples = 0;
        while (next <= index) samples = Load(next++) ? decoder.DecodeFrame(frame, sound, 0) : 0;
        if (song.Channels == 1 || song[index].Header.Channels == 2) return sound.AsSpan(0, samples);
        for (int i = samples - 1; i >= 0; i--) sound[2 * i] = sound[2 * i + 1] = sound[i];
        return sound.AsSpan(0, samples * 2);
    }

    public void BeginAnew() => next = None;

    /// <summary>Prepares the decoder for a frame, and loads the earlier frames that may contain some of its data.</summary>
    private void Begin(int index)
    {
        frame.ForgetBefore();
        decoder.Reset();
        next = index;
        for (int bytes = 0; next > 0 && bytes < Mp3Frame.MostBytesBefore; next--) bytes += song[next - 1].SoundLength;
        while (next < index) Load(next++);
    }

    private bool Load(int index)
    {
        Mp3FramePlace place = song[index];
        if (place.Lost > 0) frame.ForgetBefore();
        return frame.Load(place.Header, window.At(place.At, place.Length));
    }
}
